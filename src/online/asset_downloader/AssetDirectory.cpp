/*
 * Turns relative asset paths into full ones and finds out which of two folders holds a file. The
 * base class joins and checks the path, while each folder supplies its root and may replace the
 * test for existence. Lookups across both ask the downloaded folder first.
 */
#include "online/asset_downloader/AssetDirectory.h"

#include "core/debugging/Devevid.h"
#include "engine/device/Application.h"
#include "engine/device/Bridge.h"
#include "online/asset_downloader/AssetDownloaderConfiguration.h"

namespace Vexly::Downloads::FileIO {

using Debugging::Devevid;
using Engine::Path;

Path AssetDirectory::GetPath() const {
    return GetPathDirectory() / Settings::AssetDownloaderConfiguration::Get().GetContentDirectory();
}

// A path that leads out of the folder counts as missing, so FileExists is not asked about it.
bool AssetDirectory::Exists(const std::string& relativePath) const {
    auto file = RelativeToAbsolutePath(relativePath);
    return file && FileExists(*file);
}

std::optional<Path> AssetDirectory::RelativeToAbsolutePath(const std::string& path) const {
    return Engine::Files::Inside(GetPath(), path);
}

const Path& PersistentAssets::GetPathDirectory() const {
    return Engine::Application::DataFolder;
}

void PersistentAssets::Delete(const std::string& relativePath) const {
    constexpr const char* Tag = "FileIO_PersistentAssets";
    if (!Exists(relativePath)) {
        // Joined directly, because RelativeToAbsolutePath gives none for a path outside the
        // folder.
        return Devevid::LogWarningFormat(Tag, "Trying to delete File which doesn't exist! ({0})",
                                         {(GetPath() / relativePath).string()});
    }
    try {
        Engine::Files::Delete(*RelativeToAbsolutePath(relativePath));
    } catch (const Engine::IoError& error) {
        Devevid::LogError(Tag, error.what());
    }
}

const Path& StreamingAssets::GetPathDirectory() const {
    return Engine::Application::AssetsFolder;
}

bool StreamingAssets::FileExists(const Path& file) const {
    return Engine::Bridge::CallStatic("com.vexly.downloads.AssetDownloader", "fileExists", {file.string()})
        .Get<bool>();
}

bool Files::Exists(const std::string& relativePath) {
    return Persistent.Exists(relativePath) || Streaming.Exists(relativePath);
}

// Exists is true only for a path inside the folder, so the optional has a value whenever it is
// dereferenced here.
Path Files::GetLocalPath(const std::string& relativePath) {
    if (Persistent.Exists(relativePath)) return *Persistent.RelativeToAbsolutePath(relativePath);
    if (Streaming.Exists(relativePath)) return *Streaming.RelativeToAbsolutePath(relativePath);
    return {};
}

}  // namespace Vexly::Downloads::FileIO
