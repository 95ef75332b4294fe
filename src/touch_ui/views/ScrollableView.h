#pragma once

#include <memory>

#include "engine/physics/BoxCollider.h"
#include "toolkit/touch/TouchableComponent.h"
#include "touch_ui/buttons/UIButton.h"
#include "touch_ui/views/ClipShaders.h"
#include "touch_ui/views/DragDrift.h"

namespace Vexly::UI::Components {

/// A window, the box collider beside it, through which a longer object is seen and dragged. Observers are
/// told the TouchPhase: Began and Ended for a finger, Moved whenever the content has moved.
class ScrollableView : public Patterns::Observer::Subject, public TouchInput::ITouchable {
public:
    /// Has a box collider around all of its content.
    Engine::Ref<Engine::SceneObject> ScrollingObject;
    /// Lie on the content. A drag is no tap.
    std::vector<Engine::Ref<UIButton>> ButtonsToCancelOnMove;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override;

    /// For content that has changed, or a window that has moved. Most changes are noticed by themselves.
    virtual void Refresh();
    /// The content begins where the window begins.
    void SnapTopOrLeft();
    void SnapBottomOrRight();
    /// Upwards or to the right, as far as the content goes.
    void MoveWithDelta(float delta);

    // In the world, along the axis.
    float GetScrollViewTopOrLeft() const { return GetEdge(GetWindow(), true); }
    float GetScrollViewBottomOrRight() const { return GetEdge(GetWindow(), false); }
    float GetScrollingObjectTopOrLeft() const { return GetEdge(GetContent(), true); }
    float GetScrollingObjectBottomOrRight() const { return GetEdge(GetContent(), false); }

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

protected:
    /// Cuts off what the screen doesn't show of the window.
    virtual void ClipBoxToScreen();
    virtual void UpdateClipingShader(Engine::SceneObject& parent, float clipPosTopOrLeft,
                                     float clipPosBottomOrRight, const Engine::Shader* clipShader,
                                     const Engine::Shader* clipTextShader);

private:
    float Along(Engine::Vector3 v) const { return _isVertical ? v.y : v.x; }
    Engine::Bounds GetWindow() const { return _window->GetWorldBounds(); }
    Engine::Bounds GetContent() const;
    /// Relative to the content's place, so that it stays the same while that is dragged.
    Engine::Bounds MeasureContent() const;
    float GetEdge(const Engine::Bounds& box, bool isTopOrLeft) const;
    bool IsLongerThanWindow() const;
    void Snap(bool toTopOrLeft);
    void Tell(TouchInput::TouchPhase phase) { NotifyObservers(Engine::Value::Object(phase)); }

    TouchInput::TouchPriority _touchPriority = TouchInput::TouchPriority::Interface6;
    bool _isVertical = true;
    bool _isClipBoxToScreen = false;
    /// The middle of the screen for that; the world's origin without one.
    Engine::Ref<Engine::Transform> _parentRoot;
    bool _handleMultiTouches = true;
    std::string _verticalClipShader{ClipShaders::Vertical};
    std::string _horizontalClipShader{ClipShaders::Horizontal};
    std::string _verticalTextClipShader{ClipShaders::VerticalText};
    std::string _horizontalTextClipShader{ClipShaders::HorizontalText};

    std::unique_ptr<TouchInput::Components::TouchableComponent> _touch;
    Engine::Ref<Engine::BoxCollider> _window;
    DragDrift _drag;
    Engine::Vector3 _lastPosition;
    Engine::Bounds _lastContent;
};

}  // namespace Vexly::UI::Components
