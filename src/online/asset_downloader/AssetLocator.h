#pragma once

#include <memory>
#include <string>

#include "engine/crypto/Digest.h"
#include "engine/objects/Routine.h"

namespace Vexly::Downloads {

/// Addresses of assets on the server, and their places on the device.
namespace AssetLocator {

std::string GetRemoteHost();
std::string GetRemoteUri(const std::string& path);
/// Below the folder with this platform's bundles, unless the path names that already.
std::string GetBundlePath(const std::string& path);

}  // namespace AssetLocator

/// By which the server tells one version of a file from another.
namespace CryptographyHelper {

/// In lower case; empty for a missing file. On any thread: large files take their time.
std::string Hash(Engine::DigestKind kind, const Engine::Path& filename);
inline std::string Md5(const Engine::Path& filename) {
    return Hash(Engine::DigestKind::Md5, filename);
}

}  // namespace CryptographyHelper

/// The same for a routine to wait for, while a worker reads the file. Trouble leaves it empty.
class FileHash : public Engine::Waitable {
public:
    static std::shared_ptr<FileHash> Start(const Engine::Path& file);

    bool IsDone() override { return _isDone; }
    const std::string& Get() const { return _hash; }

private:
    std::string _hash;
    bool _isDone = false;
};

}  // namespace Vexly::Downloads
