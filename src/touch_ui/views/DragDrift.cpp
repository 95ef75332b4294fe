/*
 * Turns finger positions into steps and lets the movement run out after the release. Begin, Move
 * and End follow one touch; Drift then gives the step of each frame until the speed is used up.
 */
#include "touch_ui/views/DragDrift.h"

#include <cmath>

#include "core/services/IHardwareService.h"
#include "engine/base/Time.h"

namespace Vexly::UI::Components {

namespace {

constexpr float KMaxSpeed = 300;
constexpr float KAutoMoveSpeedTrigger = 50;
constexpr float KMouvementTrigger = 10;
constexpr float Deceleration = 400;

}  // namespace

void DragDrift::Begin(float position) {
    _lastPosition = position;
    _speed = 0;
    _isDragging = _isDrifting = false;
}

float DragDrift::Move(float position) {
    float way = (position - _lastPosition) * (IsRunning4XResolution() ? 0.5f : 1);
    // _lastPosition stays as it is here, so small moves add up until they pass the trigger.
    if (!_isDragging && std::abs(way) <= KMouvementTrigger) return 0;
    double now = Engine::Time::Now();
    auto seconds = static_cast<float>(now - _lastTime);
    _lastTime = now;
    _lastPosition = position;
    // The move that starts a drag just sets the base for place and time, so the content doesn't
    // jump.
    if (!std::exchange(_isDragging, true)) return 0;
    // Two moves within a frame are as quick as can be.
    _speed = way == 0 ? 0 : Engine::Clamp(way / seconds, -KMaxSpeed, KMaxSpeed);
    return way;
}

void DragDrift::End() {
    _isDrifting = std::abs(_speed) > KAutoMoveSpeedTrigger;
    _isDragging = false;
}

float DragDrift::Drift(float seconds) {
    if (!_isDrifting) return 0;
    // At speed 300, 0.1 seconds leave 260 and give a step of 26. At speed 30 the sign would flip,
    // so the drift stops.
    float slower = _speed - std::copysign(Deceleration * seconds, _speed);
    _isDrifting = _speed * slower > 0;
    _speed = _isDrifting ? slower : 0;
    return _speed * seconds;
}

bool DragDrift::IsRunning4XResolution() {
    auto display = Hardware::IDisplay::GetFirst();
    return display && display->GetDensityScale() >= 3;
}

}  // namespace Vexly::UI::Components
