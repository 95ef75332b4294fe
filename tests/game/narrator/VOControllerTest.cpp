#include "game/GameFixture.h"
#include "game/narrator/CustomVOController.h"
#include "game/narrator/NarratorButton.h"
#include "game/narrator/VOData.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {
namespace {

using Engine::SceneObject;

class VOControllerTest : public GameTest {
protected:
    VOControllerTest() {
        for (const char* line : {"A", "B", "C"}) Ship(line, 0.5f);
    }
    VOController::OnQueuedVOEnded Note(const std::string& name) {
        return [this, name] { Ended += name; };
    }

    std::string Ended;
};

TEST_F(VOControllerTest, QueuedLinesFollowEachOtherAndTheLastCallerHearsOfTheEnd) {
    Narrator().PlayVO({"A", true, false}, Note("a"));
    Narrator().PlayVO({"B", true, false}, Note("b"));
    PlaySeconds(0.4f);
    EXPECT_TRUE(Narrator().IsVOPlaying());
    EXPECT_EQ(Narrator().GetQueuedVOs().size(), 1u);
    PlaySeconds(0.6f);
    EXPECT_TRUE(Narrator().GetQueuedVOs().empty());
    EXPECT_EQ(Ended, "");
    PlaySeconds(0.3f);
    EXPECT_EQ(Ended, "b");
    EXPECT_TRUE(Narrator().CanPlayVO());
}

TEST_F(VOControllerTest, ABusyNarratorDropsWhatNeitherWaitsNorForcesItsWay) {
    Narrator().PlayVO({"A", true, false}, Note("a"));
    Narrator().PlayVO({"B", false, false}, Note("b"));
    EXPECT_EQ(Ended, "b");
    Narrator().PlayVO({"C", false, true}, Note("c"));
    PlaySeconds(0.7f);
    EXPECT_EQ(Ended, "bc");
}

TEST_F(VOControllerTest, NobodyIsCalledWhoIsGone) {
    struct Listener : Engine::Tracked {
        std::string* Ended;
        void OnEnded() { *Ended += "x"; }
    };
    auto listener = std::make_unique<Listener>();
    listener->Ended = &Ended;
    Narrator().PlayVO({"A", true, false}, {listener.get(), &Listener::OnEnded});
    listener = nullptr;
    PlaySeconds(0.7f);
    EXPECT_TRUE(Narrator().CanPlayVO());
    EXPECT_EQ(Ended, "");
}

TEST_F(VOControllerTest, WhoSpeaksAtTheEndOfWordsIsHeardOut) {
    Narrator().PlayVO({"A", true, false}, [this] { Narrator().PlayVO({"B", true, false}, Note("b")); });
    Narrator().StopVO(false, true);
    PlaySeconds(0.7f);
    EXPECT_EQ(Ended, "b");
}

TEST_F(VOControllerTest, InTheBackgroundTimeStandsStill) {
    Narrator().PlayVO({"A", true, false}, Note("a"));
    Narrator().OnAppPaused(true);
    PlaySeconds(1);
    EXPECT_EQ(Ended, "");
    Narrator().OnAppPaused(false);
    Play(1);
    EXPECT_EQ(Ended, "a");
}

TEST_F(VOControllerTest, WhatTheVoiceHasToSayWaitsWhileItIsPaused) {
    auto& audio = *Audio::AudioManager::GetInstance();
    Narrator().PlayVO({"A", true, false}, Note("a"));
    PlaySeconds(0.3f);
    audio.PauseVOSFX();
    PlaySeconds(1);
    EXPECT_EQ(Ended, "");
    Narrator().PlayVO({"B", false, true}, Note("b"));
    PlaySeconds(1);
    audio.ResumeVOSFX();
    PlaySeconds(0.4f);
    EXPECT_EQ(Ended, "") << "nobody has heard all of B";
    PlaySeconds(0.2f);
    EXPECT_EQ(Ended, "b");
}

TEST_F(VOControllerTest, OnlyAnimalsHaveNames) {
    EXPECT_FALSE(VOData::ANIMAL_NAMES.Find(eAnimal::NONE));
    EXPECT_EQ(VOData::ANIMAL_NAMES.Find(eAnimal::OWL)->VOPath, "Animals_Name_EurasianEagleOwl");
    EXPECT_EQ(VOData::GetFunFacts(eAnimal::CROCODILE)[1].VOPath, "Animals_FF_SaltwaterCrodocile02");
}

/// A narrator who has a figure: its clips take so long as their names say.
class NarratorWindowTest : public VOControllerTest {
protected:
    NarratorWindowTest() { GiveNarratorAFigure(); }
    static CustomVOController& Controller() { return *CustomVOController::FindInstance(); }
    static SceneObject* FindFigure() {
        return Controller().GetCustomVOAnimation()->GetObject().GetBelow<Engine::ClipPlayer>(
                   Engine::Inactive::Included)
                   ? &Controller()
                          .GetCustomVOAnimation()
                          ->GetObject()
                          .GetBelow<Engine::ClipPlayer>(Engine::Inactive::Included)
                          ->GetObject()
                   : nullptr;
    }
};

TEST_F(NarratorWindowTest, TheNarratorComesBeginsToTalkSpeaksAndLeaves) {
    Controller().CreateWindow(false);
    Controller().RemoveWindow(false, false);
    EXPECT_FALSE(FindFigure()->IsActive());

    Controller().PlayVO({"A", true, false}, Note("a"));
    Play(3);
    EXPECT_TRUE(FindFigure()->IsActive());
    EXPECT_FALSE(Controller().IsVOPlaying());
    PlaySeconds(0.6f);
    EXPECT_TRUE(Controller().IsVOPlaying());
    EXPECT_NEAR(FindFigure()->GetTransform().GetPosition().y, 0, 0.1f);
    PlaySeconds(0.5f);
    EXPECT_EQ(Ended, "a");
    PlaySeconds(0.6f);
    EXPECT_FALSE(FindFigure()->IsActive());
    EXPECT_TRUE(Controller().GetCustomVOAnimation()->IsHidden());
    Controller().CreateWindow(true);
    EXPECT_TRUE(FindFigure()->IsActive()) << "whoever has left can be called again";
}

TEST_F(NarratorWindowTest, AMotionThatTheFigureLacksSilencesNobody) {
    Controller().CreateWindow(true);
    VOController::sVOInfo line("A", true, false);
    line.AnimationName = "thumbsUp_Cycle";
    Controller().PlayVO(line, Note("a"));
    PlaySeconds(0.8f);
    EXPECT_EQ(Ended, "a");
    EXPECT_TRUE(Logged.HasProblem("thumbsUp_start"));
}

TEST_F(NarratorWindowTest, WhoeverTouchesTheNarratorGoesOnAfterAGiggle) {
    Controller().CreateWindow(true);
    Controller().PlayVO({"A", true, false}, Note("a"));
    PlaySeconds(0.3f);
    NarratorButton& button = *Controller().GetCustomVOAnimation()->GetNarratorButton();
    button.OnButtonFire();
    button.OnButtonFire();
    EXPECT_TRUE(Controller().CanPlayVO());
    EXPECT_EQ(Ended, "");
    PlaySeconds(0.3f);
    EXPECT_EQ(Ended, "a");
}

TEST_F(NarratorWindowTest, AGiggleEndsWithTheScreenThatItBeganOn) {
    Controller().CreateWindow(true);
    Controller().PlayVO({"A", true, false}, Note("a"));
    PlaySeconds(0.3f);
    Controller().GetCustomVOAnimation()->GetNarratorButton()->OnButtonFire();
    Controller().RemoveWindow(false, false);
    Controller().CreateWindow(true);
    PlaySeconds(1);
    EXPECT_EQ(Ended, "");
    EXPECT_TRUE(FindFigure()->IsActive());
}

TEST_F(NarratorWindowTest, WhoeverWaitsForTheNarratorToLeaveIsAlwaysAnswered) {
    int answers = 0;
    auto send = [&] { Controller().RemoveWindow([&] { ++answers; }, true, true); };
    send();
    EXPECT_EQ(answers, 1) << "there was no narrator";
    Controller().CreateWindow(true);
    Controller().GetCustomVOAnimation()->Hide(false, true);
    send();
    EXPECT_EQ(answers, 2) << "hidden";
    Controller().PlayVO({"A", true, false});
    PlaySeconds(0.6f);
    Controller().RemoveWindow(true, false);
    PlaySeconds(0.2f);
    send();
    EXPECT_EQ(answers, 2) << "on the way out";
    PlaySeconds(0.6f);
    EXPECT_EQ(answers, 3);
    Controller().CreateWindow(true);
    PlaySeconds(0.6f);
    send();
    Controller().DestroyVOAnimation();
    EXPECT_EQ(answers, 4) << "switched off on the way out";
}

TEST_F(NarratorWindowTest, NobodyWaitsForAWindowThatComesBack) {
    Controller().CreateWindow(true);
    PlaySeconds(1);
    bool isGone = false;
    Controller().RemoveWindow([&] { isGone = true; }, true, true);
    Controller().PlayVO({"B", true, false});
    EXPECT_TRUE(isGone);
}

}  // namespace
}  // namespace Vexly::Gameplay
