/*
 * Lays out a row of two sides, deriving both widths from one ratio and the common height from the
 * picture's proportions. The vertical input pass computes _imageSize and _remainderSize; SetLayout
 * applies them to the two side rectangles. If a listed child is missing or inactive, ShareOut
 * recomputes these sizes just before they are applied.
 */
#include "flow_ui/layouts/SplitLayoutGroup.h"

#include <algorithm>

namespace Vexly::UI::Layouts {

using Engine::Axis;

void SplitLayoutGroup::Fields(Engine::FieldVisitor& f) {
    HorizontalLayoutGroup::Fields(f);
    f("_image", _image);
    f("_parentRectTransform", _parentRectTransform);
    f("_leftTransform", _leftTransform);
    f("_rightTransform", _rightTransform);
    f("_leftChildren", _leftChildren);
    f("_rightChildren", _rightChildren);
    f("_widthRatio", _widthRatio);
    f("_defaultInverseRatio", _defaultInverseRatio);
}

void SplitLayoutGroup::OnCreated() {
    HorizontalLayoutGroup::OnCreated();
    // Read only here: a sprite set later doesn't change the proportions. Without a sprite at this
    // point the default ratio applies, and that is 0, so no height, unless the field is set.
    _imageAspectRatio = GetNativeImageInverseAspectRatio(_image.Get(), _defaultInverseRatio);
    _layoutElement = GetObject().Get<Engine::LayoutElement>();
}

float SplitLayoutGroup::GetNativeImageInverseAspectRatio(const Engine::CanvasImage* image,
                                                         float defaultRatio) {
    if (!image || !image->GetSprite()) return defaultRatio;
    const Engine::Rect& part = image->GetSprite()->GetRect();
    return part.height / part.width;
}

int SplitLayoutGroup::GetActiveChildrenCount(const std::vector<Rectangle>& list) {
    return static_cast<int>(std::ranges::count_if(list, [](const Rectangle& rectangle) {
        return rectangle && rectangle->GetObject().IsActiveInScene();
    }));
}

void SplitLayoutGroup::RecalculateContainerSize() {
    if (!_parentRectTransform) return;
    // With a width of 420, a spacing of 20, a ratio of 0.75 and an inverse aspect ratio of 0.5,
    // the picture gets 300 by 150 and the remainder 100 by 150.
    float room = _parentRectTransform->GetWidth() - GetSpacing();
    float left = room * _widthRatio;
    _imageSize = {left, left * _imageAspectRatio};
    _remainderSize = {room - left, _imageSize.y};
}

void SplitLayoutGroup::CalculateInput(Axis axis) {
    if (axis == Axis::Vertical) {
        RecalculateContainerSize();
        if (_layoutElement) _layoutElement->SetPreferredHeight(_imageSize.y);
    }
    HorizontalLayoutGroup::CalculateInput(axis);
}

void SplitLayoutGroup::SetLayout(Axis axis) {
    // The base class goes first, so the sizes set here for the two sides have the last word.
    HorizontalLayoutGroup::SetLayout(axis);
    UpdateTransformSizes();
}

void SplitLayoutGroup::UpdateTransformSizes() {
    int left = GetActiveChildrenCount(_leftChildren);
    int right = GetActiveChildrenCount(_rightChildren);
    // An empty reference counts as inactive, so a list that holds one is never complete. Two empty
    // lists are.
    bool isComplete =
        left == static_cast<int>(_leftChildren.size()) && right == static_cast<int>(_rightChildren.size());
    if (!isComplete) ShareOut(left, right);
    if (_leftTransform) _leftTransform->SetSize(_imageSize);
    if (_rightTransform) _rightTransform->SetSize(_remainderSize);
}

/// The share that follows from what is active stays in force.
void SplitLayoutGroup::ShareOut(int activeLeft, int activeRight) {
    auto shareOf = [](int active, std::size_t all) {
        auto count = static_cast<float>(all);
        return static_cast<float>(active) / (count * count);
    };
    if (activeLeft == 0 && !_rightChildren.empty())
        _widthRatio = shareOf(activeRight, _rightChildren.size());
    else if (activeLeft > 0 && activeRight == 0)
        _widthRatio = shareOf(activeLeft, _leftChildren.size());
    if (!_parentRectTransform) return;
    float width = _parentRectTransform->GetWidth();
    float left = (width - GetSpacing()) * _widthRatio;
    float height = left * _imageAspectRatio;
    bool hasBoth = activeLeft > 0 && activeRight > 0;
    // A side that stands alone takes the full width, with no spacing deducted, and the other gets
    // 0: at a width of 420, that is 420 and 0.
    _imageSize = {hasBoth ? left : activeLeft > 0 ? width : 0, height};
    _remainderSize = {hasBoth ? width - GetSpacing() - left : activeRight > 0 ? width : 0, height};
}

}  // namespace Vexly::UI::Layouts
