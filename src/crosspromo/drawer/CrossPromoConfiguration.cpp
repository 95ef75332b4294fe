/*
 * Turns the drawer's configuration document into settings, places and an ordered list of apps.
 * ReadFields takes the plain values first; ReadLocations then rebuilds the places, and ArrangeApps
 * filters, limits and rotates the apps. A document can be read more than once in a run, so the
 * counts that belong to the run move from the old places to the new. SaveAppCycleSettings stores
 * the position in the cycle for a later start.
 */
#include "crosspromo/drawer/CrossPromoConfiguration.h"

#include "core/extensions/IDictionaryExtensions.h"
#include "crosspromo/apps/AppIcons.h"
#include "network/creatives/VexlyNetworkCreativesConfiguration.h"

namespace Vexly::CrossPromo {

using VexlyNetwork::Hub::AppList;
using VexlyNetwork::Hub::VexlyNetworkHubCycle;
namespace AppLists = VexlyNetwork::Hub::AppLists;

CrossPromoLocation CrossPromoLocation::FromHashtable(const Engine::TablePtr& table) {
    CrossPromoLocation location;
    // The field's present value is the fallback, so a missing key leaves the struct's default. The
    // two counts of the current run aren't read and start at 0.
    auto read = [&]<class T>(const char* key, T& field) {
        field = Extensions::GetValue<T>(table, key, field);
    };
    read("Enabled", location.Enabled);
    read("SkipUntilSessionCount", location.SkipUntilSessionCount);
    read("FrequencyCountType", location.FrequencyCountType);
    read("TrayClosedUntilCount", location.TrayClosedUntilCount);
    read("TrayHiddenUntilCount", location.TrayHiddenUntilCount);
    read("TrayOpenFrequency", location.TrayOpenFrequency);
    read("MaxCountTrayOpenPerSession", location.MaxCountOpen);
    read("MaxCountTrayAvailablePerSession", location.MaxCountAvailable);
    read("AllowTrayToClose", location.AllowTrayToClose);
    read("TrayOrientation", location.TrayOrientation);
    return location;
}

void CrossPromoConfiguration::ReadFields(Configurations::ConfigurationReader& read) {
    std::string cycleType = "NoCycle";
    Engine::TablePtr locations = Engine::MakeTable();
    AppList apps;
    read("Enabled", Enabled);
    read("SkipLandingPage", SkipLandingPage);
    read("ShowAgeGate", ShowAgeGate);
    read("ShowAgeGateImage", ShowAgeGateImage);
    read("AgeGateMessageDisplayDelay", AgeGateMessageDisplayDelay);
    read("SuppressExitGateOnSuccess", SuppressExitGate);
    read("AutoOpenTime", AutoOpenTime);
    read("CrossPromoSceneFadeInTime", CrossPromoSceneFadeInTime);
    read("TrayTargetAspectRatio", TrayTargetAspectRatio);
    read("TrayScaler", TrayScaler);
    read("AdTextLocalizationKey", AdTextLocalizationKey);
    read("AdText", AdText);
    read("AdTextPosition", AdTextPosition);
    read("Mask", Mask);
    read("Highlight", Highlight);
    read("HideTrayIfNoContent", HideTrayIfNoContent);
    read("TrayPopUpTime", TrayPopUpTime);
    read("DisableAppButtonUntilLoaded", DisableAppButtonUntilLoaded);
    read("AutoScrollingEnabled", AutoScrollingEnabled);
    read("DestroyCrossPromoOnDisable", DestroyCrossPromoOnDisable);
    read("StandardImageResolution", StandardImageResolution);
    read("AppCampaignToken", AppCampaignToken);
    read("ProviderToken", ProviderToken);
    read("ReprioritizeInstalledApps", _reprioritizeInstalledApps);
    read("ShowInstalledApps", _showInstalledApps);
    read("MaxNbIconToShow", _maxNbIconToShow);
    read("CycleType", cycleType);
    read("Locations", locations);
    read("AppDetails", apps);
    _cycle.Type = VexlyNetworkHubCycle::CycleType(cycleType);
    // A null table is read as an empty one. ArrangeApps comes after the reads because it uses the
    // cycle type, the limit and the flags for installed apps.
    ReadLocations(locations ? *locations : Engine::Table());
    ArrangeApps(std::move(apps));
}

// Makes a new object for each place, so a pointer that FindLocation gave out earlier still refers
// to the old one. Places that the document no longer names disappear.
void CrossPromoConfiguration::ReadLocations(const Engine::Table& locations) {
    auto previous = std::exchange(_locations, {});
    for (const auto& [name, value] : locations) {
        auto table = value.As<Engine::TablePtr>();
        if (!table) continue;
        auto location = std::make_shared<CrossPromoLocation>(CrossPromoLocation::FromHashtable(*table));
        // Without this, a second read would set the counts back to 0, and a MaxCountOpen of 1
        // would allow another opening in the same run.
        if (auto known = previous.find(name); known != previous.end()) {
            location->CurrentCountTrayStartedOpen = known->second->CurrentCountTrayStartedOpen;
            location->CurrentCountTrayWasAvailable = known->second->CurrentCountTrayWasAvailable;
        }
        _locations[name] = std::move(location);
    }
}

void CrossPromoConfiguration::ArrangeApps(AppList apps) {
    using Creatives = Downloads::Requests::Configurations::VexlyNetworkCreativesConfiguration;
    AppLists::ArrangeInstalled(apps, _showInstalledApps, false);
    AppLists::KeepAvailable(apps);
    Apps.clear();
    for (const std::string& app : apps) {
        // Drops apps without metadata and repeats, keeping the first of each: {a, b, a} becomes
        // {a, b}. Done before Limit, so that neither counts towards it.
        if (Creatives::GetAppMetadata(app) && std::ranges::count(Apps, app) == 0) Apps.push_back(app);
    }
    AppLists::Limit(Apps, _maxNbIconToShow);
    AppLists::ArrangeInstalled(Apps, _showInstalledApps, _reprioritizeInstalledApps);
    if (Apps.empty()) return;
    const int count = static_cast<int>(Apps.size());
    if (_cycle.Type == VexlyNetworkHubCycle::eType::SessionCycle) _cycle.MoveOn(count);
    _cycle.Load(count);
    // Pin follows the rotation and so has the last word on the order.
    AppLists::StartWith(Apps, _cycle.Index);
    AppLists::Pin(Apps);
}

void CrossPromoConfiguration::SaveAppCycleSettings() {
    // A ResumeCycle advances here, a SessionCycle in ArrangeApps; other types just save their
    // position.
    if (_cycle.Type == VexlyNetworkHubCycle::eType::ResumeCycle) _cycle.MoveOn(static_cast<int>(Apps.size()));
    _cycle.Save();
}

std::shared_ptr<CrossPromoLocation> CrossPromoConfiguration::FindLocation(const std::string& name) const {
    auto location = _locations.find(name);
    return location == _locations.end() ? nullptr : location->second;
}

std::vector<std::string> CrossPromoConfiguration::GetRemoteTextureUris() const {
    return VexlyNetwork::Hub::AppIcons::GetUris(Apps, {Mask, Highlight});
}

}  // namespace Vexly::CrossPromo
