/*
 * Keeps the state of the chosen language: its configuration, the fonts, the current locale and the
 * merged texts. Questions about default, supported and fallback locales go straight to the
 * configuration, so their answers change with it. Texts come from a table that is rebuilt only
 * when a locale is set.
 */
#pragma once

#include <map>
#include <set>

#include "localisation_audio/localisation/ILocalizationService.h"
#include "localisation_audio/localisation/LocalizationConfiguration.h"

namespace Vexly::Localization::Services {

/// Chooses among the supported locales: the player's, else the device's, else the default one. Begins anew
/// whenever its configuration changes.
class LocalizationService : public ILocalizationService {
public:
    static constexpr std::string_view DebugTag = "Localization";

    /// A locale is chosen when this returns.
    explicit LocalizationService(const std::vector<Assets::LocalizedFont>& fonts);

    const std::optional<Locale>& GetLocale() const override { return _locale; }
    void SetLocale(const Locale& locale) override;
    void SetPreferredLocale(const std::optional<Locale>& locale) override;
    const std::optional<Locale>& GetDefaultLocale() const override {
        return _configuration->GetDefaultLocale();
    }
    const std::vector<Locale>& GetSupportedLocales() const override {
        return _configuration->GetSupportedLocales();
    }
    std::optional<Locale> GetSystemLocale() const override;
    std::vector<Locale> GetFallbacks(const Locale& locale) const override {
        return _configuration->GetFallbacks(locale);
    }

    std::optional<std::string> FindText(std::string_view key) const override;
    // Null when no locale in the chain has a fitting font. The result points into _fonts, which is
    // filled only in the constructor, so it must not outlive the service.
    const Assets::LocalizedFont* GetFont(const Locale& locale,
                                         const std::shared_ptr<Engine::Font>& font) const override;
    std::string FormatCurrency(const Locale& locale, double value) const override;

private:
    void Refresh(Vexly::Configurations::DynamicConfiguration&);
    // The first supported locale in the fallback chain, or none.
    std::optional<Locale> FindSupported(const Locale& locale) const;
    Texts LoadTexts(const Locale& locale) const;

    Engine::Ref<Configurations::LocalizationConfiguration> _configuration;
    /// By locale id.
    std::map<std::string, Assets::LocalizedFont> _fonts;
    // Empty until a supported locale has been found.
    std::optional<Locale> _locale;
    // Already merged over the whole fallback chain.
    Texts _texts;
    /// Each is told once.
    mutable std::set<std::string> _missingKeys;
};

}  // namespace Vexly::Localization::Services
