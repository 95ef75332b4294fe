/*
 * Checks what the player meets before the game proper: no room to save, a clock kept in the save
 * file, no graphics driver, and a window too large for the display. Most of it is read from the
 * log or from saved files. Two tests set environment variables, which child processes inherit, and
 * clear them right after the run.
 */
#include "PlayedScript.h"
#include "engine/drawing/Image.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

TEST(StartUpRunTest, WithoutRoomForWhatItSavesTheGameStaysClosed) {
    const PlayedScript run(Path(SCRIPTS) / "storage.txt");
    EXPECT_EQ(run.Status, 0) << run.GetLog();
    EXPECT_EQ(run.GetLog().find("View SPLASH"), std::string::npos);
}

TEST(StartUpRunTest, TheTrustedClockCountsFromTheStartAndOutOfReach) {
    TemporaryFolder folder;
    const PlayedScript run(folder.Write("script.txt", "wait 1\n"), {"--data", folder.GetPath()});
    const std::string counter = R"("SecondsSinceServerResponse":"300")";
    // The counter has to be in the save file and must not appear in the plain preferences.
    EXPECT_NE(Files::ReadText(folder / "files/SaveManager/appSaveFile.ssf").find(counter), std::string::npos);
    EXPECT_EQ(Files::ReadText(folder / "preferences.json").find("SecondsSince"), std::string::npos);
}

TEST(StartUpRunTest, WithoutAWorkingDriverThePlayerIsToldInTheirLanguage) {
    TemporaryFolder folder;
    const char* drivers = "__EGL_VENDOR_LIBRARY_FILENAMES";
    // Names a file that does not exist, so EGL finds no driver to load.
    setenv(drivers, (folder / "none").c_str(), 1);
    const PlayedScript run(folder.Write("script.txt", "wait 1\n"), {"--locale", "de-DE"});
    unsetenv(drivers);
    EXPECT_NE(run.GetLog().find("animals: Das Spiel kann auf diesem Gerät keine Bilder zeigen."),
              std::string::npos)
        << run.GetLog();
}

/// On the display of 1024 x 768 pixels that the window library pretends to have.
TEST(StartUpRunTest, AWindowIsNoLargerThanItsDisplayAndSpeaksItsLanguage) {
    const std::pair<const char*, const char*> desktop[] = {
        {"SDL_VIDEODRIVER", "offscreen"}, {"SDL_AUDIODRIVER", "dummy"}, {"LC_ALL", "fr_CA.UTF-8"}};
    TemporaryFolder folder;
    const Path script = folder.Write("script.txt", "expect fr-CA 60\nshot screen");
    for (const auto& [name, value] : desktop) setenv(name, value, 1);
    // Twice as wide as the display, so both sides are halved: 2048 x 1024 becomes 1024 x 512.
    int status = RunProgram({PROGRAM, "--script", script, "--size", "2048x1024", "--data", folder / "data",
                             "--shots", folder.GetPath()},
                            folder / "log.txt");
    // Comes before the assertion, which would leave the test and pass these on to later ones.
    for (const auto& [name, value] : desktop) unsetenv(name);
    ASSERT_EQ(status, 0) << Files::ReadText(folder / "log.txt");
    const ImageSize size = ReadImageSize(Files::ReadBytes(folder / "screen.png"));
    EXPECT_EQ(size.width, 1024);
    EXPECT_EQ(size.height, 512);
}

}  // namespace
}  // namespace Engine
