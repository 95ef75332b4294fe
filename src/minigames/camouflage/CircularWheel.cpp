/*
 * Turns finger movement into the rotation of a disc and keeps track of the sector it has come to.
 * The touch handlers only collect an angle and a momentum; OnFrame picks the sector, adds the roll
 * after release and applies the angle in one go. As the momentum runs low, the disc is animated to
 * the middle of its sector. SetParts has to supply the disc first, since rolling, snapping and
 * auto-scrolling all work on its transform.
 */
#include "minigames/camouflage/CircularWheel.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/frame/Tween.h"
#include "localisation_audio/audio/AudioManager.h"
#include "toolkit/cameras/CameraManager.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Animations::Interpolation::InterpolationAnimation;
using Animations::Interpolation::InterpolationEaseInOutType;
using Audio::AudioManager;
using TouchInput::TouchEvent;

namespace {

constexpr float SectorDegrees = CircularWheel::FULL_CIRCLE_DEGREES / CircularWheel::NB_PARTS;

Vector2 ToWorld(const TouchEvent& evt) {
    return Cameras::CameraManager::GetInstance().GetMainCamera()->ScreenToWorld(evt.Position).XY();
}

/// In degrees, counterclockwise.
float GetTurn(Vector2 from, Vector2 to) {
    // The cross product gives the sign and the dot product the quadrant, so the result stays
    // within -180 to 180 and doesn't jump where the angle wraps. From (1, 0) to (0, 1) it is
    // atan2(1, 0), or 90.
    return std::atan2(from.x * to.y - from.y * to.x, Dot(from, to)) * RadiansToDegrees;
}

}  // namespace

void CircularWheel::Fields(FieldVisitor& f) {
    BaseTouchable::Fields(f);
    f("m_TouchPriority", m_TouchPriority);
    f("m_WheelSpinSFX", m_WheelSpinSFX);
    f("m_ColorChangeSFX", m_ColorChangeSFX);
}

void CircularWheel::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    UnregisterTouchComponent();
}

void CircularWheel::RegisterTouchComponent() {
    m_TouchComponent = std::make_unique<TouchInput::Components::TouchableComponent>(*this, true);
    m_TouchComponent->GetTouchHandler()->HandleMultipleTouch = true;
    m_TouchComponent->RegisterTouchComponent(m_TouchPriority);
}

void CircularWheel::SetParts(SceneObject& parentObject) {
    m_WheelBackground = parentObject.Get<WheelBackground>();
    parentObject.SetParent(&GetObject());
    m_RotationAnchor = parentObject.GetTransform();
}

std::shared_ptr<Texture> CircularWheel::GetSelectedColorRamp() const {
    if (!m_WheelBackground || m_WheelBackground->ChosenColorRamps.empty()) return nullptr;
    const auto& ramps = m_WheelBackground->ChosenColorRamps;
    // Fewer ramps than sectors start over: with 3 of them, index 3 gives ramp 0.
    return ramps[static_cast<std::size_t>(m_SelectedIndex) % ramps.size()];
}

// Touches.

bool CircularWheel::OnTouchBegan(const TouchEvent& evt) {
    if (!IsActive()) return false;
    TouchInput::TouchManager::GetInstance().CancelAllTouches();
    m_LastPoint = m_LastTouchWorldPosition = ToWorld(evt);
    m_Momentum = 0;
    m_TouchStatus = TouchState::TouchBegan;
    m_RotationAngle = 0;
    // A running auto-scroll or snap would go on turning the disc against the finger.
    if (m_RotationAnchor) Tweens::Kill(m_RotationAnchor->GetObject());
    if (m_SnapAnimation) m_SnapAnimation->StopAnimation(true);
    m_HasBeenTouched = true;
    return true;
}

void CircularWheel::OnTouchMoved(const TouchEvent& evt) {
    if (!IsActive()) return;
    const Vector2 center = GetTransform().GetPosition().XY();
    // Measures the step between the two stored points; the new position is stored further down and
    // counts from the next event on.
    const float turn = GetTurn(m_LastPoint - center, m_LastTouchWorldPosition - center);
    m_IsClockwise = turn <= 0;
    m_RotationAngle += turn;
    m_Momentum = Distance(m_LastTouchWorldPosition, m_LastPoint) * MOMENTUM_DAMPENING_RATIO;
    m_LastPoint = m_LastTouchWorldPosition;
    m_LastTouchWorldPosition = ToWorld(evt);
    m_TouchStatus = TouchState::TouchMoved;
    Tell(eEvent::WHEEL_SPUN);
}

void CircularWheel::OnTouchEnded(const TouchEvent&) {
    m_TouchStatus = TouchState::TouchEnded;
}

// Turning.

void CircularWheel::OnFrame() {
    if (!m_RotationAnchor) return;
    SelectSector();
    if (m_TouchStatus == TouchState::TouchEnded) RollOn();
    // Several moves may have added to the angle since the last frame. It is reset as it is used,
    // so no turn is applied twice.
    m_RotationAnchor->Rotate({0, 0, 1}, std::exchange(m_RotationAngle, 0.0f));
}

void CircularWheel::SelectSector() {
    // With sectors of 90 degrees, an angle of 100 gives 1.11 and so index 1; the remainder brings
    // a full 360 back to 0.
    const int index = static_cast<int>(GetAngle() / SectorDegrees) % NB_PARTS;
    if (index == m_SelectedIndex) return;
    m_SelectedIndex = index;
    AudioManager::PlayEffect(m_WheelSpinSFX);
    Tell(eEvent::WHEEL_SELECTION_CHANGED);
}

void CircularWheel::RollOn() {
    if (m_Momentum <= 0) {
        SnapToPosition();
        return Tell(eEvent::WHEEL_STOPPED);
    }
    m_CanPlayColorChangeSFX = true;
    // From a momentum of 3 it takes about 0.4 seconds to fall below 1, where the snap takes over.
    m_Momentum = std::max(m_Momentum - Time::Delta() * MOMENTUM_DRAG_SPEED, 0.0f);
    m_RotationAngle = m_IsClockwise ? -m_Momentum : m_Momentum;
    if (m_Momentum < MOMENTUM_ACTIVATION_THRESHOLD) SnapToPosition();
}

void CircularWheel::StopWheel() {
    m_Momentum = 0;
    // The last frame may have turned the next sector to the top.
    SelectSector();
    SnapToPosition();
}

void CircularWheel::SnapToPosition() {
    m_RotationAngle = 0;
    Tweens::Kill(m_RotationAnchor->GetObject());
    // RollOn calls this each frame at rest, so a snap under way must not be started anew.
    if (m_SnapAnimation) return;
    // Index 1 has its middle at 90 * 1.5 = 135 degrees.
    const float target = SectorDegrees * (static_cast<float>(m_SelectedIndex) + 0.5f);
    const float distance = std::abs(GetAngle() - target);
    if (distance < 0.01f) return OnSnapComplete();
    SceneObject& disc = m_RotationAnchor->GetObject();
    const Vector3 angles = m_RotationAnchor->GetLocalEuler();
    // The time grows with the way left: 30 degrees off takes 30 / 45 * 0.3 = 0.2 seconds.
    m_SnapAnimation = InterpolationAnimation::InterpolateObject(
        disc, m_RotationAnchor->GetLocalPosition(), {angles.x, angles.y, target},
        m_RotationAnchor->GetLocalScale(), distance / (SectorDegrees / 2) * WHEEL_SNAP_TIME,
        InterpolationEaseInOutType::Quad, [this](SceneObject&) { OnSnapComplete(); }, true, false);
    m_SnapAnimation->StartAnimation();
}

void CircularWheel::OnSnapComplete() {
    // Snaps repeat at rest; clearing the flag keeps the sound from repeating with them until the
    // wheel rolls again.
    if (std::exchange(m_CanPlayColorChangeSFX, false)) {
        AudioManager::PlayEffect(m_ColorChangeSFX);
    }
    Tell(eEvent::WHEEL_SNAPPED);
}

void CircularWheel::AutoScrollWheel(bool clockwise) {
    if (std::exchange(m_HasAutoScrolled, true)) return;
    Tweens::RotateBy(m_RotationAnchor->GetObject(),
                     {0, 0, clockwise ? -AUTO_SCROLL_DEGREES : AUTO_SCROLL_DEGREES}, AUTO_SCROLL_TIME)
        .OnDone([this] { SnapToPosition(); });
}

}  // namespace Vexly::Gameplay
