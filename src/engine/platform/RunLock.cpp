#include "engine/platform/RunLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

#include "engine/device/Application.h"

namespace Engine {

RunLock::RunLock(const Path& folder) {
    Files::CreateFolder(folder);
    _file = open((folder / "running").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600);
    // A disk that knows no locks keeps nobody from playing.
    if (_file < 0 || flock(_file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    close(_file);
    throw InvalidOperationError(Application::Name + " is already running.");
}

RunLock::~RunLock() {
    if (_file >= 0) close(_file);
}

}  // namespace Engine
