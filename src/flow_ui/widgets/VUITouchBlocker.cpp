/*
 * Fits the box collider to the rectangle on creation and on each size change; if either is
 * missing, nothing happens.
 */
#include "flow_ui/widgets/VUITouchBlocker.h"

#include "engine/physics/BoxCollider.h"

namespace Vexly::UI {

void VUITouchBlocker::OnCreated() {
    TouchBlocker::OnCreated();
    CoverRectangle();
}

void VUITouchBlocker::CoverRectangle() const {
    auto* collider = GetObject().Get<Engine::BoxCollider>();
    auto* rectangle = GetObject().Get<Engine::Rectangle>();
    if (collider && rectangle) collider->SetSize(rectangle->GetSize());
}

}  // namespace Vexly::UI
