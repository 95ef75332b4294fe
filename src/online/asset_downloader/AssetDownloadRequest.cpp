/*
 * Runs the download of one file as a chain of routines. ProcessRequest starts Send, which asks for
 * the headers, waits for the manifest, compares a copy that exists with the server's hash and
 * checks the free space. Receive then follows the transfer, and Install verifies the result before
 * it replaces anything. Succeed and Fail only report; Complete sets the final state afterwards.
 * Callbacks run in the midst of this and may abort the request, so code that follows them has to
 * look at the state again.
 */
#include "online/asset_downloader/AssetDownloadRequest.h"

#include <limits>

#include "core/debugging/Devevid.h"
#include "core/networking/ReceivedContent.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/pausing/WaitIfPaused.h"
#include "core/services/IHardwareService.h"
#include "engine/base/Time.h"
#include "engine/base/Try.h"
#include "engine/culture/Format.h"
#include "engine/culture/Numbers.h"
#include "engine/objects/Types.h"
#include "online/asset_downloader/AssetDirectory.h"
#include "online/asset_downloader/AssetDownloader.h"
#include "online/asset_downloader/AssetLocator.h"
#include "online/asset_downloader/Manifest.h"

namespace Vexly::Downloads::Requests {

using Debugging::Devevid;
using Engine::HttpTransfer;
using Engine::Routine;
using FileIO::Files::Persistent;
using Manifest::ManifestManager;
using Manifest::ServerManifest;
using Networking::ReceivedContent::IsDocument;

namespace {

constexpr const char* Tag = "AssetDownloadRequest";

std::optional<std::int32_t> ParseLength(const std::string& text) {
    return Engine::Numbers::Parse<std::int32_t>(text, Engine::NumberStyle::Whole);
}

/// A server that tells no length may send the largest file. Without any answer the download will tell why.
std::int64_t GetContentLength(const HttpTransfer& headers) {
    if (headers.IsNetworkError()) return 0;
    return ParseLength(headers.GetStatus() == 200 ? headers.GetHeader("Content-Length") : "")
        .value_or(std::numeric_limits<std::int32_t>::max());
}

// The order picks the reason when several apply: a full disk hides the network error, and a
// missing connection hides the timeout. A network error while the internet is reachable, and
// without a timeout, ends as InvalidResponse.
FailReason FindFailure(const HttpTransfer& transfer, const AssetDownloadHandler& handler) {
    const auto& reachability = Networking::VexlyInternetReachability::GetInstance();
    if (handler.IsDiskFull()) return FailReason::DiskFull;
    if (transfer.IsNetworkError() && !reachability.IsInternetReachable())
        return FailReason::CannotConnectToInternet;
    if (transfer.IsTimedOut()) return FailReason::TimeOut;
    return AssetDownloadRequest::WasDownloadSuccessful(transfer) ? FailReason::None
                                                                 : FailReason::InvalidResponse;
}

}  // namespace

void AssetDownloadRequest::Dispose() {
    for (Callbacks* callbacks : {&OnSucceeded, &OnFailed, &OnProgressUpdated, &OnCompleted})
        callbacks->Clear();
}

void AssetDownloadRequest::CombineCallbacks(const AssetDownloadRequest& other) {
    OnSucceeded.Add(other.OnSucceeded);
    OnFailed.Add(other.OnFailed);
    OnProgressUpdated.Add(other.OnProgressUpdated);
    OnCompleted.Add(other.OnCompleted);
}

// A request that failed or was aborted goes to the downloader again, but Complete has cleared its
// callbacks, so they must be added anew. Go on with the returned pointer, which is the
// downloader's choice.
std::shared_ptr<AssetDownloadRequest> AssetDownloadRequest::StartDownload() {
    if (IsDownloading() || IsComplete()) return shared_from_this();
    return AssetDownloader::GetInstance().Download(shared_from_this());
}

void AssetDownloadRequest::ResetState() {
    _state = State::Waiting;
    _failReason = FailReason::None;
    _progress = 0;
}

// A waiting request is aborted as well and runs its callbacks, yet the result is true only for one
// that was running.
bool AssetDownloadRequest::AbortRequest() {
    if (IsDone()) return false;
    bool wasDownloading = IsDownloading();
    AssetDownloader::GetInstance().Forget(*this);
    // The routine is stopped before the transfer is aborted, so that it can't take the broken
    // transfer for a failure of its own.
    _routine.Stop();
    if (_transfer) _transfer->Abort();
    Fail(FailReason::Cancelled);
    Complete(State::Aborted);
    return wasDownloading;
}

Routine AssetDownloadRequest::ProcessRequest() {
    ResetState();
    _state = State::Downloading;
    try {
        auto work = Send();
        co_await std::move(work);
    } catch (const Engine::IoError& error) {
        // Trouble with files is caught before the general kind and reported as a full disk, also
        // when it comes from a routine further down the chain.
        Devevid::LogException(Tag, error);
        Fail(FailReason::DiskFull);
    } catch (const Engine::Error& error) {
        Devevid::LogException(Tag, error);
        Fail(FailReason::InvalidRequest);
    }
    // A callback may have aborted the request.
    if (_state != State::Aborted) Complete(State::Ended);
}

Routine AssetDownloadRequest::Send() {
    // Refused before anything is sent, since the path would lead out of the download folder.
    if (!Persistent.RelativeToAbsolutePath(_relativePath)) co_return Fail(FailReason::InvalidRequest);
    auto headers = RequestHeaders();
    co_await headers;
    auto initialized = std::make_shared<Manifest::WaitForInitialization>();
    // The manifest can't wait for itself; every other file needs it for the expected hash.
    if (!IsManifest()) co_await initialized;
    if (FileIO::Files::Exists(_relativePath)) {
        auto comparison = CompareToServerHash(headers);
        co_await std::move(comparison);
        if (_hashMatchesServer) {
            SetProgress(1);
            co_return Succeed();
        }
    }
    // The space must exceed the length: 1000 bytes free are too few for a file of 1000. The length
    // is that of the whole file even if a part is already there.
    if (GetAvailableFreeSpace() <= GetContentLength(*headers)) co_return Fail(FailReason::DiskFull);
    auto received = Receive();
    co_await std::move(received);
}

// The transfer is taken by value, so the routine keeps it alive while it is suspended.
Routine AssetDownloadRequest::CompareToServerHash(std::shared_ptr<HttpTransfer> headers) {
    // An empty hash counts as a match below. When the headers can't be had, an existing manifest
    // is therefore kept and the request succeeds.
    std::string expected =
        IsManifest() ? GetServerHash(*headers) : ManifestManager::GetServerManifest().GetHash(_relativePath);
    // What came with the program is never replaced.
    _hashMatchesServer = expected.empty() || FileIO::Files::Streaming.Exists(_relativePath);
    if (_hashMatchesServer) co_return;
    auto local = FileHash::Start(FileIO::Files::GetLocalPath(_relativePath));
    co_await local;
    _hashMatchesServer = local->Get() == expected;
}

void AssetDownloadRequest::Open(const std::shared_ptr<AssetDownloadHandler>& handler) {
    Engine::HttpRequest request{.url = GetRemoteUri(),
                                .headers = AssetDownloadRequestHeaders().GetHeaders(),
                                .longestSilence = TimeoutDuration};
    if (handler->PopulateRequestHeader(request)) {
        Devevid::Log("AssetDownloader", "Resuming Request: " + _relativePath);
    }
    // The lambda shares ownership of the handler, which has to last as long as parts can arrive.
    request.receive = [handler](const HttpTransfer& transfer, Engine::ByteView part) {
        handler->Receive(transfer, part);
    };
    _transfer = Engine::Http::Send(std::move(request));
    _timeUnderPoorConnection = 0;
}

Routine AssetDownloadRequest::Receive() {
    auto handler = std::make_shared<AssetDownloadHandler>(_relativePath);
    Open(handler);
    // A local copy, because Complete clears the member when a callback aborts the request.
    auto transfer = _transfer;
    auto resumed = std::make_shared<Pausing::WaitIfPaused>();
    while (!transfer->IsDone()) {
        co_await resumed;
        // Progress is reported only when it grows, so listeners never see it fall during a
        // transfer.
        if (transfer->GetProgress() > _progress) SetProgress(transfer->GetProgress());
        // This asks about the request, not the transfer: the progress callback may just have
        // aborted it.
        if (IsDone()) co_return;
        if (IsTooSlow(*handler)) {
            // The working file stays, so a later attempt may resume it.
            transfer->Abort();
            co_return Fail(FailReason::TimeOut);
        }
    }
    FailReason failure = FindFailure(*transfer, *handler);
    // Nothing can follow a part that is too long, and a full disk needs its room.
    if (transfer->GetStatus() == 416 || handler->IsDiskFull()) handler->DeleteWorkingFile();
    if (failure != FailReason::None) co_return Fail(failure);
    auto installed = Install(handler);
    co_await std::move(installed);
}

Routine AssetDownloadRequest::Install(std::shared_ptr<AssetDownloadHandler> handler) {
    auto received = FileHash::Start(handler->GetWorkingPath());
    co_await received;
    // The hash covers the whole working file, including a part from an earlier attempt, so pieces
    // of two versions don't pass as one file. Without a known hash the file is accepted as it is.
    std::string expected = ManifestManager::GetServerManifest().GetHash(_relativePath);
    bool isWhole = expected.empty() || received->Get() == expected;
    if (!isWhole || (IsManifest() && !IsDocument(Engine::Files::ReadText(handler->GetWorkingPath())))) {
        // Deleted so that the next attempt doesn't resume from bad content.
        handler->DeleteWorkingFile();
        co_return Fail(FailReason::InvalidResponse);
    }
    handler->MoveIntoPlace();
    // Recorded only after the move, so a move that throws leaves no record of a file that isn't in
    // place.
    ManifestManager::Record(_relativePath);
    Devevid::LogFormat("AssetDownloadRequestDetail", "Completed {0} in {1} seconds",
                       {_relativePath, handler->GetElapsedTime()});
    SetProgress(1);
    Succeed();
}

// Adds up the time in which the average speed is below the threshold; it isn't reset when the
// speed recovers. After 60 seconds, 240 KB make 4 KB per second and count as poor, while 300 KB
// make 5 and don't. After a quick 6000 KB the average would stay above 5 for 1200 seconds, so a
// sudden stall is left to the request's longestSilence.
bool AssetDownloadRequest::IsTooSlow(const AssetDownloadHandler& handler) {
    if (handler.GetEstimatedSpeed() < PoorConnectivityThresholdKbps)
        _timeUnderPoorConnection += Engine::Time::UnscaledDelta();
    return _timeUnderPoorConnection > TimeoutDuration;
}

bool AssetDownloadRequest::WasDownloadSuccessful(const HttpTransfer& transfer) {
    const bool hasContent = transfer.GetStatus() == 200 || transfer.GetStatus() == 206;
    // An answer without content is a failure, so an empty file can't be downloaded.
    return hasContent && !transfer.IsPage() && !transfer.IsNetworkError() && transfer.GetReceivedBytes() > 0;
}

bool AssetDownloadRequest::IsManifest() const {
    return _relativePath == ServerManifest::LocalFileName;
}

std::string AssetDownloadRequest::GetRemoteUri() const {
    return AssetLocator::GetRemoteUri(_relativePath);
}

std::shared_ptr<HttpTransfer> AssetDownloadRequest::RequestHeaders() const {
    Engine::HttpRequest request{.url = GetRemoteUri(),
                                .method = Engine::HttpMethod::Head,
                                .headers = AssetDownloadRequestHeaders().GetHeaders(),
                                .longestSilence = TimeoutDuration};
    return Engine::Http::Send(std::move(request));
}

// The callback runs only for status 200; any other answer is dropped without notice.
void AssetDownloadRequest::RequestHeader(const std::string& name,
                                         std::function<void(const std::string&)> callback) const {
    RequestHeaders()->Finished.Add(
        [=](HttpTransfer& headers) {
            if (headers.GetStatus() == 200) callback(headers.GetHeader(name));
        },
        this);
}

void AssetDownloadRequest::RequestContentLength(std::function<void(bool, std::int32_t)> callback) const {
    RequestHeader(Requests::RequestHeader::ContentLength, [callback](const std::string& text) {
        auto length = ParseLength(text);
        // "1024" gives true and 1024, a missing header false and 0.
        callback(length.has_value(), length.value_or(0));
    });
}

std::int64_t AssetDownloadRequest::GetAvailableFreeSpace() {
    auto hardware = Core::CoreServices::Get<Hardware::IHardwareService>();
    auto storage = hardware ? hardware->GetDevice<Hardware::IStorage>() : nullptr;
    // The largest number lets the check in Send pass on devices without storage information, even
    // when the length is unknown.
    return storage ? storage->GetAvailableFreeSpace() : std::numeric_limits<std::int64_t>::max();
}

std::string AssetDownloadRequest::ToString() const {
    return Engine::Format("{0}, IsChild:{1} Current: {2}",
                          {Engine::FullTypeName(typeid(*this)), IsChild(), GetRelativePath()});
}

std::string AssetDownloadRequest::GetServerHash(const HttpTransfer& headers) {
    std::string hash = headers.GetStatus() == 200 ? headers.GetHeader("ETag") : "";
    // The header's value comes in quotes, which the local hash lacks: "abc" with quotes becomes
    // plain abc.
    std::erase(hash, '"');
    return hash;
}

void AssetDownloadRequest::SetProgress(float progress) {
    _progress = progress;
    Run(OnProgressUpdated);
}

// The state is still Downloading while these callbacks run, so IsComplete turns true only in
// Complete.
void AssetDownloadRequest::Succeed() {
    Run(OnSucceeded);
}

void AssetDownloadRequest::Fail(FailReason reason) {
    Devevid::LogWarningFormat(Tag, "Download failed ({0}): {1}",
                              {GetRemoteUri(), std::string(Engine::NameOf(reason))});
    // An outdated copy is no use, but who only stopped keeps what there is. The last manifest holds until the
    // next.
    bool isKept = reason == FailReason::Cancelled || IsManifest();
    // Done before the callbacks, so OnFailed no longer finds the outdated copy.
    if (!isKept && Persistent.Exists(_relativePath)) Persistent.Delete(_relativePath);
    NoteFailure(reason);
}

// Reports a failure without touching files. The reason is set first, so callbacks can read it.
void AssetDownloadRequest::NoteFailure(FailReason reason) {
    _failReason = reason;
    Run(OnFailed);
}

// The state changes before OnCompleted, so its callbacks see a finished request. Clearing comes
// last and also frees what the callbacks hold.
void AssetDownloadRequest::Complete(State state) {
    _state = state;
    _transfer = nullptr;
    Run(OnCompleted);
    Dispose();
}

void AssetDownloadRequest::Run(const Callbacks& callbacks) {
    Engine::Try(Tag, [&] { callbacks(*this); });
}

}  // namespace Vexly::Downloads::Requests
