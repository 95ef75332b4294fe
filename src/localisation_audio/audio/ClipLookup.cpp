/*
 * Lists the places where a sound may be and loads the first one that yields a clip. An empty path
 * gives no places and no warning, so it can stand for a sound that isn't wanted.
 */
#include "localisation_audio/audio/ClipLookup.h"

#include "core/debugging/Devevid.h"
#include "engine/content/Resources.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::Audio {

using Localization::Services::ILocalizationService;

// The folder must bring its own final slash. "SFX/" and "door" with the languages de and en give
// SFX/de/door, SFX/en/door, SFX/door, door.
std::vector<std::string> GetClipPaths(std::string_view folder, std::string_view path, bool isLocalized) {
    if (path.empty()) return {};
    std::vector<std::string> paths;
    if (isLocalized) {
        for (const std::string& id : ILocalizationService::GetActiveFallbackIDs())
            paths.push_back(std::string(folder) + id + "/" + std::string(path));
    }
    paths.push_back(std::string(folder) + std::string(path));
    paths.emplace_back(path);
    return paths;
}

Clip FindClip(std::string_view folder, std::string_view path, bool isLocalized) {
    for (const std::string& candidate : GetClipPaths(folder, path, isLocalized)) {
        if (Clip clip = Engine::Resources::Load<Engine::AudioClip>(candidate)) return clip;
    }
    if (!path.empty())
        Debugging::Devevid::LogWarning("ClipLookup", "There is no sound \"" + std::string(path) + '"');
    return nullptr;
}

}  // namespace Vexly::Audio
