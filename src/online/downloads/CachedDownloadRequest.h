#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/network/Http.h"
#include "engine/network/Uri.h"
#include "online/downloads/DurationTracker.h"

namespace Vexly::Downloads::Requests {

/// Brings one remote file into a folder, where it then stays. It ends with one of its two events. Hold it in
/// a shared pointer.
class CachedDownloadRequest : public Engine::Tracked,
                              public std::enable_shared_from_this<CachedDownloadRequest> {
public:
    /// A FormatError when the text is no absolute address.
    CachedDownloadRequest(const std::string& uri, const Engine::Path& cachePath);
    /// Where such a file lies; empty when the address names none in the folder.
    static Engine::Path FindLocalPath(const Engine::Uri& uri, const Engine::Path& cachePath);

    /// The file is in its place, or came in an earlier run. The latter is told within Send.
    Engine::Event<CachedDownloadRequest&> Completed;
    Engine::Event<CachedDownloadRequest&> Failed;
    void Send();

    /// Scheme and host in lower case, blanks escaped.
    const std::string& GetRemoteUri() const { return m_RemoteUri; }
    /// Empty when the address names no file in the folder.
    const Engine::Path& GetLocalPath() const { return m_LocalPath; }

    // How it went. A file that was there already leaves the first values.

    bool IsLoadedFromCache() const { return m_LoadedFromCache; }
    const std::string& GetError() const { return m_Error; }
    int GetResponseCode() const { return m_ResponseCode; }
    std::uint64_t GetKBsDownloaded() const { return m_KBsDownloaded; }
    /// KB per second.
    double GetDataTransferSpeed() const { return m_DataTransferSpeed; }
    /// Until the first bytes came, in ms. The clock has whole seconds.
    double GetResponseTime() const { return m_ResponseTime; }
    double GetDownloadTime() const { return m_DownloadTime; }
    const std::string& GetServerInfo() const { return m_ServerInfo; }

private:
    void WatchFirstBytes();
    void TakeAnswer(Engine::HttpTransfer& transfer);
    void Measure(const Engine::HttpTransfer& transfer);
    void Save();
    void End(std::string error);

    std::string m_RemoteUri;
    Engine::Path m_LocalPath;
    std::shared_ptr<Engine::HttpTransfer> m_Transfer;
    DurationTracker m_DownloadDurationTracker;
    DurationTracker m_ResponseDurationTracker;
    bool m_LoadedFromCache = false;
    std::string m_Error;
    int m_ResponseCode = -1;
    std::uint64_t m_KBsDownloaded = 0;
    double m_DataTransferSpeed = 0;
    double m_ResponseTime = 0;
    double m_DownloadTime = 0;
    std::string m_ServerInfo = "NA";
};

}  // namespace Vexly::Downloads::Requests
