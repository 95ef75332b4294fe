/*
 * Plays the tiger script twice on one data folder, with a different sound as the microphone each
 * time. The recording is read into memory between the runs, so the last check can tell whether the
 * second run touched the file.
 */
#include "PlayedScript.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

TEST(RecordingRunTest, AGoodRecordingOutlivesASilentOne) {
    TemporaryFolder data;
    auto play = [&](const char* heard) {
        PlayedScript run(Path(SCRIPTS) / "tiger.txt", {"--data", data.GetPath(), "--microphone", heard});
        ASSERT_EQ(run.Status, 0) << run.GetLog();
    };
    const Path recording = data / "files/Animals/Sounds/Tiger";
    play("Audio/VO/en/Animals_Excellent.ogg");
    const Bytes good = Files::ReadBytes(recording);
    // The word and the two seconds after it.
    EXPECT_NEAR(ReadSoundFile(recording)->GetLength(), 2.5f, 0.5f);
    play("Audio/SFX/MainMenu/Cobra.ogg");
    EXPECT_TRUE(Files::ReadBytes(recording) == good);
}

}  // namespace
}  // namespace Engine
