#include "flow_ui/widgets/VUIAutoScroller.h"

#include "flow_ui/widgets/ScreenUtility.h"

namespace Vexly::UI {

void VUIAutoScroller::Fields(Engine::FieldVisitor& f) {
    f("_easeType", _easeType);
    f("_animationDuration", _animationDuration);
    f("_edgePadding", _edgePadding);
}

void VUIAutoScroller::OnCreated() {
    _scroller = GetObject().GetBelow<VUIScrollRect>();
    for (auto* button : GetObject().GetAllBelow<Interfaces::IVUIButton>(Engine::Inactive::Included))
        button->Selected.Add(this, &VUIAutoScroller::OnElementSelected);
}

void VUIAutoScroller::OnElementSelected(Interfaces::IVUIButton& button) {
    auto* component = dynamic_cast<Engine::Component*>(&button);
    if (!component) return;
    const Engine::Transform& place = component->GetTransform();
    if (!Utilities::ScreenUtility::IsPointOnScreen(place.GetPosition(), -_edgePadding))
        ScrollToPosition(place);
}

void VUIAutoScroller::ScrollToPosition(const Engine::Transform& target) {
    if (!_scroller) return;
    Engine::Tweens::Kill(*this);
    Engine::Tweens::Value(*this, _scroller->GetVerticalNormalizedPosition(),
                          GetVerticalNormalizedPosition(target), _animationDuration,
                          [this](float position) {
                              if (_scroller) _scroller->SetVerticalNormalizedPosition(position);
                          })
        .SetEase(_easeType);
}

float VUIAutoScroller::GetVerticalNormalizedPosition(const Engine::Transform& target) const {
    const Engine::Rectangle* content = _scroller ? _scroller->GetContent() : nullptr;
    if (!content || content->GetHeight() <= 0) return 0;
    float bottom = content->GetWorldCorners()[0].y;
    return Engine::Clamp01((target.GetPosition().y - bottom) / (content->GetHeight() * ScrollerHeightScaler));
}

}  // namespace Vexly::UI
