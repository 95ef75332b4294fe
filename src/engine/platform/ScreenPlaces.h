#pragma once

#include <string_view>

#include "engine/base/Vector.h"

namespace Engine {

/// Where a person sees the middle of the active object of that name, in pixels from the bottom left. An Error
/// when nobody could see it.
Vector2 FindOnScreen(std::string_view name);

}  // namespace Engine
