/*
 * Answers questions about storage and sound from DeviceInfo and the Mixer. A size set in
 * DeviceInfo wins; without one, the disk that holds DataFolder is asked. The values are read anew
 * at every call, so a change shows at once.
 */
#include "engine/device/Application.h"
#include "engine/device/DeviceClasses.h"
#include "engine/device/DeviceInfo.h"
#include "engine/sound/Mixer.h"

namespace Engine {

namespace {

Value GetFreeSpace(const BridgeCall&) {
    return DeviceInfo::FreeStorage ? *DeviceInfo::FreeStorage : Files::FreeSpace(Application::DataFolder);
}

Value GetTotalSpace(const BridgeCall&) {
    if (DeviceInfo::TotalStorage) return *DeviceInfo::TotalStorage;
    // This form of space throws a filesystem_error when the folder can't be queried, for instance
    // because it doesn't exist.
    return static_cast<std::int64_t>(std::filesystem::space(Application::DataFolder).capacity);
}

Value GetVolume(const BridgeCall&) {
    return Mixer::GetVolume();
}

Value GetAudioOutput(const BridgeCall&) {
    return DeviceInfo::AudioOutput;
}

}  // namespace

std::vector<BridgeEntry> HardwareClasses() {
    return {
        {"com.vexly.hardware.AndroidSpeaker", "getDeviceAudioSource", GetAudioOutput},
        {"com.vexly.hardware.AndroidSpeaker", "getMusicStreamVolume", GetVolume},
        {"com.vexly.hardware.AndroidSpeaker", "getMusicStreamVolumeRatio", GetVolume},
        {"com.vexly.hardware.AndroidStorage", "getAvailableFreeSpace", GetFreeSpace},
        {"com.vexly.hardware.AndroidStorage", "getTotalDeviceSpace", GetTotalSpace},
    };
}

}  // namespace Engine
