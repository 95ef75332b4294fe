/*
 * Downloads a list of paths one by one inside a single request. Send finds or creates a child for
 * each path, starts it through the downloader and waits for whichever request really brings the
 * file. Events of the child feed this request's progress and failure, and the first failure
 * decides the final result.
 */
#include "online/asset_downloader/BulkRequest.h"

#include "core/debugging/Devevid.h"
#include "core/pausing/WaitIfPaused.h"
#include "engine/culture/Format.h"
#include "engine/objects/Types.h"
#include "online/asset_downloader/AssetDownloader.h"
#include "online/asset_downloader/RequestFactory.h"

namespace Vexly::Downloads::Requests {

Engine::Routine BulkRequest::Send() {
    auto resumed = std::make_shared<Pausing::WaitIfPaused>();
    // The member serves as index and as the count of finished files for TakeProgress, so it
    // restarts at 0 with each Send. An empty list succeeds at once.
    for (_requestsEnded = 0; _requestsEnded < _relativePaths.size(); ++_requestsEnded) {
        co_await resumed;
        auto child = FindOrCreate(_relativePaths[_requestsEnded]);
        _activeRequest = child;
        if (child) {
            ChildRequestStarted(*child);
            // Listeners are added before the start, so that they are in place for whatever the
            // start reports, and can pass to another request that already brings the file.
            child->OnProgressUpdated.Add(this, &BulkRequest::TakeProgress);
            child->OnFailed.Add(this, &BulkRequest::TakeFailure);
            // May differ from the child, so this is the one to wait for.
            auto running = child->StartDownload();
            co_await running;
            // Asks whether this request has failed, which stays true after an earlier child's
            // failure.
            if (Failed() && _abortOnFail) co_return;
            ChildRequestSucceeded(*running);
        } else {
            TakeFailReason(FailReason::InvalidRequest);
            if (_abortOnFail) co_return;
        }
    }
    if (!Failed()) Succeed();
}

// Null when the request can't be created; Send then counts the path as an InvalidRequest.
std::shared_ptr<AssetDownloadRequest> BulkRequest::FindOrCreate(const std::string& relativePath) const {
    auto& downloader = AssetDownloader::GetInstance();
    auto request = downloader.GetRequest(relativePath);
    // It may wait for the very place that this one has.
    if (request) downloader.RemoveQueuedRequest(*request);
    try {
        if (!request) request = RequestFactory::CreateRequest(relativePath);
        // One that is already downloading keeps its own slot. Others share this request's place,
        // or with a limit of 1 they would wait for their own parent.
        if (!request->IsDownloading()) request->SetIsChild();
        return request;
    } catch (const Engine::Error& error) {
        Debugging::Devevid::LogError("BulkRequest", error.what());
        return nullptr;
    }
}

void BulkRequest::TakeProgress(AssetDownloadRequest& child) {
    // With one of four files ended and the next half done, this is (1 + 0.5) / 4 = 0.375.
    SetProgress((static_cast<float>(_requestsEnded) + child.GetProgress()) /
                static_cast<float>(_relativePaths.size()));
}

void BulkRequest::TakeFailure(AssetDownloadRequest& child) {
    TakeFailReason(child.GetFailReason());
}

void BulkRequest::TakeFailReason(FailReason reason) {
    // Later failures don't replace the first reason.
    if (!Failed()) NoteFailure(reason);
}

bool BulkRequest::AbortRequest() {
    // The current child is stopped first, since it is a request of its own that would otherwise go
    // on.
    if (_activeRequest) _activeRequest->AbortRequest();
    return AssetDownloadRequest::AbortRequest();
}

std::shared_ptr<AssetDownloadRequest> BulkRequest::Clone(const std::string&) const {
    throw Engine::InvalidOperationError("You can clone an instance of BulkRequest just a relative path");
}

std::string BulkRequest::ToString() const {
    return Engine::Format("{0}, IsChild:{1} Count:{2} Current: {3}",
                          {Engine::FullTypeName(typeid(*this)), IsChild(), GetCount(),
                           _activeRequest ? _activeRequest->GetRelativePath() : "No Active Request"});
}

}  // namespace Vexly::Downloads::Requests
