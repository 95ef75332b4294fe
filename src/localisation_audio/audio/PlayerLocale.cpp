/*
 * Asks the localisation service for the player's locale and its fallbacks, anew at each call, and
 * hands them on as plain identifiers.
 */
#include "localisation_audio/audio/PlayerLocale.h"

#include "core/services/CoreServices.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::Audio {

using Localization::Services::ILocalizationService;

std::string GetActiveLocaleID() {
    auto service = Core::CoreServices::Get<ILocalizationService>();
    return service && service->GetLocale() ? service->GetLocale()->GetID() : "";
}

std::vector<std::string> GetFallbackLocaleIdentifiers() {
    auto service = Core::CoreServices::Get<ILocalizationService>();
    // A service that has no locale yet counts like no service at all: the list is empty.
    if (!service || !service->GetLocale()) return {};
    std::vector<std::string> ids;
    for (const auto& locale : service->GetFallbacks(*service->GetLocale())) ids.push_back(locale.GetID());
    return ids;
}

}  // namespace Vexly::Audio
