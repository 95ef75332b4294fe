#pragma once

#include <algorithm>

#include "core/services/IHardwareService.h"
#include "video_device/permissions/IPermissionsService.h"

namespace Vexly::Hardware {

/// The parts of a phone or tablet. Its microphones are there only while the player allows them.
class AndroidHardwareService : public IHardwareService {
public:
    using IPermissionsService = Permissions::Services::IPermissionsService;

    explicit AndroidHardwareService(std::shared_ptr<IPermissionsService> permissions);

    std::string GetDeviceModel() const override { return Engine::DeviceInfo::Model; }
    std::string GetDeviceName() const override { return Engine::DeviceInfo::Name; }
    DeviceType GetDeviceType() const override { return DeviceType::Handheld; }
    int GetSystemMemorySize() const override { return _systemMemorySize; }
    void SetSystemMemorySize(int megabytes) override { _systemMemorySize = std::max(0, megabytes); }

private:
    void OnPermissionUpdated(const Permissions::Permission& permission);
    void DetectMicrophones();

    std::shared_ptr<IPermissionsService> _permissions;
    int _systemMemorySize = Engine::DeviceInfo::MemoryMegabytes;
};

}  // namespace Vexly::Hardware
