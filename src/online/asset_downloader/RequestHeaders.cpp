#include "online/asset_downloader/RequestHeaders.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "online/asset_downloader/AssetDownloaderConfiguration.h"

namespace Vexly::Downloads::Requests {

AssetDownloadRequestHeaders::AssetDownloadRequestHeaders() {
    for (const std::string& pair : Settings::AssetDownloaderConfiguration::Get().GetSignedCookiePairs())
        Add("Cookie", pair);
}

void AssetDownloadRequestHeaders::Add(const std::string& name, const std::string& value) {
    auto& values = _headers[name];
    if (std::ranges::count(values, value) == 0) values.push_back(value);
}

std::vector<Engine::HttpHeader> AssetDownloadRequestHeaders::GetHeaders() const {
    std::vector<Engine::HttpHeader> headers;
    for (const auto& [name, values] : _headers)
        headers.push_back({name, fmt::format("{}", fmt::join(values, name == "Cookie" ? ";" : ","))});
    return headers;
}

}  // namespace Vexly::Downloads::Requests
