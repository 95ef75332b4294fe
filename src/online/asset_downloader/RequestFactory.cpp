#include "online/asset_downloader/RequestFactory.h"

#include <set>

#include "engine/base/Errors.h"

namespace Vexly::Downloads::Requests {

namespace {

/// A kind of request, with the endings of the files that it brings.
struct RequestHandler {
    std::set<std::string> Extensions;
    /// Each file gets a copy.
    std::shared_ptr<const AssetDownloadRequest> Instance;
};

}  // namespace

std::shared_ptr<AssetDownloadRequest> RequestFactory::CreateRequest(const std::string& relativePath) {
    static const RequestHandler handlers[] = {
        {{".bundle", ".json"}, std::make_shared<AssetDownloadRequest>("[COPY INSTANCE]")}};
    const std::string extension = Engine::Path(relativePath).extension();
    if (extension.empty())
        throw Engine::InvalidOperationError("There is no extension on the relative path " + relativePath);
    for (const RequestHandler& handler : handlers) {
        if (handler.Extensions.contains(extension)) return handler.Instance->Clone(relativePath);
    }
    throw Engine::InvalidOperationError("Unsupported extension '" + extension +
                                        "'. Can't create request for type");
}

}  // namespace Vexly::Downloads::Requests
