#include "online/asset_downloader/RequestHeaders.h"

#include <algorithm>

#include "online/asset_downloader/AssetDownloaderConfiguration.h"

namespace Vexly::Downloads::Requests {

AssetDownloadRequestHeaders::AssetDownloadRequestHeaders() {
    for (const std::string& pair : Settings::AssetDownloaderConfiguration::Get().GetSignedCookiePairs())
        Add("Cookie", pair);
}

void AssetDownloadRequestHeaders::Add(const std::string& name, const std::string& value) {
    auto header = std::ranges::find(_headers, name, &Engine::HttpHeader::name);
    if (header == _headers.end())
        _headers.push_back({name, value});
    else
        header->value += (name == "Cookie" ? ";" : ",") + value;
}

}  // namespace Vexly::Downloads::Requests
