#pragma once

#include <string>

#include "engine/base/Time.h"
#include "engine/files/Files.h"
#include "engine/network/Http.h"

namespace Vexly::Downloads::Requests {

/// Writes a file beside its place while it arrives. What has come stays when the rest doesn't.
class AssetDownloadHandler {
public:
    static constexpr const char* WorkingDirectory = "Temp";

    /// The path must lie in the folder for what was downloaded.
    explicit AssetDownloadHandler(const std::string& relativePath);

    /// Goes on where an earlier transfer of the file broke off. Only files that this device has had before
    /// are resumed. False when there is nothing to resume.
    bool PopulateRequestHeader(Engine::HttpRequest& request) const;
    void Receive(const Engine::HttpTransfer& transfer, Engine::ByteView part);

    /// Seconds since the transfer began.
    double GetElapsedTime() const { return Engine::Time::UnscaledNow() - _startTime; }
    /// KB per second, on average.
    double GetEstimatedSpeed() const {
        return static_cast<double>(_bytesReceived) / (GetElapsedTime() * 1024);
    }

    const Engine::Path& GetWorkingPath() const { return _workingPath; }
    /// The whole file is there.
    void MoveIntoPlace() const;
    void DeleteWorkingFile() const { Engine::Files::Delete(_workingPath); }
    bool IsDiskFull() const { return _isDiskFull; }

private:
    void Begin(bool isResumed) const;

    std::string _relativePath;
    Engine::Path _workingPath;
    Engine::Path _completedPath;
    const double _startTime = Engine::Time::UnscaledNow();
    std::size_t _bytesReceived = 0;
    bool _isBegun = false;
    bool _isDiskFull = false;
};

}  // namespace Vexly::Downloads::Requests
