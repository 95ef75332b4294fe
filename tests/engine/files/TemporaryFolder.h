#pragma once

#include <cstdlib>

#include "engine/base/Errors.h"
#include "engine/files/Files.h"

namespace Engine {

/// A folder that is gone after the test.
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "test_XXXXXX").string();
        if (!mkdtemp(name.data())) throw IoError("There is no place for temporary files");
        _path = name;
    }
    ~TemporaryFolder() { std::filesystem::remove_all(_path); }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const Path& GetPath() const { return _path; }
    Path operator/(const Path& name) const { return _path / name; }

private:
    Path _path;
};

}  // namespace Engine
