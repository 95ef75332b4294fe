/*
 * Opens the fun facts screen through the real launch flow and checks which fact it tells, which
 * picture it shows and when the voice starts. The constructor writes the scene, the prefab, the
 * sequence and the voice files, then launches with the main menu as view A and the fun facts as
 * view B. Each visit loads the minigame, reads the bookmark kept by GameplayManager and waits
 * until the screen has closed by itself. Because that bookmark outlives a visit, the visits of one
 * test depend on each other.
 */
#include "minigames/funfacts/FunFactsView.h"

#include <limits>

#include "game/animals/AnimalDataManager.h"
#include "game/sequence/CustomGameplayController.h"
#include "localisation_audio/audio/AudioManager.h"
#include "minigames/common/MinigameFixture.h"

namespace Vexly::Gameplay {
namespace {

class FunFactsViewTest : public MinigameTest {
protected:
    FunFactsViewTest() {
        // Visit and the tests reach the controller through GetInstance, so the concrete class has
        // to be set up before a minigame is loaded.
        GameplayController::Initialize<CustomGameplayController>();
        VOController::Initialize<VOController>();
        // The facts last only half a second each, which lets the screen finish and close within
        // the three seconds that Visit waits.
        for (const char* fact : {"One", "Two", "Three"}) Ship(fact, 0.5f);
        Write("Scenes/FunFacts.json", R"({"objects": [{"name": "FunFacts", "components": [
            {"type": "FunFactsView", "m_CloseButton": "#FunFacts/Close", "SubjectsList": ["#FunFacts/Close"],
             "m_ScrollItemController": "#FunFacts/Scroller"},
            {"type": "OutroController"}], "children": [{"name": "Close", "components": [{"type": "UIButton"}]},
            {"name": "Scroller", "components": [{"type": "ScrollItemController", "ScrollBehaviourType": "Oneslide",
              "FirstItemAtBegin": false, "AreLimitItemsCentered": true, "FixedPadding": 30, "NbItemContainer": 3,
              "BeginClippingPoint": "#FunFacts/Scroller/Left", "EndClippingPoint": "#FunFacts/Scroller/Right"}],
             "children": [{"name": "Left", "transform": {"position": [-90, 0, 0]}},
                          {"name": "Right", "transform": {"position": [90, 0, 0]}}]}]}]})");
        // The prefab gets this picture three times, one for each voice-over in the sequence, so
        // that the index of a fact is also the index of its picture.
        const std::string picture = R"({"components": [{"type": "ScrollDataItem"},
            {"type": "BoxCollider2D", "size": [60, 40]}]})";
        Write("Prefabs/Minigames/FunFacts/Owl.json",
              R"({"name": "Owl", "components": [{"type": "ScrollData"}], "children": [)" + picture + "," +
                  picture + "," + picture + "]}");
        Write("XML/Scenes.xml", R"(<Scenes><Scene name="S"><Sequence id="Owl">
            <Minigame index="0" minigameType="FunFacts" item="Owl" isPopup="false"><VoiceOvers>
            <CustomVoiceOver key="FUN_FACTS"><VoiceOver path="One" forced="true"/>
            <VoiceOver path="Two" forced="true"/><VoiceOver path="Three" forced="true"/></CustomVoiceOver>
            </VoiceOvers></Minigame></Sequence></Scene></Scenes>)");
        WriteView("Menu");
        Launch(R"(<action key="GO_TO_MAIN_MENU" view="A" queue="true"/>
            <action key="GO_TO_FUN_FACTS" view="B" queue="true"/><view key="A" name="Menu"/>
            <view key="B" name="FunFacts"/>)");
    }
    /// Which fact was told until the screen closed by itself.
    int Visit() {
        GameplayController::GetInstance().LoadMinigame("S", "Owl", true);
        Play(10);
        EXPECT_EQ(GetOpenViews(), "B");
        // Read while the screen is still open. The scroller has to stand at the same index, or the
        // child would see a picture that belongs to another fact.
        const int fact = GameplayManager::GetInstance().GetLastFunFactPlayedIndex("Owl");
        auto* pictures = Engine::FindObject("Scroller")->Get<UI::Scrollers::ScrollItemController>();
        EXPECT_EQ(pictures->GetSelectedComponentIndex(), fact);
        PlaySeconds(3);
        EXPECT_EQ(GetOpenViews(), "A");
        return fact;
    }
};

TEST_F(FunFactsViewTest, EveryVisitTellsAnotherFact) {
    // The first three visits go through the list in order. After that only the rule that no fact
    // follows itself is checked, as the order is no longer fixed: after 2 may come 0 or 1.
    for (int fact : {0, 1, 2}) EXPECT_EQ(Visit(), fact);
    int last = 2;
    for (int i = 0; i < 6; ++i) {
        int fact = Visit();
        EXPECT_NE(fact, last);
        EXPECT_TRUE(fact >= 0 && fact < 3) << fact;
        last = fact;
    }
}

TEST_F(FunFactsViewTest, TheAnimalIsHeardBeforeTheFact) {
    // The animal's sound lasts one second. At 0.8 s the screen is open but the narrator is still
    // free; at 0.8 + 0.3 = 1.1 s the sound is over and the fact is being told.
    Ship("../SFX/MainMenu/Owl", 1);
    const auto owl = AnimalDataManager::GetInstance().GetAnimalData(eAnimal::OWL);
    Audio::AudioManager::GetInstance()->PlaySFX(owl->GetSoundEffect());
    GameplayController::GetInstance().LoadMinigame("S", "Owl", true);
    PlaySeconds(0.8f);
    EXPECT_EQ(GetOpenViews(), "B");
    EXPECT_TRUE(Narrator().CanPlayVO());
    PlaySeconds(0.3f);
    EXPECT_TRUE(Narrator().IsVOPlaying());
}

TEST_F(FunFactsViewTest, AnOldBookmarkBeyondTheListIsNoTrouble) {
    // The list has three facts, so 9 lies beyond it, and the extremes of int cover arithmetic on
    // the bookmark: adding one to the largest value would overflow. Visit also compares the
    // scroller with the fact that was chosen.
    for (int bookmark : {9, std::numeric_limits<int>::max(), std::numeric_limits<int>::min()}) {
        GameplayManager::GetInstance().SetLastFunFactPlayedIndex("Owl", bookmark);
        EXPECT_LT(Visit(), 3);
    }
}

}  // namespace
}  // namespace Vexly::Gameplay
