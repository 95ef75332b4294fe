/*
 * Subscribes to the four press responses of the button on the same object and changes the target's
 * transform with them. The resting scale and position are stored beforehand; a press applies the
 * held values, and release, fire and cancel restore the stored ones. Each derived OnCreated calls
 * its base first, because the base fills in SceneNodeToEffect.
 */
#include "touch_ui/buttons/UIButtonEffect.h"

#include "core/utilities/DelayCall.h"

namespace Vexly::UI::Components {

void UIButtonEffect::OnCreated() {
    if (!SceneNodeToEffect) SceneNodeToEffect = GetObject();
    auto* button = GetObject().Get<UIButton>();
    if (!button) return;
    // The handlers are virtual, so these pointers reach the overrides of the derived effect.
    button->ButtonDownResponse.Add(this, &UIButtonEffect::OnButtonDown);
    button->ButtonUpResponse.Add(this, &UIButtonEffect::OnButtonUp);
    button->ButtonFiredResponse.Add(this, &UIButtonEffect::OnButtonFire);
    button->ButtonCancelResponse.Add(this, &UIButtonEffect::OnButtonCancel);
}

void UIButtonScaleEffect::Fields(Engine::FieldVisitor& f) {
    UIButtonEffect::Fields(f);
    f("_downScale", _downScale);
    f("_useScaleByFactor", _useScaleByFactor);
    f("_scaleByFactor", _scaleByFactor);
}

void UIButtonScaleEffect::OnCreated() {
    UIButtonEffect::OnCreated();
    _initialScale = SceneNodeToEffect->GetTransform().GetLocalScale();
    // With an initial scale of 2 and a factor of 0.9 the held scale is 1.8. Without the factor,
    // _downScale is used as it stands, whatever the initial scale.
    if (_useScaleByFactor) _downScale = _initialScale * _scaleByFactor;
}

void UIButtonScaleEffect::OnButtonDown() {
    SceneNodeToEffect->GetTransform().SetLocalScale(_downScale);
}

void UIButtonScaleEffect::OnButtonUp() {
    SceneNodeToEffect->GetTransform().SetLocalScale(_initialScale);
}

void UIButtonScaleAndOffsetEffect::Fields(Engine::FieldVisitor& f) {
    UIButtonScaleEffect::Fields(f);
    f("_offset", _offset);
    f("_setupTiming", _setupTiming);
}

void UIButtonScaleAndOffsetEffect::OnCreated() {
    UIButtonScaleEffect::OnCreated();
    if (_setupTiming == SetupTiming::AtCreation) TakePlace();
}

void UIButtonScaleAndOffsetEffect::OnFirstFrame() {
    // A later timing lets a position set after creation count as the resting place.
    if (_setupTiming == SetupTiming::AtFirstFrame) TakePlace();
    if (_setupTiming == SetupTiming::OneFrameLater)
        Utilities::DelayCall::ByOneFrame([this] { TakePlace(); }, this);
}

void UIButtonScaleAndOffsetEffect::TakePlace() {
    if (SceneNodeToEffect) _initialPosition = SceneNodeToEffect->GetTransform().GetLocalPosition();
}

void UIButtonScaleAndOffsetEffect::MoveBy(Engine::Vector3 offset) const {
    // Counts from the resting place, so downs don't add up: y 10 with offset -3 gives 7 each time.
    if (_initialPosition) SceneNodeToEffect->GetTransform().SetLocalPosition(*_initialPosition + offset);
}

void UIButtonScaleAndOffsetEffect::OnButtonDown() {
    MoveBy(_offset);
    UIButtonScaleEffect::OnButtonDown();
}

// Fire and cancel in the base class call this virtual method, so they undo the offset as well.
void UIButtonScaleAndOffsetEffect::OnButtonUp() {
    MoveBy({});
    UIButtonScaleEffect::OnButtonUp();
}

}  // namespace Vexly::UI::Components
