#include "PlayedScript.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

struct Damage {
    const char* File;
    /// Missing when there is none.
    const char* Text;
    const char* Scene;
    const char* Script;
};

class DamagedContentTest : public testing::TestWithParam<Damage> {};

TEST_P(DamagedContentTest, LeavesAClearErrorAndAProgramThatAnswers) {
    TemporaryFolder folder;
    Path content = folder / "content";
    LinkContent(content);
    std::filesystem::remove(content / GetParam().File);
    if (GetParam().Text) Files::Replace(content / GetParam().File, GetParam().Text);
    Files::Replace(folder / "script.txt", GetParam().Script);
    PlayedScript run(folder / "script.txt",
                     {"--content", content, "--size", "320x240", "--scene", GetParam().Scene});
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

INSTANTIATE_TEST_SUITE_P(All, DamagedContentTest,
                         testing::Values(Damage{"Scenes/FunFacts.json", nullptr, "Initialization", R"(
        expect "View MAIN_MENU: Opened" 4
        wait 8
        tap @ElephantMarker
        expect "The view FUN_FACTS can't be displayed" 10
        expect "View COLORING_MINIGAME: Opened" 3)"},
                                         Damage{"Scenes/MainMenu.json", "", "Initialization", R"(
        expect "The game can't begin without the view MAIN_MENU" 10
        answer OK)"},
                                         Damage{"MainMenu/Globe.json", "", "Initialization", R"(
        expect "MainMenu/Globe: " 10
        expect "View MAIN_MENU: Opened" 2
        wait 1)"},
                                         Damage{"XML/Flow.xml", "<flow>", "Initialization", R"(
        expect "The flow graph" 1
        wait 1
        shot closed)"}),
                         [](const auto& damage) { return Path(damage.param.File).stem().string(); });

TEST(OtherContentTest, TheNoticeHasLinksAndARating) {
    TemporaryFolder folder;
    LinkContent(folder / "content");
    std::filesystem::remove(folder / "content/Configs/LegalPopup.json");
    folder.Write("content/Configs/LegalPopup.json", R"({
        "Enabled": true, "TitleKey": "LEGAL_TITLE", "MessageKey": "LEGAL_MESSAGE", "ShowCloseButton": true,
        "Links": [{"Text": "LEGAL_TITLE", "URL": {"DEFAULT": "https://example.com"}, "UseAgeGate": false}]})");
    folder.Write("script.txt", R"script(# Options: --saved LastShownAppVersion=0.9
        expect "View LEGAL_PROMPT: Opened" 8
        wait 0.6
        shot links
        tap @"Link(Clone)"
        expect "Opened the address https://example.com" 1
        wait 1
        tap @Logo
        expect "View AGE_GATE: Opened" 1
        wait 0.3
        key Back
        expect "View LEGAL_PROMPT: Opened" 1
        wait 0.6
        tap @CloseButton
        expect "View MAIN_MENU: Opened" 3)script");
    PlayedScript run(folder / "script.txt", {"--content", folder / "content"});
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

}  // namespace
}  // namespace Engine
