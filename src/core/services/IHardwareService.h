#pragma once

#include <cstdint>
#include <memory>
#include <vector>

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

/// What the device is made of. The hardware module registers one.
class IHardwareService {
public:
    virtual ~IHardwareService() = default;

    virtual const std::vector<std::shared_ptr<IHardwareDevice>>& GetDevices() const = 0;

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

}  // namespace Vexly::Hardware
