/*
 * Defines the state ids, the touch lock that the base class holds while a state runs, and the two
 * opening states that lead to idling. The launch state shows an advertisement, starts the
 * narration and is done once the globe has turned and the next animal has its circle. The other
 * one sets everything up in a single call and leaves the circle to its OnEnd.
 */
#include "game/globe/GlobeAnimalsState.h"

#include "ads/helper/AdvertisementHelper.h"
#include "game/globe/GlobeBillboard.h"
#include "game/globe/GlobeCameraManager.h"
#include "game/narrator/VOData.h"

namespace Vexly::Gameplay {

using Advertising::Helpers::AdvertisementHelper;

// Each text repeats the name of its constant. GetNextStateId hands these ids on as strings, so two
// ids with the same text could not be told apart.
const eGlobeAnimalsStateId eGlobeAnimalsStateId::CURRENT_ANIMAL_REVEAL_PAYOFF_STATE{
    "CURRENT_ANIMAL_REVEAL_PAYOFF_STATE"};
const eGlobeAnimalsStateId eGlobeAnimalsStateId::FINAL_PAYOFF_STATE{"FINAL_PAYOFF_STATE"};
const eGlobeAnimalsStateId eGlobeAnimalsStateId::IDLE_STATE{"IDLE_STATE"};
const eGlobeAnimalsStateId eGlobeAnimalsStateId::NEXT_ANIMAL_REVEAL_PAYOFF_STATE{
    "NEXT_ANIMAL_REVEAL_PAYOFF_STATE"};
const eGlobeAnimalsStateId eGlobeAnimalsStateId::INITIAL_PAYOFF_STATE{"INITIAL_PAYOFF_STATE"};
const eGlobeAnimalsStateId eGlobeAnimalsStateId::ROTATE_TO_NEXT_ANIMAL_PAYOFF_STATE{
    "ROTATE_TO_NEXT_ANIMAL_PAYOFF_STATE"};
const eGlobeAnimalsStateId eGlobeAnimalsStateId::SNAP_TO_CURRENT_ANIMAL_PAYOFF_STATE{
    "SNAP_TO_CURRENT_ANIMAL_PAYOFF_STATE"};
const eGlobeAnimalsStateId eGlobeAnimalsStateId::USER_INPUT_STATE{"USER_INPUT_STATE"};
const eGlobeAnimalsStateId eGlobeAnimalsStateId::INITIAL_STATE{"INITIAL_STATE"};
const eGlobeAnimalsStateId eGlobeAnimalsStateId::LAUNCH_INITIAL_STATE{"LAUNCH_INITIAL_STATE"};

void GlobeAnimalsState::OnBegin() {
    State::OnBegin();
    // The idle and the user input state pass false for this and leave the globe open to fingers.
    if (m_DisableTouches) m_NoTouches.Hold();
}

void GlobeAnimalsState::OnEnd() {
    State::OnEnd();
    // Called without asking m_DisableTouches, so Release also has to accept a lock that was never
    // held.
    m_NoTouches.Release();
}

void GlobeAnimalsLaunchInitialState::OnBegin() {
    GlobeAnimalsState::OnBegin();
    AdvertisementHelper::PreloadAdvertisement("Launch");
    AdvertisementHelper::ShowAdvertisement("Launch");
    RotateToNextAnimal();
    // The state does not wait for these lines: they get no callback, and the narrator may still be
    // talking when idling begins.
    PlayIntroVO();
}

void GlobeAnimalsLaunchInitialState::RotateToNextAnimal() {
    GlobeAnimalsContext& context = GetGlobeContext();
    if (GlobeBillboard* billboard = context.GetBillboard(context.GetNextAnimal()))
        context.GetGlobe()->RotateToBillboard(billboard, 0,
                                              WhileRunning([this](auto&) { OnRotatedToNextAnimal(); }));
}

void GlobeAnimalsLaunchInitialState::PlayIntroVO() {
    for (const auto& line : {VOData::ANIMALS_NARRATIVE01, VOData::ANIMALS_NARRATIVE02,
                             VOData::ANIMALS_NARRATIVE04, VOData::ANIMALS_NARRATIVE06})
        VOController::GetInstance().PlayVO(line);
}

void GlobeAnimalsLaunchInitialState::OnRotatedToNextAnimal() {
    // A known animal needs no new circle. For a new one the order is circle, welcome, done.
    if (GetGlobeContext().IsNextAnimalDiscovered()) return SetDone(true);
    auto onCircleDone = [this] {
        GetGlobeContext().WelcomeNextAnimal();
        SetDone(true);
    };
    GetGlobeContext().DrawCircleAtNextAnimal(WhileRunning(onCircleDone), false);
}

void GlobeAnimalsInitialState::OnBegin() {
    GlobeAnimalsState::OnBegin();
    GlobeAnimalsContext& context = GetGlobeContext();
    // No callback here, since the state is done below without waiting for the turn.
    if (GlobeBillboard* billboard = context.GetBillboard(context.GetNextAnimal()))
        context.GetGlobe()->RotateToBillboard(billboard, 0);
    GlobeCameraManager::GetInstance().ChangeCameraZoomLevel(GlobeCameraManager::eZoomLevel::ZOOMED_OUT, true,
                                                            eAnimal::NONE);
    SetDone(true);
}

void GlobeAnimalsInitialState::OnEnd() {
    GlobeAnimalsState::OnEnd();
    GetGlobeContext().SetNextAnimalPlayable(true);
    // Nothing waits for this circle, hence the empty callback: the state is already over.
    GetGlobeContext().DrawCircleAtNextAnimal({}, true);
}

}  // namespace Vexly::Gameplay
