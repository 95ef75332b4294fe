/*
 * Small layout helpers for the legal screens. Some set a rectangle's height from the screen, a
 * container or the parent; another stretches a line below a text, and the last swaps a button's
 * picture. The height helpers change the extra size, not the position. Those that listen to their
 * rectangle work again at each size change, while the screen's proportions are applied only once,
 * at creation.
 */
#include "grownup/legal/LegalLayout.h"

#include <algorithm>

#include "core/extensions/TextureExtensions.h"
#include "engine/device/Screen.h"

namespace Vexly::Legal::UI {

using Engine::Rectangle;
using Engine::Vector3;

namespace {

void SetExtraHeight(Rectangle& rectangle, float height) {
    // The width is written back unchanged.
    rectangle.SetExtraSize({rectangle.GetExtraSize().x, height});
}

}  // namespace

bool AspectRatioHeightScaler::IsEqualToScreenOrientation() {
    return Engine::Screen::Width < Engine::Screen::Height;
}

void AspectRatioHeightScaler::OnCreated() {
    if (!IsEqualToScreenOrientation()) return;
    auto& rectangle = GetObject().GetOrAdd<Rectangle>();
    // Division by an aspect below 1 makes it higher: a height of 100 becomes 200 at an aspect of
    // 0.5.
    rectangle.SetExtraSize({0, rectangle.GetExtraSize().y / Engine::Screen::GetAspect()});
}

void RelativeHeightScaler::Fields(Engine::FieldVisitor& f) {
    f("_containerRect", _containerRect);
    f("_percentOfContainer", _percentOfContainer);
}

void RelativeHeightScaler::CacheCurrentValues() {
    if (_containerRect)
        _percentOfContainer =
            GetObject().GetOrAdd<Rectangle>().GetExtraSize().y / _containerRect->GetExtraSize().y;
}

void RelativeHeightScaler::Scale() {
    if (_containerRect)
        SetExtraHeight(GetObject().GetOrAdd<Rectangle>(),
                       _containerRect->GetExtraSize().y * _percentOfContainer);
}

void UIScaleToParent::FitToParent() {
    auto& rectangle = GetObject().GetOrAdd<Rectangle>();
    if (const Rectangle* parent = rectangle.GetParent()) SetExtraHeight(rectangle, parent->GetExtraSize().y);
}

void UnderlineResizer::Fields(Engine::FieldVisitor& f) {
    f("_text", _text);
    f("_underlineRenderer", _underlineRenderer);
}

void UnderlineResizer::OnFrame() {
    if (_text && _underlineRenderer) _underlineRenderer->SetSortingOrder(_text->GetSortingOrder());
}

void UnderlineResizer::Resize() {
    if (!_text || !_underlineRenderer) return;
    constexpr float overhang = 1.15f;
    float written = _text->GetPreferredSize(Engine::Axis::Horizontal);
    // A text 100 wide gets a line of 115, but never one wider than the text's own rectangle.
    float width = std::min(_text->GetRectangle().GetWidth(), written * overhang);
    const Engine::Transform& place = _underlineRenderer->GetTransform();
    // The ends lie evenly about the renderer's own place, at -57.5 and 57.5 for a width of 115,
    // and are turned into world positions.
    _underlineRenderer->SetPositions(
        {place.ToWorld(Vector3{-width / 2, 5, -1}), place.ToWorld(Vector3{width / 2, 5, -1})});
}

void PressedImageButtonEffect::Fields(Engine::FieldVisitor& f) {
    VUIButtonEffect::Fields(f);
    f("_image", _image);
    f("_pressedImage", _pressedImage);
}

void PressedImageButtonEffect::OnCreated() {
    VUIButtonEffect::OnCreated();
    // Taken once, at creation; a picture set on the image later is replaced by this one after the
    // next press.
    if (_image) _originalSprite = _image->GetSprite();
    if (_pressedImage) _pressedSprite = Extensions::ToSprite(_pressedImage);
}

void PressedImageButtonEffect::Show(const std::shared_ptr<Engine::Sprite>& sprite) const {
    if (_image) _image->SetSprite(sprite);
}

void PressedImageButtonEffect::OnButtonPressed(IVUIButton&) {
    Show(_pressedSprite);
}
void PressedImageButtonEffect::OnButtonReleased(IVUIButton&) {
    Show(_originalSprite);
}
void PressedImageButtonEffect::OnButtonDeselected(IVUIButton&) {
    // Losing the selection ends the pressed look even if no release came.
    Show(_originalSprite);
}

}  // namespace Vexly::Legal::UI
