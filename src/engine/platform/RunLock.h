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

private:
    int _file = -1;
};

}  // namespace Engine
