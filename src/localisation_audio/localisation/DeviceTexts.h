#pragma once

#include <string>

namespace Vexly::Localization {

/// In the player's language. Until that is known, and also when the game can't begin, in the device's. The
/// text itself is its key.
std::string Translate(const std::string& text);

}  // namespace Vexly::Localization
