/*
 * Rebuilds the layout of its object on demand, then registers again so that LayoutCompleted
 * follows this rebuild too.
 */
#include "flow_ui/widgets/CanvasElementEvents.h"

#include "engine/canvas/Layout.h"

namespace Vexly::UI::Utilities {

void CanvasElementEvents::ForceRebuild() {
    if (auto* rectangle = GetObject().Get<Engine::Rectangle>()) Engine::Layout::RebuildNow(*rectangle);
    Engine::CanvasUpdates::Register(*this);
}

}  // namespace Vexly::UI::Utilities
