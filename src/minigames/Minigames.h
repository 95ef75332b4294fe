#pragma once

namespace Vexly::Gameplay {

/// Makes the minigames' components and data known to content.
void RegisterMinigameTypes();

}  // namespace Vexly::Gameplay
