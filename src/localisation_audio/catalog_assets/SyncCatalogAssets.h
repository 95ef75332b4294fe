#pragma once

#include <map>
#include <memory>
#include <string>
#include <typeindex>

namespace Vexly::CatalogAssets {

/// Assets by their key in the catalogue, loaded within the call. The catalogue keeps each until everybody who
/// loaded it has released it.
class SyncCatalogAssets {
public:
    /// The program calls this once its first scene is there; nothing can be loaded before.
    static void Init() { s_isReady = true; }
    static bool IsReady() { return s_isReady; }

    /// What can't be loaded is an Error.
    template <class T>
    static std::shared_ptr<T> LoadAsset(const std::string& key) {
        return std::static_pointer_cast<T>(LoadAsset(typeid(T), key));
    }
    static void Release(const std::string& key);

private:
    struct Handle {
        std::shared_ptr<void> asset;
        std::type_index type;
        int holders = 0;
    };

    static std::shared_ptr<void> LoadAsset(std::type_index type, const std::string& key);

    static inline bool s_isReady = false;
    static inline std::map<std::string, Handle> s_handles;
};

}  // namespace Vexly::CatalogAssets
