/*
 * Reads the rules for the rating question and the store addresses, with built-in addresses to fall
 * back on, and cuts an address down to the part before its parameters.
 */
#include "grownup/rating/RateThisAppConfiguration.h"

namespace Vexly::Ratings::Configurations {

Engine::TablePtr RateThisAppConfiguration::GetStoreUrls() {
    return Engine::MakeTable({
        {"AMAZON", "https://www.amazon.com/gp/mas/dl/android"},
        {"GOOGLEPLAY", "https://play.google.com/store/apps/details"},
        {"IOS", "itms-apps://itunes.apple.com/app/id"},
    });
}

std::string RateThisAppConfiguration::GetBaseUri(const Vexly::Configurations::Json::UrlMap& platformUrl) {
    std::string url = platformUrl.GetUrl();
    for (char end : {'?', '{'}) {
        const std::size_t place = url.find(end);
        if (place != 0 && place != url.npos) url.resize(place);
    }
    return url;
}

void RateThisAppConfiguration::ReadFields(Vexly::Configurations::ConfigurationReader& read) {
    _platformUrl.Load(Extensions::GetValue<Engine::TablePtr>(read.GetValues(), "Url", GetStoreUrls()));
    read("UseAgeGate", UseAgeGate);
    read("MinLoopsSession", MinLoopsSession);
    read("MinLoopsLifetime", MinLoopsLifetime);
    read("MaxPerSession", MaxPerSession);
}

}  // namespace Vexly::Ratings::Configurations
