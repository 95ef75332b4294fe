#include "flow_ui/widgets/VUITouchBlocker.h"

#include "engine/canvas/Rectangle.h"
#include "engine/physics/BoxCollider.h"

namespace Vexly::UI {

void VUITouchBlocker::OnCreated() {
    TouchBlocker::OnCreated();
    auto* collider = GetObject().Get<Engine::BoxCollider>();
    auto* rectangle = GetObject().Get<Engine::Rectangle>();
    if (collider && rectangle) collider->SetSize({rectangle->GetWidth(), rectangle->GetHeight(), 0});
}

}  // namespace Vexly::UI
