/*
 * Connects the scene of a sound-guessing game with the states kept in m_AnimalSoundsContext.
 * Loading fills the context with the animal, the buttons, the scene setup and this view, then sets
 * its first state, and the end of the intro moves it on to the animals' entrance. The view offers
 * the means to slide the buttons, fill the tray and finish, and holds narrator prompts back
 * outside the child's turn. Finishing runs in two steps: a last voice line, then the completion
 * that passes the animal on.
 */
#include "minigames/sounds/SoundsMinigameView.h"

#include "core/debugging/Devevid.h"
#include "engine/frame/Tween.h"
#include "game/animals/GameConstants.h"
#include "game/animals/Telemetry.h"
#include "game/narrator/VOData.h"
#include "game/sequence/CustomGameplayController.h"

namespace Vexly::Gameplay::Sounds {

using namespace Engine;

void SoundsMinigameView::Fields(FieldVisitor& f) {
    CustomMinigameView::Fields(f);
    f("m_AnimalSoundsContext", m_AnimalSoundsContext);
    f("m_Tray", m_Tray);
    f("m_Buttons", m_Buttons);
    f("m_ButtonsContainer", m_ButtonsContainer);
    f("m_ButtonsHiddenAnchor", m_ButtonsHiddenAnchor);
    f("m_ButtonsVisibleAnchor", m_ButtonsVisibleAnchor);
}

void SoundsMinigameView::OnViewLoaded(const TablePtr& parameters) {
    CustomMinigameView::OnViewLoaded(parameters);
    // Disabled before the context is checked, so that the buttons can't be used even when the view
    // stops at the error below.
    for (const auto& button : m_Buttons) button->SetEnabled(false);
    if (!m_AnimalSoundsContext)
        return Debugging::Devevid::LogError("SoundsMinigameView",
                                            GetName() + ": AnimalSoundsContext is null.");
    m_AnimalSoundsContext->SetAnimal(GetSoundsAnimal());
    m_AnimalSoundsContext->SetButtons(m_Buttons);
    m_AnimalSoundsContext->SetSceneSetup(GetSceneSetup<SoundsMinigameSceneSetup>());
    m_AnimalSoundsContext->SetView(this);
    // Comes last, because a state may use the animal, the buttons, the setup and the view as soon
    // as it is set.
    m_AnimalSoundsContext->SetCurrentState(eAnimalSoundsStateId::INITIALIZATION_STATE);
}

void SoundsMinigameView::StartOpeningSequence() {
    CustomMinigameView::StartOpeningSequence();
    const auto* setup = GetSceneSetup<SoundsMinigameSceneSetup>();
    // The base class has opened the game by now; if one of these is absent, only the tray goes
    // without its place and item.
    if (!m_Tray || !setup || !GetSoundsAnimal()) return;
    if (setup->GetTrayAnchor())
        m_Tray->GetTransform().SetPosition(setup->GetTrayAnchor()->GetTransform().GetPosition());
    // An animal named "Owl" gets the picture "OwlIcon". The number of animals is also the number
    // of turns, so three animals mean a count of 3.
    m_Tray->SetItem(GetSoundsAnimal()->GetAnimalName() + TRAY_ICON_SPRITE_NAME_SUFFIX,
                    static_cast<int>(GetSoundsAnimal()->GetAnimals().size()), 1);
}

void SoundsMinigameView::OnIntroVOsEnded() {
    if (m_AnimalSoundsContext)
        m_AnimalSoundsContext->SetCurrentState(eAnimalSoundsStateId::ANIMALS_ENTER_STATE);
    CustomMinigameView::OnIntroVOsEnded();
}

/// The game waits for the end of what the narrator says at any other time, and a prompt would take its place.
bool SoundsMinigameView::PlayPromptVO(const std::string& promptVOKey) {
    const auto* state = m_AnimalSoundsContext ? m_AnimalSoundsContext->GetCurrentState() : nullptr;
    // Without a context or a current state it counts as not the child's turn, and the prompt is
    // refused.
    const bool isChildsTurn =
        state && state->GetStateId() == eAnimalSoundsStateId::ANIMALS_USER_INPUT_STATE.GetValue();
    return isChildsTurn && VOController::GetInstance().CanPlayVO() &&
           CustomMinigameView::PlayPromptVO(promptVOKey);
}

void SoundsMinigameView::SetButtonsActive(bool show) {
    const auto& anchor = show ? m_ButtonsVisibleAnchor : m_ButtonsHiddenAnchor;
    if (!m_ButtonsContainer || !anchor) return;
    // Ends a slide still under way, or a quick show and hide would pull the container towards both
    // anchors at once. The new slide takes 0.5 seconds however short the way left is.
    Tweens::Kill(*m_ButtonsContainer);
    Tweens::Move(*m_ButtonsContainer, anchor->GetTransform().GetPosition(), BUTTONS_TRANSITION_DURATION)
        .SetEase(Ease::Linear);
}

void SoundsMinigameView::SetTrayCount(int value) {
    // With 2 found, a value of 3 fills the slot with index 2, while a repeated 2 has no effect.
    if (m_Tray) m_Tray->SetCorrectSelectionCount(value);
}

// The end.

void SoundsMinigameView::FinishSoundsMinigame() {
    SendTelemetry();
    SetButtonsActive(false);
    // Whoever left now would take the animals along to the globe.
    if (GetHomeButton()) GetHomeButton()->SetEnabled(false);
    // Completion is the callback of this line, so the animal is passed on and the tray hidden only
    // afterwards.
    VOController::GetInstance().PlayVO(VOData::ANIMALS_ANIMALSOUNDS_YOURVERSION,
                                       {this, &SoundsMinigameView::OnMinigameComplete});
}

void SoundsMinigameView::SendTelemetry() const {
    const MinigameData* data = GetCurrentMinigameData();
    if (!data || !GetMinigameAnimal()) return;
    // Right and wrong choices both count: 3 right and 2 wrong are sent as "5".
    const int taps = m_AnimalSoundsContext->GetCorrectSelectionCount() +
                     m_AnimalSoundsContext->GetIncorrectSelectionCount();
    Telemetry::MiniGame_MiniGameType_AnimalName_TotalAnimalTap(
        data->MinigameType, GetMinigameAnimal()->GetAnimalName(), std::to_string(taps));
}

void SoundsMinigameView::OnMinigameComplete() {
    auto* controller = dynamic_cast<CustomGameplayController*>(GetGameplayController());
    // Done before the base class completes the game, so that what follows can find the animal
    // under this key. Under another kind of controller the cast gives null, and the game completes
    // without it.
    if (controller && GetSoundsAnimal())
        controller->AddPersistentObject(GameConstants::KEY_PERSISTENT_ANIMAL, GetSoundsAnimal()->GetObject());
    if (m_Tray) m_Tray->HideTray();
    CustomMinigameView::OnMinigameComplete();
}

}  // namespace Vexly::Gameplay::Sounds
