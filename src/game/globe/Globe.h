#pragma once

namespace Vexly::Gameplay {

/// Makes the globe, its markers and the main menu known to content, with the shaders that they need.
void RegisterGlobeTypes();

}  // namespace Vexly::Gameplay
