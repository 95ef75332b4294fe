#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/sound/AudioClip.h"

namespace Vexly::Audio {

using Clip = std::shared_ptr<Engine::AudioClip>;

/// Where a sound may be, in the order to look: for a localized one in the folder's subfolders for the
/// player's language, then in the folder itself, at last under the path alone.
std::vector<std::string> GetClipPaths(std::string_view folder, std::string_view path, bool isLocalized);

/// None when it is in none of these places.
Clip FindClip(std::string_view folder, std::string_view path, bool isLocalized = false);

}  // namespace Vexly::Audio
