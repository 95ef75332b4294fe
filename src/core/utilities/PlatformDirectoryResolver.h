#pragma once

#include "engine/base/EnumNames.h"

namespace Vexly::Platforms {

/// Settings store the numbers of those that have one here.
enum class RuntimePlatform {
    MacEditor = 0,
    MacPlayer,
    WindowsEditor,
    WindowsPlayer,
    LinuxPlayer,
    IPhonePlayer = 8,
    Android = 11,
    AppleTv = 31
};
constexpr auto EnumNames(RuntimePlatform) {
    using enum RuntimePlatform;
    return std::to_array<Engine::EnumName<RuntimePlatform>>({{MacEditor, "MacEditor"},
                                                             {MacPlayer, "MacPlayer"},
                                                             {WindowsEditor, "WindowsEditor"},
                                                             {WindowsPlayer, "WindowsPlayer"},
                                                             {LinuxPlayer, "LinuxPlayer"},
                                                             {IPhonePlayer, "IPhonePlayer"},
                                                             {Android, "Android"},
                                                             {AppleTv, "AppleTv"}});
}

class PlatformDirectoryResolver {
public:
    /// The folder for what is made anew for each platform, such as bundles of assets.
    static constexpr std::string_view GetPlatformName(RuntimePlatform platform) {
        using enum RuntimePlatform;
        switch (platform) {
            case IPhonePlayer:
                return "iOS";
            case MacEditor:
            case MacPlayer:
                return "OSX";
            case AppleTv:
                return "tvOS";
            case WindowsEditor:
            case WindowsPlayer:
                return "Windows";
            default:
                return Engine::NameOf(platform);
        }
    }
};

}  // namespace Vexly::Platforms
