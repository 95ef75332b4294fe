#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Routine.h"
#include "online/asset_downloader/FailReason.h"

namespace Vexly::Downloads::Requests {

class AssetDownloadRequest;

/// A download as those see it who run it or wait for it.
class IAssetRequest : public Engine::Waitable, public Engine::Tracked {
public:
    using Callbacks = Engine::Event<AssetDownloadRequest&>;

    // They go with the end of the download, so each start needs its own.

    Callbacks OnFailed;
    Callbacks OnProgressUpdated;

    /// Starts it, or once more when it has failed. The answer is the request that brings the file: another
    /// one may already be at it.
    virtual std::shared_ptr<AssetDownloadRequest> StartDownload() = 0;
    /// False when it wasn't downloading.
    virtual bool AbortRequest() = 0;
    /// The work itself, which the downloader runs.
    virtual Engine::Routine ProcessRequest() = 0;
    virtual void SetRoutine(Engine::RoutineHandle routine) = 0;

    virtual const std::string& GetRelativePath() const = 0;
    virtual bool IsComplete() const = 0;
    virtual bool Failed() const = 0;
    virtual FailReason GetFailReason() const = 0;
    /// Part of a bulk request, whose place in the downloader it shares.
    virtual void SetIsChild() = 0;
};

}  // namespace Vexly::Downloads::Requests
