#pragma once

#include <optional>
#include <string>
#include <vector>

namespace Engine {

/// Shows a message in a window of its own, and waits until one of its buttons is pressed. None when it was
/// closed instead, or the program is to end. An InvalidOperationError when nobody can see it.
std::optional<int> ShowMessage(const std::string& title, const std::string& text,
                               const std::vector<std::string>& buttons);

}  // namespace Engine
