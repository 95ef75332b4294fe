#include "grownup/rating/RateThisAppConfiguration.h"

namespace Vexly::Ratings::Configurations {

std::string RateThisAppConfiguration::GetBaseUri(const Vexly::Configurations::Json::UrlMap& platformUrl) {
    std::string url = platformUrl.GetUrl();
    for (char end : {'?', '{'}) {
        const std::size_t place = url.find(end);
        if (place != 0 && place != url.npos) url.resize(place);
    }
    return url;
}

void RateThisAppConfiguration::ReadFields(Vexly::Configurations::ConfigurationReader& read) {
    if (auto urls = Extensions::GetValue<Engine::TablePtr>(read.GetValues(), "Url", nullptr))
        _platformUrl.Load(urls);
    read("UseAgeGate", UseAgeGate);
    read("MinLoopsSession", MinLoopsSession);
    read("MinLoopsLifetime", MinLoopsLifetime);
    read("MaxPerSession", MaxPerSession);
}

}  // namespace Vexly::Ratings::Configurations
