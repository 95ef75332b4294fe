#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Routine.h"
#include "online/asset_downloader/AssetDownloadHandler.h"
#include "online/asset_downloader/FailReason.h"

namespace Vexly::Downloads::Requests {

/// Brings one file, named by its relative path, unless the device has the server's version. Hold it in a
/// shared pointer. A routine can wait for its end:
///     auto running = request->StartDownload();
///     co_await running;
class AssetDownloadRequest : public Engine::Waitable,
                             public Engine::Tracked,
                             public std::enable_shared_from_this<AssetDownloadRequest> {
public:
    using Callbacks = Engine::Event<AssetDownloadRequest&>;
    /// KB per second, on average; less is a poor connection.
    static constexpr double PoorConnectivityThresholdKbps = 5;
    /// Seconds without any progress, or with a poor connection.
    static constexpr double TimeoutDuration = 120;

    explicit AssetDownloadRequest(std::string relativePath) : _relativePath(std::move(relativePath)) {}

    // They go with the end of the download, so each start needs its own.

    Callbacks OnSucceeded;
    Callbacks OnFailed;
    Callbacks OnProgressUpdated;
    /// After one of the first two, whichever way it ends.
    Callbacks OnCompleted;
    void Dispose();
    /// Appends those of the other one.
    void CombineCallbacks(const AssetDownloadRequest& other);

    /// Starts it, or once more when it has failed. The answer is the request that brings the file: another
    /// one may already be at it.
    std::shared_ptr<AssetDownloadRequest> StartDownload();
    /// False when it wasn't downloading.
    virtual bool AbortRequest();
    /// The work itself, which the downloader runs.
    Engine::Routine ProcessRequest();
    void SetRoutine(Engine::RoutineHandle routine) { _routine = routine; }
    /// It waits for its turn.
    void ResetState();

    const std::string& GetRelativePath() const { return _relativePath; }
    std::string GetRemoteUri() const;
    /// From 0 to 1.
    float GetProgress() const { return _progress; }
    bool IsDownloading() const { return _state == State::Downloading; }
    bool IsComplete() const { return _state == State::Ended && !Failed(); }
    bool Failed() const { return _failReason != FailReason::None; }
    FailReason GetFailReason() const { return _failReason; }
    /// It ended or was aborted.
    bool IsDone() override { return _state == State::Ended || _state == State::Aborted; }

    /// Part of a bulk request, whose place in the downloader it shares.
    bool IsChild() const { return _isChild; }
    void SetIsChild() { _isChild = true; }

    /// Asks what the server has, without the content.
    std::shared_ptr<Engine::HttpTransfer> RequestHeaders() const;
    /// Of the file in the answer; empty when there is none.
    static std::string GetServerHash(const Engine::HttpTransfer& headers);

protected:
    virtual Engine::Routine Send();
    void Succeed();
    void Fail(FailReason reason);
    void SetProgress(float progress);
    void NoteFailure(FailReason reason);

private:
    enum class State { Waiting, Downloading, Ended, Aborted };

    Engine::Routine CompareToServerHash(std::shared_ptr<Engine::HttpTransfer> headers);
    void Open(std::shared_ptr<AssetDownloadHandler> handler);
    Engine::Routine Receive();
    Engine::Routine Install(std::shared_ptr<AssetDownloadHandler> handler);
    bool IsStalled(const Engine::HttpTransfer& transfer);
    FailReason FindFailure(const Engine::HttpTransfer& transfer, const AssetDownloadHandler& handler) const;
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
    // Times of the current transfer, in seconds.
    double _startTime = 0;
    double _lastProgressTime = 0;
    double _timeUnderPoorConnection = 0;
    std::int64_t _receivedBytes = 0;
};

}  // namespace Vexly::Downloads::Requests
