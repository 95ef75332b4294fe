#pragma once

#include "core/utilities/PlatformDirectoryResolver.h"

namespace Vexly::UI {

using Platforms::RuntimePlatform;

class PlatformUtility {
public:
    /// The one whose settings apply: the program runs on Android devices alone.
    static constexpr RuntimePlatform GetTargetPlatform() { return RuntimePlatform::Android; }
};

}  // namespace Vexly::UI
