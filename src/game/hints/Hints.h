#pragma once

namespace Vexly::Gameplay {

/// Makes the hints and idle motions known to content.
void RegisterHintTypes();

}  // namespace Vexly::Gameplay
