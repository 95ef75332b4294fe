#pragma once

#include <functional>
#include <vector>

#include "engine/drawing/Renderer.h"
#include "game/animals/GameEnums.h"

namespace Vexly::Gameplay {

class AnimalMarkerManager;
class GlobeBillboard;

/// Spins the globe: with a finger, by itself towards an animal, and back upright when nobody touches it. The
/// animals stand on billboards below the globe, each on a holder on a pivot that turns it to its place; they
/// grow towards the middle of the view, and the globe hides those behind it. Its centre is the origin.
class GlobeController : public Engine::Component {
public:
    using BillboardAction = std::function<void(GlobeBillboard&)>;
    using Action = std::function<void()>;

    static constexpr float BILLBOARD_SCALE_POWER = 5;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;
    void OnAfterFrame() override;
    void OnDestroyed() override;

    /// What a finger does: units a second along the surface.
    void SetLinearVelocity(Engine::Vector2 linearVelocity);
    /// One frame's step, in degrees.
    void RotateBy(Engine::Vector2 deltaPosition);
    Engine::Vector2 GetAngularVelocity() const { return m_AngularVelocity; }
    bool IsAtRest() const { return m_AngularVelocity == Engine::Vector2{}; }

    /// Brings the animal before the viewer, at so many degrees a second; 0 is the usual speed. A turn that is
    /// cut short never calls back.
    void RotateToBillboard(GlobeBillboard* billboard, float speed, BillboardAction onComplete = {});
    void CancelRotationToBillboard();
    /// Like RotateToBillboard, but without a movement.
    void SnapToBillboard(GlobeBillboard* billboard);
    void DoFullRotation(float time, Action onRotationEnded);
    void RealignToCenter(float time);

    /// None for an animal without a place.
    GlobeBillboard* GetBillboard(eAnimal animal) const;
    float GetAutoRotationSpeed() const { return m_AutoRotationSpeed; }
    Engine::Quaternion GetRotation() const { return m_Globe->GetTransform().GetLocalRotation(); }
    float GetBillboardScaleMultiplier() const { return m_BillboardScaleMultiplier; }
    /// With every move of the camera.
    void SetBillboardScaleMultiplier(float multiplier);
    /// After every move of the globe or the camera: their sizes, and which of them the globe hides.
    void UpdateBillboards();

private:
    static Engine::Quaternion GetTargetRotation(const GlobeBillboard& billboard);
    static float GetGlobeRadius(const Engine::Renderer* renderer);

    void UpdateGlobeRotation();
    Engine::Quaternion LimitTilt(Engine::Quaternion rotation) const;
    void CheckAxisAlignment();
    void AlignLocalToWorldAxis(Engine::Vector3 localAxis, Engine::Vector3 worldAxis, float share);
    void StopMoving();

    void UpdateBillboardScaling();
    void UpdateAnimalMarkerOcclusion();

    Engine::Ref<AnimalMarkerManager> m_AnimalMarkerManager;
    Engine::Ref<Engine::Renderer> m_GlobeRenderer;
    Engine::Ref<Engine::SceneObject> m_Globe;
    bool m_InvertX = false;
    bool m_InvertY = false;
    /// In degrees a second.
    float m_AutoRotationSpeed = 20;
    float m_MaxRevolutionsPerSecond = 3;
    float m_AxisAlignmentSpeed = 5;
    float m_DampingRatio = 0.8f;
    /// In degrees; half of it each way.
    float m_RotationRangeX = 90;

    std::vector<Engine::Ref<GlobeBillboard>> m_Billboards;
    float m_GlobeRadius = 0;
    Engine::Vector2 m_AngularVelocity;
    /// Velocity of the springs that bring the spin to rest.
    Engine::Vector2 m_InterpolationVelocity;
    bool m_IsAxisAlignmentRequired = false;
    bool m_IsRotatingToBillboard = false;
    float m_BillboardScaleMultiplier = 2;
};

}  // namespace Vexly::Gameplay
