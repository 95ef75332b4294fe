#include "online/asset_downloader/RequestFactory.h"

#include <algorithm>

#include "engine/base/Errors.h"

namespace Vexly::Downloads::Requests {

std::vector<RequestFactory::Handler>& RequestFactory::GetHandlers() {
    static std::vector<Handler> handlers{{{".bundle", ".json"}, [](const std::string& path) {
                                              return std::make_shared<AssetDownloadRequest>(path);
                                          }}};
    return handlers;
}

std::shared_ptr<AssetDownloadRequest> RequestFactory::CreateRequest(const std::string& relativePath) {
    std::string extension = Engine::Path(relativePath).extension().string();
    if (extension.empty())
        throw Engine::InvalidOperationError("There is no extension on the relative path " + relativePath);
    for (const Handler& handler : GetHandlers()) {
        if (std::ranges::count(handler.extensions, extension)) return handler.create(relativePath);
    }
    throw Engine::InvalidOperationError("Unsupported extension '" + extension +
                                        "'. Can't create request for type");
}

}  // namespace Vexly::Downloads::Requests
