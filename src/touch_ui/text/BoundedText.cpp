/*
 * Lays text out in a box and fills it from plain strings, localized keys or numbers. Each new text
 * goes through BeginAnew, which starts from the default character size, fits the text and then
 * records what the mesh holds. _givenText keeps the text before fitting and _currentText the
 * result, so a refit never starts from text that is already broken into lines.
 */
#include "touch_ui/text/BoundedText.h"

#include "engine/culture/Format.h"
#include "touch_ui/text/MeasureText.h"

namespace Vexly::UI::Components::Text {

void BoundedText::Fields(Engine::FieldVisitor& f) {
    f("IsMultiline", IsMultiline);
    f("CharacterSizeMin", CharacterSizeMin);
    f("MultilineCharacterSizeStep", _multilineCharacterSizeStep);
    f("TextColor", _textColor);
    f("IgnoreTextColor", _ignoreTextColor);
}

void BoundedText::Initialize() {
    // The flag is set before the work because SetTextColor calls Initialize again. It also means
    // that a mesh added after the first call is not picked up.
    if (std::exchange(_isInitialized, true)) return;
    _textMesh = GetObject().Get<Engine::TextMesh>();
    if (!_textMesh) return;
    // Has to be read before BeginAnew, which writes this size back into the mesh.
    _defaultCharacterSize = _textMesh->GetCharacterSize();
    BeginAnew(_textMesh->GetText());
    if (!_ignoreTextColor) SetTextColor(_textColor, true);
}

void BoundedText::OnAfterFrame() {
    // Others may write into the mesh.
    if (_textMesh && _textMesh->GetText() != _currentText) BeginAnew(_textMesh->GetText());
}

void BoundedText::UpdateText(const std::string& text) {
    Initialize();
    if (_textMesh && _textMesh->GetText() != text) BeginAnew(text);
}

void BoundedText::ForceRefresh() {
    Initialize();
    if (_textMesh) BeginAnew(_givenText);
}

void BoundedText::BeginAnew(const std::string& text) {
    _givenText = text;
    _textMesh->SetText(_givenText);
    // Undoes the shrinking of the text before; otherwise a short text after a long one would stay
    // small.
    _textMesh->SetCharacterSize(_defaultCharacterSize);
    if (auto* collider = GetObject().Get<Engine::BoxCollider>()) Fit(GetBox(*collider));
    // Read back from the mesh after fitting, so that OnAfterFrame doesn't take our own line breaks
    // for a change made by others.
    _currentText = _textMesh->GetText();
    OnTextRefreshed();
}

void BoundedText::SetTextColor(Engine::Color newTextColor, bool useMaterialColor) {
    Initialize();
    _textColor = newTextColor;
    if (!_textMesh) return;
    if (useMaterialColor)
        _textMesh->GetMaterial()->SetColor(newTextColor);
    else
        _textMesh->SetColor(newTextColor);
}

TextBox BoundedText::GetBox(const Engine::BoxCollider& collider) const {
    // The box is in world units, as are the sizes from MeasureText. A width of 4 at a scale of
    // -0.5 gives -2, hence the absolute values.
    Engine::Vector3 size = Engine::Scale(collider.GetSize(), GetTransform().GetWorldScale());
    return {.Size = {std::abs(size.x), std::abs(size.y)},
            .IsMultiline = IsMultiline,
            .CharacterSizeMin = CharacterSizeMin,
            .CharacterSizeStep = _multilineCharacterSizeStep};
}

void BoundedText::Fit(const TextBox& box) {
    auto measure = [this](std::string_view text, float characterSize) {
        return MeasureText(*_textMesh, text, characterSize);
    };
    FittedText fitted = FitText(_givenText, _defaultCharacterSize, box, measure);
    _textMesh->SetText(fitted.Text);
    _textMesh->SetCharacterSize(fitted.CharacterSize);
}

void LocalizedText::Fields(Engine::FieldVisitor& f) {
    BoundedText::Fields(f);
    f("DefaultText", DefaultText);
    f("LocalizedKey", LocalizedKey);
}

void LocalizedText::OnFirstFrame() {
    Initialize();
    RefreshText();
}

void LocalizedText::SetKey(const std::string& key) {
    LocalizedKey = key;
    RefreshText();
}

void LocalizedText::RefreshText() {
    // The key is also passed as the fallback, so getting it back means that it has no text. A text
    // that equals its key therefore gives way to DefaultText too.
    std::string text = LocalizedTextUtility::GetLocalizedText(LocalizedKey, LocalizedKey);
    UpdateText(text.empty() || text == LocalizedKey ? DefaultText : text);
}

std::string DataInfoTextView::FormatData(int data) {
    return Engine::TextOf(data, Engine::Culture::GetCurrent());
}

std::string DataInfoTextView::FormatData(float data) {
    return Engine::TextOf(data, Engine::Culture::GetCurrent());
}

}  // namespace Vexly::UI::Components::Text
