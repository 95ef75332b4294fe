/*
 * Translates a text through the localization service, or without it straight from the shipped XML
 * files. That second way reads the shipped configuration, then walks the fallbacks of the device's
 * locale and after them those of the default locale, until a table has the text. Nothing is kept
 * between calls.
 */
#include "localisation_audio/localisation/DeviceTexts.h"

#include "core/services/CoreServices.h"
#include "engine/base/Try.h"
#include "localisation_audio/localisation/AndroidInterop.h"
#include "localisation_audio/localisation/ContentProvider.h"
#include "localisation_audio/localisation/ILocalizationService.h"
#include "localisation_audio/localisation/LocalizationConfiguration.h"

namespace Vexly::Localization {

namespace {

/// As it ships: where a server's changes are kept isn't known yet.
class ShippedConfiguration : public Configurations::LocalizationConfiguration {
public:
    ShippedConfiguration() {
        auto document = std::make_shared<Json::JsonFile>();
        document->Initialize("Configs/" + GetKey());
        LoadFromJsonFile(document);
    }
};

std::string TranslateForDevice(const std::string& text) {
    const ShippedConfiguration configuration;
    for (const auto& wanted :
         {Interop::AndroidInterop::GetCurrentLocale(), configuration.GetDefaultLocale()}) {
        // Without a locale the list is empty, and the search moves on to the next candidate.
        for (const auto& locale :
             wanted ? configuration.GetFallbacks(*wanted) : std::vector<Locales::Locale>()) {
            // Files are read one locale at a time, so less preferred ones aren't opened once the
            // text is found.
            const Texts texts = IO::XmlContentProvider().GetStrings(locale);
            if (auto found = texts.find(text); found != texts.end()) return found->second;
        }
    }
    return text;
}

}  // namespace

std::string Translate(const std::string& text) {
    if (Core::CoreServices::Get<Services::ILocalizationService>())
        return Services::ILocalizationService::GetActiveText(text, text);
    // Stays the result when the lookup throws, since the assignment below isn't reached then.
    std::string translated = text;
    Engine::Try("The device's language", [&] { translated = TranslateForDevice(text); });
    return translated;
}

}  // namespace Vexly::Localization
