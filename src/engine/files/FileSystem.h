#pragma once

#include <filesystem>

#include "engine/files/Bytes.h"

namespace Engine {

using Path = std::filesystem::path;

/// The steps of which every change on the disk is made. Trouble is an IoError. A test can put its own version
/// in place, and stop, lose or refuse any step.
class FileSystem {
public:
    virtual ~FileSystem() = default;

    /// Creates the file, or empties it first. The content may be lost in a power cut until the file is
    /// synced.
    virtual void Write(const Path& file, ByteView content);
    virtual void Append(const Path& file, ByteView content);
    /// Returns when a file's content, or the names in a folder, would survive a power cut.
    virtual void Sync(const Path& fileOrFolder);
    /// Replaces what bears the new name.
    virtual void Rename(const Path& from, const Path& to);
    /// A missing file is no error.
    virtual void Delete(const Path& file);

    static FileSystem& Current();
    /// None brings the real disk back.
    static void Use(FileSystem* other);
};

}  // namespace Engine
