#pragma once

#include "core/configurations/UrlMap.h"
#include "core/services/CoreServices.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::Localization::Configurations {

/// One address for each language.
class LocalizedUrl : public Vexly::Configurations::Json::UrlMap {
public:
    using UrlMap::UrlMap;

protected:
    std::string GetKey() const override {
        auto service = Core::CoreServices::Get<Services::ILocalizationService>();
        return service && service->GetLocale() ? service->GetLocale()->GetID() : "";
    }
};

}  // namespace Vexly::Localization::Configurations
