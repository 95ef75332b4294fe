/*
 * Adds two decorations to text, a shadow and an underline, each made as a child object. Both keep
 * up by comparing texts every frame and do their costlier work only when the text has changed. The
 * shadow is a second component of the text's own class with its shadow switched off.
 */
#include "game/ui/TextDecorations.h"

namespace Vexly::Gameplay {

using Engine::Vector3;

void LocalizedTextShadow::Fields(Engine::FieldVisitor& f) {
    LocalizedText::Fields(f);
    f("m_EnableShadow", _enableShadow);
    f("m_ShadowOffset", _shadowOffset);
    f("m_ShadowColor", _shadowColor);
}

void LocalizedTextShadow::OnFrame() {
    if (!_enableShadow) _shadow = nullptr;
    if (_enableShadow && !_shadow) MakeShadow();
    // Size and font are passed on only together with a new text.
    if (!_shadow || _shadow->GetCurrentText() == GetCurrentText()) return;
    _shadow->UpdateText(GetCurrentText());
    const auto& own = *Engine::Ref(GetObject().Get<Engine::TextMesh>());
    auto& mesh = *Engine::Ref(_shadow->GetObject().Get<Engine::TextMesh>());
    mesh.SetCharacterSize(own.GetCharacterSize());
    mesh.SetFont(own.GetFont());
}

void LocalizedTextShadow::MakeShadow() {
    const Engine::Transform& place = GetTransform();
    Engine::SceneObject& copy =
        Engine::Instantiate(GetObject(), place.GetPosition() + _shadowOffset, place.GetRotation());
    _shadow = copy.Get<LocalizedTextShadow>();
    // The copy has the same class, so with the flag on it would make a shadow of its own, and that
    // one another.
    _shadow->_enableShadow = false;
    copy.SetParent(&GetObject());
    // Relative to the parent, so the shadow is as large as the text.
    copy.GetTransform().SetLocalScale({1, 1, 1});
    _shadow->SetTextColor(_shadowColor, true);
    _shadow->SetDefaultCharacterSize(GetDefaultCharacterSize());
    _shadow->ForceRefresh();
}

void UnderlineText::Fields(Engine::FieldVisitor& f) {
    f("m_LineColor", _lineColor);
    f("m_SpaceBetweenLineAndText", _spaceBetweenLineAndText);
    f("m_LineWidth", _lineWidth);
}

void UnderlineText::OnFirstFrame() {
    _text = GetObject().Get<Engine::TextMesh>();
    Engine::SceneObject& line = Engine::SceneObject::Create("Underline", &GetObject());
    line.SetLayer(GetObject().GetLayer());
    line.Add<Engine::MeshFilter>().SetSharedMesh(Engine::Mesh::Quad());
    _line = line.Add<Engine::MeshRenderer>();
    // A new material for each line, so that its colour does not tint the underline of another
    // text.
    _line->SetSharedMaterial(
        std::make_shared<Engine::Material>(Engine::Shader::Find("Vexly/Unlit Transparent")));
    SetLine();
}

// A new colour, gap or width shows only at the next change of text or call of SetLine.
void UnderlineText::OnFrame() {
    if (_text->GetText() != _currentText) SetLine();
}

void UnderlineText::SetLine() {
    _currentText = _text->GetText();
    Engine::Bounds box = _text->GetLocalBounds();
    // The line is placed in local units, so the world scale is divided out: a space of 1 at scale
    // 2 gives 0.5 here, which is 1 in the world again.
    float gap = _spaceBetweenLineAndText / GetTransform().GetWorldScale().y;
    _line->GetMaterial()->SetColor(_lineColor);
    _line->GetTransform().SetLocalPosition({box.Center().x, box.min.y - gap, 0});
    _line->GetTransform().SetLocalScale({box.Size().x, _lineWidth, 1});
}

}  // namespace Vexly::Gameplay
