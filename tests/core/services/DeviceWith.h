#pragma once

#include "core/services/IHardwareService.h"

namespace Vexly::Hardware {

/// A device that is made of one part. It is the one that everybody finds, while it lives.
template <class T>
class DeviceWith : public IHardwareService {
public:
    explicit DeviceWith(std::shared_ptr<T> part) {
        SetDevices<T>({std::move(part)});
        Core::CoreServices::Set<IHardwareService>(*this);
    }

    std::string GetDeviceModel() const override { return "Test"; }
    std::string GetDeviceName() const override { return "test"; }
    DeviceType GetDeviceType() const override { return DeviceType::Handheld; }
    int GetSystemMemorySize() const override { return 4096; }
    void SetSystemMemorySize(int) override {}
};

}  // namespace Vexly::Hardware
