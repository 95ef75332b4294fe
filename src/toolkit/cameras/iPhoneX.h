#pragma once

#include "engine/objects/Component.h"

namespace Vexly::Cameras {

/// Marks objects that are laid out for screens with a notch.
class iPhoneX : public Engine::Component {};

}  // namespace Vexly::Cameras
