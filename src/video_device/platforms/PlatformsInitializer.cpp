#include "video_device/platforms/PlatformsInitializer.h"

#include "core/services/CoreServices.h"
#include "video_device/platforms/AndroidNativeDialog.h"

namespace Vexly::Platforms::Android::Initialization {

namespace {

class AndroidPlatformService : public IPlatformService {
public:
    std::shared_ptr<INativeDialog> CreateNativeDialog() override {
        return std::make_shared<AndroidNativeDialog>();
    }
};

}  // namespace

void PlatformsInitializer::InitializeModule() {
    Core::CoreServices::Set<IPlatformService>(std::make_shared<AndroidPlatformService>());
    OnSuccess();
}

bool PlatformsInitializer::IsModuleInitialized() {
    return Core::CoreServices::Get<IPlatformService>() != nullptr;
}

}  // namespace Vexly::Platforms::Android::Initialization
