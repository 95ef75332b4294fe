#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/files/Bytes.h"

namespace Engine {

/// The standard alphabet, with padding.
std::string ToBase64(ByteView bytes);
/// None unless the text is exactly what ToBase64 gives for some bytes.
std::optional<Bytes> FromBase64(std::string_view text);

}  // namespace Engine
