/*
 * Fetches one file over HTTP unless it already lies in the cache, and reports the outcome through
 * an event. Send starts the transfer and both timers, WatchFirstBytes notes when the first bytes
 * are there, TakeAnswer measures the answer, and Save hands the body to a worker for checking and
 * writing. End releases the transfer and raises the event; a file found in the cache takes a
 * shorter way and completes within Send.
 */
#include "online/downloads/CachedDownloadRequest.h"

#include <cmath>
#include <mutex>

#include "core/debugging/Devevid.h"
#include "core/networking/ReceivedContent.h"
#include "core/utilities/UpdateRunner.h"
#include "engine/base/Workers.h"

namespace Vexly::Downloads::Requests {

using Utilities::UpdateRunner;

namespace {

/// Films are the largest. Several files may come at once.
constexpr std::size_t LargestFile = 32u << 20;

/// What went wrong, or nothing. On any thread.
std::string WriteCachedFile(const Engine::Path& file, const std::shared_ptr<const std::string>& content) {
    // Many at once would take much memory, and two requests may bring the same file.
    static std::mutex oneByOne;
    std::lock_guard lock(oneByOne);
    // Asked once the lock is held, since the wait for it may have been long.
    if (Engine::Workers::IsAbandoned()) return {};
    try {
        if (!Networking::ReceivedContent::IsPictureOrFilm(content))
            return "The answer is no picture and no film that can be shown";
        Engine::Files::CreateFolder(file.parent_path());
        Engine::Files::Replace(file, *content);
        return {};
    } catch (const std::exception& error) {
        return error.what();
    }
}

}  // namespace

CachedDownloadRequest::CachedDownloadRequest(const std::string& uri, const Engine::Path& cachePath) {
    auto remote = Engine::Uri::Parse(uri);
    if (!remote) throw Engine::FormatError("This is no absolute address: " + uri);
    m_RemoteUri = remote->GetText();
    m_LocalPath = FindLocalPath(*remote, cachePath);
}

Engine::Path CachedDownloadRequest::FindLocalPath(const Engine::Uri& uri, const Engine::Path& cachePath) {
    std::string path = uri.GetPath();
    // "/films/lion.mp4" becomes "films/lion.mp4", a relative path to be placed below the cache.
    // The host plays no part, so the same path on two hosts means the same file.
    path.erase(0, path.find_first_not_of('/'));
    return Engine::Files::Inside(cachePath, path).value_or(Engine::Path());
}

void CachedDownloadRequest::Send() {
    if (m_LocalPath.empty()) return End("The address names no file that can be kept");
    m_LoadedFromCache = Engine::Files::Exists(m_LocalPath);
    if (m_LoadedFromCache) return Completed(*this);
    m_Transfer = Engine::Http::Send({.url = m_RemoteUri, .largestBody = LargestFile});
    m_Transfer->Finished.Add(this, &CachedDownloadRequest::TakeAnswer);
    m_DownloadDurationTracker.Begin();
    m_ResponseDurationTracker.Begin();
    UpdateRunner::UpdateCallback.Add(this, &CachedDownloadRequest::WatchFirstBytes);
}

void CachedDownloadRequest::WatchFirstBytes() {
    if (m_Transfer->GetBody().empty()) return;
    m_ResponseTime = m_ResponseDurationTracker.End() * 1000;
    UpdateRunner::UpdateCallback.Remove(this, &CachedDownloadRequest::WatchFirstBytes);
}

void CachedDownloadRequest::TakeAnswer(Engine::HttpTransfer& transfer) {
    // This must come before End, which clears the m_Transfer that WatchFirstBytes reads. If the
    // whole answer came between two updates, no first bytes were noted and m_ResponseTime stays 0.
    UpdateRunner::UpdateCallback.Remove(this, &CachedDownloadRequest::WatchFirstBytes);
    m_ResponseCode = transfer.GetStatus();
    if (!transfer.GetError().empty()) return End(transfer.GetError());
    Measure(transfer);
    Save();
}

void CachedDownloadRequest::Measure(const Engine::HttpTransfer& transfer) {
    double seconds = m_DownloadDurationTracker.End();
    m_DownloadTime = seconds * 1000;
    // Whole KB, rounded down: 2500000 bytes are 2441 KB, and over 2 seconds the speed is 1220. For
    // a measured time of 0 the speed keeps its first value, which avoids a division by zero.
    m_KBsDownloaded = transfer.GetBody().size() >> 10;
    if (seconds > 0) m_DataTransferSpeed = std::trunc(static_cast<double>(m_KBsDownloaded) / seconds);
    if (std::string server = transfer.GetHeader("Server"); !server.empty()) m_ServerInfo = server;
}

void CachedDownloadRequest::Save() {
    if (m_Transfer->GetBody().empty()) {
        Debugging::Devevid::LogError("CachedDownloadRequest", "Can't save " + m_LocalPath.string());
        return End("");
    }
    auto trouble = std::make_shared<std::string>();
    // Shares ownership of the transfer but points at its body, so the worker can read the bytes
    // without a copy, even after m_Transfer is cleared.
    std::shared_ptr<const std::string> content(m_Transfer, &m_Transfer->GetBody());
    // The worker has its own copy of the path, and the second function holds the request alive
    // until End has run.
    Engine::Workers::Run([=, file = m_LocalPath] { *trouble = WriteCachedFile(file, content); },
                         [trouble, self = shared_from_this()] { self->End(*trouble); });
}

void CachedDownloadRequest::End(std::string error) {
    // The error was taken by value, so it outlives the transfer it may have come from.
    m_Transfer = nullptr;
    m_Error = std::move(error);
    (m_Error.empty() ? Completed : Failed)(*this);
}

}  // namespace Vexly::Downloads::Requests
