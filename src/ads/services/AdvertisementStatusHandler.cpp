/*
 * Works on what all services share: it stops the timers of every registered service and keeps one
 * list in AdEngine of the places where advertisements were shown, the newest first.
 */
#include "ads/services/AdvertisementStatusHandler.h"

#include "ads/configurations/TextLists.h"
#include "ads/helper/AdEngine.h"

namespace Vexly::Advertising::Services {

using Helpers::AdEngine;

void AdvertisementStatusHandler::StopAdvertisementTimerForAllServices() {
    for (AdService* service : Helpers::AdServiceRegistry::GetRegisteredServices())
        service->Listener.StopAdvertisementTimer();
}

bool AdvertisementStatusHandler::CheckIfLocationWasServed(const std::string& location, const AdService&) {
    return Configurations::Contains(AdEngine::Get().LocationsServed, location);
}

bool AdvertisementStatusHandler::DidShowAdAtLocation(const std::string& location,
                                                     const std::vector<std::string>& servicesToCheck) {
    const auto& services = AdEngine::Get().Registered;
    if (services.empty()) return false;
    bool isMeant =
        servicesToCheck.empty() || Configurations::Contains(servicesToCheck, services.front()->ServiceName);
    return isMeant && CheckIfLocationWasServed(location, *services.front());
}

const std::string& AdvertisementStatusHandler::AddServedLocation() {
    AdEngine& engine = AdEngine::Get();
    // Removing the place first keeps it in the list once: with shop and hub served, showing hub
    // again gives hub, shop.
    std::erase(engine.LocationsServed, engine.LocationBeingShown);
    engine.LocationsServed.insert(engine.LocationsServed.begin(), engine.LocationBeingShown);
    // The reference points into the shared list and holds only until that changes;
    // SendServiceStatus copies it at once.
    return engine.LocationsServed.front();
}

}  // namespace Vexly::Advertising::Services
