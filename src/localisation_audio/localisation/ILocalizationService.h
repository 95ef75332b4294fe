#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "localisation_audio/localisation/LocalizedFont.h"

namespace Vexly::Localization::Services {

/// The player's language: what it is, its texts, and the fonts that write it.
///     if (auto texts = CoreServices::Get<ILocalizationService>()) label.SetText(texts->GetText("PLAY",
///     "Play"));
class ILocalizationService : public Engine::Tracked {
public:
    using Locale = Locales::Locale;

    /// From the registered service; the default text also without one.
    static std::string GetActiveText(std::string_view key, std::string defaultValue);

    // Of the registered service; empty without one, or before it has a locale.

    static std::string GetActiveLocaleID();
    /// "en"
    static std::string GetActiveLanguageTag();
    /// The player's locale and what stands in for it, best first: the folders of what exists once for each
    /// language.
    static std::vector<std::string> GetActiveFallbackIDs();

    /// The texts may have changed, perhaps in the same language as before.
    Engine::Event<const Locale&> LocaleUpdated;

    /// None before there is one.
    virtual const std::optional<Locale>& GetLocale() const = 0;
    /// Takes the closest supported one; without any, nothing changes. Lasts for this run.
    virtual void SetLocale(const Locale& locale) = 0;
    /// What later runs begin with.
    virtual void SetPreferredLocale(const std::optional<Locale>& locale) = 0;
    virtual const std::optional<Locale>& GetDefaultLocale() const = 0;
    virtual const std::vector<Locale>& GetSupportedLocales() const = 0;
    /// The one that the device is set to.
    virtual std::optional<Locale> GetSystemLocale() const = 0;
    /// The locale itself, then what stands in for it, best first. What exists once for each language is
    /// looked for in this order.
    virtual std::vector<Locale> GetFallbacks(const Locale& locale) const = 0;

    /// None when no text has this key.
    virtual std::optional<std::string> FindText(std::string_view key) const = 0;
    std::string GetText(std::string_view key, std::string defaultValue) const {
        return FindText(key).value_or(std::move(defaultValue));
    }
    /// What takes the place of the font, or none.
    virtual const Assets::LocalizedFont* GetFont(const Locale& locale,
                                                 const std::shared_ptr<Engine::Font>& font) const = 0;
    virtual std::string FormatCurrency(const Locale& locale, double value) const = 0;
};

}  // namespace Vexly::Localization::Services
