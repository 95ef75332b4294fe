/*
 * Queues a view's voiceover when the view opens, without forgetting callbacks that wait already;
 * closing the view stops whatever is being said, its own line or not, and runs the next callback.
 */
#include "game/narrator/SpokenQuestion.h"

#include "game/narrator/VOController.h"

namespace Vexly::Gameplay {

void SpokenQuestion::Fields(Engine::FieldVisitor& f) {
    ViewComponent::Fields(f);
    f("_voiceover", _voiceover);
}

void SpokenQuestion::OnViewOpened() {
    if (!VOController::IsInstanceNull())
        VOController::GetInstance().PlayVO({_voiceover, true, false}, {}, false);
}

void SpokenQuestion::CloseView(const Engine::TablePtr&) {
    if (!VOController::IsInstanceNull()) VOController::GetInstance().StopVO(false, false);
}

}  // namespace Vexly::Gameplay
