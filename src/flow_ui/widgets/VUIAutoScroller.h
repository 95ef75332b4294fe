#pragma once

#include "flow_ui/widgets/CanvasKinds.h"

namespace Vexly::UI {

/// Scrolls to what the keys select near the edge of the screen or outside it. Under a finger nothing moves.
class VUIAutoScroller : public Engine::Component {
public:
    /// The share of the content's height that the way from its bottom to its top is taken for.
    static constexpr float ScrollerHeightScaler = 0.75f;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    void ScrollToPosition(const Engine::Transform& target);
    float GetVerticalNormalizedPosition(const Engine::Transform& target) const;

private:
    void OnElementSelected(Engine::SceneObject& element);

    Engine::Ease _easeType = Engine::Ease::OutQuad;
    float _animationDuration = 0.5f;
    /// How far inside the screen a button must be.
    float _edgePadding = 100;
    Engine::Ref<VUIScrollRect> _scroller;
};

}  // namespace Vexly::UI
