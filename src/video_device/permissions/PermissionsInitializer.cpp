#include "video_device/permissions/PermissionsInitializer.h"

#include "core/services/CoreServices.h"
#include "video_device/permissions/PermissionsService.h"

namespace Vexly::Permissions::Initialization {

using Core::CoreServices;
using Services::IPermissionsService;

void PermissionsInitializer::InitializeModule() {
    CoreServices::Set<IPermissionsService>(std::make_shared<Services::PermissionsService>());
    OnSuccess();
}

bool PermissionsInitializer::IsModuleInitialized() {
    return CoreServices::Get<IPermissionsService>() != nullptr;
}

}  // namespace Vexly::Permissions::Initialization
