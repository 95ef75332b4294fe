#include "crosspromo/apps/AppIcons.h"

#include "ads/helper/AdvertisementHelper.h"
#include "network/creatives/VexlyNetworkCreativesConfiguration.h"
#include "network/service/URIExtensions.h"
#include "online/downloads/ContentProvider.h"

namespace Vexly::VexlyNetwork::Hub {

using Downloads::Requests::ContentProvider;
using Creatives = Downloads::Requests::Configurations::VexlyNetworkCreativesConfiguration;

std::vector<std::string> AppIcons::GetUris(const AppList& apps, std::initializer_list<std::string> others) {
    std::vector<std::string> uris;
    for (const std::string& path : others) {
        if (!path.empty()) uris.push_back(Extensions::BuildAssetURI(path));
    }
    std::erase(uris, "");
    for (const std::string& code : apps) {
        if (auto app = Creatives::GetAppMetadata(code)) Extensions::BuildAssetURI(app->IconURIInfo, uris);
    }
    return uris;
}

void AppIcons::Download(std::vector<std::string> uris, std::function<void()> done) {
    if (!Advertising::Helpers::AdvertisementHelper::AreAdvertisementsWanted()) uris.clear();
    ContentProvider::Download(std::move(uris), std::move(done),
                              ContentProvider::CleanupCacheRequestInfo(Extensions::BuildAssetURI("")));
}

bool AppIcons::IsThere(const std::string& app) {
    return std::ranges::any_of(GetUris({app}, {}), ContentProvider::IsDownloaded);
}

AppPictures::Picture AppIcons::Draw(const std::string& app) {
    auto metadata = Creatives::GetAppMetadata(app);
    return metadata ? AppPictures::Draw(metadata->IconURIInfo) : nullptr;
}

}  // namespace Vexly::VexlyNetwork::Hub
