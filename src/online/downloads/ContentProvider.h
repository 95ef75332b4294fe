#pragma once

#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <set>
#include <vector>

#include "engine/drawing/Texture.h"
#include "online/downloads/CachedDownloadRequest.h"

namespace Vexly::Downloads::Requests {

/// Fetches remote pictures and films, each only once: what is there is never fetched again, in no run.
///     ContentProvider::Download({uri}, [=] { Show(ContentProvider::GetTextureForUri(uri)); });
class ContentProvider {
public:
    using Request = std::shared_ptr<CachedDownloadRequest>;

    /// Names the files to keep below an address.
    struct CleanupCacheRequestInfo {
        explicit CleanupCacheRequestInfo(std::string baseUri) : BaseURI(std::move(baseUri)) {}

        std::string BaseURI;
        std::vector<std::string> Uris = {};
    };

    /// One batch after the other; the files of one come side by side. The callback runs once all of them are
    /// there or have failed: within this call, if nothing has to be fetched. The clean-up keeps these files.
    static void Download(std::vector<std::string> uris, std::function<void()> callback = {},
                         std::optional<CleanupCacheRequestInfo> cleanupCacheRequestInfo = {});

    /// For each file of any batch. That of a batch's last file comes after the batch's callback.
    static inline Engine::Event<const Request&> DownloadCompleted;
    static inline Engine::Event<const Request&> DownloadFailed;

    /// How many files this run has asked for and got.
    static int GetTextureCount() { return static_cast<int>(s_files.size()); }
    static bool IsDownloaded(const std::string& uri) { return s_files.contains(uri); }
    /// None unless this run has got a sound picture for the address, which must be written as
    /// CachedDownloadRequest::GetRemoteUri is. Each call reads the picture anew.
    static std::shared_ptr<Engine::Texture> GetTextureForUri(const std::string& uri);
    /// The same, and logs an address that has no picture.
    static std::shared_ptr<Engine::Texture> GetTextureForRemoteURI(const std::string& assetUri);
    /// Never none, but without pixels when there is no sound picture. "Mask" in its name below the cache's
    /// folder means that only its alpha counts.
    static std::shared_ptr<Engine::Texture> LoadTexture(const Engine::Path& filePath);

    /// Says that a clean-up request will come. Once all have come, the files go that nobody
    /// keeps and this run hasn't used.
    static void RequiresCachedAssetCleanup() { ++s_cleanupsRequired; }
    static void QueueCachedAssetsCleanup(CleanupCacheRequestInfo cleanupCacheRequestInfo);

    static Engine::Path GetCacheFolder();

private:
    struct Batch {
        std::vector<std::string> uris;
        std::function<void()> callback;
    };

    static void StartNextBatch();
    static void EndBatch();
    static Request MakeRequest(const std::string& uri);
    static void TakeCompleted(CachedDownloadRequest& request);
    static void TakeFailed(CachedDownloadRequest& request);
    static void CleanUp();
    static void DeleteUnkeptFiles();
    static std::set<Engine::Path> FindKeptFiles();

    /// The first one is in progress.
    static inline std::deque<Batch> s_batches;
    static inline std::set<Request> s_running;
    static inline std::map<std::string, Engine::Path> s_files;
    static inline std::vector<CleanupCacheRequestInfo> s_cleanups;
    static inline std::size_t s_cleanupsRequired = 0;
    static inline bool s_isCleanedUp = false;
};

}  // namespace Vexly::Downloads::Requests
