/*
 * Keeps what the steps of a catch share, and defines the ids by which they follow each other.
 * Touch handling is passed on to the one TouchManager, so switching it here affects more than this
 * context.
 */
#include "minigames/feeding/EatingContext.h"

#include "toolkit/touch/TouchManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using TouchInput::TouchManager;

const eEatingStateId eEatingStateId::FINISHED_STATE{"FINISHED_STATE"};
const eEatingStateId eEatingStateId::EXTEND_STATE{"EXTEND_STATE"};
const eEatingStateId eEatingStateId::RETRACT_STATE{"RETRACT_STATE"};
const eEatingStateId eEatingStateId::EAT_STATE{"EAT_STATE"};
const eEatingStateId eEatingStateId::PREEXTEND_STATE{"PREEXTEND_STATE"};
const eEatingStateId eEatingStateId::SWALLOW_STATE{"SWALLOW_STATE"};
const eEatingStateId eEatingStateId::FISH_EXTEND_STATE{"FISH_EXTEND_STATE"};
const eEatingStateId eEatingStateId::FISH_EAT_STATE{"FISH_EAT_STATE"};
const eEatingStateId eEatingStateId::FISH_RETRACT_STATE{"FISH_RETRACT_STATE"};

void EatingContext::Fields(FieldVisitor& f) {
    Context::Fields(f);
    f("m_FoodGenerator", m_FoodGenerator);
}

void EatingContext::Init(FeedingAnimal& animal) {
    Animal = animal;
    // Both places are copied once, in world space, so the animal must already stand at its anchor
    // with its tongue at rest. FishRetractState later puts the tongue's anchors back to the first
    // one.
    InitialTonguePosition = animal.GetTongueBaseAnchor().GetPosition();
    MissedTapTongueDestination = animal.GetMissedTapAnchor().GetPosition();
}

bool EatingContext::IsHandlingTouches() {
    return TouchManager::GetInstance().IsHandlingTouches();
}

void EatingContext::SetIsHandlingTouches(bool isHandlingTouches) {
    TouchManager::GetInstance().SetIsHandlingTouches(isHandlingTouches);
}

}  // namespace Vexly::Gameplay
