/*
 * Swaps the font of a text mesh for the one the current locale asks for, and scales and shifts the
 * text to suit. Initialize records the original font and sizes once, and each UpdateFont computes
 * from these records, so changes of language don't add up. A bounded text beside the mesh is
 * refitted along the way.
 */
#include "touch_ui/text/LocalizedFontText.h"

#include "core/services/CoreServices.h"

namespace Vexly::UI::Components {

using Core::CoreServices;
using Localization::Assets::LocalizedFont;
using Localization::Services::ILocalizationService;

void LocalizedFontText::OnCreated() {
    Initialize();
    if (auto service = CoreServices::Get<ILocalizationService>())
        service->LocaleUpdated.Add(this, &LocalizedFontText::OnLocaleUpdated);
}

void LocalizedFontText::Initialize() {
    if (std::exchange(_isInitialized, true)) return;
    _textMesh = GetObject().Get<Engine::TextMesh>();
    if (!_textMesh) return;
    _initialFont = _textMesh->GetFont();
    _characterSize = _textMesh->GetCharacterSize();
    _boundedText = GetObject().Get<Text::BoundedText>();
    if (_boundedText) _characterSizeMin = _boundedText->CharacterSizeMin;
    UpdateFont();
}

const LocalizedFont* LocalizedFontText::FindReplacement() const {
    auto service = CoreServices::Get<ILocalizationService>();
    if (!service || !service->GetLocale()) return nullptr;
    // Looked up by the original font, not the one now in the mesh, so switching from one replaced
    // font to another still finds its entry.
    const LocalizedFont* replacement = service->GetFont(*service->GetLocale(), _initialFont);
    return replacement && replacement->Font ? replacement : nullptr;
}

void LocalizedFontText::UpdateFont() {
    if (!_textMesh || !CoreServices::Get<ILocalizationService>()) return;
    // Scale and font come before ApplySize, since a bounded text is measured with both when it is
    // fitted.
    GetTransform().SetLocalScale(DefaultObjectScale);
    const LocalizedFont* replacement = FindReplacement();
    _textMesh->SetFont(replacement ? replacement->Font : _initialFont);
    ApplySize(replacement ? replacement->Scale : 1);
    // A replacement that keeps the original font still scales the text but doesn't shift it.
    bool isMoved = replacement && replacement->Font != _initialFont;
    ApplyOffset(isMoved ? replacement->Offset : Engine::Vector3{});
}

void LocalizedFontText::ApplySize(float scale) {
    if (!_boundedText) return _textMesh->SetCharacterSize(_characterSize * scale);
    // Must come before the default size is set: a first Initialize inside ForceRefresh would
    // overwrite that size with the mesh's own.
    _boundedText->Initialize();
    _boundedText->CharacterSizeMin = _characterSizeMin * scale;
    _boundedText->SetDefaultCharacterSize(_characterSize * scale);
    _boundedText->ForceRefresh();
}

void LocalizedFontText::ApplyOffset(Engine::Vector3 offset) {
    // Takes the last shift back before adding the new one, and keeps moves made by others. At y 12
    // with an old shift of 2, a new shift of 5 gives 15.
    GetTransform().SetLocalPosition(GetTransform().GetLocalPosition() + offset - _offset);
    _offset = offset;
}

void LocalizedFontText::Refresh() {
    Initialize();
    auto* text = GetObject().Get<Text::LocalizedText>();
    if (_textMesh && text) text->RefreshText();
}

void LocalizedFontText::ForceRefresh() {
    Initialize();
    UpdateFont();
    Refresh();
}

void LocalizedFontText::SetCharacterSize(float characterSize) {
    Initialize();
    if (!_textMesh || !FindReplacement()) return;
    // Both sizes become equal, so a bounded text starts at its minimum: 0.5 with a font scale of
    // 0.8 makes both 0.4.
    _characterSize = _characterSizeMin = characterSize;
    UpdateFont();
}

}  // namespace Vexly::UI::Components
