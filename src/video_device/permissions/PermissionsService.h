#pragma once

#include "video_device/permissions/IPermissionsService.h"

namespace Vexly::Permissions::Services {

class PermissionsService : public IPermissionsService {
public:
    const Permission& GetCamera() const override { return _camera; }
    const Permission& GetMicrophone() const override { return _microphone; }
    bool IsAllowed(const Permission& permission) const override;
    void Request(const Permission& permission) override;

private:
    void OnCameraAnswered() { Updated(_camera); }
    void OnMicrophoneAnswered() { Updated(_microphone); }

    Permission _camera{"Permission.Camera"};
    Permission _microphone{"Permission.Microphone"};
};

}  // namespace Vexly::Permissions::Services
