/*
 * Fills the service registry with the Android implementations, each under its interface, so that
 * code asking CoreServices needn't know the concrete class.
 */
#include "video_device/platforms/PlatformsInitializer.h"

#include "core/services/CoreServices.h"
#include "video_device/platforms/AndroidApplicationService.h"
#include "video_device/platforms/AndroidPlatformService.h"
#include "video_device/platforms/DistributionService.h"

namespace Vexly::Platforms::Android::Initialization {

using Core::CoreServices;
using Distribution::IDistributionService;
using Platforms::Applications::IApplicationService;

void PlatformsInitializer::InitializeModule() {
    CoreServices::Set<IApplicationService>(std::make_shared<Applications::AndroidApplicationService>());
    CoreServices::Set<IPlatformService>(std::make_shared<AndroidPlatformService>());
    CoreServices::Set<IDistributionService>(std::make_shared<Distribution::GoogleDistributionService>());
    // Comes last, so that success is reported only after the three services are registered; an
    // exception from one of the lines above skips it.
    OnSuccess();
}

bool PlatformsInitializer::IsModuleInitialized() {
    return CoreServices::Get<IApplicationService>() && CoreServices::Get<IPlatformService>();
}

}  // namespace Vexly::Platforms::Android::Initialization
