#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "core/services/CoreServices.h"
#include "engine/base/Bounds.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Errors.h"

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
