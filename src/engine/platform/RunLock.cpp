#include "engine/platform/RunLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <thread>

#include "engine/base/Errors.h"
#include "engine/device/Application.h"

namespace Engine {

namespace {

int OpenFile(const Path& folder) {
    return open((folder / "running").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600);
}

/// A disk that knows no locks keeps nobody from playing.
bool IsTaken(int file) {
    return file >= 0 && flock(file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

/// Whoever calls writes a byte into the file, and whoever answers takes it out.
bool IsEmpty(int file) {
    struct stat status {};
    return fstat(file, &status) != 0 || status.st_size == 0;
}

bool WaitForAnswer(int file) {
    // One that has only just been started still opens its window.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(3);
    while (!IsEmpty(file) && std::chrono::steady_clock::now() < end)
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    return IsEmpty(file);
}

}  // namespace

RunLock::RunLock(const Path& folder) {
    Files::CreateFolder(folder);
    _file = OpenFile(folder);
    if (!IsTaken(_file)) return;
    close(_file);
    throw InvalidOperationError(Application::Translate("The game is already running."));
}

RunLock::~RunLock() {
    if (_file >= 0) close(_file);
}

bool RunLock::WasCalled() {
    return _file >= 0 && !IsEmpty(_file) && ftruncate(_file, 0) == 0;
}

bool RunLock::CallOther(const Path& folder) {
    const int file = OpenFile(folder);
    const bool isAnswered = IsTaken(file) && write(file, "!", 1) == 1 && WaitForAnswer(file);
    if (file >= 0) close(file);
    return isAnswered;
}

}  // namespace Engine
