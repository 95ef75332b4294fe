#pragma once

namespace Vexly::FlowUi {

/// Makes the screen flow and the canvas widgets known to content.
void RegisterFlowUiTypes();
/// Loads the widgets' configuration when the program starts, and has the game ask before it is left.
void RegisterFlowUiHooks();

}  // namespace Vexly::FlowUi
