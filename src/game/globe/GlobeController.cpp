/*
 * Turns the globe in three ways that compete for one rotation: a spin that springs to rest in
 * OnFrame, tweens towards an animal or a given angle, and the straightening in OnAfterFrame. A
 * finger's speed becomes the spin, which goes through RotateBy and cancels a running turn to an
 * animal; a turn to an animal in its turn clears the spin and the straightening first. Each of
 * these moves ends in UpdateBillboards, so that the animals' sizes and visibility fit the new
 * rotation.
 */
#include "game/globe/GlobeController.h"

#include <cmath>

#include "core/debugging/Devevid.h"
#include "core/pausing/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/frame/Tween.h"
#include "engine/platform/Input.h"
#include "game/globe/AnimalMarkerAnchor.h"
#include "game/globe/AnimalMarkerManager.h"
#include "game/globe/GlobeBillboard.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Debugging::Devevid;

namespace {

constexpr Vector3 WorldRight{1, 0, 0};
constexpr Vector3 WorldUp{0, 1, 0};

constexpr float ANGULAR_FREQUENCY = 2 * Pi;
/// So high that each frame takes the whole step.
constexpr float BASE_SPEED = 200;
/// An animal that the globe faces stands a little below the middle, with its head up.
constexpr float OFFSET_ROTATION_X = -10;
constexpr float Y_AXIS_ALIGNMENT_THRESHOLD = 0.001f;
/// The "full" rotation is a slow drift while the fireworks go on.
constexpr float FULL_ROTATION_ANGLE = 1;

float ClampSpeed(float speed, float maxSpeed) {
    return Clamp(speed, -maxSpeed, maxSpeed);
}

/// A damped spring that stays stable however long the frame takes.
void NumericSpring(float& value, float& velocity, float target, float dampingRatio, float angularFrequency,
                   float timeStep) {
    // An implicit Euler step: value and velocity are solved for the step's end, and scale never
    // exceeds 1. With a step of 0.02, a ratio of 0.8 and a frequency of 2 pi, a resting value of 1
    // with target 0 goes to about 0.987 and its velocity to about -0.65. A step of 0 changes
    // nothing.
    float damping = 1 + 2 * timeStep * dampingRatio * angularFrequency;
    float stiffness = timeStep * angularFrequency * angularFrequency;
    float scale = 1 / (damping + timeStep * stiffness);
    float oldValue = value;
    value = scale * (damping * value + timeStep * velocity + timeStep * stiffness * target);
    velocity = scale * (velocity + stiffness * (target - oldValue));
}

}  // namespace

void GlobeController::Fields(FieldVisitor& f) {
    f("m_AnimalMarkerManager", m_AnimalMarkerManager);
    f("m_GlobeRenderer", m_GlobeRenderer);
    f("m_Globe", m_Globe);
    f("m_InvertX", m_InvertX);
    f("m_InvertY", m_InvertY);
    f("m_AutoRotationSpeed", m_AutoRotationSpeed);
    f("m_MaxRevolutionsPerSecond", m_MaxRevolutionsPerSecond);
    f("m_AxisAlignmentSpeed", m_AxisAlignmentSpeed);
    f("m_DampingRatio", m_DampingRatio);
    f("m_RotationRangeX", m_RotationRangeX);
}

void GlobeController::OnCreated() {
    m_GlobeRadius = GetGlobeRadius(m_GlobeRenderer.Get());
    auto billboards = m_Globe->GetAllBelow<GlobeBillboard>(Inactive::Included);
    // Gathered once, inactive ones included; a billboard added later is neither scaled nor found
    // by GetBillboard.
    m_Billboards.assign(billboards.begin(), billboards.end());
    UpdateBillboards();
}

void GlobeController::OnDestroyed() {
    // The tweens' steps call back into this object, so they must not outlive it.
    if (m_Globe) Tweens::Kill(*m_Globe);
}

float GlobeController::GetGlobeRadius(const Renderer* renderer) {
    return renderer ? renderer->GetBounds().Extents().XY().Length() : 0;
}

GlobeBillboard* GlobeController::GetBillboard(eAnimal animal) const {
    for (const auto& billboard : m_Billboards) {
        auto* anchor = billboard ? billboard->GetObject().Get<AnimalMarkerAnchor>() : nullptr;
        if (anchor && anchor->GetAnimalType() == animal) return billboard.Get();
    }
    return nullptr;
}

void GlobeController::SetLinearVelocity(Vector2 linearVelocity) {
    Tweens::Kill(*m_Globe);
    if (m_GlobeRadius <= 0) return;
    // A zero component leaves the spin on that axis as it is. With a radius of 500, a speed of
    // 1000 gives 2.
    if (linearVelocity.x != 0) m_AngularVelocity.x = linearVelocity.x / m_GlobeRadius;
    if (linearVelocity.y != 0) m_AngularVelocity.y = linearVelocity.y / m_GlobeRadius;
    m_InterpolationVelocity = {};
}

void GlobeController::OnFrame() {
    if (!Pausing::PauseManager::GetInstance().IsPaused()) UpdateGlobeRotation();
}

void GlobeController::UpdateGlobeRotation() {
    if (IsAtRest()) return;
    float maxSpeed = m_MaxRevolutionsPerSecond * 2 * Pi;
    auto slowDown = [&](float& speed, float& velocity) {
        speed = ClampSpeed(speed, maxSpeed);
        NumericSpring(speed, velocity, 0, m_DampingRatio, ANGULAR_FREQUENCY, Time::Delta());
    };
    slowDown(m_AngularVelocity.x, m_InterpolationVelocity.x);
    slowDown(m_AngularVelocity.y, m_InterpolationVelocity.y);
    RotateBy(m_AngularVelocity);
}

void GlobeController::RotateBy(Vector2 deltaPosition) {
    if (!m_Globe || deltaPosition == Vector2{}) return;
    if (m_IsRotatingToBillboard) CancelRotationToBillboard();
    Transform& globe = m_Globe->GetTransform();
    Quaternion present = globe.GetLocalRotation();
    Vector3 up = globe.GetUp();
    // On a globe that is upside down, a turn about its own up axis looks reversed to the viewer,
    // so the sign flips.
    float sign = Dot(WorldUp, up) >= 0 ? 1.0f : -1.0f;
    Quaternion vertical = Quaternion::FromAxis(WorldRight, m_InvertY ? -deltaPosition.y : deltaPosition.y);
    Quaternion horizontal = Quaternion::FromAxis(up, sign * (m_InvertX ? -deltaPosition.x : deltaPosition.x));
    Quaternion next = Slerp(present, horizontal * vertical * present, Time::Delta() * BASE_SPEED);
    m_IsAxisAlignmentRequired = true;
    globe.SetLocalRotation(LimitTilt(next));
    UpdateBillboards();
}

/// Pulls a globe that is tilted too far back, softly.
Quaternion GlobeController::LimitTilt(Quaternion rotation) const {
    float tilt = Quaternion::Between(WorldUp, rotation * WorldUp).ToEuler().x;
    // Angles past 180 count as tilts the other way: 350 becomes -10.
    if (tilt > 180) tilt -= 360;
    float range = m_RotationRangeX / 2;
    if (std::abs(tilt) <= range) return rotation;
    // With a range of 45, a tilt of 60 gives a correction of -15 degrees, of which a frame of 0.02
    // seconds takes only 2 percent, or 0.3 degrees. The limit can therefore be overstepped for a
    // while.
    Quaternion limit = Quaternion::FromAxis(WorldRight, std::copysign(range, tilt) - tilt) * rotation;
    return Slerp(rotation, limit, Time::Delta());
}

void GlobeController::OnAfterFrame() {
    if (Input::GetTouches().empty()) CheckAxisAlignment();
}

void GlobeController::CheckAxisAlignment() {
    if (!m_IsAxisAlignmentRequired || !m_Globe) return;
    Vector3 up = m_Globe->GetTransform().GetUp();
    // The threshold is reached at about 2.6 degrees from upright, and the straightening ends
    // there. Each frame takes a share of what is left, so it would otherwise creep on towards the
    // exact axis.
    if (1 - std::abs(Dot(up, WorldUp)) > Y_AXIS_ALIGNMENT_THRESHOLD)
        AlignLocalToWorldAxis(up, WorldUp, Time::Delta() * m_AxisAlignmentSpeed);
    else
        m_IsAxisAlignmentRequired = false;
}

void GlobeController::AlignLocalToWorldAxis(Vector3 localAxis, Vector3 worldAxis, float share) {
    Transform& globe = m_Globe->GetTransform();
    Quaternion rotation = globe.GetLocalRotation();
    globe.SetLocalRotation(Slerp(rotation, Quaternion::Between(localAxis, worldAxis) * rotation, share));
    UpdateBillboards();
}

Quaternion GlobeController::GetTargetRotation(const GlobeBillboard& billboard) {
    // The billboard needs a holder and a pivot above it. Undoing the pivot's own turn brings its
    // animal to the front; the tilt stands on the left, so it is applied afterwards, about the
    // world's axis.
    const SceneObject& pivot = *billboard.GetObject().GetParent()->GetParent();
    return Quaternion::FromAxis(WorldRight, OFFSET_ROTATION_X) *
           pivot.GetTransform().GetLocalRotation().Inverse();
}

/// Whatever moved it before would turn the animal away again.
void GlobeController::StopMoving() {
    // A spin left over would reach RotateBy in the next frame and cancel the new turn, and
    // OnAfterFrame would pull against it as long as straightening is required.
    m_AngularVelocity = {};
    m_IsAxisAlignmentRequired = false;
    Tweens::Kill(*m_Globe);
}

void GlobeController::RotateToBillboard(GlobeBillboard* billboard, float speed, BillboardAction onComplete) {
    if (!billboard) return Devevid::LogError("GlobeController", "GlobeBillboard is null.");
    StopMoving();
    m_IsRotatingToBillboard = true;
    Pace pace = Pace::Speed(speed == 0 ? m_AutoRotationSpeed : speed);
    Tweens::RotateLocal(*m_Globe, GetTargetRotation(*billboard).ToEuler(), pace)
        .SetEase(Ease::InOutSine)
        .OnStep([this] { UpdateBillboards(); })
        .OnDone([this, target = Ref(billboard), onComplete = std::move(onComplete)] {
            // Cleared before the callback, which may start the next turn and set it again.
            m_IsRotatingToBillboard = false;
            if (target && onComplete) onComplete(*target);
        });
}

void GlobeController::CancelRotationToBillboard() {
    Tweens::Kill(*m_Globe);
    // The turn may have been stopped at a slant, which OnAfterFrame then straightens.
    m_IsAxisAlignmentRequired = true;
    m_IsRotatingToBillboard = false;
}

void GlobeController::SnapToBillboard(GlobeBillboard* billboard) {
    if (!billboard)
        return Devevid::LogError("GlobeController", "Could not locate GlobeBillboard for \"{0}\".");
    StopMoving();
    m_Globe->GetTransform().SetLocalRotation(GetTargetRotation(*billboard));
    UpdateBillboards();
}

void GlobeController::DoFullRotation(float time, Action onRotationEnded) {
    Tweens::Kill(*m_Globe);
    Tweens::RotateBy(*m_Globe, {0, FULL_ROTATION_ANGLE, 0}, time)
        .SetEase(Ease::Linear)
        .OnStep([this] { UpdateBillboards(); })
        .OnDone(std::move(onRotationEnded));
}

void GlobeController::RealignToCenter(float time) {
    Tweens::Kill(*m_Globe);
    // Keeps the turn about the y axis and levels the rest: angles of (12, 70, 3) go to (0, 70, 0).
    Tweens::Rotate(*m_Globe, {0, m_Globe->GetTransform().GetLocalEuler().y, 0}, time)
        .SetEase(Ease::Linear)
        .OnStep([this] { UpdateBillboards(); });
}

}  // namespace Vexly::Gameplay
