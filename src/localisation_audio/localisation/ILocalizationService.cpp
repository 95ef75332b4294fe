/*
 * Static shortcuts to whichever localization service is registered. They look it up anew on every
 * call and keep no reference, so they can be used before it is registered, and a replacement is
 * noticed at once.
 */
#include "localisation_audio/localisation/ILocalizationService.h"

#include "core/services/CoreServices.h"

namespace Vexly::Localization::Services {

std::string ILocalizationService::GetActiveText(std::string_view key, std::string defaultValue) {
    auto service = Core::CoreServices::Get<ILocalizationService>();
    // Only the chosen branch is evaluated, so the default is moved from just when the service
    // takes it over.
    return service ? service->GetText(key, std::move(defaultValue)) : defaultValue;
}

std::string ILocalizationService::GetActiveLocaleID() {
    auto service = Core::CoreServices::Get<ILocalizationService>();
    return service && service->GetLocale() ? service->GetLocale()->GetID() : "";
}

std::string ILocalizationService::GetActiveLanguageTag() {
    auto service = Core::CoreServices::Get<ILocalizationService>();
    return service && service->GetLocale() ? service->GetLocale()->GetLanguage().GetTag() : "";
}

std::vector<std::string> ILocalizationService::GetActiveFallbackIDs() {
    auto service = Core::CoreServices::Get<ILocalizationService>();
    // A service may be registered before it has a locale, hence the second test before the
    // dereference below.
    if (!service || !service->GetLocale()) return {};
    std::vector<std::string> ids;
    for (const Locale& locale : service->GetFallbacks(*service->GetLocale())) ids.push_back(locale.GetID());
    return ids;
}

}  // namespace Vexly::Localization::Services
