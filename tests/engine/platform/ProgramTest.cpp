/*
 * Plays a whole headless program from a scene and a script in a temporary folder, and reads from
 * the log how its component was told about the end.
 */
#include "engine/platform/Program.h"

#include "engine/Fixture.h"
#include "engine/drawing/Display.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

/// Tells how the program leaves it.
class Leaver : public Component {
public:
    void OnAppPaused(bool isPaused) override { Log::Message(isPaused ? "paused" : "resumed"); }
    void OnAppQuit() override { Log::Message("quit"); }
};

using ProgramTest = WorldTest;

TEST_F(ProgramTest, WhatIsClosedIsPausedFirst) {
    // The scene names the component by its type, so the type must be known before the scene is
    // loaded.
    Types::Register<Leaver>();
    TemporaryFolder folder;
    folder.Write("Scenes/First.json",
                 R"({"objects": [{"name": "Leaver", "components": [{"type": "Leaver"}]}]})");
    RunOptions options;
    options.IsHeadless = true;
    options.Content = folder.GetPath();
    options.Scene = "First";
    // Ends at once, which closes the program.
    options.Script = folder.Write("script.txt", "wait 0");
    EXPECT_EQ(PlayProgram(options), 0);
    Display::SetWatched(true);
    EXPECT_EQ(Logged.Lines, (std::vector<std::string>{"paused", "quit"}));
}

}  // namespace
}  // namespace Engine
