#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/content/AssetCatalogue.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::CatalogAssets {

/// Assets by their key in the catalogue, loaded within the call. The catalogue keeps each until everybody who
/// loaded it has released it.
class SyncCatalogAssets {
public:
    /// The program calls this once its first scene is there; nothing can be loaded before.
    static void Init();
    static bool IsReady() { return s_isReady; }

    /// What can't be loaded is an Error.
    template <class T>
    static std::shared_ptr<T> LoadAsset(const std::string& key) {
        return std::static_pointer_cast<T>(Load(typeid(T), false, key).front());
    }
    /// All of this type that the key stands for.
    template <class T>
    static std::vector<std::shared_ptr<T>> LoadAssets(const std::string& key) {
        std::vector<std::shared_ptr<T>> assets;
        for (const auto& asset : Load(typeid(T), true, key))
            assets.push_back(std::static_pointer_cast<T>(asset));
        return assets;
    }
    /// A new object, placed by its template below the parent or, if wanted, in the world.
    static Engine::SceneObject& Instantiate(const std::string& key, Engine::SceneObject* parent,
                                            bool instantiateInWorldSpace);
    /// Objects that were made stay.
    static void Release(const std::string& key);

private:
    struct Handle {
        Engine::LoadedAssets assets;
        std::type_index type;
        bool holdsAll = false;
        int holders = 0;
    };

    static void CheckReady();
    static const Engine::LoadedAssets& Load(std::type_index type, bool wantsAll, const std::string& key);

    static inline bool s_isReady = false;
    static inline std::map<std::string, Handle> s_handles;
};

}  // namespace Vexly::CatalogAssets
