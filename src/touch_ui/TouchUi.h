#pragma once

namespace Vexly::TouchUi {

/// Makes the touch controls known to content.
void RegisterTouchUiTypes();

}  // namespace Vexly::TouchUi
