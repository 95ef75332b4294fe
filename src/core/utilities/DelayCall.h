#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/base/Ref.h"

namespace Vexly::Utilities {

/// Runs a function later. With an owner, the call is forgotten when the owner is destroyed:
///     DelayCall::BySeconds(0.5f, [this] { Open(); }, this);
/// An error in a function is logged.
class DelayCall {
public:
    using Callback = std::function<void()>;

    /// Counts game time. The result is for CancelWithID.
    static int BySeconds(float length, Callback callback, const Engine::Tracked* owner = nullptr,
                         std::string tag = {});
    /// Runs in the frame after the next; asked for by a function that runs so itself, in the next.
    static void ByOneFrame(Callback callback, const Engine::Tracked* owner = nullptr);

    /// False when no call of that id, or tag, was still to come.
    static bool CancelWithID(int callID);
    static bool CancelWithTag(std::string_view callTag);
};

}  // namespace Vexly::Utilities
