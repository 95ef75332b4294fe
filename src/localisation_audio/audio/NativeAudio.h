#pragma once

namespace Vexly::Audio::Interop {

/// The device's own sound controls, where it lets programs use them. Android doesn't.
class NativeAudio {
public:
    static void Init() {}
    static void Close() {}
    static void ForceSpeaker() {}
    static void SetRingSilentSwitch(bool /*enable*/) {}
    static bool AreHeadphonesPluggedIn() { return false; }
};

}  // namespace Vexly::Audio::Interop
