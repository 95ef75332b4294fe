#include "localisation_audio/localisation/ILocalizationService.h"

#include "core/services/CoreServices.h"

namespace Vexly::Localization::Services {

std::string ILocalizationService::GetActiveLocaleID() {
    auto service = Core::CoreServices::Get<ILocalizationService>();
    return service && service->GetLocale() ? service->GetLocale()->GetID() : "";
}

}  // namespace Vexly::Localization::Services
