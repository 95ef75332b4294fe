/*
 * Gives touches on the screen lasting finger objects and lends these out. UpdateFingers first
 * frees the fingers whose touches have ended, then binds new touches to unused ones, which have
 * the id -1. _availableFingers holds the bound fingers that nobody has taken: taking one removes
 * it, and SetFingerAvailable puts it back.
 */
#include "touch_ui/dragging/FingerController.h"

#include <algorithm>
#include <utility>

#include "engine/objects/SceneObject.h"
#include "engine/platform/Input.h"

namespace Vexly::UI::Scrollers::Draggable {

using Engine::Touch;

namespace {

const Touch* FindTouch(int fingerId) {
    for (const Touch& touch : Engine::Input::GetTouches()) {
        // A touch that is over counts as gone even while it is still listed.
        if (touch.FingerId == fingerId && !touch.IsOver()) return &touch;
    }
    return nullptr;
}

}  // namespace

void FingerComponent::OnFrame() {
    // Kept before the move, so that GetDeltaPosition() is the way of this frame.
    _lastPosition = GetPosition();
    SetPosition();
}

void FingerComponent::SetInactive() {
    // Goes with the id, so that the next touch to get this object does not call the former holder.
    _onFingerEnded = nullptr;
    _fingerId = -1;
}

void FingerComponent::OnFingerEnded() {
    // It may be replaced meanwhile.
    if (auto callback = _onFingerEnded) callback();
}

void FingerComponent::SetPosition() {
    if (!_camera) _camera = Engine::Camera::GetMain();
    const Touch* touch = FindTouch(_fingerId);
    if (!touch || !_camera) return;
    // The depth comes from where the finger stands now, so a holder has to place it at the wanted
    // distance first.
    const float depth = _camera->WorldToScreen(GetPosition()).z;
    GetTransform().SetPosition(_camera->ScreenToWorld({touch->Position, depth}));
}

void FingerComponent::InitPosition() {
    SetPosition();
    _lastPosition = GetPosition();
}

bool FingerComponent::IsMoving(bool useThreshold) const {
    return GetDeltaPosition().Length() > (useThreshold ? MoveThreshold : 0);
}

bool FingerComponent::IsMovingInSameDirection(const FingerComponent& finger) const {
    // Ways at a right angle give 0 and still count as the same direction, as does a finger at
    // rest.
    return Dot(GetDeltaPosition(), finger.GetDeltaPosition()) >= 0;
}

void FingerController::OnCreated() {
    for (int i = 0; i < MaxFingerCount; ++i) {
        auto& object = Engine::SceneObject::Create("Finger" + std::to_string(i), &GetObject());
        _fingers.emplace_back(object.Add<FingerComponent>());
    }
}

FingerComponent* FingerController::Find(int fingerId) const {
    auto finger = std::ranges::find(_fingers, fingerId, [](const auto& f) { return f->GetFingerId(); });
    return finger == _fingers.end() ? nullptr : finger->Get();
}

void FingerController::UpdateFingers() {
    for (const auto& finger : _fingers) {
        if (!finger->IsActive() || FindTouch(finger->GetFingerId())) continue;
        // Called while the id is still valid. The erase comes last, so a callback that gives the
        // finger back does not leave an ended one on the list.
        finger->OnFingerEnded();
        finger->SetInactive();
        std::erase(_availableFingers, finger.Get());
    }
    for (const Touch& touch : Engine::Input::GetTouches()) {
        // Find(-1) gives an unused finger. With five bound, a sixth touch is passed over and tried
        // again at the next update.
        FingerComponent* unused = touch.IsOver() || Find(touch.FingerId) ? nullptr : Find(-1);
        if (!unused) continue;
        unused->SetFingerId(touch.FingerId);
        _availableFingers.push_back(unused);
    }
}

FingerComponent* FingerController::GetAvailableFinger() {
    // Needs IsFingerAvailable() to be true, since back() of an empty vector is undefined.
    FingerComponent* finger = _availableFingers.back();
    _availableFingers.pop_back();
    return finger;
}

FingerComponent* FingerController::GetFinger(int fingerId) {
    FingerComponent* finger = Find(fingerId);
    // The erase returns how many it removed: 0 means that the finger is taken or unknown.
    return std::erase(_availableFingers, finger) ? finger : nullptr;
}

void FingerController::SetFingerAvailable(FingerComponent* finger) {
    // A finger whose touch has ended is already unused and must not return to the list.
    if (!finger || !finger->IsActive()) return;
    finger->SetOnFingerEnded(nullptr);
    _availableFingers.push_back(finger);
}

}  // namespace Vexly::UI::Scrollers::Draggable
