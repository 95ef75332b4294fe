#include "game/GameFixture.h"
#include "game/sequence/CustomGameplayController.h"
#include "game/sequence/MinigameView.h"

namespace Vexly::Gameplay {
namespace {

using Engine::TablePtr;
using Flow::FlowManager;

/// Lets tests win.
class TestMinigame : public MinigameView {
public:
    void Win() { OnMinigameComplete(); }
};

/// Remembers with what the main menu was opened.
class TestMenu : public Flow::View {
public:
    static inline TablePtr Opened;
    void OnViewLoaded(const TablePtr& parameters) override {
        View::OnViewLoaded(parameters);
        Opened = parameters;
    }
};

class MinigameSequenceTest : public GameTest {
protected:
    MinigameSequenceTest() {
        Engine::Types::Register<TestMinigame, TestMenu>();
        for (const char* line : {"Intro", "Prompt", "Outro"}) Ship(line, 0.5f);
        Write("Scenes/Menu.json", R"({"objects": [{"name": "Menu", "components": [{"type": "TestMenu"}]}]})");
        for (const char* name : {"First", "Facts", "Second"})
            WriteView(name, R"({"type": "TestMinigame"}, {"type": "OutroController"})");
        GameplayController::Initialize<CustomGameplayController>();
    }

    /// Facts over the first minigame, and then a second one.
    void StartSequence(const std::string& voiceOvers = "") {
        Write("XML/Scenes.xml", R"(<Scenes><Scene name="S"><Sequence id="Fox">
            <Minigame index="0" minigameType="First" item="Fox" isPopup="false"><VoiceOvers>)" +
                                    voiceOvers + R"(</VoiceOvers></Minigame>
            <Minigame index="0" minigameType="Facts" item="Fox" isPopup="true"/>
            <Minigame index="1" minigameType="Second" item="Fox" isPopup="false"/>
        </Sequence></Scene></Scenes>)");
        Launch(
            R"(<action key="CLOSE" queue="true"/><action key="GO_TO_MAIN_MENU" view="MAIN_MENU" queue="true"/>
            <action key="GO_TO_FIRST" view="FIRST" queue="true"/>
            <action key="GO_TO_FACTS" view="FACTS" popup="true" queue="true"/>
            <action key="GO_TO_SECOND" view="SECOND" queue="true"/>
            <view key="MAIN_MENU" name="Menu"/><view key="FIRST" name="First"/>
            <view key="FACTS" name="Facts"/><view key="SECOND" name="Second"/>)",
            "MAIN_MENU");
        ASSERT_TRUE(GameplayController::GetInstance().LoadMinigame("S", "Fox", true));
        Play(15);
    }

    static std::string GetCurrentKey() { return FlowManager::GetInstance().GetCurrentView()->Key; }
    static void WinCurrent(float seconds = 0.3f) {
        dynamic_cast<TestMinigame&>(*FlowManager::GetInstance().GetCurrentView()).Win();
        PlaySeconds(seconds);
    }
    static std::string GetMenuParameter(const std::string& key) {
        const Engine::Value* value = TestMenu::Opened->Find(key);
        return value ? value->Get<std::string>() : "";
    }
};

TEST_F(MinigameSequenceTest, LeadsThroughAllStepsAndBackWithTheSuccess) {
    StartSequence();
    EXPECT_EQ(GetCurrentKey(), "FACTS");
    EXPECT_TRUE(FlowManager::GetInstance().IsViewOnTheStack("FIRST"));
    WinCurrent();
    EXPECT_EQ(GetCurrentKey(), "FIRST");
    WinCurrent();
    EXPECT_EQ(GetCurrentKey(), "SECOND");
    EXPECT_FALSE(FlowManager::GetInstance().IsViewOnTheStack("FIRST"));
    WinCurrent();
    EXPECT_EQ(GetCurrentKey(), "MAIN_MENU");
    EXPECT_EQ(GetMenuParameter("GameResult"), "GameSuccess");
    EXPECT_EQ(GetMenuParameter("LastGameID"), "Fox");
}

TEST_F(MinigameSequenceTest, WhoeverGoesHomeCanStartTheSameAnimalAgain) {
    StartSequence();
    GameplayController::GetInstance().QuitGamePlay();
    Play(15);
    EXPECT_EQ(GetCurrentKey(), "MAIN_MENU");
    EXPECT_EQ(GetMenuParameter("GameResult"), "GameFailed");
    GameplayController::GetInstance().LoadMinigame("S", "Fox", true);
    Play(15);
    EXPECT_EQ(GetCurrentKey(), "FACTS");
}

TEST_F(MinigameSequenceTest, AChildWhoDoesNothingIsToldAgain) {
    StartSequence(R"(<IntroVoiceOver><VoiceOver path="Intro"/></IntroVoiceOver>
        <PromptVoiceOver key="START"><VoiceOver path="Prompt"/></PromptVoiceOver>)");
    PlaySeconds(1);
    EXPECT_TRUE(Narrator().CanPlayVO());
    WinCurrent(0);
    auto speaksAfter = [](float most) {
        float seconds = 0;
        for (; Narrator().CanPlayVO() && seconds < most; seconds += 0.1f) PlaySeconds(0.1f);
        for (int i = 0; i < 60 && !Narrator().CanPlayVO(); ++i) Play(1);
        return seconds;
    };
    EXPECT_LT(speaksAfter(20), 0.5f);
    EXPECT_NEAR(speaksAfter(20), 5, 0.2f);
    EXPECT_NEAR(speaksAfter(20), 15, 0.2f);
}

TEST_F(MinigameSequenceTest, AChildWhoWasToldSomethingElseDuringTheIntroIsToldAgain) {
    StartSequence(R"(<IntroVoiceOver><VoiceOver path="Intro"/></IntroVoiceOver>
        <PromptVoiceOver key="START"><VoiceOver path="Prompt"/></PromptVoiceOver>)");
    WinCurrent(0.2f);
    EXPECT_FALSE(Narrator().CanPlayVO());
    Narrator().PlayVO({"Outro", false, true});
    PlaySeconds(4);
    EXPECT_TRUE(Narrator().CanPlayVO());
    PlaySeconds(2);
    EXPECT_FALSE(Narrator().CanPlayVO());
}

TEST_F(MinigameSequenceTest, PraiseIsHeardOnceBeforeTheNextStep) {
    StartSequence(R"(<OutroVoiceOver><VoiceOver path="Outro"/></OutroVoiceOver>)");
    WinCurrent();
    WinCurrent(0.4f);
    EXPECT_EQ(GetCurrentKey(), "FIRST");
    EXPECT_TRUE(Narrator().IsVOPlaying());
    PlaySeconds(0.4f);
    EXPECT_EQ(GetCurrentKey(), "SECOND");
    EXPECT_FALSE(Narrator().IsVOPlaying());
}

TEST_F(MinigameSequenceTest, WhoeverLeavesInTheMiddleOfThePraiseIsHomeAtOnce) {
    StartSequence(R"(<OutroVoiceOver><VoiceOver path="Outro"/></OutroVoiceOver>)");
    WinCurrent();
    WinCurrent(0.1f);
    GameplayController::GetInstance().QuitGamePlay();
    Play(15);
    EXPECT_EQ(GetCurrentKey(), "MAIN_MENU");
    PlaySeconds(5);
    EXPECT_EQ(GetCurrentKey(), "MAIN_MENU") << "when the praise would have ended";
}

}  // namespace
}  // namespace Vexly::Gameplay
