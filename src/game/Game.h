#pragma once

namespace Vexly::Gameplay {

/// Makes the game's components and assets known to content.
void RegisterGameTypes();

}  // namespace Vexly::Gameplay
