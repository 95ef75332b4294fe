/*
 * Fills the network's configuration from named fields and looks up the project id in the
 * framework's settings. The package codes don't stay in the object: they are merged into the
 * static mapping that GetPackageIdMap returns.
 */
#include "network/service/VexlyNetworkConfiguration.h"

#include "network/service/VexlyNetworkInitializer.h"

namespace Vexly::VexlyNetwork {

std::string VexlyNetworkConfiguration::GetProjectID() {
    // Without a framework instance or these settings the id is an empty text.
    auto* framework = Vexly::Initialization::FrameworkSettings::GetInstance();
    auto* settings = framework ? framework->Get<Initialization::VexlyNetworkSettings>() : nullptr;
    return settings ? settings->ProjectID : "";
}

void VexlyNetworkConfiguration::ReadFields(Configurations::ConfigurationReader& read) {
    read("Enabled", Enabled);
    read("ProviderToken", ProviderToken);
    read("BaseURI", BaseURI);
    read("ResumeLaunchInterval", ResumeLaunchInterval);
    read("BaseAPIProdURL", BaseAPIURL);
    read("ProdAPIKey", APIKey);
    Engine::TablePtr packages;
    read("PackageIdMap", packages);
    // Without a table the mapping stays as it is. With one, packages it doesn't name keep their
    // earlier codes.
    if (!packages) return;
    for (const auto& [package, value] : *packages) {
        auto code = value.As<std::string>();
        if (!package.empty() && code && !code->empty())
            VexlyStudiosAndroidPackageIds::DEFAULT_PACKAGE_MAPPING[package] = *code;
    }
}

}  // namespace Vexly::VexlyNetwork
