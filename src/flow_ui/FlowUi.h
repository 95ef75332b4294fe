#pragma once

namespace Vexly::FlowUi {

/// Makes the flow's components and settings assets known to content.
void RegisterFlowUiTypes();

}  // namespace Vexly::FlowUi
