#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/files/Files.h"
#include "engine/objects/Fields.h"
#include "engine/objects/SettingsAsset.h"

namespace Engine {

using LoadedAssets = std::vector<std::shared_ptr<void>>;

/// A folder of assets that can be downloaded or left out without touching the rest of the content.
class AssetBundle {
public:
    explicit AssetBundle(Path folder) : _folder(std::move(folder)) {}

    /// What Resources knows a part of the bundle by.
    std::string GetContentPath(std::string_view name) const;
    bool Exists() const { return std::filesystem::is_directory(_folder); }
    /// None when it isn't there. What is still in use isn't loaded again.
    std::shared_ptr<void> Load(std::type_index type, std::string_view name) const;
    /// All of this type in a folder of the bundle, in the order of their names.
    LoadedAssets LoadAll(std::type_index type, std::string_view folder) const;

private:
    Path _folder;
    mutable std::map<std::pair<std::type_index, std::string>, std::weak_ptr<void>> _loaded;
};

/// What the catalogue knows of an asset.
struct AssetLocation {
    std::string Key;
    /// Who loads it.
    std::string Provider;
    /// Its name there.
    std::string InternalId;
    /// The bundles that it needs, as paths below the folder of the program's files.
    std::vector<std::string> Bundles;

    void Fields(FieldVisitor& f);
};

struct AssetRequest {
    std::type_index Type;
    /// Everything of this type at the location, instead of one asset.
    bool WantsAll;
    const AssetLocation& Location;
    std::vector<AssetBundle> Bundles;
};

/// Finds assets by key: by their locations, which the settings asset "AssetCatalogue" may list, or else as
/// what ships under this path.
class AssetCatalogue : public SettingsAsset {
public:
    using Provider = std::function<LoadedAssets(const AssetRequest&)>;

    static void AddProvider(const std::string& name, Provider provider);
    /// Where a bundle lies that came with the program's files.
    static AssetBundle FindPlainBundle(const std::string& path);
    /// Who knows of bundles elsewhere takes its place.
    static inline std::function<AssetBundle(const std::string& path)> FindBundle = FindPlainBundle;
    /// Empty when there is nothing. Trouble is an Error.
    static LoadedAssets Load(std::type_index type, bool wantsAll, const std::string& key);

    /// Where a template lies below the folder of the program's files.
    static std::string FindTemplate(const std::string& key);

    void Fields(FieldVisitor& f) override;

private:
    static const AssetLocation* FindLocation(const std::string& key);

    std::vector<AssetLocation> _locations;
};

}  // namespace Engine
