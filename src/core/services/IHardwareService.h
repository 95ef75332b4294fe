#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "core/services/CoreServices.h"
#include "engine/base/Bounds.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Errors.h"
#include "engine/sound/AudioClip.h"

namespace Vexly::Hardware {

class IHardwareDevice {
public:
    virtual ~IHardwareDevice() = default;
};

class IStorage : public IHardwareDevice {
public:
    /// In bytes.
    virtual std::int64_t GetAvailableFreeSpace() const = 0;
};

class IMicrophone : public IHardwareDevice {
public:
    /// The latest recording, also while it is being made; none once it was discarded.
    virtual std::shared_ptr<Engine::AudioClip> GetAudio() const = 0;
    virtual bool IsRecording() const = 0;
    /// In samples.
    virtual int GetRecordingPosition() const = 0;
    /// In samples a second.
    virtual void GetFrequencyRange(int& min, int& max) const = 0;
    /// So many seconds; a looping recording then begins anew.
    virtual void StartRecording(bool isLooping, int length, int sampleRate) = 0;
    virtual void StopRecording(bool discardAudio) = 0;
};

class IDisplay : public IHardwareDevice {
public:
    /// The first one of the device; none without a hardware service.
    static std::shared_ptr<IDisplay> GetFirst();

    /// The diagonal in inches; 0 when unknown.
    virtual float GetPhysicalSize() const = 0;
    /// A class of density rather than a factor: 3 from 400 dots per inch on, less below.
    virtual float GetDensityScale() const = 0;
    virtual bool IsPortrait() const = 0;
    /// Their width and height are what notches and round corners cover of the screen, in pixels.
    virtual std::vector<Engine::Rect> GetCutouts() const = 0;
};

enum class DeviceType { Unknown, Handheld, Console, Desktop };
constexpr auto EnumNames(DeviceType) {
    using enum DeviceType;
    return std::to_array<Engine::EnumName<DeviceType>>(
        {{Unknown, "Unknown"}, {Handheld, "Handheld"}, {Console, "Console"}, {Desktop, "Desktop"}});
}

/// What the device is made of. The hardware module registers one.
class IHardwareService {
public:
    virtual ~IHardwareService() = default;

    virtual const std::vector<std::shared_ptr<IHardwareDevice>>& GetDevices() const = 0;
    virtual DeviceType GetDeviceType() const { return DeviceType::Handheld; }

    /// The device of this type at this place among its like, or none.
    template <class T>
    std::shared_ptr<T> GetDevice(int index = 0) const {
        if (index < 0) throw Engine::ArgumentNullError("index");
        for (const auto& device : GetDevices()) {
            auto found = std::dynamic_pointer_cast<T>(device);
            if (found && index-- == 0) return found;
        }
        return nullptr;
    }
};

inline std::shared_ptr<IDisplay> IDisplay::GetFirst() {
    auto hardware = Core::CoreServices::Get<IHardwareService>();
    return hardware ? hardware->GetDevice<IDisplay>() : nullptr;
}

}  // namespace Vexly::Hardware
