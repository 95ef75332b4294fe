#pragma once

#include <optional>

#include "engine/platform/RunLock.h"
#include "engine/platform/RunOptions.h"

namespace Engine {

/// What persists, in a folder that is gone after the run unless the options name one.
class Home {
public:
    /// An IoError when nothing could be saved there: better no game than one whose pictures are gone the next
    /// day.
    explicit Home(const RunOptions& options);
    ~Home();
    Home(const Home&) = delete;
    Home& operator=(const Home&) = delete;

    /// The program was started once more, and its player looks for this run's window.
    bool WasCalled() { return _lock->WasCalled(); }
    /// Whether another run has this home and brings its window to the front.
    static bool CallOther(const RunOptions& options);

private:
    Path _temporary;
    std::optional<RunLock> _lock;
};

}  // namespace Engine
