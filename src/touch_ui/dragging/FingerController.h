#pragma once

#include <functional>
#include <vector>

#include "engine/drawing/Camera.h"
#include "engine/objects/Transform.h"

namespace Vexly::UI::Scrollers::Draggable {

/// Stands where a finger is, and stays as far from the camera as it was put.
class FingerComponent : public Engine::Component {
public:
    using OnFingerEndedDelegate = std::function<void()>;

    /// In the world, within a frame.
    static constexpr float MoveThreshold = 0.001f;

    void OnFrame() override;

    /// The main camera unless set.
    void SetCamera(Engine::Camera* camera) { _camera = camera; }
    int GetFingerId() const { return _fingerId; }
    void SetFingerId(int id) { _fingerId = id; }
    bool IsActive() const { return _fingerId >= 0; }
    void SetInactive();
    void SetOnFingerEnded(OnFingerEndedDelegate callback) { _onFingerEnded = std::move(callback); }
    void OnFingerEnded();

    Engine::Vector3 GetPosition() const { return GetTransform().GetPosition(); }
    Engine::Vector3 GetLastPosition() const { return _lastPosition; }
    Engine::Vector3 GetDeltaPosition() const { return GetPosition() - _lastPosition; }
    /// Where the finger is now. InitPosition() lets its way begin there.
    void SetPosition();
    void InitPosition();
    bool IsMoving(bool useThreshold) const;
    bool IsMovingInSameDirection(const FingerComponent& finger) const;

private:
    Engine::Ref<Engine::Camera> _camera;
    OnFingerEndedDelegate _onFingerEnded;
    Engine::Vector3 _lastPosition;
    int _fingerId = -1;
};

/// Follows the fingers on the screen. Whoever needs one takes it, so that nobody else does, and gives it
/// back.
class FingerController : public Engine::Component {
public:
    static constexpr int MaxFingerCount = 5;

    void OnCreated() override;
    void OnFrame() override { UpdateFingers(); }

    /// Takes up fingers that have come, and lets go of those that have left.
    void UpdateFingers();
    bool IsFingerAvailable() const { return !_availableFingers.empty(); }
    /// The finger that came last.
    FingerComponent* GetAvailableFinger();
    /// None when somebody has taken it.
    FingerComponent* GetFinger(int fingerId);
    void SetFingerAvailable(FingerComponent* finger);

private:
    FingerComponent* Find(int fingerId) const;

    std::vector<Engine::Ref<FingerComponent>> _fingers;
    std::vector<FingerComponent*> _availableFingers;
};

}  // namespace Vexly::UI::Scrollers::Draggable
