/*
 * Fills a text from its localisation key and fits its style and font to the language. Enabling, a
 * new key and the locale event all lead to UpdateLocalization, which sets the value, then the
 * style, then the font. Without a key there is no subscription, so style and font are fitted on
 * enabling but don't follow a later change of locale.
 */
#include "flow_ui/widgets/VUIText.h"

#include <algorithm>

#include "core/services/CoreServices.h"
#include "flow_ui/widgets/TextLineBreakFormatter.h"
#include "localisation_audio/localisation/Texts.h"

namespace Vexly::UI {

using Localization::Services::ILocalizationService;

namespace {

constexpr std::string_view CjkLanguageCodes[] = {"zh", "ja", "ko"};
// Compared with the whole locale ID, while the codes above are compared with the language's tag.
constexpr std::string_view LanguagesThatDontUseSpaces[] = {"zh", "zh-Hant"};
constexpr std::string_view ZeroWidthSpace = "\u200B";

bool UsesSpaces() {
    return std::ranges::find(LanguagesThatDontUseSpaces, ILocalizationService::GetActiveLocaleID()) ==
           std::end(LanguagesThatDontUseSpaces);
}

}  // namespace

void VUIText::Fields(Engine::FieldVisitor& f) {
    CanvasText::Fields(f);
    f("_localizationKey", _localizationKey);
}

void VUIText::OnCreated() {
    CanvasText::OnCreated();
    // Style and text must be kept before OnEnabled, as UpdateLocalization may replace both.
    _fontStyle = GetFontStyle();
    _defaultValue = GetText();
}

void VUIText::OnEnabled() {
    CanvasText::OnEnabled();
    FollowLocale(IsLocalized());
    UpdateLocalization();
}

void VUIText::OnDisabled() {
    CanvasText::OnDisabled();
    FollowLocale(false);
}

void VUIText::FollowLocale(bool isFollowing) {
    auto texts = Core::CoreServices::Get<ILocalizationService>();
    if (!texts) return;
    // Removed first in every case, so repeated calls leave one subscription at most.
    texts->LocaleUpdated.Remove(this, &VUIText::OnLocaleUpdated);
    if (isFollowing) texts->LocaleUpdated.Add(this, &VUIText::OnLocaleUpdated);
}

void VUIText::SetLocalizationKey(std::string key) {
    _localizationKey = std::move(key);
    // A text that isn't running yet is subscribed by OnEnabled.
    FollowLocale(IsLocalized() && IsRunning());
    UpdateLocalization();
}

void VUIText::SetValue(std::string value) {
    bool usesSpaces = UsesSpaces();
    if (!usesSpaces && !value.empty()) _requiresReformating = true;
    // With | for the zero-width space, "a|b" becomes "a b" in English and "ab" under "zh".
    Localization::ReplaceAll(value, ZeroWidthSpace, usesSpaces ? " " : "");
    SetText(std::move(value));
}

void VUIText::OnAfterFrame() {
    // The flag is cleared as it is read, so several values set in one frame cost one formatting.
    if (std::exchange(_requiresReformating, false)) TextLineBreakFormatter::FormatText(*this);
}

void VUIText::ShowStyle(Engine::FontStyle style) {
    Engine::FontData data = GetFontData();
    data.FontStyle = style;
    SetFontData(std::move(data));
}

void VUIText::SetStyle(Engine::FontStyle style) {
    if (style == GetFontStyle()) return;
    _fontStyle = style;
    ShowStyle(style);
}

void VUIText::UpdateLocalization() {
    if (IsLocalized()) {
        std::string text = GetLocalizedText(_localizationKey, {});
        // A result equal to the key counts as untranslated and brings back the content's own text.
        // An empty one leaves the text as it is.
        if (!text.empty()) SetValue(text == _localizationKey ? _defaultValue : text);
    }
    auto texts = Core::CoreServices::Get<ILocalizationService>();
    if (!texts) return;
    const auto& locale = texts->GetLocale();
    bool isCjk = locale && std::ranges::find(CjkLanguageCodes, locale->GetLanguage().GetTag()) !=
                               std::end(CjkLanguageCodes);
    // ShowStyle leaves _fontStyle alone, so the wanted style returns with the next language that
    // isn't in the list.
    ShowStyle(isCjk ? Engine::FontStyle::Normal : _fontStyle);
    ReplaceFont(*texts);
}

void VUIText::ReplaceFont(const ILocalizationService& texts) {
    // The replacement is looked up by the original font, so that has to be back first. If A was
    // shown as B, the next language must be asked about A, not B.
    if (_previousFont) SetFont(*std::exchange(_previousFont, std::nullopt));
    const auto& locale = texts.GetLocale();
    const auto* replacement = locale ? texts.GetFont(*locale, GetFontData().Font) : nullptr;
    if (!replacement || !replacement->Font || replacement->Font == GetFontData().Font) return;
    _previousFont = GetFontData().Font;
    SetFont(replacement->Font);
}

}  // namespace Vexly::UI
