/*
 * Carries out changes on the disk with system calls and turns a failure into an IoError with the
 * system's message. OpenFile holds a descriptor for one statement, so the file is closed again
 * even when writing throws. Current gives the real disk unless Use has put another in its place.
 */
#include "engine/files/FileSystem.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <system_error>

#include "engine/base/Errors.h"

namespace Engine {

namespace {

FileSystem Disk;
FileSystem* InUse = &Disk;

[[noreturn]] void Fail(const char* action, const Path& path, int error) {
    throw IoError(std::string("Can't ") + action + " " + path.string() + ": " +
                  std::generic_category().message(error));
}

class OpenFile {
public:
    OpenFile(const Path& path, int flags)
        : _path(path), _descriptor(open(path.c_str(), flags | O_CLOEXEC, 0644)) {
        // The destructor doesn't run after this throw, so it never gets a negative descriptor.
        if (_descriptor < 0) Fail("open", path, errno);
    }
    ~OpenFile() { close(_descriptor); }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;

    void Write(ByteView content) {
        while (!content.empty()) {
            // May take fewer bytes than given: of 10, perhaps 4, and the loop goes on with the
            // other 6. An interrupted call is just repeated.
            ssize_t written = write(_descriptor, content.data(), content.size());
            if (written < 0 && errno != EINTR) Fail("write", _path, errno);
            if (written > 0) content = ByteView(content.subspan(static_cast<std::size_t>(written)));
        }
    }
    void Sync() {
        if (fsync(_descriptor) != 0) Fail("sync", _path, errno);
    }

private:
    const Path& _path;
    int _descriptor;
};

}  // namespace

void FileSystem::Write(const Path& file, ByteView content) {
    OpenFile(file, O_WRONLY | O_CREAT | O_TRUNC).Write(content);
}

void FileSystem::Append(const Path& file, ByteView content) {
    OpenFile(file, O_WRONLY | O_CREAT | O_APPEND).Write(content);
}

void FileSystem::Sync(const Path& fileOrFolder) {
    OpenFile(fileOrFolder, O_RDONLY).Sync();
}

void FileSystem::Rename(const Path& from, const Path& to) {
    std::error_code error;
    std::filesystem::rename(from, to, error);
    if (error) Fail("rename", from, error.value());
}

void FileSystem::Delete(const Path& file) {
    // ENOTDIR means that a step of the path is no folder, so the file can't exist either.
    if (unlink(file.c_str()) != 0 && errno != ENOENT && errno != ENOTDIR) Fail("delete", file, errno);
}

FileSystem& FileSystem::Current() {
    return *InUse;
}

void FileSystem::Use(FileSystem* other) {
    InUse = other ? other : &Disk;
}

}  // namespace Engine
