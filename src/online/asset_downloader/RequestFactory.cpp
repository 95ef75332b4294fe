#include "online/asset_downloader/RequestFactory.h"

#include "engine/base/Errors.h"

namespace Vexly::Downloads::Requests {

std::shared_ptr<AssetDownloadRequest> RequestFactory::CreateRequest(const std::string& relativePath) {
    Engine::Path extension = Engine::Path(relativePath).extension();
    if (extension.empty())
        throw Engine::InvalidOperationError("There is no extension on the relative path " + relativePath);
    if (extension != ".bundle" && extension != ".json")
        throw Engine::InvalidOperationError("Unsupported extension '" + extension.string() +
                                            "'. Can't create request for type");
    return std::make_shared<AssetDownloadRequest>(relativePath);
}

}  // namespace Vexly::Downloads::Requests
