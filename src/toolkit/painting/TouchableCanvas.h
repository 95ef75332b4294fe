#pragma once

#include "engine/drawing/Camera.h"
#include "toolkit/painting/Canvas.h"
#include "toolkit/touch/TouchableComponent.h"

namespace Vexly::Gameplay::Drawing {

/// A canvas for fingers, several at once. It needs a collider beside it, and tells its observers the
/// TouchableComponentState of every touch once that is painted.
class TouchableCanvas : public Canvas, public TouchInput::ITouchable {
public:
    // Read in the first frame: later changes of these have no effect.
    TouchInput::TouchPriority TouchPriority = TouchInput::TouchPriority::Lowest;
    bool SwallowsTouches = false;
    bool HandleMultipleTouch = true;
    /// A new finger ends the strokes of the others.
    bool CancelPreviousTouches = true;

    /// Name of the camera through which the fingers see the canvas; the main camera when empty.
    std::string CameraKey;
    /// From the finger to where it paints, in the world.
    Engine::Vector2 TouchOffset;
    /// Found by the first touch unless it was set.
    Engine::Ref<Engine::Camera> Camera;

    /// Where a finger was last.
    struct Finger {
        Engine::Vector2 CanvasPosition;
        /// In the world as the GUI camera sees it.
        Engine::Vector3 TouchPosition;
        /// In the world as the canvas's own camera sees it.
        Engine::Vector3 TouchPositionOfSelectedCamera;
        bool WasInsideTexture = false;
        /// Outlives the touch: the next one of this finger goes on from here.
        StrokeDirections Directions;
    };

    bool IsTouchEnabled() const { return _isTouchEnabled; }
    /// Switching it off ends all strokes.
    void SetTouchEnabled(bool isEnabled);

    Engine::Vector2 ToTexturePosition(Engine::Vector2 screenPosition, const Engine::Camera* camera,
                                      bool& isInsideTexture) const;

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

protected:
    /// A stroke begins on the canvas; nothing of it is painted yet.
    virtual void OnStrokeBegan(Engine::Vector2 /*position*/) {}

    /// None for a finger that the canvas doesn't follow.
    Finger* FindFinger(int fingerId);

private:
    void FindCamera();
    void Note(Finger& finger, const TouchInput::TouchEvent& evt, Engine::Vector2 canvasPosition,
              bool isInsideTexture);
    void Notify(TouchInput::Components::TouchableComponentState state);

    bool _isTouchEnabled = true;
    std::vector<Finger> _fingers;
    std::unique_ptr<TouchInput::Components::TouchableComponent> _touchableComponent;
};

}  // namespace Vexly::Gameplay::Drawing
