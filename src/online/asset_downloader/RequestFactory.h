#pragma once

#include <memory>
#include <string>

#include "online/asset_downloader/AssetDownloadRequest.h"

namespace Vexly::Downloads::Requests {

namespace RequestFactory {

/// Only for bundles and documents, as the ending of their name tells, in lower case. All others are an error.
std::shared_ptr<AssetDownloadRequest> CreateRequest(const std::string& relativePath);

}  // namespace RequestFactory

}  // namespace Vexly::Downloads::Requests
