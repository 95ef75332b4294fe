/*
 * Builds the addresses of files by putting their paths into the base address of the current
 * configuration. The second overload does this for each creative of a list and appends to what the
 * caller already has.
 */
#include "network/service/URIExtensions.h"

#include "network/service/VexlyNetworkService.h"

namespace Vexly::VexlyNetwork::Extensions {

std::string BuildAssetURI(const std::string& assetName) {
    const auto* configuration = Services::VexlyNetworkService::GetConfiguration();
    std::string uri = configuration ? configuration->BaseURI : "";
    constexpr std::string_view place = "{0}";
    std::size_t found = uri.find(place);
    // Just the first "{0}" is filled in. A base without one comes back unchanged, whatever the
    // asset.
    return found == std::string::npos ? uri : uri.replace(found, place.size(), assetName);
}

void BuildAssetURI(const Downloads::Requests::Configurations::ConfigURIs& config,
                   std::vector<std::string>& uris) {
    for (const auto& creative : config.Creatives) {
        std::string uri = BuildAssetURI(creative.URI);
        if (!uri.empty()) uris.push_back(std::move(uri));
    }
}

}  // namespace Vexly::VexlyNetwork::Extensions
