#pragma once

#include <functional>

namespace Vexly::Audio::Voiceovers {

namespace Assets {
class VoiceoverResource;
}

/// What somebody wants to hear of a voice-over; any of them may be missing. They are given the manager's own
/// copy of the resource.
struct VoiceoverCallbacks {
    using Callback = std::function<void(Assets::VoiceoverResource*)>;

    Callback OnStart{};
    Callback OnEnd{};
    Callback OnPause{};
    Callback OnResume{};
    Callback OnInterrupt{};
    /// Followed by OnStart and OnEnd.
    Callback OnIgnore{};
};

}  // namespace Vexly::Audio::Voiceovers
