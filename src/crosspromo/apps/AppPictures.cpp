#include "crosspromo/apps/AppPictures.h"

#include <map>

#include "network/service/URIExtensions.h"
#include "online/downloads/ContentProvider.h"

namespace Vexly::VexlyNetwork::Hub {

AppPictures::Picture AppPictures::Get(const std::string& assetPath) {
    static std::map<std::string, std::weak_ptr<const Engine::Texture>> shown;
    std::string uri = assetPath.empty() ? "" : Extensions::BuildAssetURI(assetPath);
    if (uri.empty()) return nullptr;
    if (Picture picture = shown[uri].lock()) return picture;
    Picture picture = Downloads::Requests::ContentProvider::GetTextureForUri(uri);
    shown[uri] = picture;
    return picture;
}

AppPictures::Picture AppPictures::Draw(Downloads::Requests::Configurations::ConfigURIs& kind) {
    return Get(kind.CalculateWeightedCreative());
}

}  // namespace Vexly::VexlyNetwork::Hub
