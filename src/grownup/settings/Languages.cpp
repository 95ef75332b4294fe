/*
 * Finds what a language is called in itself and gives a toggle button its caption and font. A
 * locale becomes an id, the id is checked against a fixed list, and a listed id becomes a key into
 * the localized texts. The two halves meet only in the caller: SetLocale takes a finished name and
 * doesn't look one up.
 */
#include "grownup/settings/Languages.h"

#include "core/services/CoreServices.h"
#include "engine/culture/Unicode.h"
#include "flow_ui/effects/ButtonEffects.h"

namespace Vexly::Settings::Languages {

using Localization::Services::ILocalizationService;

namespace {

// An id that isn't listed here gets an empty name, so a further language needs its entry here as
// well as its text.
constexpr std::string_view NamedLocales[] = {
    "af", "ar", "be", "bg", "ca", "cs",    "da",    "de", "el", "en",      "es",      "es-419",
    "et", "eu", "fi", "fo", "fr", "fr-FR", "fr-CA", "he", "hi", "hr",      "hu",      "id",
    "is", "it", "ja", "ko", "lt", "lv",    "ms",    "nb", "nl", "pl",      "pt",      "pt-BR",
    "ro", "ru", "sk", "sl", "sv", "th",    "tr",    "uk", "vi", "zh-Hans", "zh-Hant", "zh"};

/// All others are "LANGUAGE_NAME_" and the id.
constexpr std::pair<std::string_view, const char*> UnusualKeys[] = {
    {"es-419", "LANGUAGE_ES_LA"},  {"fr-FR", "LANGUAGE_FR_EU"},     {"fr-CA", "LANGUAGE_FR_CA"},
    {"pt-BR", "LANGUAGE_NAME_PT"}, {"zh-Hans", "LANGUAGE_NAME_ZH"}, {"zh-Hant", "LANGUAGE_NAME_ZH_HANT"}};

// "fr-FR" is among the unusual keys and gives LANGUAGE_FR_EU; "de" isn't and gives
// LANGUAGE_NAME_DE.
std::string GetKey(std::string_view id) {
    for (const auto& [unusual, key] : UnusualKeys) {
        if (unusual == id) return key;
    }
    return "LANGUAGE_NAME_" + Engine::Unicode::ToUpper(id);
}

}  // namespace

std::string LanguageData::GetEndonym(const Localization::Locales::Locale& locale, bool isQualified) {
    std::string id = isQualified ? locale.GetID() : locale.GetLanguage().GetTag();
    if (std::ranges::count(NamedLocales, id) == 0) return "";
    return UI::VUIText::GetLocalizedText(GetKey(id), "");
}

void LanguageToggleButton::SetLocale(const Locale& locale, const std::string& name) {
    _locale = locale;
    SetText(name);
    auto service = Core::CoreServices::Get<ILocalizationService>();
    // Without the service, or without a font for this locale, the button keeps the font it has.
    if (const auto* font = service ? service->GetFont(locale, nullptr) : nullptr) SetFont(font->Font);
    if (auto* telemetry = GetObject().Get<UI::ButtonEffects::TelemetryButtonEffect>())
        telemetry->GetParameters()["Localization"] = name;
}

}  // namespace Vexly::Settings::Languages
