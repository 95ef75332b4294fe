/*
 * Plays a small game of three owls and three sound buttons through its states, frame by frame. The
 * constructor writes the prefabs and sounds, hands the pieces to one shared context and sets the
 * first two states by hand; from there the states move on by themselves while WaitFor plays
 * frames. A test finds the hooting owl with FindHooting, fires an owl's button through Choose and
 * waits for the state that this choice should lead to.
 */
#include "minigames/sounds/AnimalSoundsStates.h"

#include <set>

#include "game/narrator/NarratorButton.h"
#include "localisation_audio/audio/AudioManager.h"
#include "minigames/common/MinigameFixture.h"
#include "minigames/sounds/SoundsMinigameView.h"

namespace Vexly::Gameplay {
namespace {

using Engine::SceneObject;
using Id = eAnimalSoundsStateId;

/// Three owls, of which one hoots.
class AnimalSoundsTest : public MinigameTest {
protected:
    AnimalSoundsTest() {
        for (const char* sound : {"Hoot", "Moo", "Honk"}) ShipSound(sound);
        // One correct sound and two incorrect ones make exactly three for three owls, so that each
        // can have a sound of its own.
        Write("Owls.json", R"({"name": "Owls", "components": [{"type": "SoundsAnimal", "m_Type": "OWL",
                "m_Animals": ["#Owls/A", "#Owls/B", "#Owls/C"], "m_CorrectSFX": "Hoot",
                "m_IncorrectSFX": ["Moo", "Honk"]}],
            "children": [{"name": "A", "components": [{"type": "Owl"}]},
                {"name": "B", "components": [{"type": "Owl"}]}, {"name": "C", "components": [{"type": "Owl"}]}]})");
        Write("Game.json", R"({"name": "Game", "components": [{"type": "AnimalSoundsContext"},
                {"type": "AnimalSoundsInitializationState"}, {"type": "AnimalSoundsAnimalsEnterState"},
                {"type": "AnimalSoundsAnimalsUserInputState"}, {"type": "AnimalSoundsCompleteState"},
                {"type": "AnimalSoundsAnimalsUserInputCorrectState"},
                {"type": "AnimalSoundsAnimalsUserInputIncorrectState"},
                {"type": "SoundsMinigameSceneSetup",
                 "m_SoundButtonAnchors": ["#Game/1", "#Game/2", "#Game/3"]}],
            "children": [
                {"name": "1", "components": [{"type": "CircleCollider2D"}, {"type": "SoundsMinigameButton"}]},
                {"name": "2", "components": [{"type": "CircleCollider2D"}, {"type": "SoundsMinigameButton"}]},
                {"name": "3", "components": [{"type": "CircleCollider2D"}, {"type": "SoundsMinigameButton"}]}]})");
        SceneObject& game = Engine::Instantiate(*Engine::Resources::Load<SceneObject>("Game"));
        Owls = Engine::Instantiate(*Engine::Resources::Load<SoundsAnimal>("Owls"));
        Context = game.Get<AnimalSoundsContext>();
        // The context gets the animal, the scene setup and the buttons before its first state is
        // set, so that a state which is entered finds them in place.
        Context->SetAnimal(Owls.Get());
        Context->SetSceneSetup(game.Get<SoundsMinigameSceneSetup>());
        AnimalSoundsContext::Buttons buttons;
        for (auto* button : game.GetAllBelow<SoundsMinigameButton>()) buttons.emplace_back(*button);
        Context->SetButtons(buttons);
        Context->SetCurrentState(Id::INITIALIZATION_STATE);
        Context->SetCurrentState(Id::ANIMALS_ENTER_STATE);
    }

    // The clip has 24000 samples in one channel at 48000 a second, so it plays for half a second.
    // That is long enough to be caught by a check after each frame.
    static void ShipSound(const std::string& name) {
        Engine::WriteWavFile(Engine::Resources::GetRoot() / (name + ".wav"),
                             Engine::AudioClip(name, 24000, 1, 48000));
    }
    // The state is checked before a frame is played, so one that is already current costs no time,
    // and a short one is seen between frames. After 1200 frames without it the answer is false,
    // which the caller has to check.
    bool WaitFor(const Id& id) const {
        for (int frame = 0; frame < 1200; ++frame) {
            const auto* state = Context->GetCurrentState();
            if (state && state->GetStateId() == id.GetValue()) return true;
            Play(1);
        }
        return false;
    }
    // Gives the index of the correct owl. If none were correct it would be the number of owls, 3,
    // which is no valid index for Choose.
    int FindHooting() const {
        const auto& owls = Owls->GetAnimals();
        return static_cast<int>(std::ranges::find_if(owls, [](auto& owl) { return owl->IsCorrectAnimal(); }) -
                                owls.begin());
    }
    // Waits for the input state first, so it can be called while the last choice is still being
    // answered. A failed ASSERT leaves only this method, not the test that called it.
    void Choose(int owl) const {
        ASSERT_TRUE(WaitFor(Id::ANIMALS_USER_INPUT_STATE));
        const auto& chosen = Owls->GetAnimals()[static_cast<std::size_t>(owl)];
        ASSERT_TRUE(chosen->GetButton()->IsEnabled());
        chosen->OnButtonFire();
        // No frame has been played since the touch, so the button has to be disabled by the touch
        // itself and not by a later state.
        EXPECT_FALSE(chosen->GetButton()->IsEnabled());
        // The narrator doesn't speak over the animal.
        EXPECT_TRUE(VOController::GetInstance().CanPlayVO());
    }

    Engine::Ref<SoundsAnimal> Owls;
    Engine::Ref<AnimalSoundsContext> Context;
};

TEST_F(AnimalSoundsTest, EachTurnSomebodyElseHoots) {
    int last = FindHooting();
    for (int turn = 0; turn < 20; ++turn) {
        Context->ShuffleButtons();
        EXPECT_NE(FindHooting(), last);
        last = FindHooting();
        // A new set for each turn: three different names in it mean that no two owls share a
        // sound, and the check above ties "Hoot" to the correct owl.
        std::set<std::string> sounds;
        for (const auto& owl : Owls->GetAnimals()) {
            EXPECT_EQ(owl->IsCorrectAnimal(), owl->GetAnimalVoiceSFX()->GetName() == "Hoot");
            sounds.insert(owl->GetAnimalVoiceSFX()->GetName());
        }
        EXPECT_EQ(sounds.size(), 3u);
    }
}

TEST_F(AnimalSoundsTest, AWrongChoiceIsFollowedByAnother) {
    ASSERT_TRUE(WaitFor(Id::ANIMALS_USER_INPUT_STATE));
    const int hooting = FindHooting();
    for (int mistake = 1; mistake <= 2; ++mistake) {
        // With the hooting owl at 2, the mistakes 1 and 2 give the owls 0 and 1. Thus both wrong
        // owls are chosen, one after the other, and never the right one.
        Choose((hooting + mistake) % 3);
        // Another finger was as fast.
        Owls->GetAnimals()[static_cast<std::size_t>(hooting)]->OnButtonFire();
        // The right owl was fired second, in the same frame, and must not turn the mistake into a
        // success: the first touch decides.
        EXPECT_TRUE(WaitFor(Id::ANIMALS_USER_INPUT_INCORRECT_STATE));
        // A mistake doesn't deal the sounds anew, so the index found at the beginning still holds
        // for the last choice.
        EXPECT_EQ(FindHooting(), hooting);
    }
    Choose(hooting);
    EXPECT_TRUE(WaitFor(Id::ANIMALS_ENTER_STATE));
    // Three choices count, two wrong and one right. The two quick touches of the right owl are in
    // neither number.
    EXPECT_EQ(Context->GetIncorrectSelectionCount(), 2);
    EXPECT_EQ(Context->GetCorrectSelectionCount(), 1);
}

TEST_F(AnimalSoundsTest, WhoeverWaitsHearsEverybodyAgain) {
    ASSERT_TRUE(WaitFor(Id::ANIMALS_USER_INPUT_STATE));
    std::set<std::string> heard;
    // Nobody touches anything here, and listening begins only in the input state, so what was
    // heard while the owls entered doesn't count. The set takes a repeated sound once.
    for (int frame = 0; frame < 900; ++frame) {
        Play(1);
        for (const auto& owl : Owls->GetAnimals()) {
            if (Audio::AudioManager::GetInstance()->IsSFXPlaying(owl->GetAnimalVoiceSFX()))
                heard.insert(owl->GetAnimalVoiceSFX()->GetName());
        }
    }
    EXPECT_EQ(heard.size(), 3u);
}

TEST_F(AnimalSoundsTest, WhoeverTouchesTheNarratorAndThenAnAnimalPlaysOn) {
    GiveNarratorAFigure();
    auto& narrator = *CustomVOController::FindInstance();
    narrator.CreateWindow(true);
    // The hint has to be there before the input state begins to wait, or the narrator would have
    // no line to be interrupted in.
    Ship("Animals_AnimalSounds_Hint", 1);
    ASSERT_TRUE(WaitFor(Id::ANIMALS_USER_INPUT_STATE));
    // At the end of this line everybody is heard again.
    const auto& audio = *Audio::AudioManager::GetInstance();
    // The loop ends at the first frame in which a line plays, or after 1200 frames without one.
    // The assertion after it tells the two apart.
    for (int frame = 0; frame < 1200 && !audio.IsVOSFXPlaying(); ++frame) Play(1);
    ASSERT_TRUE(audio.IsVOSFXPlaying());
    narrator.GetCustomVOAnimation()->GetNarratorButton()->OnButtonFire();
    // The second one, whose turn to be heard would come while it answers.
    Choose(1);
    // Which owl hoots is drawn, so owl 1 may be right or wrong. Either answer will do as long as
    // the game goes on from the touch.
    EXPECT_TRUE(WaitFor(FindHooting() == 1 ? Id::ANIMALS_USER_INPUT_CORRECT_STATE
                                           : Id::ANIMALS_USER_INPUT_INCORRECT_STATE));
}

TEST_F(AnimalSoundsTest, EndsAfterAsManyTurnsAsThereAreAnimals) {
    for (int turn = 0; turn < 3; ++turn) {
        // This wait isn't spared by the one in Choose: the argument FindHooting() is worked out
        // before Choose begins, and between turns another owl may become the hooting one.
        ASSERT_TRUE(WaitFor(Id::ANIMALS_USER_INPUT_STATE)) << turn;
        Choose(FindHooting());
        ASSERT_TRUE(WaitFor(Id::ANIMALS_USER_INPUT_CORRECT_STATE)) << turn;
    }
    EXPECT_TRUE(WaitFor(Id::COMPLETE_STATE));
}

}  // namespace
}  // namespace Vexly::Gameplay
