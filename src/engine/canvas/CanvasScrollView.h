#pragma once

#include "engine/canvas/Selectable.h"
#include "engine/frame/Ease.h"

namespace Engine {

/// A window on content that is higher than itself and follows the finger. The content stands directly below
/// the window, with a mask around it.
class CanvasScrollView : public Component, public DragTarget {
public:
    void Fields(FieldVisitor& f) override;
    void OnAfterFrame() override;

    Rectangle* GetContent() const { return _content.Get(); }
    void SetContent(Rectangle* content) { _content = content; }
    /// 0 shows the bottom of the content, 1 its top.
    float GetVerticalNormalizedPosition() const;
    void SetVerticalNormalizedPosition(float position);
    /// On the way there, whoever scrolls otherwise takes over.
    void ScrollTo(float position, float seconds, Ease ease);
    /// Of the positions at which all of the rectangle is seen, the one nearest to this.
    float FindPositionShowing(const Rectangle& shown, float position) const;
    /// A direction key scrolls on, if there is more to see before the next control, or without one. False
    /// when there isn't.
    static bool ReadOn(SelectableDirection direction, const Selectable* next);

    /// From the top of one rectangle to the bottom of the other, also while they grow, until the player
    /// scrolls. What is higher than the window is seen from its top.
    void KeepInSight(Rectangle& top, Rectangle& bottom);

    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;

private:
    /// How far the content's bottom lies below that of the window.
    float GetHiddenBelow() const;
    /// What doesn't fit the window.
    float GetExcess() const;
    const Rectangle* GetWindow() const;
    bool ReadPart(bool isUpwards, const Selectable* next);
    void MoveContent(float up);
    void ShowKept();

    Ref<Rectangle> _content;
    Ref<Rectangle> _keptTop;
    Ref<Rectangle> _keptBottom;
    bool _isDragged = false;
    /// Units a second.
    float _speed = 0;
    float _draggedBy = 0;
};

/// Content may carry it; a view is scrolled by the finger alone.
class CanvasScrollbar : public Selectable {};

}  // namespace Engine
