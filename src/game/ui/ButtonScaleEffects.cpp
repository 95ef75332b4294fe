#include "game/ui/ButtonScaleEffects.h"

#include "engine/frame/Tween.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Gameplay {

using UI::Components::ButtonComponentState;
using UI::Components::UIButton;

void UIButtonEffect::Fields(Engine::FieldVisitor& f) {
    Observer::Fields(f);
    f("m_SceneNodeToEffect", SceneNodeToEffect);
}

void UIButtonEffect::OnCreated() {
    if (auto* button = GetObject().Get<UIButton>()) SubjectsList.emplace_back(button);
    if (!SceneNodeToEffect) SceneNodeToEffect = GetObject();
}

void UIButtonEffect::OnNotify(Patterns::Observer::ISubject&, const Engine::Value& args) {
    auto state = args.As<ButtonComponentState>();
    if (!state) return;
    if (*state == ButtonComponentState::ButtonDown) OnButtonDown();
    if (*state == ButtonComponentState::ButtonUp) OnButtonUp();
    if (*state == ButtonComponentState::ButtonFire) OnButtonFire();
    if (*state == ButtonComponentState::ButtonCancel) OnButtonCancel();
}

void UIButtonScaleEffect::Fields(Engine::FieldVisitor& f) {
    UIButtonEffect::Fields(f);
    f("m_DownScale", _downScale);
    f("m_FireScale", _fireScale);
}

void UIButtonScaleEffect::OnButtonDown() {
    if (!_initialScale) _initialScale = GetTransform().GetLocalScale();
    ScaleTo(_downScale);
}

void UIButtonScaleEffect::ScaleTo(Engine::Vector3 factor) {
    // Nothing has changed before the first press.
    if (_initialScale) SetScale(Engine::Scale(*_initialScale, factor));
}

void UIButtonScaleEffect::SetScale(Engine::Vector3 scale) {
    SceneNodeToEffect->GetTransform().SetLocalScale(scale);
}

void UIButtonScaleSmoothEffect::Fields(Engine::FieldVisitor& f) {
    UIButtonScaleEffect::Fields(f);
    f("m_TweenTime", _tweenTime);
}

void UIButtonScaleSmoothEffect::SetScale(Engine::Vector3 scale) {
    Engine::Tweens::Scale(*SceneNodeToEffect, scale, _tweenTime);
}

}  // namespace Vexly::Gameplay
