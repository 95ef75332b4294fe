#pragma once

#include <functional>

#include "online/asset_downloader/AssetDownloadHandler.h"
#include "online/asset_downloader/IAssetRequest.h"
#include "online/asset_downloader/RequestHeaders.h"

namespace Vexly::Downloads::Requests {

/// Brings one file, named by its relative path, unless the device has the server's version. Hold it in a
/// shared pointer. A routine can wait for its end:
///     auto running = request->StartDownload();
///     co_await running;
class AssetDownloadRequest : public IAssetRequest, public std::enable_shared_from_this<AssetDownloadRequest> {
public:
    /// KB per second, on average; less is a poor connection.
    static constexpr double PoorConnectivityThresholdKbps = 5;

    explicit AssetDownloadRequest(std::string relativePath) : _relativePath(std::move(relativePath)) {}

    /// Seconds without any progress, or with a poor connection.
    float TimeoutDuration = 120;
    Callbacks OnSucceeded;
    /// After OnSucceeded or OnFailed, whichever way it ends.
    Callbacks OnCompleted;
    void Dispose();
    /// Appends those of the other one.
    void CombineCallbacks(const AssetDownloadRequest& other);

    std::shared_ptr<AssetDownloadRequest> StartDownload() override;
    bool AbortRequest() override;
    Engine::Routine ProcessRequest() override;
    void SetRoutine(Engine::RoutineHandle routine) override { _routine = routine; }
    /// It waits for its turn.
    void ResetState();

    /// The same for another file.
    virtual std::shared_ptr<AssetDownloadRequest> Clone(const std::string& relativePath) const {
        return std::make_shared<AssetDownloadRequest>(relativePath);
    }

    const std::string& GetRelativePath() const override { return _relativePath; }
    std::string GetRemoteUri() const;
    virtual std::string ToString() const;
    /// From 0 to 1.
    float GetProgress() const { return _progress; }
    bool IsDownloading() const { return _state == State::Downloading; }
    bool HasStarted() const { return IsDownloading() || _state == State::Ended; }
    bool IsComplete() const override { return _state == State::Ended && !Failed(); }
    bool Failed() const override { return _failReason != FailReason::None; }
    FailReason GetFailReason() const override { return _failReason; }
    /// It ended or was aborted.
    bool IsDone() override { return _state == State::Ended || _state == State::Aborted; }

    bool IsChild() const { return _isChild; }
    void SetIsChild() override { _isChild = true; }
    /// It counts among those that run at once. The others wait for the manifest, wherever they are.
    bool TakesSlot() const { return !_isChild && !IsManifest(); }

    /// Asks what the server has, without the content.
    std::shared_ptr<Engine::HttpTransfer> RequestHeaders() const;
    /// Empty when the server doesn't tell. No answer means no call.
    void RequestHeader(const std::string& name, std::function<void(const std::string& value)> callback) const;
    void RequestHeader(Requests::RequestHeader header,
                       std::function<void(const std::string& value)> callback) const {
        RequestHeader(std::string(Engine::NameOf(header)), std::move(callback));
    }
    /// False and 0 when the server tells no length.
    void RequestContentLength(std::function<void(bool isKnown, std::int32_t length)> callback) const;
    /// Of the file in the answer; empty when there is none.
    static std::string GetServerHash(const Engine::HttpTransfer& headers);
    /// In bytes; without end on a device that doesn't tell.
    static std::int64_t GetAvailableFreeSpace();
    /// All of the file has come, or all that was missing.
    static bool WasDownloadSuccessful(const Engine::HttpTransfer& transfer);

protected:
    virtual Engine::Routine Send();
    void Succeed();
    void Fail(FailReason reason);
    void SetProgress(float progress);
    void NoteFailure(FailReason reason);

private:
    enum class State { Waiting, Downloading, Ended, Aborted };

    Engine::Routine CompareToServerHash(std::shared_ptr<Engine::HttpTransfer> headers);
    void Open(const std::shared_ptr<AssetDownloadHandler>& handler);
    Engine::Routine Receive();
    Engine::Routine Install(std::shared_ptr<AssetDownloadHandler> handler);
    bool IsManifest() const;
    bool IsTooSlow(const AssetDownloadHandler& handler);
    void Complete(State state);
    void Run(const Callbacks& callbacks);

    std::string _relativePath;
    State _state = State::Waiting;
    FailReason _failReason = FailReason::None;
    float _progress = 0;
    bool _isChild = false;
    bool _hashMatchesServer = false;
    Engine::RoutineHandle _routine;
    std::shared_ptr<Engine::HttpTransfer> _transfer;
    /// Seconds of the current transfer.
    double _timeUnderPoorConnection = 0;
};

}  // namespace Vexly::Downloads::Requests
