/*
 * Turns touches into strokes on the canvas. Each touch event is converted from the screen through
 * the chosen camera into a texture position, painted as a line from the finger's last position,
 * and then stored as the start of the next line. The slots for the fingers are made on creation,
 * while the touch handler is registered in the first frame. Observers are notified after the
 * painting, so they see the canvas with the stroke already on it.
 */
#include "toolkit/painting/TouchableCanvas.h"

#include "toolkit/cameras/CameraManager.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Gameplay::Drawing {

using Engine::Vector2;
using TouchInput::TouchEvent;
using TouchInput::Components::TouchableComponentState;

void TouchableCanvas::Fields(Engine::FieldVisitor& f) {
    Canvas::Fields(f);
    f("TouchPriority", TouchPriority);
    f("SwallowsTouches", SwallowsTouches);
    f("HandleMultipleTouch", HandleMultipleTouch);
    f("CancelPreviousTouches", CancelPreviousTouches);
    f("CameraKey", CameraKey);
    f("TouchOffset", TouchOffset);
}

void TouchableCanvas::OnCreated() {
    Canvas::OnCreated();
    // Finger ids index this list directly, so its size decides which fingers are followed.
    _fingers.resize(static_cast<std::size_t>(TouchInput::TouchManager::GetInstance().GetMaxTouchesCount()));
}

void TouchableCanvas::OnFirstFrame() {
    Canvas::OnFirstFrame();
    _touchableComponent =
        std::make_unique<TouchInput::Components::TouchableComponent>(*this, SwallowsTouches);
    _touchableComponent->GetTouchHandler()->HandleMultipleTouch = HandleMultipleTouch;
    _touchableComponent->GetTouchHandler()->ShouldCancelPreviousTouches = CancelPreviousTouches;
    _touchableComponent->RegisterTouchComponent(TouchPriority);
}

void TouchableCanvas::OnDestroyed() {
    Canvas::OnDestroyed();
    _touchableComponent = nullptr;
}

void TouchableCanvas::SetTouchEnabled(bool isEnabled) {
    _isTouchEnabled = isEnabled;
    // Before the first frame there is no component yet, and then only the flag changes. Moves
    // don't check the flag themselves, so running touches have to be cancelled here.
    if (!isEnabled && _touchableComponent) _touchableComponent->GetTouchHandler()->CancelAllTouches();
}

TouchableCanvas::Finger* TouchableCanvas::FindFinger(int fingerId) {
    bool isFollowed = fingerId >= 0 && static_cast<std::size_t>(fingerId) < _fingers.size();
    return isFollowed ? &_fingers[static_cast<std::size_t>(fingerId)] : nullptr;
}

void TouchableCanvas::FindCamera() {
    // A camera that was set or found before is kept, so a later change of CameraKey has no effect
    // while it exists.
    if (Camera) return;
    auto& cameras = Cameras::CameraManager::GetInstance();
    Camera = CameraKey.empty() ? cameras.GetMainCamera() : cameras[CameraKey];
}

Vector2 TouchableCanvas::ToTexturePosition(Vector2 screenPosition, const Engine::Camera* camera,
                                           bool& isInsideTexture) const {
    isInsideTexture = true;
    if (!camera) return {};
    return WorldPositionToTexturePosition(camera->ScreenToWorld(screenPosition) + TouchOffset,
                                          isInsideTexture);
}

bool TouchableCanvas::OnTouchBegan(const TouchEvent& evt) {
    if (!_isTouchEnabled) return false;
    FindCamera();
    if (Finger* finger = FindFinger(evt.FingerId)) {
        bool isInside = true;
        Vector2 position = ToTexturePosition(evt.Position, Camera.Get(), isInside);
        // Noted even when the touch begins outside, so that a finger sliding in has a position to
        // start its line from.
        Note(*finger, evt, position, isInside);
        if (isInside) {
            OnStrokeBegan(position);
            // A line without length leaves a dot, so a tap paints too.
            RenderLine(position, position);
        }
    }
    Notify(TouchableComponentState::TouchBegan);
    return true;
}

void TouchableCanvas::OnTouchMoved(const TouchEvent& evt) {
    if (Finger* finger = FindFinger(evt.FingerId)) {
        bool isInside = true;
        Vector2 position = ToTexturePosition(evt.Position, Camera.Get(), isInside);
        // The segment that crosses the border is painted in both directions, in and out, so
        // strokes reach the edge. When both ends are outside, nothing is painted.
        if (isInside || finger->WasInsideTexture) {
            if (UseSmoothLine)
                RenderSmoothLine(finger->CanvasPosition, position, finger->Directions);
            else
                RenderLine(finger->CanvasPosition, position);
            // The finger has left the canvas: a smooth line that comes back in must not continue
            // the curve of the part that went out.
            if (!isInside) finger->Directions = {};
        }
        // Only now, because the lines above still need the previous position.
        Note(*finger, evt, position, isInside);
    }
    Notify(TouchableComponentState::TouchMoved);
}

void TouchableCanvas::OnTouchEnded(const TouchEvent&) {
    Notify(TouchableComponentState::TouchEnded);
}

void TouchableCanvas::Note(Finger& finger, const TouchEvent& evt, Vector2 canvasPosition,
                           bool isInsideTexture) {
    const Engine::Camera* guiCamera = Cameras::CameraManager::FindGUICamera();
    if (guiCamera) finger.TouchPosition = guiCamera->ScreenToWorld(evt.Position);
    if (Camera) finger.TouchPositionOfSelectedCamera = Camera->ScreenToWorld(evt.Position);
    finger.CanvasPosition = canvasPosition;
    finger.WasInsideTexture = isInsideTexture;
}

void TouchableCanvas::Notify(TouchableComponentState state) {
    NotifyObservers(Engine::Value::Object(state));
}

}  // namespace Vexly::Gameplay::Drawing
