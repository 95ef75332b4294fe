#pragma once

#include <vector>

#include "online/asset_downloader/AssetDownloadRequest.h"

namespace Vexly::Downloads::Requests {

/// Brings many files, one after the other, as if they were one.
class BulkRequest : public AssetDownloadRequest {
public:
    /// With `abortOnFail` the first failure ends it, else the other files still come. Either way it has
    /// failed.
    BulkRequest(std::string tag, std::vector<std::string> relativePaths, bool abortOnFail)
        : AssetDownloadRequest(""),
          _tag(std::move(tag)),
          _relativePaths(std::move(relativePaths)),
          _abortOnFail(abortOnFail) {}

    Engine::Event<AssetDownloadRequest&> ChildRequestStarted;
    /// Its turn is over, even if it has failed, unless that ended all.
    Engine::Event<AssetDownloadRequest&> ChildRequestSucceeded;

    const std::string& GetTag() const { return _tag; }
    const std::vector<std::string>& GetRelativePaths() const { return _relativePaths; }
    int GetCount() const { return static_cast<int>(_relativePaths.size()); }
    bool AbortRequest() override;
    /// An InvalidOperationError: one path is not enough.
    std::shared_ptr<AssetDownloadRequest> Clone(const std::string& relativePath) const override;
    std::string ToString() const override;

protected:
    Engine::Routine Send() override;

private:
    std::shared_ptr<AssetDownloadRequest> FindOrCreate(const std::string& relativePath) const;
    void TakeProgress(AssetDownloadRequest& child);
    void TakeFailure(AssetDownloadRequest& child);
    void TakeFailReason(FailReason reason);

    std::string _tag;
    std::vector<std::string> _relativePaths;
    bool _abortOnFail;
    std::shared_ptr<IAssetRequest> _activeRequest;
    std::size_t _requestsEnded = 0;
};

}  // namespace Vexly::Downloads::Requests
