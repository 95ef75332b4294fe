/*
 * Builds server addresses and bundle paths from the configuration, and computes file hashes,
 * either directly or on a worker while a routine waits.
 */
#include "online/asset_downloader/AssetLocator.h"

#include "core/utilities/PlatformDirectoryResolver.h"
#include "engine/base/Try.h"
#include "engine/base/Workers.h"
#include "engine/crypto/Digest.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Application.h"
#include "engine/network/Uri.h"
#include "online/asset_downloader/AssetDownloaderConfiguration.h"

namespace Vexly::Downloads {

std::string AssetLocator::GetRemoteHost() {
    return Settings::AssetDownloaderConfiguration::Get().GetRemoteHost();
}

std::string AssetLocator::GetRemoteUri(const std::string& path) {
    std::string text = "https://" + GetRemoteHost() + "/" + Engine::Application::Version + "/dev/" + path;
    auto uri = Engine::Uri::Parse(text);
    return uri ? uri->GetText() : text;
}

std::string AssetLocator::GetBundlePath(const std::string& path) {
    using Platforms::PlatformDirectoryResolver, Platforms::RuntimePlatform;
    // The Android folder is used whatever the device. It is looked for anywhere in the path, so
    // applying this twice adds it once.
    std::string prefix =
        "Bundles/" + std::string(PlatformDirectoryResolver::GetPlatformName(RuntimePlatform::Android));
    return path.find(prefix) == std::string::npos ? prefix + "/" + path : path;
}

std::string CryptographyHelper::Hash(Engine::DigestKind kind, const Engine::Path& filename) {
    if (!Engine::Files::Exists(filename)) return {};
    return Engine::Unicode::ToLower(Engine::ToHex(Engine::DigestOfFile(kind, filename)));
}

// Both functions hold the result, so it lives until the work is over even if the caller drops it.
// The second one marks it as done, whether or not there is a hash.
std::shared_ptr<FileHash> FileHash::Start(const Engine::Path& file) {
    auto result = std::make_shared<FileHash>();
    Engine::Workers::Run(
        [=] { Engine::Try("The hash of a file", [&] { result->_hash = CryptographyHelper::Md5(file); }); },
        [=] { result->_isDone = true; });
    return result;
}

}  // namespace Vexly::Downloads
