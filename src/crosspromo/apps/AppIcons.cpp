#include "crosspromo/apps/AppIcons.h"

#include "network/creatives/VexlyNetworkCreativesConfiguration.h"
#include "network/service/URIExtensions.h"
#include "online/downloads/ContentProvider.h"

namespace Vexly::VexlyNetwork::Hub {

using Creatives = Downloads::Requests::Configurations::VexlyNetworkCreativesConfiguration;

std::vector<std::string> AppIcons::GetUris(const AppList& apps, std::initializer_list<std::string> others) {
    std::vector<std::string> paths(others);
    for (const std::string& code : apps) {
        if (auto app = Creatives::GetAppMetadata(code)) {
            for (const auto& icon : app->IconURIInfo.Creatives) paths.push_back(icon.URI);
        }
    }
    std::erase(paths, "");
    for (std::string& path : paths) path = Extensions::BuildAssetURI(path);
    std::erase(paths, "");
    return paths;
}

bool AppIcons::IsThere(const std::string& app) {
    return std::ranges::any_of(GetUris({app}, {}), Downloads::Requests::ContentProvider::IsDownloaded);
}

AppPictures::Picture AppIcons::Draw(const std::string& app) {
    auto metadata = Creatives::GetAppMetadata(app);
    return metadata ? AppPictures::Draw(metadata->IconURIInfo) : nullptr;
}

}  // namespace Vexly::VexlyNetwork::Hub
