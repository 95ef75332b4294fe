#include "ChangedContent.h"

namespace Engine {
namespace {

/// The game with all rows that its settings can have, and without the gate before them.
class SettingsRunTest : public testing::Test {
protected:
    SettingsRunTest() { _content.Replace("Configs/Settings.json", R"({"ShouldUseAgeGate": false})"); }

    /// Runs after the first go on with what the earlier ones have saved.
    PlayedScript Play(const char* script) const {
        return _content.Play(Path(SCRIPTS) / "settings" / script,
                             {"--scene", "MainMenu", "--data", _data.GetPath()});
    }

private:
    ChangedContent _content;
    TemporaryFolder _data;
};

TEST_F(SettingsRunTest, WhatIsTurnedOffIsSilentAtOnceAndInTheNextRun) {
    PlayedScript first = Play("switches.txt");
    ASSERT_EQ(first.Status, 0) << first.GetLog();
    EXPECT_GT(first.FindLoudest(1, 3), 0.01f);
    EXPECT_LT(first.FindLoudest(-0.8f, -0.01f), 0.001f);
    PlayedScript second = Play("globe.txt");
    ASSERT_EQ(second.Status, 0) << second.GetLog();
    EXPECT_LT(second.FindLoudest(0.01f, -0.01f), 0.001f);
}

TEST_F(SettingsRunTest, AResetAsksFirstAndLeavesAGlobeToBeginWith) {
    PlayedScript run = Play("reset.txt");
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

}  // namespace
}  // namespace Engine
