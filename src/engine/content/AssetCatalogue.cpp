/*
 * Turns a key into assets. A key with a location in the catalogue goes, with its bundles, to the
 * provider named there; any other key is taken as a path below the content root. Bundles are
 * folders that remember what they loaded only while somebody holds it.
 */
#include "engine/content/AssetCatalogue.h"

#include <algorithm>

#include "engine/content/Resources.h"

namespace Engine {

namespace {

std::map<std::string, AssetCatalogue::Provider>& GetProviders() {
    static std::map<std::string, AssetCatalogue::Provider> providers;
    return providers;
}

LoadedAssets Provide(std::type_index type, bool wantsAll, const AssetLocation& location) {
    AssetRequest request{type, wantsAll, location, {}};
    for (const std::string& bundle : location.Bundles)
        request.Bundles.push_back(AssetCatalogue::FindBundle(bundle));
    auto provider = GetProviders().find(location.Provider);
    if (provider == GetProviders().end()) throw KeyNotFoundError("There is no provider " + location.Provider);
    return provider->second(request);
}

}  // namespace

std::string AssetBundle::GetContentPath(std::string_view name) const {
    // With the root "content", the folder "content/packs/a" and the name "Door" this is
    // "packs/a/Door".
    return (_folder.lexically_relative(Resources::GetRoot()) / name).string();
}

std::shared_ptr<void> AssetBundle::Load(std::type_index type, std::string_view name) const {
    // A weak entry: while somebody holds the asset it is shared, afterwards it is loaded anew. A
    // miss leaves an empty entry and is tried again.
    auto& loaded = _loaded[{type, std::string(name)}];
    auto asset = loaded.lock();
    if (!asset) loaded = asset = Resources::LoadFrom(_folder, type, name);
    return asset;
}

LoadedAssets AssetBundle::LoadAll(std::type_index type, std::string_view folder) const {
    LoadedAssets assets;
    for (const Path& file : Files::List(_folder / folder, "")) {
        Path name = std::filesystem::relative(file, _folder).replace_extension();
        // Files that give no asset of this type are left out.
        if (auto asset = Load(type, name.string())) assets.push_back(std::move(asset));
    }
    return assets;
}

void AssetLocation::Fields(FieldVisitor& f) {
    f("key", Key);
    f("provider", Provider);
    f("internalId", InternalId);
    f("bundles", Bundles);
}

void AssetCatalogue::Fields(FieldVisitor& f) {
    f("locations", _locations);
}

void AssetCatalogue::AddProvider(const std::string& name, Provider provider) {
    GetProviders()[name] = std::move(provider);
}

const AssetLocation* AssetCatalogue::FindLocation(const std::string& key) {
    const auto* catalogue = Resources::Load<AssetCatalogue>("AssetCatalogue");
    if (!catalogue) return nullptr;
    // Of locations with the same key the first counts. The pointer returned leads into the
    // settings asset, which stays loaded.
    auto location = std::ranges::find(catalogue->_locations, key, &AssetLocation::Key);
    return location == catalogue->_locations.end() ? nullptr : &*location;
}

std::string AssetCatalogue::FindTemplate(const std::string& key) {
    const AssetLocation* location = FindLocation(key);
    if (!location) return key;
    if (location->Bundles.empty()) return location->InternalId;
    return FindBundle(location->Bundles.front()).GetContentPath(location->InternalId);
}

AssetBundle AssetCatalogue::FindPlainBundle(const std::string& path) {
    return AssetBundle(Resources::GetRoot() / path);
}

LoadedAssets AssetCatalogue::Load(std::type_index type, bool wantsAll, const std::string& key) {
    if (const AssetLocation* location = FindLocation(key)) return Provide(type, wantsAll, *location);
    // This bundle is new on each call, so its assets are not shared with earlier calls, while
    // LoadCounted below remembers its own.
    if (wantsAll) return AssetBundle(Resources::GetRoot()).LoadAll(type, key);
    auto asset = Resources::LoadCounted(type, key);
    return asset ? LoadedAssets{asset} : LoadedAssets{};
}

}  // namespace Engine
