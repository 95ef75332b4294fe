#pragma once

#include <string_view>

#include "engine/base/Value.h"

namespace Engine {

/// Reads a scene, template or settings document. Whole numbers become ints or longs, others doubles. Damaged
/// text is a FormatError that says where.
Value ParseJson(std::string_view text);

}  // namespace Engine
