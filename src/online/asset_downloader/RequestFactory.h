#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "online/asset_downloader/AssetDownloadRequest.h"

namespace Vexly::Downloads::Requests {

/// Makes the request for a file by the ending of its name.
class RequestFactory {
public:
    /// With its dot, in exactly this case.
    template <class T>
    static void Register(std::vector<std::string> extensions) {
        auto create = [](const std::string& path) { return std::make_shared<T>(path); };
        GetHandlers().push_back({std::move(extensions), create});
    }
    /// Throws when no request is made for such files.
    static std::shared_ptr<AssetDownloadRequest> CreateRequest(const std::string& relativePath);

private:
    struct Handler {
        std::vector<std::string> extensions;
        std::function<std::shared_ptr<AssetDownloadRequest>(const std::string& path)> create;
    };

    /// What comes first is asked first. Bundles and documents are known from the start.
    static std::vector<Handler>& GetHandlers();
};

}  // namespace Vexly::Downloads::Requests
