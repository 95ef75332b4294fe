#pragma once

#include "localisation_audio/localisation/Locale.h"
#include "localisation_audio/localisation/OverridesConfiguration.h"
#include "localisation_audio/localisation/Texts.h"

namespace Vexly::Localization::Configurations {

/// Which languages the program speaks, and which stand in for others:
///     {"DefaultLocale": "en", "SupportedLocales": ["en", "pt-BR"],
///      "LocaleFallbacks": {"pt-PT": "pt-BR"}, "CustomFallbacks": {"pt": "es"}}
/// Also raises Updated when texts were replaced.
class LocalizationConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    using Locale = Locales::Locale;

    struct Keys {
        static constexpr std::string_view DefaultLocale = "DefaultLocale";
        static constexpr std::string_view LocaleFallbacks = "LocaleFallbacks";
        static constexpr std::string_view SupportedLocales = "SupportedLocales";
        static constexpr std::string_view CustomFallbacks = "CustomFallbacks";
    };
    struct Defaults {
        static constexpr const char* DefaultLocale = "en";
    };

    std::string GetKey() const override { return "Localization"; }

    void OnCreated() override;

    const std::optional<Locale>& GetDefaultLocale() const { return _defaultLocale; }
    const std::vector<Locale>& GetSupportedLocales() const { return _supportedLocales; }
    bool IsSupported(const Locale& locale) const;
    /// The locale itself, then what stands in for it, best first: the locales that LocaleFallbacks leads to,
    /// its own more general forms, and last what CustomFallbacks adds to any of these.
    std::vector<Locale> GetFallbacks(const Locale& locale) const;
    /// Texts that replace those of the program for exactly this locale, or none.
    Engine::TablePtr GetOverrides(const Locale& locale) const { return _overrides->Get(locale.GetID()); }

protected:
    void LoadFromJsonFile(const Json::JsonFilePtr& document) override;

private:
    void OnOverridesUpdated(DynamicConfiguration&) { InvokeUpdatedEvent(); }
    void AddConfiguredFallbacks(std::vector<Locale>& chain) const;
    void AddCustomFallbacks(std::vector<Locale>& chain) const;

    std::optional<Locale> _defaultLocale;
    std::vector<Locale> _supportedLocales;
    Texts _localeFallbacks;
    Texts _customFallbacks;
    Engine::Ref<OverridesConfiguration> _overrides;
};

}  // namespace Vexly::Localization::Configurations
