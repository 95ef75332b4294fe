/*
 * Turns the "Campaigns" table of a document into entries that each hold their places, a filtered
 * list of apps and a position in that list. Each reading builds new entries, and the lookups hand
 * them out as shared pointers. An entry still held from an earlier document therefore keeps its
 * own apps and index.
 */
#include "crosspromo/hub/VexlyNetworkHubCampaignConfiguration.h"

#include "ads/configurations/TextLists.h"
#include "network/distribution/VexlyNetworkDistributionConfiguration.h"

namespace Vexly::VexlyNetwork::Hub::Configurations {

using Advertising::Configurations::GetTexts;
using Vexly::Extensions::GetValue;

void VexlyNetworkHubCampaignConfiguration::LocationEntry::SaveAppCyclePosition() {
    using enum VexlyNetworkHubCycle::eType;
    // With NoCycle the index stays where it is. Only ResumeCycle is saved; another type that moves
    // does so just in this entry.
    if (Cycle.Type == NoCycle) return;
    Cycle.MoveOn(static_cast<int>(Apps.size()));
    if (Cycle.Type == ResumeCycle) Cycle.Save();
}

VexlyNetworkHubCampaignConfiguration::Campaign VexlyNetworkHubCampaignConfiguration::FindServing(
    const std::string& location) const {
    for (const Campaign& campaign : _locations) {
        if (Advertising::Configurations::Contains(campaign->Locations, location)) return campaign;
    }
    return nullptr;
}

VexlyNetworkHubCampaignConfiguration::Campaign VexlyNetworkHubCampaignConfiguration::GetLocationByType(
    const std::string& locationType) const {
    for (const Campaign& campaign : _locations) {
        if (campaign->Type == locationType) return campaign;
    }
    return nullptr;
}

void VexlyNetworkHubCampaignConfiguration::ReadFields(Vexly::Configurations::ConfigurationReader& read) {
    // Both flags are read before the campaigns, since ReadCampaign hands them to ArrangeInstalled.
    read("ReprioritizeInstalledApps", _rePrioritizeInstalledApps);
    read("ShowInstalledApps", _showInstalledApps);
    _locations.clear();
    auto campaigns = GetValue<Engine::TablePtr>(read.GetValues(), "Campaigns", Engine::MakeTable());
    if (!campaigns) return;
    for (const auto& [name, campaign] : *campaigns) {
        // A value that is no table, or a name that IsAppAvailable refuses, drops the campaign
        // without an error.
        const auto* table = campaign.As<Engine::TablePtr>();
        if (table && VexlyNetwork::Utilities::VexlyNetworkDistributionUtility::IsAppAvailable(name))
            _locations.push_back(ReadCampaign(name, *table));
    }
}

VexlyNetworkHubCampaignConfiguration::Campaign VexlyNetworkHubCampaignConfiguration::ReadCampaign(
    const std::string& name, const Engine::TablePtr& table) const {
    auto campaign = std::make_shared<LocationEntry>();
    campaign->Type = name;
    if (const auto* locations = table->Find("Locations")) campaign->Locations = GetTexts(*locations);
    // Any value other than a list becomes the single app Default; without the key the list stays
    // empty.
    if (const auto* apps = table->Find("Apps"))
        campaign->Apps = apps->As<Engine::ListPtr>() ? GetTexts(*apps) : AppList{"Default"};
    // Limit comes last, so that apps removed before it use up none of the places.
    AppLists::ArrangeInstalled(campaign->Apps, _showInstalledApps, _rePrioritizeInstalledApps);
    AppLists::KeepAvailable(campaign->Apps);
    AppLists::Pin(campaign->Apps);
    AppLists::Limit(campaign->Apps, GetValue(table, "MaxNbIconToShow", 0));
    campaign->SuppressExitGate = GetValue(table, "SuppressExitGateOnSuccess", true);
    // A campaign named Home keeps its position under Home_VEXLY_NETWORK_CAMPAIGN_INDEX, so a new
    // name loses the old position.
    campaign->Cycle = {VexlyNetworkHubCycle::CycleType(GetValue(table, "CycleType", "ResumeCycle")),
                       name + "_VEXLY_NETWORK_CAMPAIGN_INDEX"};
    // Has to wait until the list is final, because its size is passed along.
    campaign->Cycle.Load(static_cast<int>(campaign->Apps.size()));
    return campaign;
}

}  // namespace Vexly::VexlyNetwork::Hub::Configurations
