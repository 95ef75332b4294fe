#pragma once

#include "engine/base/EnumNames.h"

namespace Vexly::UI {

/// The numbers are those that settings store.
enum class RuntimePlatform { MacEditor = 0, IPhonePlayer = 8, Android = 11, AppleTv = 31 };
constexpr auto EnumNames(RuntimePlatform) {
    using enum RuntimePlatform;
    return std::to_array<Engine::EnumName<RuntimePlatform>>({{MacEditor, "MacEditor"},
                                                             {IPhonePlayer, "IPhonePlayer"},
                                                             {Android, "Android"},
                                                             {AppleTv, "AppleTv"}});
}

class PlatformUtility {
public:
    /// The one whose settings apply: the program runs on Android devices alone.
    static constexpr RuntimePlatform GetTargetPlatform() { return RuntimePlatform::Android; }
};

}  // namespace Vexly::UI
