#include "video_device/hardware/AndroidHardwareService.h"

#include "engine/device/Bridge.h"
#include "engine/sound/Microphone.h"
#include "video_device/hardware/GenericDisplay.h"
#include "video_device/hardware/GenericMicrophone.h"
#include "video_device/hardware/GenericSensors.h"

namespace Vexly::Hardware {

namespace {

class GenericBattery : public IBattery {
public:
    float GetLevel() const override { return Engine::DeviceInfo::BatteryLevel; }
    Engine::BatteryStatus GetStatus() const override { return Engine::DeviceInfo::Battery; }
};

class AndroidSpeaker : public ISpeaker {
public:
    float GetVolume() const override { return Call<float>("getMusicStreamVolume"); }
    float GetVolumeRatio() const override { return Call<float>("getMusicStreamVolumeRatio"); }
    std::string GetAudioSource() const override { return Call<std::string>("getDeviceAudioSource"); }

private:
    template <class T>
    static T Call(const char* method) {
        return Engine::Bridge::CallStatic("com.vexly.hardware.AndroidSpeaker", method).Get<T>();
    }
};

class AndroidStorage : public IStorage {
public:
    std::int64_t GetAvailableFreeSpace() const override { return Call("getAvailableFreeSpace"); }
    std::int64_t GetTotalSize() const override { return Call("getTotalDeviceSpace"); }

private:
    static std::int64_t Call(const char* method) {
        return Engine::Bridge::CallStatic("com.vexly.hardware.AndroidStorage", method).Get<std::int64_t>();
    }
};

}  // namespace

AndroidHardwareService::AndroidHardwareService(std::shared_ptr<IPermissionsService> permissions)
    : _permissions(std::move(permissions)) {
    if (!_permissions) throw Engine::ArgumentNullError("permissions");
    SetDevices<IAccelerometer>({std::make_shared<GenericAccelerometer>()});
    SetDevices<IBattery>({std::make_shared<GenericBattery>()});
    SetDevices<ICompass>({std::make_shared<GenericCompass>()});
    SetDevices<IDisplay>({std::make_shared<GenericDisplay>()});
    SetDevices<IGyroscope>({std::make_shared<GenericGyroscope>()});
    SetDevices<ISpeaker>({std::make_shared<AndroidSpeaker>()});
    SetDevices<IStorage>({std::make_shared<AndroidStorage>()});
    DetectMicrophones();
    _permissions->Updated.Add(this, &AndroidHardwareService::OnPermissionUpdated);
}

void AndroidHardwareService::OnPermissionUpdated(const Permissions::Permission& permission) {
    if (permission == _permissions->GetMicrophone()) DetectMicrophones();
}

void AndroidHardwareService::DetectMicrophones() {
    Devices<IMicrophone> microphones;
    if (_permissions->IsAllowed(_permissions->GetMicrophone())) {
        for (const std::string& name : Engine::Microphone::GetNames())
            microphones.push_back(name.empty() ? nullptr : std::make_shared<GenericMicrophone>(name));
    }
    SetDevices(microphones);
}

}  // namespace Vexly::Hardware
