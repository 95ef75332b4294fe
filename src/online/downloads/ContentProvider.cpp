/*
 * Downloads lists of files into the cache one batch after another, loads textures from them and
 * deletes cached files that are no longer wanted. Download queues a batch, StartNextBatch sends
 * its requests together, and TakeCompleted and TakeFailed take them off s_running until EndBatch
 * can go on to the next. When no batch is left, CleanUp gets its turn. s_files links completed
 * addresses with their files and serves both the texture lookup and the cleanup.
 */
#include "online/downloads/ContentProvider.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "engine/base/Try.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Application.h"

namespace Vexly::Downloads::Requests {

using Debugging::Devevid;
using Engine::Path;
using Engine::Texture;

Path ContentProvider::GetCacheFolder() {
    return Engine::Application::DataFolder / "ContentCache";
}

void ContentProvider::Download(std::vector<std::string> uris, std::function<void()> callback,
                               std::optional<CleanupCacheRequestInfo> cleanupCacheRequestInfo) {
    if (cleanupCacheRequestInfo) {
        // Copied before the list is moved into the batch. The cleanup may run at once, and this
        // list keeps it from deleting files the batch is about to ask for.
        cleanupCacheRequestInfo->Uris = uris;
        QueueCachedAssetsCleanup(std::move(*cleanupCacheRequestInfo));
    }
    s_batches.push_back({std::move(uris), std::move(callback)});
    // With a larger size a batch is already under way, and its EndBatch will lead on to this one.
    if (s_batches.size() == 1) StartNextBatch();
}

void ContentProvider::StartNextBatch() {
    if (s_batches.empty()) return CleanUp();
    std::vector<Request> requests;
    for (const std::string& uri : s_batches.front().uris) {
        if (Request request = MakeRequest(uri)) requests.push_back(std::move(request));
    }
    // Malformed addresses were left out above; when none remains, the callback is still called.
    if (requests.empty()) return EndBatch();
    // The whole set is filled before the first Send, because a cached file completes within that
    // call. Otherwise it could empty the set and end the batch while others had not been sent. The
    // loop runs over the vector, since the set shrinks meanwhile.
    s_running = {requests.begin(), requests.end()};
    for (const Request& request : requests) request->Send();
}

void ContentProvider::EndBatch() {
    // The batch stays at the front while its callback runs, so a Download made there finds the
    // queue occupied and does not start its own batch; that one follows after the pop.
    if (auto callback = std::move(s_batches.front().callback)) Engine::Try("The end of a download", callback);
    s_batches.pop_front();
    StartNextBatch();
}

ContentProvider::Request ContentProvider::MakeRequest(const std::string& uri) {
    try {
        auto request = std::make_shared<CachedDownloadRequest>(uri, GetCacheFolder());
        request->Completed.Add(&ContentProvider::TakeCompleted);
        request->Failed.Add(&ContentProvider::TakeFailed);
        return request;
    } catch (const Engine::FormatError& error) {
        Devevid::LogError("ContentProvider", error.what());
        return nullptr;
    }
}

void ContentProvider::TakeCompleted(CachedDownloadRequest& ended) {
    // Holds the request, since erasing it from the set may drop the last other owner and it is
    // still needed below.
    Request request = ended.shared_from_this();
    s_files[request->GetRemoteUri()] = request->GetLocalPath();
    s_running.erase(request);
    // The file is already in s_files, so the batch callback can load its texture. For the last
    // file of a batch that callback runs before DownloadCompleted.
    if (s_running.empty()) EndBatch();
    Engine::Try("A finished download", [&] { DownloadCompleted(request); });
}

void ContentProvider::TakeFailed(CachedDownloadRequest& ended) {
    Request request = ended.shared_from_this();
    // A failure counts towards the end of the batch just like a success, but leaves no entry in
    // s_files.
    s_running.erase(request);
    if (s_running.empty()) EndBatch();
    Analytics::VexlyTelemetry::LogDebug("VexlyNetworkHubImageDownloadFailed",
                                        {{"Error", request->GetError()},
                                         {"ErrorCode", std::to_string(request->GetResponseCode())},
                                         {"Filename", request->GetRemoteUri()}});
    Engine::Try("A failed download", [&] { DownloadFailed(request); });
}

std::shared_ptr<Texture> ContentProvider::GetTextureForUri(const std::string& uri) {
    if (uri.empty()) throw Engine::ArgumentNullError("uri");
    auto file = s_files.find(uri);
    // The keys are the texts of GetRemoteUri, so an address in another spelling is not found.
    if (file == s_files.end()) return nullptr;
    auto texture = LoadTexture(file->second);
    return texture->GetWidth() > 0 ? texture : nullptr;
}

std::shared_ptr<Texture> ContentProvider::GetTextureForRemoteURI(const std::string& assetUri) {
    if (assetUri.empty()) return nullptr;
    auto texture = GetTextureForUri(assetUri);
    if (!texture) Devevid::LogError("ContentProvider", assetUri);
    return texture;
}

std::shared_ptr<Texture> ContentProvider::LoadTexture(const Path& filePath) {
    if (filePath.empty()) throw Engine::ArgumentNullError("filePath");
    // Folders above the cache may have any name.
    Path name = filePath.lexically_relative(GetCacheFolder());
    // A relative path that begins with ".." leads out of the cache. Such a file is neither taken
    // for a mask nor deleted when it cannot be read.
    bool isCached = !name.empty() && *name.begin() != "..";
    bool isMask = isCached && Engine::Unicode::ToLower(name.string()).find("mask") != std::string::npos;
    // Outlines and highlights lie over other pictures, so all else needs its alpha, too.
    auto texture =
        std::make_shared<Texture>(0, 0, isMask ? Engine::TextureKind::Alpha : Engine::TextureKind::Rgba);
    if (!Engine::Files::Exists(filePath) ||
        texture->LoadImage(Engine::Files::ReadBytes(filePath), Engine::MostForeignPixels))
        return texture;
    // Nobody would ever fetch it again.
    if (isCached) Engine::Files::Delete(filePath);
    return texture;
}

void ContentProvider::QueueCachedAssetsCleanup(CleanupCacheRequestInfo cleanupCacheRequestInfo) {
    s_cleanups.push_back(std::move(cleanupCacheRequestInfo));
    if (s_batches.empty()) CleanUp();
}

void ContentProvider::CleanUp() {
    // Waits until enough cleanups are queued, since the list in each protects its files. The flag
    // is set before the work, so a cleanup that fails is not tried again.
    if (s_isCleanedUp || s_cleanups.empty() || s_cleanups.size() < s_cleanupsRequired) return;
    s_isCleanedUp = true;
    Engine::Try("Cleaning up the downloads", DeleteUnkeptFiles);
}

void ContentProvider::DeleteUnkeptFiles() {
    // Gathered from all cleanups before the first deletion, so a folder named by two of them keeps
    // the files of both.
    std::set<Path> kept = FindKeptFiles();
    for (const CleanupCacheRequestInfo& cleanup : s_cleanups) {
        // The address ends with "{0}" in place of a file.
        auto base = Engine::Uri::Parse(cleanup.BaseURI);
        if (!base) continue;
        // A base path of "pictures/{0}" thus gives the folder "pictures" in the cache.
        Path folder = CachedDownloadRequest::FindLocalPath(*base, GetCacheFolder()).parent_path();
        for (const Path& file : Engine::Files::List(folder, "")) {
            if (!kept.contains(file)) Engine::Files::Delete(file);
        }
    }
}

std::set<Path> ContentProvider::FindKeptFiles() {
    std::set<Path> kept;
    // Files completed in this run stay even if no cleanup lists them; listed ones stay whether or
    // not their download succeeded.
    for (const auto& [uri, file] : s_files) kept.insert(file);
    for (const CleanupCacheRequestInfo& cleanup : s_cleanups) {
        for (const std::string& text : cleanup.Uris) {
            if (auto uri = Engine::Uri::Parse(text))
                kept.insert(CachedDownloadRequest::FindLocalPath(*uri, GetCacheFolder()));
        }
    }
    return kept;
}

}  // namespace Vexly::Downloads::Requests
