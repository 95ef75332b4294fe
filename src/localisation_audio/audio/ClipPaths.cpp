/*
 * Builds the list of candidate paths from the player's fallback locales, in their order; the
 * folder must end with a slash, as one is added only after the locale.
 */
#include "localisation_audio/audio/ClipPaths.h"

#include "localisation_audio/audio/PlayerLocale.h"

namespace Vexly::Audio {

std::vector<std::string> GetClipPaths(std::string_view folder, std::string_view path, bool isLocalized) {
    std::vector<std::string> paths;
    if (isLocalized) {
        for (const std::string& id : GetFallbackLocaleIdentifiers())
            paths.push_back(std::string(folder) + id + "/" + std::string(path));
    }
    paths.push_back(std::string(folder) + std::string(path));
    paths.emplace_back(path);
    return paths;
}

}  // namespace Vexly::Audio
