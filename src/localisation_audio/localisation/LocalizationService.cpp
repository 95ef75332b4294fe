/*
 * Chooses the active language, gathers its texts and answers requests for texts and fonts. An
 * update of the configuration leads through Refresh to SetLocale, which replaces the text table
 * and then raises LocaleUpdated. The choice, the texts and the fonts all follow the chain from
 * GetFallbacks, so a change to that chain moves all three. FindText looks only in the finished
 * table.
 */
#include "localisation_audio/localisation/LocalizationService.h"

#include <ranges>

#include "core/debugging/Devevid.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "engine/text/TextLayout.h"
#include "localisation_audio/localisation/AndroidInterop.h"
#include "localisation_audio/localisation/ContentProvider.h"
#include "localisation_audio/localisation/SegmentationProcessor.h"
#include "localisation_audio/localisation/UserPreferences.h"

namespace Vexly::Localization::Services {

using Assets::LocalizedFont;
using Configurations::LocalizationConfiguration;
using Configurations::UserPreferences;
using Debugging::Devevid;
using Interop::AndroidInterop;
using Processors::SegmentationProcessor;

LocalizationService::LocalizationService(const std::vector<LocalizedFont>& fonts)
    : _configuration(Vexly::Configurations::DynamicConfiguration::Create<LocalizationConfiguration>()) {
    for (LocalizedFont font : fonts) {
        // A factor of 0 would shrink the characters to nothing, so it counts as not set.
        if (font.Scale == 0) font.Scale = 1;
        // One font is kept for each ID: of two entries that name the same locale, the later one
        // stays.
        for (const Locale& locale : font.Locales) _fonts[locale.GetID()] = font;
    }
    // Added before Load, so that the update from loading already runs Refresh and chooses a
    // locale.
    _configuration->Updated.Add(this, &LocalizationService::Refresh);
    _configuration->Load();
}

void LocalizationService::Refresh(Vexly::Configurations::DynamicConfiguration&) {
    auto preferred = UserPreferences::GetPreferredLocale();
    for (const auto& candidate : {preferred, GetSystemLocale(), GetDefaultLocale()}) {
        auto supported = candidate ? FindSupported(*candidate) : std::nullopt;
        if (!supported) continue;
        // The choice is saved only when nothing was saved before. A saved locale that leads to no
        // supported one is passed over but kept, so a later configuration can bring it back.
        if (!preferred) SetPreferredLocale(supported);
        return SetLocale(*supported);
    }
}

std::optional<Locales::Locale> LocalizationService::FindSupported(const Locale& locale) const {
    for (Locale& candidate : GetFallbacks(locale)) {
        if (_configuration->IsSupported(candidate)) return std::move(candidate);
    }
    return {};
}

void LocalizationService::SetLocale(const Locale& locale) {
    // Checked before anything changes: on failure the earlier locale and texts stay.
    auto supported = FindSupported(locale);
    if (!supported)
        return Devevid::LogErrorFormat(
            DebugTag, "Locale unsupported: \"{0}\". Fallback cannot be determined.", {locale.GetID()});
    if (*supported != locale)
        Devevid::LogWarningFormat(DebugTag, "Locale unsupported: \"{0}\". Using fallback: \"{1}\".",
                                  {locale.GetID(), supported->GetID()});
    // When these can't be read, the language stays with the texts that are there.
    _texts = LoadTexts(*supported);
    _locale = supported;
    Engine::TextLanguage = supported->GetID();
    Devevid::LogFormat(DebugTag, "Locale set: \"{0}\".", {supported->GetID()});
    // Raised last, so that handlers already find the new locale and its texts.
    LocaleUpdated(*supported);
}

Texts LocalizationService::LoadTexts(const Locale& locale) const {
    Texts texts;
    auto chain = GetFallbacks(locale);
    // Goes from the last fallback to the locale itself. If pt-PT falls back to pt-BR, the
    // overrides of pt-BR go in first and those of pt-PT replace them key by key.
    for (const Locale& source : chain | std::views::reverse) {
        Extensions::AddRange(texts, IO::XmlContentProvider().GetStrings(source), true);
        Extensions::AddRange(texts, IO::JsonContentProvider().GetStrings(source), true);
        if (auto overrides = _configuration->GetOverrides(source)) AddTexts(texts, *overrides);
    }
    return texts;
}

void LocalizationService::SetPreferredLocale(const std::optional<Locale>& locale) {
    // Only saves the choice; SetLocale is what changes the active language.
    UserPreferences::SetPreferredLocale(locale);
}

std::optional<Locales::Locale> LocalizationService::GetSystemLocale() const {
    return AndroidInterop::GetCurrentLocale();
}

std::optional<std::string> LocalizationService::FindText(std::string_view key) const {
    auto text = _texts.find(key);
    if (text == _texts.end()) {
        // The second member is true only for a new key, so a text asked for again and again is
        // logged once, even across languages.
        if (_missingKeys.emplace(key).second)
            Devevid::LogWarningFormat(DebugTag, "There is no text \"{0}\"", {key});
        return {};
    }
    // A text was found, so SetLocale has run and _locale has a value.
    return SegmentationProcessor::IsSupported(*_locale) ? SegmentationProcessor::Process(text->second)
                                                        : text->second;
}

const LocalizedFont* LocalizationService::GetFont(const Locale& locale,
                                                  const std::shared_ptr<Engine::Font>& font) const {
    for (const Locale& candidate : GetFallbacks(locale)) {
        auto found = _fonts.find(candidate.GetID());
        // A font that can't replace the given one doesn't end the search; the next fallback may
        // have one that can.
        if (found != _fonts.end() && found->second.CanReplace(font)) return &found->second;
    }
    return nullptr;
}

std::string LocalizationService::FormatCurrency(const Locale& locale, double value) const {
    return AndroidInterop::FormatCurrency(locale, value);
}

}  // namespace Vexly::Localization::Services
