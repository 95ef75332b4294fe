#pragma once

#include <string>

#include "engine/content/Resources.h"
#include "toolkit/sprites/VexlySpriteAtlasData.h"

namespace Vexly::Gameplay {

inline namespace MiniGameSequence {

/// Makes what a minigame needs, by name, from the templates in "Prefabs/":
///     auto* animal = GameAssetLoader::LoadAsset<MinigameAnimal>("Lion", "Minigames/Animals");
class GameAssetLoader {
public:
    static constexpr const char* OBJECT_TEMPLATES_PATH = "Prefabs/";

    /// Atlases aren't: everybody shares the original.
    template <class T>
    static constexpr bool IsInstantiable(const T* /*asset*/) {
        return !std::is_same_v<T, Sprites::VexlySpriteAtlasData>;
    }

    /// A new object, or the component on a new object. None for an empty name, and, with a logged error, for
    /// a missing template. Without a folder it lies in one named after its type.
    template <class T>
    static T* LoadAsset(const std::string& assetName, const std::string& customAssetPath = {},
                        bool useCustomPrefix = false) {
        if (assetName.empty()) return nullptr;
        const std::string folder =
            customAssetPath.empty() ? Engine::ShortTypeName(typeid(T)) : customAssetPath;
        const std::string path = (useCustomPrefix ? "" : OBJECT_TEMPLATES_PATH) + folder + "/" + assetName;
        if (T* original = Engine::Resources::Load<T>(path))
            return IsInstantiable(original) ? &Engine::Instantiate(*original) : original;
        LogMissing(path);
        return nullptr;
    }

private:
    static void LogMissing(const std::string& path);
};

}  // namespace MiniGameSequence

}  // namespace Vexly::Gameplay
