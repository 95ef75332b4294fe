#include "online/asset_downloader/BulkRequest.h"

#include "core/debugging/Devevid.h"
#include "core/pausing/WaitIfPaused.h"
#include "online/asset_downloader/AssetDownloader.h"
#include "online/asset_downloader/RequestFactory.h"

namespace Vexly::Downloads::Requests {

Engine::Routine BulkRequest::Send() {
    auto resumed = std::make_shared<Pausing::WaitIfPaused>();
    for (_requestsEnded = 0; _requestsEnded < _relativePaths.size(); ++_requestsEnded) {
        co_await resumed;
        _activeRequest = FindOrCreate(_relativePaths[_requestsEnded]);
        if (_activeRequest) {
            ChildRequestStarted(*_activeRequest);
            _activeRequest->OnProgressUpdated.Add(this, &BulkRequest::TakeProgress);
            _activeRequest->OnFailed.Add(this, &BulkRequest::TakeFailure);
            auto running = _activeRequest->StartDownload();
            co_await running;
            ChildRequestEnded(*running);
        } else {
            TakeFailReason(FailReason::InvalidRequest);
        }
        if (Failed() && _abortOnFail) co_return;
    }
    if (!Failed()) Succeed();
}

std::shared_ptr<AssetDownloadRequest> BulkRequest::FindOrCreate(const std::string& relativePath) const {
    auto& downloader = AssetDownloader::GetInstance();
    auto request = downloader.GetRequest(relativePath);
    // It may wait for the very place that this one has.
    if (request) downloader.RemoveQueuedRequest(*request);
    try {
        if (!request) request = RequestFactory::CreateRequest(relativePath);
        if (!request->IsDownloading()) request->SetIsChild();
        return request;
    } catch (const Engine::Error& error) {
        Debugging::Devevid::LogError(error.what());
        return nullptr;
    }
}

void BulkRequest::TakeProgress(AssetDownloadRequest& child) {
    SetProgress((static_cast<float>(_requestsEnded) + child.GetProgress()) /
                static_cast<float>(_relativePaths.size()));
}

void BulkRequest::TakeFailure(AssetDownloadRequest& child) {
    TakeFailReason(child.GetFailReason());
}

void BulkRequest::TakeFailReason(FailReason reason) {
    if (!Failed()) NoteFailure(reason);
}

bool BulkRequest::AbortRequest() {
    if (_activeRequest) _activeRequest->AbortRequest();
    return AssetDownloadRequest::AbortRequest();
}

}  // namespace Vexly::Downloads::Requests
