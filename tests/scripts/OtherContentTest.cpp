/*
 * Plays short scripts on content in which a file has been removed, spoilt or rewritten. The
 * damaged cases come from a table and have to end with status 0, which shows that the program
 * still followed its script after the error. The other tests write configurations of their own to
 * reach a notice, a film button and the message for a missing first scene.
 */
#include "ChangedContent.h"

namespace Engine {
namespace {

// One file to spoil, how to spoil it, and the script that the game must still get through.
struct Damage {
    const char* File;
    /// Missing when there is none.
    const char* Text;
    const char* Scene;
    const char* Script;
};

class DamagedContentTest : public testing::TestWithParam<Damage> {};

TEST_P(DamagedContentTest, LeavesAClearErrorAndAProgramThatAnswers) {
    const auto& [file, text, scene, script] = GetParam();
    ChangedContent content;
    // A null text removes the file, while "" leaves an empty one in its place. These are different
    // cases: FunFacts.json is gone, MainMenu.json is there but holds nothing.
    text ? content.Replace(file, text) : content.Remove(file);
    const PlayedScript run = content.PlayText(script, {"--size", "320x240", "--scene", scene});
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

// One file is removed, two are emptied, and two hold text that is no sound or an unclosed element.
// Tests are named after the file without folder and extension, so two cases with the same stem
// would clash.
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
                                         Damage{"NativeMoviePlayer/Intro.wav", "no sound", "Initialization",
                                                R"(# Options: --device movies=on
        expect "View NATIVE_MOVIE_PLAYER: Opened" 2
        expect "View MAIN_MENU: Opened" 1)"},
                                         Damage{"XML/Flow.xml", "<flow>", "Initialization", R"(
        expect "The flow graph" 1
        wait 1
        shot closed)"}),
                         [](const auto& damage) { return Path(damage.param.File).stem().string(); });

TEST(OtherContentTest, WithoutItsFirstSceneTheGameSaysThatAPartIsMissing) {
    ChangedContent content;
    content.Remove("Scenes/Preload.json");
    const PlayedScript run = content.PlayText("wait 1\n", {"--locale", "fr-CA"});
    // The message has to be in the language of --locale. The exit status is not looked at here.
    EXPECT_NE(run.GetLog().find("animals: Il manque une partie du jeu."), std::string::npos) << run.GetLog();
}

TEST(OtherContentTest, TheNoticeHasLinksAndARating) {
    ChangedContent content;
    // The link has no age gate and must open its address at once, whereas the logo must lead to
    // the gate first.
    content.Replace("Configs/LegalPopup.json", R"({
        "Enabled": true, "TitleKey": "LEGAL_TITLE", "MessageKey": "LEGAL_MESSAGE", "ShowCloseButton": true,
        "Links": [{"Text": "LEGAL_TITLE", "URL": {"DEFAULT": "https://example.com"}, "UseAgeGate": false}]})");
    // The longer delimiter is needed because "Link(Clone)" contains a bracket followed by a quote,
    // which would end a plain raw string.
    const PlayedScript run = content.PlayText(R"script(# Options: --saved LastShownAppVersion=0.9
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
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

TEST(OtherContentTest, AFilmHasAButtonForWhatItIsAbout) {
    ChangedContent content;
    // The button has to lead where this action points, so GO_TO_LEGAL makes the script expect the
    // view LEGAL.
    content.Replace("NativeMoviePlayer/Intro.json", R"({
        "type": "StreamingAssetsVideoResource", "_videoFileName": "Intro", "_audioFileName": "Intro",
        "_onSkipOrCompleteAction": "GO_TO_LEGAL", "_useActionButton": true})");
    const PlayedScript run = content.PlayText(R"script(# Options: --device movies=on
        expect "View NATIVE_MOVIE_PLAYER: Opened" 2
        wait 1
        shot action
        tap @ActionButton
        expect "View LEGAL: Opened" 1)script");
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

}  // namespace
}  // namespace Engine
