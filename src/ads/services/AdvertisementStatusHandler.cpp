#include "ads/services/AdvertisementStatusHandler.h"

#include "ads/configurations/TextLists.h"
#include "ads/helper/AdEngine.h"

namespace Vexly::Advertising::Services {

using Helpers::AdEngine;

void AdvertisementStatusHandler::StopAdvertisementTimerForAllServices() {
    for (AdService* service : Helpers::AdServiceRegistry::GetRegisteredServices())
        service->Listener.StopAdvertisementTimer();
}

bool AdvertisementStatusHandler::DidShowAdAtLocation(const std::string& location,
                                                     const std::vector<std::string>& servicesToCheck) {
    const auto& services = AdEngine::Get().Registered;
    if (services.empty()) return false;
    bool isMeant =
        servicesToCheck.empty() || Configurations::Contains(servicesToCheck, services.front()->ServiceName);
    return isMeant && Configurations::Contains(AdEngine::Get().LocationsServed, location);
}

const std::string& AdvertisementStatusHandler::AddServedLocation() {
    AdEngine& engine = AdEngine::Get();
    std::erase(engine.LocationsServed, engine.LocationBeingShown);
    engine.LocationsServed.insert(engine.LocationsServed.begin(), engine.LocationBeingShown);
    return engine.LocationsServed.front();
}

}  // namespace Vexly::Advertising::Services
