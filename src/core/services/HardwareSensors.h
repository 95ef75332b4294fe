#pragma once

#include "core/services/IHardwareService.h"
#include "engine/base/Quaternion.h"

namespace Vexly::Hardware {

struct AccelerationEvent {
    /// In multiples of the earth's gravity.
    Engine::Vector3 Acceleration;
    /// Seconds since the previous measurement.
    float DeltaTime = 0;
};

/// What pulls at the device. Vectors are as the screen is held: to its right, up, and away from who looks.
class IAccelerometer : public IHardwareDevice {
public:
    /// In g; (0, -1, 0) while it stands upright and still.
    virtual Engine::Vector3 GetAcceleration() const = 0;
    /// Measured since the last frame.
    virtual int GetEventCount() const = 0;
    virtual std::vector<AccelerationEvent> GetEvents() const = 0;
    virtual AccelerationEvent GetEvent(int index) const = 0;
};

/// Where the device points to, in degrees from north.
class ICompass : public IHardwareDevice {
public:
    virtual float GetHeadingAccuracy() const = 0;
    virtual bool IsEnabled() const = 0;
    virtual void SetEnabled(bool isEnabled) = 0;
    virtual float GetMagneticHeading() const = 0;
    virtual float GetTrueHeading() const = 0;
    virtual Engine::Vector3 GetRawVector() const = 0;
    /// Of the last measurement, in seconds.
    virtual double GetTimestamp() const = 0;
};

/// How the device is held and turned.
class IGyroscope : public IHardwareDevice {
public:
    virtual Engine::Quaternion GetAttitude() const = 0;
    virtual bool IsEnabled() const = 0;
    virtual void SetEnabled(bool isEnabled) = 0;
    /// In g, like the player's own part of the acceleration.
    virtual Engine::Vector3 GetGravity() const = 0;
    virtual Engine::Vector3 GetUserAcceleration() const = 0;
    /// In radians per second.
    virtual Engine::Vector3 GetRotationRate() const = 0;
    virtual Engine::Vector3 GetRotationRateUnbiased() const = 0;
    /// In seconds.
    virtual float GetUpdateInterval() const = 0;
};

}  // namespace Vexly::Hardware
