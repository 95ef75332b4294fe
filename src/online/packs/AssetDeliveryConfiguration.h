#pragma once

#include <string>
#include <vector>

#include "engine/base/EnumNames.h"
#include "engine/base/Value.h"

namespace Vexly::AssetDelivery::Configuration {

/// When a pack comes to the device.
enum class BundleMode { DoNotPackage, InstallTime, FastFollow, OnDemand };
constexpr auto EnumNames(BundleMode) {
    using enum BundleMode;
    return std::to_array<Engine::EnumName<BundleMode>>({{DoNotPackage, "DoNotPackage"},
                                                        {InstallTime, "InstallTime"},
                                                        {FastFollow, "FastFollow"},
                                                        {OnDemand, "OnDemand"}});
}

/// Which parts of the content are packs of the store. Without its documents, none.
class AssetDeliveryConfiguration {
public:
    static constexpr std::string_view ConfigPath = "Configs/PlayAssetPackConfig";
    static constexpr std::string_view CataloguedConfigPath = "Configs/PlayCatalogAssets";

    void Load();

    std::vector<std::string> GetPacksOfDeliveryMode(BundleMode mode) const;
    bool IsNamedAssetPack(const std::string& name) const;
    /// A bundle of the catalogue's groups. They share one pack.
    bool IsCataloguedAssetPack(const std::string& name) const;

private:
    struct Pack {
        std::string name;
        BundleMode mode;
    };

    void AddPack(const Engine::TablePtr& pack);

    std::vector<Pack> _assetPacks;
    std::vector<std::string> _cataloguedGroupPacks;
};

}  // namespace Vexly::AssetDelivery::Configuration
