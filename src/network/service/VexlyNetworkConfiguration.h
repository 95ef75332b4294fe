#pragma once

#include <string>

#include "core/configurations/FilterableConfiguration.h"
#include "network/service/AppsQueryService.h"

namespace Vexly::VexlyNetwork {

/// Where the network's files and its web API are, and which programs belong to the maker. Without addresses
/// nothing is asked for.
class VexlyNetworkConfiguration : public Configurations::Filtering::FilterableConfiguration {
public:
    bool Enabled = false;
    /// For links to the app store of Apple.
    std::string ProviderToken;
    /// With "{0}" for the file's path.
    std::string BaseURI;
    std::string BaseAPIURL;
    std::string APIKey;
    /// Whoever comes back after so many seconds has launched the game again.
    double ResumeLaunchInterval = 3600;

    std::string GetKey() const override { return "VexlyNetwork"; }
    static std::string GetProjectID();
    /// The codes of the maker's apps by their package names.
    static const PackageMap& GetPackageIdMap() {
        return VexlyStudiosAndroidPackageIds::DEFAULT_PACKAGE_MAPPING;
    }
    /// Of the campaigns in store links.
    static std::string GetCampaignTokenPrefix() { return "VN_" + GetProjectID(); }

protected:
    void ReadFields(Configurations::ConfigurationReader& read) override;
};

}  // namespace Vexly::VexlyNetwork
