/*
 * Three independent components that fit canvas objects to the screen or to a rectangle. One
 * remembers a grid's settings, rescales them when its size changes and restores them when
 * disabled. The other two act once, on creation: one scales its object if the orientation matches,
 * the other moves anchors inward by the share of the screen that cutouts take.
 */
#include "flow_ui/layouts/ScreenLayouts.h"

#include "core/services/IHardwareService.h"
#include "engine/device/Screen.h"

namespace Vexly::UI::Utilities {

using Engine::Vector2;
namespace Screen = Engine::Screen;

void GridLayoutGroupScaler::OnEnabled() {
    if (!_layoutGroup) return;
    // A stored value other than zero is kept, so enabling again doesn't take a rescaled size for
    // the original.
    if (_initialCellSize == Vector2{}) _initialCellSize = _layoutGroup->GetCellSize();
    if (_initialSpacing == Vector2{}) _initialSpacing = _layoutGroup->GetSpacing();
}

void GridLayoutGroupScaler::OnDisabled() {
    if (!_layoutGroup) return;
    _layoutGroup->SetCellSize(_initialCellSize);
    _layoutGroup->SetSpacing(_initialSpacing);
}

void GridLayoutGroupScaler::UpdateCellSize() {
    if (!_layoutGroup || !_parentRectTransform || _layoutGroup->GetConstraintCount() < 1) return;
    if (_layoutGroup->GetConstraint() != Engine::GridConstraint::FixedColumnCount) return;
    auto columns = static_cast<float>(_layoutGroup->GetConstraintCount());
    float cell = _parentRectTransform->GetWidth() / columns - _layoutGroup->GetSpacing().x * columns * 0.5f;
    _layoutGroup->SetCellSize({cell, cell});
    // Starts from the stored spacing, so ratios don't multiply from call to call: a cell of 150
    // instead of 100 turns a spacing of 10 into 15. The check prevents a division by zero.
    if (_initialCellSize.x > 0) _layoutGroup->SetSpacing(_initialSpacing * (cell / _initialCellSize.x));
}

void OrientationSpecificScaler::Fields(Engine::FieldVisitor& f) {
    f("_orientation", _orientation);
    f("_scale", _scale);
}

void OrientationSpecificScaler::OnCreated() {
    if (IsEqualToScreenOrientation(_orientation))
        GetTransform().SetLocalScale(Engine::Scale(GetTransform().GetLocalScale(), _scale));
}

bool OrientationSpecificScaler::IsEqualToScreenOrientation(Orientation orientation) {
    return orientation == Orientation::Landscape ? Screen::Height < Screen::Width
                                                 : Screen::Width < Screen::Height;
}

Vector2 SafeAreaPadding::GetSafePaddingRatio() {
    Vector2 covered;
    if (auto display = Hardware::IDisplay::GetFirst()) {
        for (const Engine::Rect& cutout : display->GetCutouts()) covered += {cutout.width, cutout.height};
    }
    return {covered.x / static_cast<float>(Screen::Width), covered.y / static_cast<float>(Screen::Height)};
}

void SafeAreaPadding::ApplyPadding(Engine::Rectangle* rectangle) {
    if (!rectangle) return;
    Vector2 padding = GetSafePaddingRatio();
    // Builds on the current anchors, so a second call pads again: with a padding of 0.05, anchors
    // 0 and 1 become 0.05 and 0.95, then 0.1 and 0.9.
    rectangle->SetAnchors(rectangle->GetAnchorMin() + padding, rectangle->GetAnchorMax() - padding);
}

}  // namespace Vexly::UI::Utilities
