/*
 * Schedules asset downloads. Download first joins a new request to one that already brings the
 * same path, then hands it to Run, which holds it back as yielded, queues it as pending, or makes
 * it active. A run that ends gives back its slot and starts the oldest pending request, while
 * yielded ones wait for ResumeYieldedRequests. The lookups and the bulk abort work on one combined
 * list of these three places, from which requests that are done are dropped. The remaining methods
 * ask the server about a file or work out names and places of bundles.
 */
#include "online/asset_downloader/AssetDownloader.h"

#include <algorithm>

#include "core/services/CoreServices.h"
#include "engine/culture/Unicode.h"
#include "localisation_audio/localisation/ILocalizationService.h"
#include "online/asset_downloader/AssetDirectory.h"
#include "online/asset_downloader/AssetLocator.h"
#include "online/asset_downloader/BulkRequest.h"

namespace Vexly::Downloads {

using Engine::HttpTransfer;
using Requests::AssetDownloadRequest;
using Requests::AssetDownloadState;
using Requests::BulkRequest;

namespace {

// Compares addresses, not paths, so another request for the same file doesn't match. The result
// refers to the request and must not outlive it.
auto IsSame(const AssetDownloadRequest& request) {
    return [&](const AssetDownloader::Request& other) { return other.get() == &request; };
}

}  // namespace

// Callers must go on with the returned request, since theirs may have been disposed of. A bulk
// request skips the path checks because it is constructed with an empty path.
AssetDownloader::Request AssetDownloader::Download(Request request) {
    if (!dynamic_cast<BulkRequest*>(request.get())) {
        if (request->GetRelativePath().empty())
            throw Engine::ArgumentError("You can't start a request without defining it's FilePath.");
        Request running = GetRequest(request->GetRelativePath());
        // The very same object, already held here, must not be combined with itself and then
        // disposed of.
        if (running == request) return running;
        if (running) {
            // The callbacks have to be taken over before the newcomer is disposed of.
            running->CombineCallbacks(*request);
            request->Dispose();
            return running;
        }
    }
    request->ResetState();
    Start(Run(request));
    return request;
}

// Lives as long as the request's turn: it either parks the request and ends, or stays until the
// work is over and then passes the slot on.
Engine::Routine AssetDownloader::Run(Request request) {
    // Comes before the slot check, so that a request held back doesn't enter the pending queue.
    if (_isYieldingRequests) {
        _yieldedRequests.push_back(request);
        co_return;
    }
    // With a limit of 2 and two slots taken, a third request waits here, but one that takes no
    // slot starts at once.
    if (request->TakesSlot() && !HasFreeSlot()) {
        _pendingRequestQueue.push_back(request);
        co_return;
    }
    // Kept for the whole run, so that the same number is given back even if the request has become
    // a child meanwhile.
    int slots = request->TakesSlot() ? 1 : 0;
    _allocatedRequestSlots += slots;
    // If run 4 is aborted and its request starts again as run 5, the end of run 4 erases only its
    // own entry.
    int run = ++_lastRun;
    _activeDownloadRequests[run] = request;
    Engine::RoutineHandle routine = Start(request->ProcessRequest());
    request->SetRoutine(routine);
    // Goes on after a stopped routine, too, so that an aborted request frees its slots.
    co_await routine;
    _activeDownloadRequests.erase(run);
    _allocatedRequestSlots -= slots;
    // The slot must be free by now, or the check would still count this run. One run that ends
    // starts at most one other.
    if (_pendingRequestQueue.empty() || !HasFreeSlot()) co_return;
    Request next = _pendingRequestQueue.front();
    _pendingRequestQueue.erase(_pendingRequestQueue.begin());
    // Goes through Run again, so a request that was pending moves to the yielded ones if new
    // requests are now held back.
    Start(Run(next));
}

// In the order in which the runs began. A request with two unfinished runs appears twice.
std::vector<AssetDownloader::Request> AssetDownloader::GetActiveDownloadRequests() const {
    std::vector<Request> requests;
    for (const auto& [run, request] : _activeDownloadRequests) requests.push_back(request);
    return requests;
}

// A copy that shares ownership, so callers can loop over it while the lists themselves change.
std::vector<AssetDownloader::Request> AssetDownloader::GetAllRequests() const {
    std::vector<Request> requests = GetActiveDownloadRequests();
    std::ranges::copy(_pendingRequestQueue, std::back_inserter(requests));
    std::ranges::copy(_yieldedRequests, std::back_inserter(requests));
    // One that has just ended takes no more callbacks.
    std::erase_if(requests, [](const Request& request) { return request->IsDone(); });
    return requests;
}

// Active requests are tried first, then pending, then yielded ones; the first match wins.
AssetDownloader::Request AssetDownloader::FindInRequests(
    const std::function<bool(const AssetDownloadRequest&)>& predicate) const {
    auto requests = GetAllRequests();
    auto found = std::ranges::find_if(requests, [&](const Request& request) { return predicate(*request); });
    return found == requests.end() ? nullptr : *found;
}

AssetDownloader::Request AssetDownloader::GetRequest(const std::string& relativePath) const {
    return FindInRequests(
        [&](const AssetDownloadRequest& request) { return request.GetRelativePath() == relativePath; });
}

AssetDownloader::Request AssetDownloader::GetBulkDownloadRequest(const std::string& tag) const {
    return FindInRequests([&](const AssetDownloadRequest& request) {
        const auto* bulk = dynamic_cast<const BulkRequest*>(&request);
        return bulk && bulk->GetTag() == tag;
    });
}

// A request that has ended is no longer found, so its path counts as NotStarted again.
AssetDownloadState AssetDownloader::GetRequestState(const std::string& assetPath) const {
    Request request = GetRequest(assetPath);
    if (!request) return AssetDownloadState::NotStarted;
    // One that waits for a place counts as downloading.
    return std::ranges::count(_yieldedRequests, request) ? AssetDownloadState::Yielded
                                                         : AssetDownloadState::Downloading;
}

void AssetDownloader::SetMaxConcurrentRequests(int maxConcurrentRequests) {
    // With 0, HasFreeSlot would always be false and requests that take a slot would wait forever.
    if (maxConcurrentRequests == 0)
        throw Engine::ArgumentError(
            "The value for maxConcurrentRequests MUST be bigger then 0 or -1 for unlimited requests.");
    // Running requests go on under a lower limit. Pending ones are looked at again when a run
    // ends, not here.
    _maxConcurrentRequests = maxConcurrentRequests;
}

void AssetDownloader::ResumeYieldedRequests() {
    // Must be cleared first, or Run would put each request straight back among the yielded ones.
    _isYieldingRequests = false;
    // The list is emptied before the loop, and the slot limit still applies: of five slot-taking
    // requests with two slots free, two start and three become pending.
    for (const Request& request : std::exchange(_yieldedRequests, {})) Start(Run(request));
}

bool AssetDownloader::RemoveQueuedRequest(const AssetDownloadRequest& request) {
    return std::erase_if(_pendingRequestQueue, IsSame(request)) > 0;
}

// Touches only the two waiting lists; an active run goes on.
void AssetDownloader::Forget(const AssetDownloadRequest& request) {
    RemoveQueuedRequest(request);
    std::erase_if(_yieldedRequests, IsSame(request));
}

void AssetDownloader::AbortAllRequests() {
    for (const Request& request : GetAllRequests()) AbortRequest(*request);
}

// The callback is copied into the listener, since the answer comes after this method has returned.
// A status other than 200 leaves it uncalled.
std::shared_ptr<HttpTransfer> AssetDownloader::RequestServerHash(
    const AssetDownloadRequest& request, std::function<void(const std::string&)> callback) {
    auto answer = request.RequestHeaders();
    answer->Finished.Add(
        [callback](HttpTransfer& headers) {
            if (headers.GetStatus() == 200) callback(AssetDownloadRequest::GetServerHash(headers));
        },
        this);
    return answer;
}

void AssetDownloader::ValidateServer(const AssetDownloadRequest& request,
                                     std::function<void(bool)> callback) {
    request.RequestHeaders()->Finished.Add(
        [callback](HttpTransfer& headers) {
            callback(!headers.IsNetworkError() && headers.GetStatus() == 200);
        },
        this);
}

// The local hash is computed only when the server's has arrived, so it describes the file as it is
// then.
void AssetDownloader::ValidateUpToDate(const AssetDownloadRequest& request,
                                       std::function<void(bool)> callback) {
    Engine::Path file = FileIO::Files::GetLocalPath(request.GetRelativePath());
    // Without a local path there is nothing to compare, so the server isn't asked and the callback
    // runs before this returns.
    if (file.empty()) return callback(true);
    RequestServerHash(request,
                      [=](const std::string& hash) { callback(CryptographyHelper::Md5(file) != hash); });
}

bool AssetDownloader::FileExists(const std::string& filePath) {
    return FileIO::Files::Exists(filePath);
}

void AssetDownloader::DeleteBundle(const std::string& bundleName) {
    FileIO::Files::Persistent.Delete(AssetLocator::GetBundlePath(bundleName));
}

std::string AssetDownloader::GetLocalizedBundleName(const std::string& bundleName,
                                                    const std::string& locale) {
    // Only the last extension counts: "a.b.bundle" becomes "a.b_en-us.bundle", and a name without
    // one just gets the suffix.
    std::string extension = Engine::Path(bundleName).extension().string();
    std::string name = bundleName.substr(0, bundleName.size() - extension.size());
    return name + "_" + Engine::Unicode::ToLower(locale) + extension;
}

std::string AssetDownloader::GetLocalizedBundleName(const std::string& bundleName) {
    std::string locale = Localization::Services::ILocalizationService::GetActiveLocaleID();
    return locale.empty() ? bundleName : GetLocalizedBundleName(bundleName, locale);
}

// Coming back from a pause starts nothing again here.
void AssetDownloader::OnAppPaused(bool isPaused) {
    if (isPaused) AbortAllRequests();
}

void AssetDownloader::Clear() {
    for (const Request& request : GetAllRequests()) request->Dispose();
    SingletonComponent::Clear();
}

}  // namespace Vexly::Downloads
