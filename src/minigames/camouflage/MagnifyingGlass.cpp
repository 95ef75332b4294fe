/*
 * Moves a lens over the scene and fills it with the picture of a second camera. PreInit shows the
 * glass and lets it glide to its resting place; only the end of that glide makes it active, and
 * until then touches are refused. Touch handlers store the finger's position, while OnFrame does
 * the moving: it follows a finger that has stayed down long enough and bobs when there is none.
 * Lens scale and camera size have to change together, or the magnification would differ between
 * rest and use.
 */
#include "minigames/camouflage/MagnifyingGlass.h"

#include <algorithm>
#include <cmath>

#include "core/pausing/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/frame/Tween.h"
#include "localisation_audio/audio/AudioManager.h"
#include "toolkit/cameras/CameraManager.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;
using TouchInput::TouchEvent;
using TouchInput::Components::TouchableComponentState;

namespace {

/// In units a frame.
constexpr float HoverSpeed = 0.2f;

Camera& GetMainCamera() {
    return *Cameras::CameraManager::GetInstance().GetMainCamera();
}

/// 1 in the inner half of the way to a border, and from there on down to 0 at the border.
float GetShareBeforeBorder(float distance, float border) {
    // With a border at 100, a distance of 75 gives 1 - 25 / 50 = 0.5. Negative distances give 1.
    const float half = border / 2;
    return distance > half ? 1 - (distance - half) / half : 1;
}

}  // namespace

void MagnifyingGlass::Fields(FieldVisitor& f) {
    f("m_RenderCamera", m_RenderCamera);
    f("m_Lens", m_Lens);
    f("m_TextureContainer", m_TextureContainer);
    f("m_HandleAnchor", m_HandleAnchor);
    f("m_ViewportSize", m_ViewportSize);
    f("m_MagnifiedScale", m_MagnifiedScale);
    f("m_MagnifyingDelay", m_MagnifyingDelay);
    f("m_DragMinDuration", m_DragMinDuration);
    f("m_AutoSnapTime", m_AutoSnapTime);
    f("m_MGZoomInSFX", m_MGZoomInSFX);
    f("m_MGZoomOutSFX", m_MGZoomOutSFX);
}

void MagnifyingGlass::OnCreated() {
    auto picture =
        std::make_shared<RenderTexture>(PICTURE_SIZE, PICTURE_SIZE, RenderTexture::Depth::Buffered);
    // Camera and lens share one texture, so what is filmed shows up in the lens without copying.
    m_RenderCamera->SetTargetTexture(picture);
    m_Lens->GetMaterial()->SetMainTexture(picture);
}

void MagnifyingGlass::OnFirstFrame() {
    m_TouchableComponent = std::make_unique<TouchInput::Components::TouchableComponent>(*this, false);
    m_TouchableComponent->GetTouchHandler()->HandleMultipleTouch = true;
    m_TouchableComponent->RegisterTouchComponent(TouchInput::TouchPriority::Lowest);
    m_AppearTimer.SetHandlingPauseManager(true);
    m_AppearTimer.SetStartTime(m_MagnifyingDelay);
    m_AppearTimer.OnDone.AddOnce(this, &MagnifyingGlass::OnAppearTimerDone);
}

void MagnifyingGlass::OnDestroyed() {
    Subject::OnDestroyed();
    m_TouchableComponent = nullptr;
}

void MagnifyingGlass::PreInit() {
    OnAppear();
    Init();
}

void MagnifyingGlass::OnAppear() {
    SetCameraScaleFactor(ScaleFactor);
    m_TextureContainer->GetObject().SetActive(true);
}

void MagnifyingGlass::OnDisappear() {
    m_TextureContainer->GetObject().SetActive(false);
    m_IsActive = false;
}

void MagnifyingGlass::OnAppearTimerDone() {
    if (m_IsActive) OnAppear();
}

void MagnifyingGlass::SetIsActive(bool isActive) {
    m_IsActive = isActive;
    // The glass stays visible; a pending timer is stopped so that it can't call OnAppear later.
    if (!isActive) m_AppearTimer.Stop();
}

void MagnifyingGlass::SetCameraScaleFactor(float factor) {
    // A viewport of 100 at scale 1.5 gives 66.67, cut to 66. The scale is a divisor and must not
    // be 0.
    m_RenderCamera->SetOrthographicSize(std::trunc(m_ViewportSize / m_MagnifiedScale * factor));
}

Vector2 MagnifyingGlass::GetHalfScreenSize() {
    const Camera& camera = GetMainCamera();
    // The orthographic size is half the height: 100 with an aspect of 1.5 gives 150 by 100.
    return {camera.GetOrthographicSize() * camera.GetAspect(), camera.GetOrthographicSize()};
}

// Touches.

bool MagnifyingGlass::OnTouchBegan(const TouchEvent& evt) {
    if (!m_IsActive) return false;
    TouchInput::TouchManager::GetInstance().CancelAllTouches();
    m_AppearTimer.Start();
    m_TouchDuration = 0;
    m_UserIsTouchingTheScreen = true;
    m_CurrentTouchPoint = GetMainCamera().ScreenToWorld(evt.Position).XY();
    NotifyObservers(Value::Object(TouchableComponentState::TouchBegan));
    AudioManager::PlayEffect(m_MGZoomOutSFX);
    return true;
}

void MagnifyingGlass::OnTouchMoved(const TouchEvent& evt) {
    if (!m_IsActive) return;
    m_CurrentTouchPoint = GetMainCamera().ScreenToWorld(evt.Position).XY();
    NotifyObservers(Value::Object(TouchableComponentState::TouchMoved));
}

void MagnifyingGlass::OnTouchEnded(const TouchEvent&) {
    // Doesn't ask for m_IsActive, so a touch is also finished properly when the glass was switched
    // off during it.
    m_AppearTimer.Stop();
    m_TouchDuration = 0;
    m_UserIsTouchingTheScreen = false;
    InitialAnchor = GetCenterPosition();
    // The glass rests where it was let go, but no higher than allowed: released at 80 with a limit
    // of 50, it goes to 50.
    InitialAnchor.y = std::min(InitialAnchor.y, HighestRest);
    GlideTo(InitialAnchor);
    AudioManager::PlayEffect(m_MGZoomInSFX);
    NotifyObservers(Value::Object(TouchableComponentState::TouchEnded));
}

// Moving.

void MagnifyingGlass::OnFrame() {
    if (Pausing::PauseManager::GetInstance().IsPaused()) return;
    // Comes before Follow: when the timer is done, OnAppear sets the camera for the resting size,
    // and Follow then puts the full size back.
    m_AppearTimer.Update();
    if (m_UserIsTouchingTheScreen) {
        m_TouchDuration += Time::Delta();
        if (m_TouchDuration > m_DragMinDuration) Follow(m_CurrentTouchPoint);
    } else if (m_IsActive) {
        Hover();
    }
}

void MagnifyingGlass::Hover() {
    m_HoveringTimer += Time::Delta();
    if (m_HoveringTimer >= 2 * Pi) m_HoveringTimer = 0;
    // Adds a step instead of setting a height, so the bob starts from wherever the glass is. The
    // sine is positive for half a round and negative for the other, which brings it back.
    m_TextureContainer->SetPosition(m_TextureContainer->GetPosition() +
                                    Vector3{0, HoverSpeed * std::sin(m_HoveringTimer)});
}

Vector3 MagnifyingGlass::GetLensScale(float factor) const {
    const float scale = Clamp(m_MagnifiedScale, 0, 2) * factor;
    return {scale, scale, 1};
}

void MagnifyingGlass::GlideTo(Vector2 position, Action onComplete) {
    SceneObject& lens = m_TextureContainer->GetObject();
    // An older glide would pull the lens towards another place at the same time.
    Tweens::Kill(lens);
    SetCameraScaleFactor(ScaleFactor);
    Tweens::Scale(lens, GetLensScale(ScaleFactor), m_AutoSnapTime);
    Tweens::Move(lens, {position, m_TextureContainer->GetPosition().z}, m_AutoSnapTime)
        .OnDone(std::move(onComplete));
}

void MagnifyingGlass::Follow(Vector2 finger) {
    Tweens::Kill(m_TextureContainer->GetObject());
    SetCameraScaleFactor(1);
    m_TextureContainer->SetLocalScale(GetLensScale(1));
    // Near these borders the hand would push the glass away from what stands there.
    const Vector2 half = GetHalfScreenSize();
    // The offset from the centre to the handle at full size. Taking it off the finger's position
    // puts the handle under the finger and the lens beside it.
    const Vector3 handle = m_HandleAnchor->GetLocalPosition() * m_MagnifiedScale;
    // With a handle at 20 and a border at 100, a finger at 75 puts the centre at 75 - 0.5 * 20 =
    // 65, and one at 100 puts it at 100.
    const float x = finger.x - GetShareBeforeBorder(finger.x, half.x) * handle.x;
    // The sign is turned because here the lower border counts.
    const float y = finger.y - GetShareBeforeBorder(-finger.y, half.y) * handle.y;
    const Vector3 place = m_TextureContainer->GetPosition();
    const Vector3 target{Clamp(x, -half.x, half.x), Clamp(y, -half.y, half.y), place.z};
    // Without this, observers would be told every frame while the finger rests.
    if (target == place) return;
    m_TextureContainer->SetPosition(target);
    // What lies under it now may be found, also when the finger has stopped.
    NotifyObservers(Value::Object(TouchableComponentState::TouchMoved));
}

}  // namespace Vexly::Gameplay
