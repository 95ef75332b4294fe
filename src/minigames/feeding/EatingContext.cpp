#include "minigames/feeding/EatingContext.h"

#include "toolkit/touch/TouchManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using TouchInput::TouchManager;

#define STATE_ID(name)                          \
    const eEatingStateId eEatingStateId::name { \
#name                                   \
    }
STATE_ID(FINISHED_STATE);
STATE_ID(EXTEND_STATE);
STATE_ID(RETRACT_STATE);
STATE_ID(EAT_STATE);
STATE_ID(PREEXTEND_STATE);
STATE_ID(SWALLOW_STATE);
STATE_ID(FISH_EXTEND_STATE);
STATE_ID(FISH_EAT_STATE);
STATE_ID(FISH_RETRACT_STATE);
#undef STATE_ID

void EatingContext::Fields(FieldVisitor& f) {
    Context::Fields(f);
    f("m_FoodGenerator", m_FoodGenerator);
}

void EatingContext::Init(FeedingAnimal& animal) {
    Animal = animal;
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
