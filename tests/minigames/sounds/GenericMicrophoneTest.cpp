/*
 * Records from a file in place of a real microphone and checks the volume, the length and the end
 * of a recording as time is played. Speak writes the file and names it to the engine's microphone,
 * which has to happen before Record. Ends counts the calls of m_OnRecordingComplete, so a test
 * sees both a missing end and a doubled one.
 */
#include "minigames/sounds/GenericMicrophone.h"

#include <cmath>

#include "core/services/DeviceWith.h"
#include "engine/sound/Microphone.h"
#include "engine/sound/SoundFiles.h"
#include "minigames/common/MinigameFixture.h"
#include "video_device/hardware/GenericMicrophone.h"

namespace Vexly::Gameplay {
namespace {

using Hardware::DeviceWith;
using Hardware::IMicrophone;

class MicrophoneTest : public MinigameTest {
protected:
    MicrophoneTest() {
        auto& object = Engine::SceneObject::Create("Microphone");
        object.Add<Engine::AudioSource>();
        Microphone = object.Add<GenericMicrophone>();
        Microphone->m_OnRecordingComplete = [this] { ++Ends; };
    }

    /// Half a second of silence, then a second of sound.
    void Speak() {
        // 3 * 22050 / 2 is 33075 samples, or 1.5 seconds. The sine begins at sample 11025, after
        // half a second.
        Engine::AudioClip voice("Voice", 3 * 22050 / 2, 1, 22050);
        for (std::size_t i = 11025; i < voice.GetSamples().size(); ++i)
            voice.GetSamples()[i] = 0.5f * std::sin(static_cast<float>(i) * 0.1f);
        Engine::WriteWavFile(Engine::Resources::GetRoot() / "Voice.wav", voice);
        Engine::Microphone::UseFile(Engine::Resources::GetRoot() / "Voice.wav");
    }

    DeviceWith<IMicrophone> Device{std::make_shared<Hardware::GenericMicrophone>("File")};
    Engine::Ref<GenericMicrophone> Microphone;
    int Ends = 0;
};

TEST_F(MicrophoneTest, RecordsWhatIsSaid) {
    Speak();
    Microphone->Record(2);
    // 0.4 seconds still lie within the silence at the start; the next 0.6 lead to the middle of
    // the sound.
    PlaySeconds(0.4f);
    EXPECT_TRUE(Microphone->IsRecording());
    EXPECT_LT(Microphone->GetLowPassFilteredVolume(), 0.01f);
    PlaySeconds(0.6f);
    // A sine of height 0.5 has a root mean square of about 0.35, and twice that is 0.7.
    EXPECT_NEAR(Microphone->GetLowPassFilteredVolume(), 0.7f, 0.1f);
    EXPECT_EQ(Ends, 0);
    // Now 2.2 seconds have passed, a little more than the two that were asked for.
    PlaySeconds(1.2f);
    EXPECT_FALSE(Microphone->IsRecording());
    EXPECT_EQ(Ends, 1);
    EXPECT_NEAR(Microphone->GetClip()->GetLength(), 2, 0.05f);
    Microphone->TrimSilence(0.2f, 0.1f);
    // Of the two seconds, one is sound. The silence before it goes, and of that after it 0.1
    // seconds stay: 1.1 in all.
    EXPECT_NEAR(Microphone->GetClip()->GetLength(), 1.1f, 0.05f);
}

TEST_F(MicrophoneTest, StopsAtOnceWhenItIsTold) {
    Speak();
    Microphone->Record(10);
    PlaySeconds(1);
    Microphone->Stop();
    EXPECT_FALSE(Engine::Microphone::IsRecording("File"));
    // The clip is as long as what was heard in the one second played, not the ten asked for.
    EXPECT_NEAR(Microphone->GetClip()->GetLength(), 0.95f, 0.05f);
}

/// Others may hold it, or it broke.
class DeafMicrophone : public Hardware::GenericMicrophone {
public:
    DeafMicrophone() : GenericMicrophone("File") {}
    // The position never moves, as if no sample ever arrived.
    int GetRecordingPosition() const override { return 0; }
};

TEST_F(MicrophoneTest, AMicrophoneThatHearsNothingHoldsNobodyUp) {
    Speak();
    DeviceWith<IMicrophone> device{std::make_shared<DeafMicrophone>()};
    Microphone->Record(2);
    // At 1.9 seconds the recording still waits, at 2.2 it has ended: the time asked for ends it
    // even when the position stands still. It then has no clip, so whoever listens for the end has
    // to expect none.
    PlaySeconds(1.9f);
    EXPECT_EQ(Ends, 0);
    PlaySeconds(0.3f);
    EXPECT_EQ(Ends, 1);
    EXPECT_FALSE(Microphone->GetClip());
}

}  // namespace
}  // namespace Vexly::Gameplay
