/*
 * Picks the address for the active locale, whose ID is asked for at each GetKey, so the choice
 * follows a change of language.
 */
#pragma once

#include "core/configurations/UrlMap.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::Localization::Configurations {

/// One address for each language.
class LocalizedUrl : public Vexly::Configurations::Json::UrlMap {
public:
    using UrlMap::UrlMap;

protected:
    std::string GetKey() const override { return Services::ILocalizationService::GetActiveLocaleID(); }
};

}  // namespace Vexly::Localization::Configurations
