/*
 * Listens to selections and scrolls the view below it when a selected element of its own lies too
 * near the edge. OnElementSelected decides whether to move, and ScrollToPosition works out where
 * to and starts the animation.
 */
#include "flow_ui/widgets/VUIAutoScroller.h"

#include "engine/canvas/EventSystem.h"
#include "flow_ui/widgets/ScreenUtility.h"

namespace Vexly::UI {

void VUIAutoScroller::Fields(Engine::FieldVisitor& f) {
    f("_easeType", _easeType);
    f("_animationDuration", _animationDuration);
    f("_edgePadding", _edgePadding);
}

void VUIAutoScroller::OnCreated() {
    _scroller = GetObject().GetBelow<VUIScrollRect>();
    Engine::EventSystem::Selected.Add(this, &VUIAutoScroller::OnElementSelected);
}

void VUIAutoScroller::OnElementSelected(Engine::SceneObject& element) {
    // The event is shared, so selections that belong to other scrollers arrive here too.
    if (element.GetAbove<VUIAutoScroller>() != this) return;
    const Engine::Transform& place = element.GetTransform();
    // The negative margin shrinks the screen: with half a height of 540 and a padding of 100,
    // anything beyond 440 from the middle scrolls.
    if (!Utilities::ScreenUtility::IsPointOnScreen(place.GetPosition(), -_edgePadding))
        ScrollToPosition(place);
}

void VUIAutoScroller::ScrollToPosition(const Engine::Transform& target) {
    if (!_scroller) return;
    float position = GetVerticalNormalizedPosition(target);
    // In long lists that alone may leave the target outside.
    if (const auto* rectangle = target.GetObject().Get<Engine::Rectangle>())
        position = _scroller->FindPositionShowing(*rectangle, position);
    _scroller->ScrollTo(position, _animationDuration, _easeType);
}

float VUIAutoScroller::GetVerticalNormalizedPosition(const Engine::Transform& target) const {
    const Engine::Rectangle* content = _scroller ? _scroller->GetContent() : nullptr;
    // Also keeps the division below from a height of zero.
    if (!content || content->GetHeight() <= 0) return 0;
    float bottom = content->GetWorldCorners()[0].y;
    // With a height of 1000, a target 300 above the bottom gives 300 / 750 = 0.4; from 750 upwards
    // the result stays at 1.
    return Engine::Clamp01((target.GetPosition().y - bottom) / (content->GetHeight() * ScrollerHeightScaler));
}

}  // namespace Vexly::UI
