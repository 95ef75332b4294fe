/*
 * Deals out the sounds for a turn and passes counts and button changes on to the view and the
 * animals. The group has to be set first, because the animals are reached through it. A turn
 * starts with ShuffleButtons, which picks the animal with the right sound and then gives the
 * others wrong ones.
 */
#include "minigames/sounds/AnimalSoundsContext.h"

#include "core/debugging/Devevid.h"
#include "engine/base/Random.h"
#include "minigames/sounds/SoundsMinigameView.h"

namespace Vexly::Gameplay::Sounds {

using namespace Engine;

const eAnimalSoundsStateId eAnimalSoundsStateId::ANIMALS_ENTER_STATE{"ANIMALS_ENTER_STATE"};
const eAnimalSoundsStateId eAnimalSoundsStateId::ANIMALS_EXIT_STATE{"ANIMALS_EXIT_STATE"};
const eAnimalSoundsStateId eAnimalSoundsStateId::ANIMALS_USER_INPUT_STATE{"ANIMALS_USER_INPUT_STATE"};
const eAnimalSoundsStateId eAnimalSoundsStateId::ANIMALS_USER_INPUT_CORRECT_STATE{
    "ANIMALS_USER_INPUT_CORRECT_STATE"};
const eAnimalSoundsStateId eAnimalSoundsStateId::ANIMALS_USER_INPUT_INCORRECT_STATE{
    "ANIMALS_USER_INPUT_INCORRECT_STATE"};
const eAnimalSoundsStateId eAnimalSoundsStateId::COMPLETE_STATE{"COMPLETE_STATE"};
const eAnimalSoundsStateId eAnimalSoundsStateId::INITIALIZATION_STATE{"INITIALIZATION_STATE"};

// The list is filled before the base class runs, so that it finds the components gathered here.
// Nothing is cleared, so a second call would append them again.
void AnimalSoundsContext::AssignContextToAllStates() {
    for (auto* state : GetObject().GetAll<Patterns::States::State>()) States.push_back(state);
    Context::AssignContextToAllStates();
}

void AnimalSoundsContext::SetSceneSetup(SoundsMinigameSceneSetup* setup) {
    m_SceneSetup = setup;
}

void AnimalSoundsContext::SetView(SoundsMinigameView* view) {
    m_View = view;
}

const std::vector<Ref<SoundsMinigameAnimal>>& AnimalSoundsContext::GetAnimals() const {
    // Static, because a reference is returned and a local list would be gone by then.
    static const std::vector<Ref<SoundsMinigameAnimal>> nobody;
    return m_Animal ? m_Animal->GetAnimals() : nobody;
}

void AnimalSoundsContext::SetCorrectSelectionCount(int count) {
    m_CorrectSelectionCount = count;
    if (m_View) m_View->SetTrayCount(count);
}

void AnimalSoundsContext::SetButtonsActive(bool areActive) {
    if (GetAnimals().empty())
        return Debugging::Devevid::LogError("AnimalSoundsContext", GetName() + ": Animals are null.");
    for (const auto& animal : GetAnimals()) {
        // An animal may have no button yet, as before it is placed, and is passed over.
        if (SoundsMinigameButton* button = animal->GetButton()) button->SetEnabled(areActive);
    }
}

void AnimalSoundsContext::ShowButtons() {
    if (m_View) m_View->ShowButtons();
}

void AnimalSoundsContext::HideButtons() {
    if (m_View) m_View->HideButtons();
}

void AnimalSoundsContext::InitializeCorrectAnimal() {
    const auto& animals = GetAnimals();
    if (animals.empty()) return;
    for (const auto& animal : animals) animal->SetCorrectAnimal(false);
    const int count = GetCorrectSelectionsRequired();
    int index = Random::Range(0, count);
    // With 3 animals, a last index of 2 and another 2 drawn, (2 + 1) % 3 gives 0. A single animal
    // gets 0 again.
    if (index == m_LastCorrectAnimalIndex) index = (index + 1) % count;
    m_LastCorrectAnimalIndex = index;
    SoundsMinigameAnimal& correct = *animals[static_cast<std::size_t>(index)];
    correct.SetAnimalVoiceSFX(m_Animal->GetCorrectSFX());
    correct.SetCorrectAnimal(true);
}

// Relies on the marks that InitializeCorrectAnimal sets; run first, it would go by those of the
// turn before.
void AnimalSoundsContext::InitializeIncorrectAnimal() {
    std::vector<SoundsAnimal::Clip> sounds;
    for (const auto& animal : GetAnimals()) {
        if (animal->IsCorrectAnimal()) continue;
        // Only where there are too few do they repeat.
        if (sounds.empty()) sounds = m_Animal->GetIncorrectSFX();
        if (sounds.empty()) return;
        // The clip is handed over before it is erased, since erasing ends the iterator. With 2
        // wrong clips and 3 animals to serve, the third draws from a fresh list.
        auto sound = sounds.begin() + static_cast<std::ptrdiff_t>(Random::Index(sounds.size()));
        animal->SetAnimalVoiceSFX(*sound);
        sounds.erase(sound);
    }
}

void AnimalSoundsContext::ShuffleButtons() {
    InitializeCorrectAnimal();
    InitializeIncorrectAnimal();
}

}  // namespace Vexly::Gameplay::Sounds
