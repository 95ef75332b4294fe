/*
 * Reads the document about other programs into static lists that can be searched by app code.
 * Tiers are taken in first, then each program is built and its film addresses are adapted at once,
 * so lookups return finished entries. Each reading replaces the asset path and the programs, while
 * tiers add to those known before.
 */
#include "network/creatives/VexlyNetworkCreativesConfiguration.h"

#include "core/configurations/DataServerClient.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "network/creatives/QualityTiers.h"

namespace Vexly::Downloads::Requests::Configurations {

using Vexly::Extensions::GetValue;

void VexlyNetworkCreativesConfiguration::ReadFields(Vexly::Configurations::ConfigurationReader& read) {
    const Engine::TablePtr& document = read.GetValues();
    s_hubUIAssetPath = GetValue(document, "HubUIAssetPath", "");
    // Cleared before "Creatives" is looked up, so a document without that table leaves no programs
    // at all. Entries someone still holds live on through their shared pointers.
    s_appMetadata.clear();
    // First, since they say which films are read.
    if (auto tiers = GetValue<Engine::TablePtr>(document, "Tiers", nullptr)) QualityTiers::Add(*tiers);
    auto creatives = GetValue<Engine::TablePtr>(document, "Creatives", nullptr);
    if (!creatives) return;
    for (const auto& [name, app] : *creatives) {
        // Entries that aren't tables are passed over, and the rest are still read.
        if (auto table = app.As<Engine::TablePtr>())
            s_appMetadata.push_back(std::make_shared<AppMetadata>(ReadApp(name, *table)));
    }
}

VexlyNetworkCreativesConfiguration::AppMetadata VexlyNetworkCreativesConfiguration::ReadApp(
    const std::string& name, const Engine::TablePtr& table) {
    auto text = [&](const char* key) { return GetValue(table, key, ""); };
    // A missing list gives an empty ConfigURIs, the same as a program with nothing of this kind.
    auto uris = [&](const char* key) {
        auto list = GetValue<Engine::ListPtr>(table, key, nullptr);
        return list ? ConfigURIs::FromArrayList(*list) : ConfigURIs();
    };
    // These initializers must keep the order in which AppMetadata declares its fields, or C++
    // rejects them.
    AppMetadata app{.ImageURIInfo = uris("ImageURI"),
                    .BannerURIInfo = uris("BannerURI"),
                    .ScreenshotURIInfo = uris("ScreenshotURI"),
                    .VideoURIInfo = uris("VideoURI"),
                    .LogoURIInfo = uris("LogoURI"),
                    .IconURIInfo = uris("IconURI"),
                    .Brand = text("Brand"),
                    .StoreKey = text("StoreKey"),
                    .Name = name,
                    .EndCardText = text("EndCardText"),
                    .AppNameLine1 = text("AppNameLine1"),
                    .AppNameLine2 = text("AppNameLine2"),
                    .CheckUserInterest = GetValue(table, "CheckUserInterest", false),
                    .HideVevidBranding = GetValue(table, "HideVevidBranding", false),
                    .Url = text("Url")};
    // Only films have tiers. The country is looked up now, so a change of country shows only once
    // a document is read again.
    QualityTiers::Apply(app.VideoURIInfo);
    return app;
}

VexlyNetworkCreativesConfiguration::AppMetadataPtr VexlyNetworkCreativesConfiguration::GetAppMetadata(
    std::string_view appName) {
    // The projection reads Name through each shared pointer. The comparison is exact: "owl"
    // doesn't find "OWL".
    auto place = std::ranges::find(s_appMetadata, appName, &AppMetadata::Name);
    return place == s_appMetadata.end() ? nullptr : *place;
}

}  // namespace Vexly::Downloads::Requests::Configurations
