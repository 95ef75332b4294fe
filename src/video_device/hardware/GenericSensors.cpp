#include "video_device/hardware/GenericSensors.h"

#include "engine/base/Time.h"

namespace Vexly::Hardware {

std::vector<AccelerationEvent> GenericAccelerometer::GetEvents() const {
    return {{GetAcceleration(), Engine::Time::UnscaledDelta()}};
}

Engine::Vector3 GenericCompass::GetRawVector() const {
    return Engine::Quaternion::FromEuler({0, -GetMagneticHeading(), 0}) * Engine::Vector3{0, 0, 1};
}

double GenericCompass::GetTimestamp() const {
    return Engine::Time::UnscaledNow();
}

Engine::Quaternion GenericGyroscope::GetAttitude() const {
    return Engine::Quaternion::FromEuler({0, Engine::DeviceInfo::Heading, 0}) *
           Engine::Quaternion::Between(GetGravity(), {0, -1, 0});
}

float GenericGyroscope::GetUpdateInterval() const {
    return Engine::Time::UnscaledDelta();
}

}  // namespace Vexly::Hardware
