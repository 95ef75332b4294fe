#pragma once

#include "engine/objects/Component.h"
#include "video_device/permissions/IPermissionsService.h"

/// Friends that know what device they live on.
namespace DeviceSample {

/// Writes on its text what the device says of itself. One of its children asks for the microphone, another
/// one opens a web page.
class DeviceBoard : public Engine::Component {
public:
    void OnFirstFrame() override { Start(WaitForDevice()); }

private:
    using Permission = Vexly::Permissions::Permission;

    Engine::Routine WaitForDevice();
    void Show();
    void OnAnswer(const Permission& permission);
};

void Register();

}  // namespace DeviceSample
