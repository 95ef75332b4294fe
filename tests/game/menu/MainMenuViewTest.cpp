#include "game/menu/MainMenuView.h"

#include "game/globe/GlobeFixture.h"
#include "game/narrator/CustomVOController.h"
#include "grownup/settings/UserPreferences.h"

namespace Vexly::Gameplay {
namespace {

using StateId = eGlobeAnimalsStateId;

struct Arrival {
    const char* Name;
    const char* From;
    const char* Result;
    const StateId& State;
};

class MainMenuViewTest : public GlobeTest, public testing::WithParamInterface<Arrival> {
protected:
    MainMenuViewTest() { SceneLoader::Load("MainMenu", LoadMode::Single); }

    static MainMenuView& View() { return *FindComponent<MainMenuView>(); }
    static TablePtr MakeParameters(const std::string& from, const std::string& result) {
        auto parameters = std::make_shared<Table>();
        parameters->Set("FROM", from);
        if (result.empty()) return parameters;
        parameters->Set("LastGameID", "Elephant");
        parameters->Set("GameResult", result);
        return parameters;
    }
    static void Arrive(const TablePtr& parameters) {
        View().OnViewLoaded(parameters);
        View().OpenView(parameters);
    }
};

TEST_P(MainMenuViewTest, TheGlobeBeginsAsThePlayerArrives) {
    Arrive(MakeParameters(GetParam().From, GetParam().Result));
    Play(10);
    EXPECT_TRUE(Context().IsCurrentState(GetParam().State)) << Context().GetCurrentState()->GetStateId();
}

INSTANTIATE_TEST_SUITE_P(
    All, MainMenuViewTest,
    testing::Values(Arrival{"FromTheIntro", "NATIVE_MOVIE_PLAYER", "", StateId::LAUNCH_INITIAL_STATE},
                    Arrival{"FromTheSettings", "SETTINGS", "", StateId::IDLE_STATE},
                    Arrival{"WithASuccess", "COLORING_MINIGAME", "GameSuccess",
                            StateId::CURRENT_ANIMAL_REVEAL_PAYOFF_STATE},
                    Arrival{"WithoutASuccess", "COLORING_MINIGAME", "GameFailed", StateId::IDLE_STATE}),
    [](const auto& arrival) { return arrival.param.Name; });

TEST_F(MainMenuViewTest, ACelebrationWaitsUntilNothingCoversTheGlobe) {
    Arrive(MakeParameters("COLORING_MINIGAME", "GameSuccess"));
    View().LoseFocus(nullptr);
    Play(10);
    EXPECT_EQ(Context().GetCurrentState(), nullptr);
    View().GainFocus(nullptr);
    Play(10);
    EXPECT_TRUE(Context().IsCurrentState(StateId::CURRENT_ANIMAL_REVEAL_PAYOFF_STATE));
    EXPECT_EQ(Context().GetCurrentAnimal(), eAnimal::ELEPHANT);
    EXPECT_FALSE(TouchInput::TouchManager::GetInstance().IsHandlingTouches()) << "nobody interrupts it";
}

TEST_F(MainMenuViewTest, TheNarratorComesBackToTheGlobeUnlessAGrownUpHasTurnedHimOff) {
    Folder.Write("content/Prefabs/VOController/VOAnimation.json",
                 R"({"name": "VOAnimation", "components": [{"type": "CustomVOAnimation"}]})");
    VOController::Initialize<CustomVOController>();
    Arrive(MakeParameters("SETTINGS", ""));
    for (bool isOn : {true, false, true}) {
        View().LoseFocus(nullptr);
        Settings::Configurations::UserPreferences::SetVoiceoversEnabled(isOn);
        View().GainFocus(nullptr);
        EXPECT_EQ(CustomVOController::FindInstance()->IsActive(), isOn);
    }
}

struct Question : Flow::ViewComponent {
    void OnFocusLost() override { VOController::GetInstance().PlayVO({"Question", false, true}); }
};

TEST_F(MainMenuViewTest, WhatIsAskedOverTheGlobeIsHeard) {
    Arrive(MakeParameters("SETTINGS", ""));
    View().GetObject().Add<Question>();
    View().InitViewComponents();
    View().LoseFocus(nullptr);
    EXPECT_FALSE(VOController::GetInstance().CanPlayVO());
}

struct SecondQuestion : Flow::ViewComponent {
    void OnFocusGain() override { GetCurrentView()->LoseFocus(nullptr); }
};

TEST_F(MainMenuViewTest, TheGlobeRestsWhenOneQuestionFollowsAnother) {
    Arrive(MakeParameters("SETTINGS", ""));
    View().GetObject().Add<SecondQuestion>();
    View().InitViewComponents();
    View().LoseFocus(nullptr);
    View().GainFocus(nullptr);
    EXPECT_TRUE(Context().HasViewLostFocus());
}

}  // namespace
}  // namespace Vexly::Gameplay
