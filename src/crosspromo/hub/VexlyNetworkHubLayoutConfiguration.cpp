#include "crosspromo/hub/VexlyNetworkHubLayoutConfiguration.h"

#include <algorithm>

#include "engine/base/Random.h"

namespace Vexly::VexlyNetwork::Hub::Configurations {

namespace {

std::vector<eLayout> GetCandidates(VexlyNetworkHubLayoutConfiguration::AdType adType) {
    using enum VexlyNetworkHubLayoutConfiguration::AdType;
    if (adType == Interstitial) return {eLayout::ImagePopup};
    if (adType == HubButton) return {eLayout::LargeIcons};
    return {eLayout::VideoPopup};
}

}  // namespace

eLayout VexlyNetworkHubLayoutConfiguration::GetRandomLayout(const std::string& location, AdType adType) {
    std::vector<eLayout> layouts = GetCandidates(adType);
    for (const TargetedLocation& target : TargetedLocations) {
        if (target.Location == location) layouts = target.SupportedLayouts;
    }
    return layouts.empty() ? eLayout::VideoPopup : layouts[Engine::Random::Index(layouts.size())];
}

bool VexlyNetworkHubLayoutConfiguration::IsValidLayout(eLayout layout, AdType adType) {
    return std::ranges::count(GetCandidates(adType), layout) > 0;
}

std::vector<std::string> VexlyNetworkHubLayoutConfiguration::GetSections(eLayout layout) {
    if (layout == eLayout::VideoPopup) return {"VideoPopupTrigger"};
    return {std::string(Engine::NameOf(layout))};
}

}  // namespace Vexly::VexlyNetwork::Hub::Configurations
