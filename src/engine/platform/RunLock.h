#pragma once

#include "engine/files/FileSystem.h"

namespace Engine {

/// Keeps a folder for this run alone: two that saved there would overwrite each other's progress. The system
/// lets go of it however the run ends.
class RunLock {
public:
    /// An InvalidOperationError when another run has the folder.
    explicit RunLock(const Path& folder);
    ~RunLock();
    RunLock(const RunLock&) = delete;
    RunLock& operator=(const RunLock&) = delete;

    /// Another start of the program wants this run's window; true once for each.
    bool WasCalled();
    /// Calls the run that has the folder. False when there is none, or it doesn't answer.
    static bool CallOther(const Path& folder);

private:
    int _file = -1;
};

}  // namespace Engine
