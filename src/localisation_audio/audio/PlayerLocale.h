#pragma once

#include <string>
#include <vector>

namespace Vexly::Audio {

/// Empty without a localisation service.
std::string GetActiveLocaleID();
/// The player's locale and what stands in for it, most specific first: the folders of sounds made for one
/// language.
std::vector<std::string> GetFallbackLocaleIdentifiers();

}  // namespace Vexly::Audio
