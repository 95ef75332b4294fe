/*
 * Lets an object state preferred sizes and lets fitters size their own rectangle. Setting a new
 * preference only marks the rectangle for layout. The fitters do their work in SetLayout, and
 * there only when called for the vertical axis.
 */
#include "engine/canvas/LayoutElement.h"

#include <algorithm>
#include <utility>

namespace Engine {

void LayoutElement::Fields(FieldVisitor& f) {
    f("preferredWidth", _preferred.x);
    f("preferredHeight", _preferred.y);
    f("ignoreLayout", _ignoresLayout);
    f("shrinks", _shrinks);
}

void LayoutElement::MarkForLayout() const {
    GetObject().GetOrAdd<Rectangle>().MarkForLayout();
}

void LayoutElement::SetPreferredWidth(float width) {
    // The exchange stores the new width and hands back the old one, so setting the same width
    // again asks for no layout.
    if (std::exchange(_preferred.x, width) != width) MarkForLayout();
}

void LayoutElement::SetPreferredHeight(float height) {
    if (std::exchange(_preferred.y, height) != height) MarkForLayout();
}

void ContentSizeFitter::Fields(FieldVisitor& f) {
    f("margin", _margin);
}

void ContentSizeFitter::OnEnabled() {
    GetObject().GetOrAdd<Rectangle>().MarkForLayout();
}

void ContentSizeFitter::SetLayout(Axis axis) {
    if (axis == Axis::Horizontal) return;
    auto& rectangle = GetObject().GetOrAdd<Rectangle>();
    float preferred = Layout::GetPreferredSize(rectangle, axis);
    // Negative means there is no preference, so the height stays as it is.
    if (preferred < 0) return;
    const Rectangle* parent = _margin ? rectangle.GetParent() : nullptr;
    // With a preferred height of 400, a parent 300 high and a margin of 20, the height becomes
    // 280.
    rectangle.SetHeight(parent ? std::min(preferred, parent->GetHeight() - *_margin) : preferred);
}

void AspectRatioFitter::Fields(FieldVisitor& f) {
    f("mode", _mode);
    f("aspectRatio", _aspectRatio);
}

void AspectRatioFitter::OnEnabled() {
    GetObject().GetOrAdd<Rectangle>().MarkForLayout();
}

void AspectRatioFitter::SetLayout(Axis axis) {
    auto& rectangle = GetObject().GetOrAdd<Rectangle>();
    const Rectangle* parent = rectangle.GetParent();
    if (axis == Axis::Horizontal || _aspectRatio <= 0) return;
    if (_mode == AspectMode::WidthControlsHeight) {
        rectangle.SetHeight(rectangle.GetWidth() / _aspectRatio);
    } else if (_mode == AspectMode::HeightControlsWidth) {
        rectangle.SetWidth(rectangle.GetHeight() * _aspectRatio);
    } else if (parent) {
        // The largest size of this ratio that fits: a parent of 300 by 100 and a ratio of 2 give
        // min(300, 200), so 200 by 100.
        float width = std::min(parent->GetWidth(), parent->GetHeight() * _aspectRatio);
        rectangle.SetSize({width, width / _aspectRatio});
    }
}

}  // namespace Engine
