/*
 * Moves an object as the visible area of an orthographic camera changes. Setup records the
 * camera's size and, once, the object's starting place. Refresh runs on each frame and on the
 * camera's size event, works out the usable size and, if it differs from the stored one, has the
 * object placed again. Each new place is computed from the starting place, not from the present
 * one, so repeated moves don't add up.
 */
#include "touch_ui/layout/RepositionToResizeCam.h"

#include "engine/objects/SceneObject.h"
#include "flow_ui/layouts/ScreenLayouts.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::UI::Components {

using Cameras::CameraManager;
using Engine::Vector2;
using Engine::Vector3;

namespace {

Vector2 GetVisibleSize(const Engine::Camera& camera) {
    float height = 2 * camera.GetOrthographicSize();
    return {height * camera.GetAspect(), height};
}

}  // namespace

void RepositionToResizeCam::Fields(Engine::FieldVisitor& f) {
    f("Camera", Camera);
    f("RepositionAxis", _axis);
    f("DefaultSize", _defaultSize);
    f("TweakOffset", _tweakOffset);
    f("UseAbsolutePosition", _useAbsolutePosition);
    f("RespectSafeArea", RespectSafeArea);
}

void RepositionToResizeCam::OnCreated() {
    Setup();
    Reposition();
    CameraManager::OnOrthograpicCameraSizeChanged.Add([this] { Refresh(); }, this);
}

void RepositionToResizeCam::Setup() {
    if (!Camera) Camera = CameraManager::GetInstance().GetGUICamera();
    Vector2 size = GetVisibleSize(*Camera);
    ScreenWidth = size.x;
    ScreenHeight = size.y;
    // Refresh can call Setup again after the object has moved; taking the place then would make a
    // shifted place the new start.
    if (!std::exchange(_isInitialized, true)) _startPosition = GetTransform().GetLocalPosition();
}

void RepositionToResizeCam::Refresh(bool forceReposition) {
    if (!Camera) Setup();
    Vector2 size = GetVisibleSize(*Camera);
    if (RespectSafeArea) {
        Vector2 ratios = GetSafeAreaRatiosForSymmetricInsets();
        SafeAreaRatioX = ratios.x;
        SafeAreaRatioY = ratios.y;
        size = {size.x * ratios.x, size.y * ratios.y};
    }
    // Setup stores the size without safe area or Scaler, so where these aren't 1 the first Refresh
    // moves the object again.
    size = {size.x * Scaler.x, size.y * Scaler.y};
    bool isSame = size.x == ScreenWidth && size.y == ScreenHeight;
    // A refusal by ShouldReposition holds even when forced. The stored size stays old then, so a
    // later Refresh still sees the difference.
    if ((isSame && !forceReposition) || !ShouldReposition()) return;
    ScreenWidth = size.x;
    ScreenHeight = size.y;
    Reposition();
}

void RepositionToResizeCam::Reposition(float screenWidth, float screenHeight) {
    GetTransform().SetLocalPosition(GetNewPosition(screenWidth, screenHeight));
    PositionUpdated();
}

Vector3 RepositionToResizeCam::GetNewPosition(float screenWidth, float screenHeight) {
    using enum RepositiontoResizeCamAxis;
    Vector3 place = _startPosition;
    if (_axis != YOnly) place.x += GetOffset(_startPosition.x, screenWidth, _defaultSize.x);
    if (_axis != XOnly) place.y += GetOffset(_startPosition.y, screenHeight, _defaultSize.y);
    return place;
}

float RepositionToResizeCam::GetOffset(float start, float size, float defaultSize) const {
    // With start 100, no tweak and a width of 1280 against 1024, the offset is 0.25 * 100 = 25.
    if (!_useAbsolutePosition) return (size / defaultSize - 1) * (start + _tweakOffset);
    float growth = (size - defaultSize) / 2;
    // From 1024 to 1280 each edge moves by 128: a start of -400 becomes -528 and stays 112 from
    // the left edge. A start of 0 counts as positive.
    return start < 0 ? -growth : growth;
}

Vector2 RepositionToResizeCam::GetSafeAreaRatiosForSymmetricInsets() {
    // The padding is taken off both sides: 0.05 leaves 0.9.
    return Vector2{1, 1} - Utilities::SafeAreaPadding::GetSafePaddingRatio() * 2;
}

}  // namespace Vexly::UI::Components
