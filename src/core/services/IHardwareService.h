#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "core/services/CoreServices.h"
#include "engine/base/Bounds.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Errors.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/Screen.h"
#include "engine/sound/AudioClip.h"

namespace Vexly::Hardware {

/// A part of the device. It tells what holds at the moment when it is asked.
class IHardwareDevice {
public:
    virtual ~IHardwareDevice() = default;
};

class IBattery : public IHardwareDevice {
public:
    /// How full the battery is, from 0 to 1; -1 for a device without one.
    virtual float GetLevel() const = 0;
    virtual Engine::BatteryStatus GetStatus() const = 0;
};

class IDisplay : public IHardwareDevice {
public:
    /// The first one of the device; none without a hardware service.
    static std::shared_ptr<IDisplay> GetFirst();
    /// Whether the first one is too large for a phone's.
    static bool IsTablet();

    /// Width by height.
    virtual float GetAspectRatio() const = 0;
    /// In pixels.
    virtual Engine::Vector2 GetResolution() const = 0;
    /// The diagonal in inches; 0 when unknown.
    virtual float GetPhysicalSize() const = 0;
    virtual float GetDensityDpi() const = 0;
    /// A class of density rather than a factor: 3 from 400 dots per inch on, less below.
    virtual float GetDensityScale() const = 0;
    virtual Engine::ScreenOrientation GetOrientation() const = 0;
    virtual bool IsLandscape() const = 0;
    virtual bool IsPortrait() const = 0;
    /// What no notch or round corner covers, in pixels.
    virtual Engine::Rect GetSafeArea() const = 0;
    /// Their width and height are what notches and round corners cover of the screen, in pixels.
    virtual std::vector<Engine::Rect> GetCutouts() const = 0;

    // The same for every phone: it has one screen, on which nothing but the program is seen.

    virtual Engine::Vector2 GetNativeResolution() const { return GetResolution(); }
    virtual float GetNativeAspectRatio() const { return GetAspectRatio(); }
    virtual float GetBrightness() const { return 1; }
    virtual bool IsActive() const { return true; }
    virtual bool IsMain() const { return true; }
    virtual bool IsFullScreen() const { return true; }
    /// See Engine::Screen.
    virtual int GetSleepTimeout() const { return Engine::Screen::SleepTimeout; }
    virtual void SetSleepTimeout(int seconds) { Engine::Screen::SleepTimeout = seconds; }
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

class ISpeaker : public IHardwareDevice {
public:
    virtual float GetVolume() const = 0;
    /// Of the loudest that the device can be, from 0 to 1.
    virtual float GetVolumeRatio() const = 0;
    /// Where the sound comes out, such as "Speaker" or "Headphones".
    virtual std::string GetAudioSource() const = 0;
};

/// In bytes.
class IStorage : public IHardwareDevice {
public:
    virtual std::int64_t GetAvailableFreeSpace() const = 0;
    virtual std::int64_t GetTotalSize() const = 0;
};

enum class DeviceType { Unknown, Handheld, Console, Desktop };
constexpr auto EnumNames(DeviceType) {
    using enum DeviceType;
    return std::to_array<Engine::EnumName<DeviceType>>(
        {{Unknown, "Unknown"}, {Handheld, "Handheld"}, {Console, "Console"}, {Desktop, "Desktop"}});
}

/// What the device is made of. The hardware module registers one.
class IHardwareService : public Engine::Tracked {
public:
    template <class T>
    using Devices = std::vector<std::shared_ptr<T>>;

    virtual std::string GetDeviceModel() const = 0;
    virtual std::string GetDeviceName() const = 0;
    virtual DeviceType GetDeviceType() const = 0;
    /// In megabytes.
    virtual int GetSystemMemorySize() const = 0;
    virtual void SetSystemMemorySize(int megabytes) = 0;

    /// All of the type. One that can't be used leaves an empty place.
    template <class T>
    Devices<T> GetDevices() const {
        Devices<T> devices;
        for (const auto& device : Find(typeid(T))) devices.push_back(std::static_pointer_cast<T>(device));
        return devices;
    }
    /// The device at this place among those of the type, or none.
    template <class T>
    std::shared_ptr<T> GetDevice(int index = 0) const {
        if (index < 0) throw Engine::ArgumentNullError("index");
        const auto& devices = Find(typeid(T));
        auto place = static_cast<std::size_t>(index);
        return place < devices.size() ? std::static_pointer_cast<T>(devices[place]) : nullptr;
    }

protected:
    /// Replaces all devices of this type that were known before.
    template <class T>
    void SetDevices(const Devices<T>& devices) {
        _devices[typeid(T)].assign(devices.begin(), devices.end());
    }

private:
    const Devices<IHardwareDevice>& Find(std::type_index type) const {
        static const Devices<IHardwareDevice> none;
        auto devices = _devices.find(type);
        return devices == _devices.end() ? none : devices->second;
    }

    std::unordered_map<std::type_index, Devices<IHardwareDevice>> _devices;
};

inline std::shared_ptr<IDisplay> IDisplay::GetFirst() {
    auto hardware = Core::CoreServices::Get<IHardwareService>();
    return hardware ? hardware->GetDevice<IDisplay>() : nullptr;
}

inline bool IDisplay::IsTablet() {
    constexpr float largestPhone = 6;
    auto display = GetFirst();
    return display && display->GetPhysicalSize() > largestPhone;
}

}  // namespace Vexly::Hardware
