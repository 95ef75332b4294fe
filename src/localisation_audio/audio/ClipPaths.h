#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Vexly::Audio {

/// Where a sound may be, in the order to look: for a localized one in the folder's subfolders for the
/// player's language, then in the folder itself, at last under the path alone.
std::vector<std::string> GetClipPaths(std::string_view folder, std::string_view path, bool isLocalized);

}  // namespace Vexly::Audio
