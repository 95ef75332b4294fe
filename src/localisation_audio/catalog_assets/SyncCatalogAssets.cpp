/*
 * Keeps a table of handles by key, each with its assets and a count of holders. Load fills a
 * handle on first use and adds a holder; Instantiate adds one too, and Release takes one away and
 * drops the handle at zero. Init registers the bundle provider and has to come before loading or
 * instantiating, which otherwise throw.
 */
#include "localisation_audio/catalog_assets/SyncCatalogAssets.h"

#include "core/debugging/Devevid.h"
#include "engine/base/Errors.h"
#include "engine/content/Resources.h"
#include "localisation_audio/catalog_assets/SyncBundledAssetProvider.h"

namespace Vexly::CatalogAssets {

using Engine::AssetCatalogue;
using Engine::SceneObject;

namespace {

// An empty result and an Error from the catalogue both end as a KeyNotFoundError that names the
// key; the Error's own text is appended.
Engine::LoadedAssets LoadFromCatalogue(std::type_index type, bool wantsAll, const std::string& key) {
    std::string problem = "Sync LoadAsset has null result " + key;
    try {
        auto assets = AssetCatalogue::Load(type, wantsAll, key);
        if (!assets.empty()) return assets;
    } catch (const Engine::Error& error) {
        problem += std::string(" Exception: ") + error.what();
    }
    throw Engine::KeyNotFoundError(problem);
}

}  // namespace

void SyncCatalogAssets::Init() {
    AssetCatalogue::AddProvider("SyncBundledAssetProvider", SyncBundledAssetProvider::Provide);
    s_isReady = true;
}

void SyncCatalogAssets::CheckReady() {
    if (!s_isReady) throw Engine::InvalidOperationError("SyncCatalogAssets not Initialized!");
}

const Engine::LoadedAssets& SyncCatalogAssets::Load(std::type_index type, bool wantsAll,
                                                    const std::string& key) {
    CheckReady();
    auto place = s_handles.find(key);
    // The assets are loaded before the entry is made, so a failed load leaves no handle behind and
    // a later call tries again.
    if (place == s_handles.end())
        place = s_handles.emplace(key, Handle{LoadFromCatalogue(type, wantsAll, key), type, wantsAll}).first;
    Handle& handle = place->second;
    if (handle.type != type || handle.holdsAll != wantsAll)
        throw Engine::InvalidCastError("The catalogue holds " + key + " as another type");
    // Counted only after the type check, so a refused call owes no Release. Two loads of one key
    // make 2, and the handle goes with the second Release.
    ++handle.holders;
    return handle.assets;
}

SceneObject& SyncCatalogAssets::Instantiate(const std::string& key, SceneObject* parent,
                                            bool instantiateInWorldSpace) {
    CheckReady();
    const auto* original = Engine::Resources::Load<SceneObject>(AssetCatalogue::FindTemplate(key));
    if (!original) throw Engine::KeyNotFoundError("Sync Instantiate has null result " + key);
    SceneObject& object = Engine::Instantiate(*original, instantiateInWorldSpace ? nullptr : parent);
    if (instantiateInWorldSpace) object.SetParent(parent);
    // The new object counts as a holder of its key. A handle that is already there keeps its
    // assets and just gains one.
    ++s_handles.try_emplace(key, Handle{{}, typeid(SceneObject)}).first->second.holders;
    return object;
}

void SyncCatalogAssets::Release(const std::string& key) {
    auto place = s_handles.find(key);
    if (place == s_handles.end()) {
        Debugging::Devevid::LogError("SyncCatalogAssets",
                                     "No Handle found for key " + key + ", nothing will be released.");
    } else if (--place->second.holders == 0) {
        // This drops the table's own references; shared pointers already handed out keep their
        // assets alive.
        s_handles.erase(place);
    }
}

}  // namespace Vexly::CatalogAssets
