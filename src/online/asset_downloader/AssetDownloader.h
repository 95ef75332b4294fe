#pragma once

#include <functional>
#include <map>
#include <vector>

#include "core/patterns/SingletonComponent.h"
#include "online/asset_downloader/AssetDownloadRequest.h"

namespace Vexly::Downloads {

namespace Requests {

enum class AssetDownloadState {
    NoState = 0,
    NotStarted = 2,
    Cached = 4,
    Queued = 8,
    Yielded = 16,
    Downloading = 32
};

}  // namespace Requests

/// Runs all requests for assets, as many at once as it is told, and each file only once at a time.
class AssetDownloader : public Patterns::Singleton::SingletonComponent<AssetDownloader> {
public:
    using Request = std::shared_ptr<Requests::AssetDownloadRequest>;

    /// The answer is the request that brings the file: one that was already at it gets the new one's
    /// callbacks.
    Request Download(Request request);
    /// None when nobody is bringing the file.
    Request GetRequest(const std::string& relativePath) const;
    Request GetBulkDownloadRequest(const std::string& tag) const;
    Request FindInRequests(const std::function<bool(const Requests::AssetDownloadRequest&)>& predicate) const;
    Requests::AssetDownloadState GetRequestState(const std::string& assetPath) const;
    std::vector<Request> GetActiveDownloadRequests() const;
    bool IsDownloading() const { return _allocatedRequestSlots > 0; }

    int GetMaxConcurrentRequests() const { return _maxConcurrentRequests; }
    /// Negative for any number.
    void SetMaxConcurrentRequests(int maxConcurrentRequests);
    /// Holds back what starts from now on.
    void YieldNewRequests() { _isYieldingRequests = true; }
    void ResumeYieldedRequests();
    bool IsYieldingRequests() const { return _isYieldingRequests; }
    /// They never start, and nobody hears of them.
    void ClearRequestQueue() { _pendingRequestQueue.clear(); }
    /// False when it didn't wait for a place.
    bool RemoveQueuedRequest(const Requests::AssetDownloadRequest& request);

    /// It ends as cancelled, or never begins.
    static void AbortRequest(Requests::AssetDownloadRequest& request) { request.AbortRequest(); }
    /// A request that hasn't begun is never started.
    void Forget(const Requests::AssetDownloadRequest& request);
    void AbortAllRequests();

    // Questions to the server. No answer means no call.

    /// A routine can wait for the answer.
    std::shared_ptr<Engine::HttpTransfer> RequestServerHash(
        const Requests::AssetDownloadRequest& request, std::function<void(const std::string& hash)> callback);
    /// Whether it has the file; this one is always called.
    void ValidateServer(const Requests::AssetDownloadRequest& request, std::function<void(bool)> callback);
    /// True when the file has to be downloaded.
    void ValidateUpToDate(const Requests::AssetDownloadRequest& request, std::function<void(bool)> callback);

    /// For the player.
    static std::string GetDownloadFailureErrorMessage(FailReason reason) {
        return ErrorMessages::GetDownloadFailureErrorMessage(reason);
    }
    static bool FileExists(const std::string& filePath);
    static void DeleteBundle(const std::string& bundleName);
    /// "animals.bundle" is "animals_en-us.bundle" for "EN-US".
    static std::string GetLocalizedBundleName(const std::string& bundleName, const std::string& locale);
    /// In the player's language; as it is before there is one.
    static std::string GetLocalizedBundleName(const std::string& bundleName);

    void OnAppPaused(bool isPaused) override;

protected:
    void Clear() override;

private:
    Engine::Routine Run(Request request);
    bool HasFreeSlot() const {
        return _maxConcurrentRequests < 0 || _allocatedRequestSlots < _maxConcurrentRequests;
    }
    std::vector<Request> GetAllRequests() const;

    int _allocatedRequestSlots = 0;
    int _maxConcurrentRequests = -1;
    bool _isYieldingRequests = false;
    int _lastRun = 0;
    /// By their runs: one that was aborted may run anew before the first run has ended.
    std::map<int, Request> _activeDownloadRequests;
    std::vector<Request> _pendingRequestQueue;
    std::vector<Request> _yieldedRequests;
};

}  // namespace Vexly::Downloads
