/*
 * Holds what the states of the sounds game share: the group of animals, the scene's setup, the
 * buttons, the view, the last choice and the counts. One state writes it here and a later one
 * reads it. The group, the setup and the buttons have to be set before the initialization state
 * begins, which places the animals with them.
 */
#pragma once

#include "core/patterns/Context.h"
#include "core/types/TypeSafeEnum.h"
#include "minigames/sounds/SoundsAnimal.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

class SoundsMinigameSceneSetup;
class SoundsMinigameView;

// The ids are only declared here, as the class is incomplete within its own body. The states'
// constructors read them, so no state must be built during static initialization in another source
// file.
class eAnimalSoundsStateId : public Types::TypeSafeEnum<eAnimalSoundsStateId> {
public:
    using TypeSafeEnum::TypeSafeEnum;
    static const eAnimalSoundsStateId ANIMALS_ENTER_STATE;
    static const eAnimalSoundsStateId ANIMALS_EXIT_STATE;
    static const eAnimalSoundsStateId ANIMALS_USER_INPUT_STATE;
    static const eAnimalSoundsStateId ANIMALS_USER_INPUT_CORRECT_STATE;
    static const eAnimalSoundsStateId ANIMALS_USER_INPUT_INCORRECT_STATE;
    static const eAnimalSoundsStateId COMPLETE_STATE;
    static const eAnimalSoundsStateId INITIALIZATION_STATE;
};

/// Runs the turns of the game: who makes which sound, and what the child has found. Its states are the
/// components beside it.
class AnimalSoundsContext : public Patterns::States::Context {
public:
    using Buttons = std::vector<Engine::Ref<SoundsMinigameButton>>;

    // The whole group; a single member of it is a SoundsMinigameAnimal.
    SoundsAnimal* GetAnimal() const { return m_Animal.Get(); }
    void SetAnimal(SoundsAnimal* animal) { m_Animal = animal; }
    SoundsMinigameAnimal* GetLastSelectedAnimal() const { return m_LastSelectedAnimal.Get(); }
    // Set before a feedback state begins, which lets everyone but this animal react.
    void SetLastSelectedAnimal(SoundsMinigameAnimal* animal) { m_LastSelectedAnimal = animal; }
    SoundsMinigameSceneSetup* GetSceneSetup() const { return m_SceneSetup.Get(); }
    void SetSceneSetup(SoundsMinigameSceneSetup* setup);
    SoundsMinigameView* GetView() const { return m_View.Get(); }
    void SetView(SoundsMinigameView* view);
    const Buttons& GetButtons() const { return m_Buttons; }
    void SetButtons(Buttons buttons) { m_Buttons = std::move(buttons); }

    int GetCorrectSelectionCount() const { return m_CorrectSelectionCount; }
    /// The tray shows it.
    void SetCorrectSelectionCount(int count);
    int GetIncorrectSelectionCount() const { return m_IncorrectSelectionCount; }
    void SetIncorrectSelectionCount(int count) { m_IncorrectSelectionCount = count; }
    // One right answer for each animal: a group of 4 takes 4 of them, however many wrong ones come
    // between.
    int GetCorrectSelectionsRequired() const { return static_cast<int>(GetAnimals().size()); }

    /// None without a group.
    const std::vector<Engine::Ref<SoundsMinigameAnimal>>& GetAnimals() const;
    /// Whether they can be pressed.
    void SetButtonsActive(bool areActive);
    void ShowButtons();
    void HideButtons();

    /// Never the same one in two turns.
    void InitializeCorrectAnimal();
    /// No two make the same wrong sound.
    void InitializeIncorrectAnimal();
    void ShuffleButtons();

protected:
    void AssignContextToAllStates() override;

private:
    Engine::Ref<SoundsAnimal> m_Animal;
    Engine::Ref<SoundsMinigameAnimal> m_LastSelectedAnimal;
    Engine::Ref<SoundsMinigameSceneSetup> m_SceneSetup;
    Engine::Ref<SoundsMinigameView> m_View;
    Buttons m_Buttons;
    int m_CorrectSelectionCount = 0;
    int m_IncorrectSelectionCount = 0;
    // Starting at 0, the first shuffle turns a drawn 0 into 1 when there are two or more animals.
    int m_LastCorrectAnimalIndex = 0;
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
