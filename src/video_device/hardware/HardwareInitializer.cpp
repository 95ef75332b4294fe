#include "video_device/hardware/HardwareInitializer.h"

#include "core/services/IHardwareService.h"
#include "engine/device/Bridge.h"
#include "engine/sound/Microphone.h"
#include "video_device/hardware/GenericMicrophone.h"
#include "video_device/hardware/ScreenDisplay.h"

namespace Vexly::Hardware::Initialization {

namespace {

class AndroidStorage : public IStorage {
public:
    std::int64_t GetAvailableFreeSpace() const override {
        return Engine::Bridge::CallStatic("com.vexly.hardware.AndroidStorage", "getAvailableFreeSpace")
            .Get<std::int64_t>();
    }
};

class AndroidHardwareService : public IHardwareService {
public:
    AndroidHardwareService() {
        for (const std::string& name : Engine::Microphone::GetNames())
            _devices.push_back(std::make_shared<GenericMicrophone>(name));
    }

    const std::vector<std::shared_ptr<IHardwareDevice>>& GetDevices() const override { return _devices; }

private:
    std::vector<std::shared_ptr<IHardwareDevice>> _devices{std::make_shared<ScreenDisplay>(),
                                                           std::make_shared<AndroidStorage>()};
};

}  // namespace

void HardwareInitializer::InitializeModule() {
    Core::CoreServices::Set<IHardwareService>(std::make_shared<AndroidHardwareService>());
    OnSuccess();
}

bool HardwareInitializer::IsModuleInitialized() {
    return Core::CoreServices::Get<IHardwareService>() != nullptr;
}

}  // namespace Vexly::Hardware::Initialization
