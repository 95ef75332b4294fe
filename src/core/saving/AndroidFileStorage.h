#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/files/Files.h"

namespace Vexly::Saving::Android {

/// Where files lie on the device, and what the program may do there. The questions that Android can't answer
/// are logged and answered with no or none.
class AndroidFileStorage {
public:
    struct Permissions {
        static constexpr std::string_view WriteExternalStorage = "android.permission.WRITE_EXTERNAL_STORAGE";
    };

    static bool IsExternalStorageWritable() { return IsPermissionGranted(Permissions::WriteExternalStorage); }
    static bool IsPermissionGranted(std::string_view name);
    static std::optional<Engine::Path> GetDataDirectoryPath();
    /// Without a data directory an ArgumentError.
    static Engine::Path GetInternalFilesPath();
    static std::optional<Engine::Path> GetExternalFilesPath();
    static std::optional<Engine::Path> GetPreferredFilesPath();
    static bool FileExists(const Engine::Path& path);
};

}  // namespace Vexly::Saving::Android
