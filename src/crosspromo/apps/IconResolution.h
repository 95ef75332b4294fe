#pragma once

#include "engine/base/Vector.h"

namespace Vexly::VexlyNetwork::Hub {

/// How large the icons should be on this screen.
namespace IconResolution {

/// Whole steps of density; 1 for a screen that doesn't tell.
int GetScreenScale();
/// In pixels, from those on a screen of usual density. Icons come in multiples of one size.
Engine::Vector3 Get(int standardImageResolution);
bool IsRunning2x();

}  // namespace IconResolution

}  // namespace Vexly::VexlyNetwork::Hub
