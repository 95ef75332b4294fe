#pragma once

#include "core/services/HardwareSensors.h"

namespace Vexly::Hardware {

class GenericAccelerometer : public IAccelerometer {
public:
    Engine::Vector3 GetAcceleration() const override { return Engine::DeviceInfo::Acceleration; }
    int GetEventCount() const override { return static_cast<int>(GetEvents().size()); }
    std::vector<AccelerationEvent> GetEvents() const override;
    AccelerationEvent GetEvent(int index) const override {
        return GetEvents().at(static_cast<std::size_t>(index));
    }
};

class GenericCompass : public ICompass {
public:
    float GetHeadingAccuracy() const override { return 0; }
    bool IsEnabled() const override { return _isEnabled; }
    void SetEnabled(bool isEnabled) override { _isEnabled = isEnabled; }
    float GetMagneticHeading() const override { return Engine::DeviceInfo::Heading; }
    float GetTrueHeading() const override { return Engine::DeviceInfo::Heading; }
    Engine::Vector3 GetRawVector() const override;
    double GetTimestamp() const override;

private:
    bool _isEnabled = false;
};

class GenericGyroscope : public IGyroscope {
public:
    Engine::Quaternion GetAttitude() const override;
    bool IsEnabled() const override { return _isEnabled; }
    void SetEnabled(bool isEnabled) override { _isEnabled = isEnabled; }
    Engine::Vector3 GetGravity() const override { return Engine::DeviceInfo::Acceleration.Normalized(); }
    Engine::Vector3 GetUserAcceleration() const override {
        return Engine::DeviceInfo::Acceleration - GetGravity();
    }
    Engine::Vector3 GetRotationRate() const override { return Engine::DeviceInfo::RotationRate; }
    Engine::Vector3 GetRotationRateUnbiased() const override { return Engine::DeviceInfo::RotationRate; }
    float GetUpdateInterval() const override;

private:
    bool _isEnabled = false;
};

}  // namespace Vexly::Hardware
