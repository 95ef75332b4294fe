/*
 * Gives a test its own uniquely named folder in the system's temporary place and removes it with
 * all its content on destruction.
 */
#pragma once

#include <cstdlib>
#include <fstream>

#include "engine/base/Errors.h"
#include "engine/files/Files.h"

namespace Engine {

/// A folder that is gone after the test.
class TemporaryFolder {
public:
    TemporaryFolder() {
        // mkdtemp replaces the six X in place, so it needs a writable string.
        std::string name = (std::filesystem::temp_directory_path() / "test_XXXXXX").string();
        if (!mkdtemp(name.data())) throw IoError("There is no place for temporary files");
        _path = name;
    }
    ~TemporaryFolder() { std::filesystem::remove_all(_path); }
    // A copy would remove the folder while the other object still uses it.
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const Path& GetPath() const { return _path; }
    Path operator/(const Path& name) const { return _path / name; }
    /// Makes a file, and the folders above it.
    Path Write(const Path& name, ByteView content) const {
        Path file = _path / name;
        std::filesystem::create_directories(file.parent_path());
        // The unnamed stream closes at the end of this statement, so the content can be read on
        // return.
        std::ofstream(file, std::ios::binary) << content.AsText();
        return file;
    }

private:
    Path _path;
};

}  // namespace Engine
