/*
 * Decides how a popup looks from the kind of advertisement and its place. Each kind has a built-in
 * candidate, which an entry of the shared TargetedLocations replaces for its place. One candidate
 * is drawn and turned into the names of the templates to load.
 */
#include "crosspromo/hub/VexlyNetworkHubLayoutConfiguration.h"

#include <algorithm>

#include "core/extensions/IDictionaryExtensions.h"
#include "engine/base/Random.h"

namespace Vexly::VexlyNetwork::Hub::Configurations {

using Vexly::Extensions::GetArray;
using Vexly::Extensions::GetValue;
using Vexly::Extensions::ParseEnum;

namespace {

std::vector<eLayout> GetCandidates(VexlyNetworkHubLayoutConfiguration::AdType adType) {
    using enum VexlyNetworkHubLayoutConfiguration::AdType;
    if (adType == Interstitial) return {eLayout::ImagePopup};
    if (adType == HubButton) return {eLayout::LargeIcons};
    return {eLayout::VideoPopup};
}

}  // namespace

VexlyNetworkHubLayoutConfiguration::Layout VexlyNetworkHubLayoutConfiguration::Layout::FromHashTable(
    const Engine::TablePtr& table) {
    auto name = ParseEnum<eLayout>(GetValue(table, "Name", ""));
    // The failed result still says VideoPopup, so only its empty Sections tell it from a real
    // layout.
    if (!name || !table->Contains("Sections")) return {};
    return {*name, GetArray<std::string>(table, "Sections", {})};
}

VexlyNetworkHubLayoutConfiguration::TargetedLocation
VexlyNetworkHubLayoutConfiguration::TargetedLocation::FromHashTable(const Engine::TablePtr& table) {
    TargetedLocation target{GetValue(table, "Location", ""), {}};
    for (const std::string& name : GetArray<std::string>(table, "SupportedLayouts", {})) {
        auto layout = ParseEnum<eLayout>(name);
        // One unknown name gives up the whole target, not just that layout.
        if (!layout) throw Engine::ArgumentError("There is no layout " + name);
        target.SupportedLayouts.push_back(*layout);
    }
    return target;
}

VexlyNetworkHubLayoutConfiguration::Layout VexlyNetworkHubLayoutConfiguration::GetRandomLayout(
    const std::string& location, AdType adType) {
    std::vector<eLayout> layouts = GetCandidates(adType);
    // There is no early exit, so later entries overwrite earlier ones: with ImagePopup and then
    // LargeIcons for the same place, only LargeIcons is left. A target without layouts also
    // replaces the built-in candidate, which leads to VideoPopup below.
    for (const TargetedLocation& target : TargetedLocations) {
        if (target.Location == location) layouts = target.SupportedLayouts;
    }
    return GetLayoutFromType(layouts.empty() ? eLayout::VideoPopup
                                             : layouts[Engine::Random::Index(layouts.size())]);
}

VexlyNetworkHubLayoutConfiguration::Layout VexlyNetworkHubLayoutConfiguration::GetLayoutFromType(
    eLayout type) {
    // Only the film's template is named differently from its layout; LargeIcons, for example,
    // gives the single section LargeIcons.
    if (type == eLayout::VideoPopup) return {type, {"VideoPopupTrigger"}};
    return {type, {std::string(Engine::NameOf(type))}};
}

// Compares with the built-in candidates alone. TargetedLocations has no say here, so ImagePopup
// for HubButton is false even where a target offers it.
bool VexlyNetworkHubLayoutConfiguration::IsValidLayout(eLayout layout, AdType adType) {
    return std::ranges::count(GetCandidates(adType), layout) > 0;
}

}  // namespace Vexly::VexlyNetwork::Hub::Configurations
