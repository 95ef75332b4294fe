#pragma once

#include <memory>

#include "core/configurations/FilterableConfiguration.h"
#include "network/creatives/ConfigURIs.h"

namespace Vexly::Downloads::Requests::Configurations {

/// What the maker's other programs are called, and what may be shown of them. The last document that was
/// loaded holds for everybody.
class VexlyNetworkCreativesConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    struct AppMetadata {
        ConfigURIs ImageURIInfo;
        ConfigURIs BannerURIInfo;
        ConfigURIs ScreenshotURIInfo;
        ConfigURIs VideoURIInfo;
        ConfigURIs LogoURIInfo;
        ConfigURIs IconURIInfo;
        std::string Brand;
        /// The identifier under which stores know it.
        std::string StoreKey;
        /// The app code, as in "OWL".
        std::string Name;
        std::string EndCardText;
        std::string AppNameLine1;
        std::string AppNameLine2;
        bool CheckUserInterest = false;
        bool HideVevidBranding = false;
        /// Opened in place of a store's page, unless it is empty.
        std::string Url;
    };
    /// Stays what it is when a newer document comes.
    using AppMetadataPtr = std::shared_ptr<AppMetadata>;

    std::string GetKey() const override { return "VexlyNetworkCreatives"; }

    /// Where the pictures of the hub itself are; empty unless a document says it.
    static const std::string& GetHubUIAssetPath() { return s_hubUIAssetPath; }
    /// None for a code that no document has named.
    static AppMetadataPtr GetAppMetadata(std::string_view appName);
    /// In the order of the document.
    static const std::vector<AppMetadataPtr>& AppNames() { return s_appMetadata; }

protected:
    void ReadFields(Vexly::Configurations::ConfigurationReader& read) override;

private:
    static AppMetadata ReadApp(const std::string& name, const Engine::TablePtr& table);

    static inline std::string s_hubUIAssetPath;
    static inline std::vector<AppMetadataPtr> s_appMetadata;
};

}  // namespace Vexly::Downloads::Requests::Configurations
