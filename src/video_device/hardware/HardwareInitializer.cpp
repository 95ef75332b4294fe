#include "video_device/hardware/HardwareInitializer.h"

#include "video_device/hardware/AndroidHardwareService.h"

namespace Vexly::Hardware::Initialization {

using Core::CoreServices;

void HardwareInitializer::InitializeModule() {
    auto permissions = CoreServices::Get<Permissions::Services::IPermissionsService>();
    CoreServices::Set<IHardwareService>(std::make_shared<AndroidHardwareService>(permissions));
    OnSuccess();
}

bool HardwareInitializer::IsModuleInitialized() {
    return CoreServices::Get<IHardwareService>() != nullptr;
}

}  // namespace Vexly::Hardware::Initialization
