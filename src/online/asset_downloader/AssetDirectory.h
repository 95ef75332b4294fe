#pragma once

#include <optional>
#include <string>

#include "engine/files/Files.h"

namespace Vexly::Downloads::FileIO {

/// A folder of assets, which are named by their paths below it.
class AssetDirectory {
public:
    virtual ~AssetDirectory() = default;

    Engine::Path GetPath() const;
    bool Exists(const std::string& relativePath) const;
    /// None for a path that leads out of the folder.
    std::optional<Engine::Path> RelativeToAbsolutePath(const std::string& path) const;
    std::string AbsoluteToRelativePath(const Engine::Path& absolutePath) const {
        return absolutePath.lexically_relative(GetPath());
    }

protected:
    virtual const Engine::Path& GetPathDirectory() const = 0;
    virtual bool FileExists(const Engine::Path& file) const { return Engine::Files::Exists(file); }
};

/// What was downloaded.
class PersistentAssets : public AssetDirectory {
public:
    /// Trouble is only logged.
    void Delete(const std::string& relativePath) const;

protected:
    const Engine::Path& GetPathDirectory() const override;
};

/// What came with the program. On the device that is one packed file, which a plug-in looks into.
class StreamingAssets : public AssetDirectory {
protected:
    const Engine::Path& GetPathDirectory() const override;
    bool FileExists(const Engine::Path& file) const override;
};

/// Both folders. What was downloaded hides what came with the program.
namespace Files {

inline const PersistentAssets Persistent;
inline const StreamingAssets Streaming;

bool Exists(const std::string& relativePath);
/// Empty when there is no such file.
Engine::Path GetLocalPath(const std::string& relativePath);

}  // namespace Files

}  // namespace Vexly::Downloads::FileIO
