#pragma once

#include <string_view>

namespace Engine::Layers {

/// -1 for a name that no layer has.
int IndexOf(std::string_view name);
std::string_view NameOf(int index);

}  // namespace Engine::Layers
