/*
 * Reads the settings that hold for all advertising services, along with the conditional rules for
 * places. ReadFields takes plain values through the reader, while cooldowns, services and rules go
 * through helpers that work on the raw table. What a missing key means differs between them: rules
 * keep what they held, services are replaced by a default, and cooldowns use a default tier.
 */
#include "ads/configurations/AdvertisementHelperConfiguration.h"

#include <map>

#include "ads/configurations/TextLists.h"
#include "core/debugging/Devevid.h"
#include "network/service/VexlyNetworkService.h"

namespace Vexly::Advertising::Configurations {

using Engine::ListPtr;
using Engine::TablePtr;
using Engine::Value;
using Extensions::Convert;

namespace {

int GetLaunchCount() {
    // Without a user the count is 0, which lies below the default tier that starts at 1.
    auto* user = VexlyNetwork::Services::VexlyNetworkService::GetUser();
    return user ? user->GetUserTelemetry().TotalNbLaunch : 0;
}

}  // namespace

AdvertisementAdConfig::ConditionalRule AdvertisementAdConfig::ConditionalRule::FromHashtable(
    const Engine::Table& table) {
    ConditionalRule rule;
    auto read = [&](std::string_view key, std::vector<std::string>& texts) {
        const Value* value = table.Find(key);
        if (value && value->As<ListPtr>()) texts = GetTexts(*value);
        // Reports that the key is present, even if its value isn't a list and the texts stayed as
        // they were.
        return value != nullptr;
    };
    read("LocationsCheckedForCondition", rule.LocationsCheckedForCondition);
    read("SkipDisplayForTheseLocations", rule.SkipDisplayForTheseLocations);
    if (read("ServicesToCheck", rule.ServicesToCheck))
        rule.ServicesToCheck = InUpperCase(std::move(rule.ServicesToCheck));
    return rule;
}

AdvertisementHelperConfiguration::PriorityType AdvertisementHelperConfiguration::GetAdPriorityType() const {
    // A name that matches no type counts as WATERFALL. ReadFields has put the name in upper case,
    // so "cycle" is found as CYCLE.
    return Extensions::ParseEnum<PriorityType>(_priorityType).value_or(PriorityType::WATERFALL);
}

void AdvertisementHelperConfiguration::ReadFields(Vexly::Configurations::ConfigurationReader& read) {
    read("Enabled", Enabled);
    read("BaseTimedAdCooldown", BaseTimedAdCooldown);
    ReadCooldowns(read.GetValues());
    read("AdvertisementWarningEnabled", AdvertisementWarningEnabled);
    read("ChallengeType", ChallengeType);
    read("ExitOnAdvertisementAgeGateFail", ExitOnAdvertisementAgeGateFail);
    read("RemoveAdvertisementOnAgeGateFail", RemoveAdvertisementOnAgeGateFail);
    read("AdvertisementWarningShowOnce", AdvertisementWarningShowOnce);
    read("AdvertisementWarningFrequency", AdvertisementWarningFrequency);
    ReadAdServices(read.GetValues());
    read("ListOfDisabledLocations", ListOfDisabledLocations);
    read("ListOfEnabledTelemetryLocations", ListOfEnabledTelemetryLocations);
    read("FilterActions", FilterActions);
    read("CheckCacheStatusEverySession", CheckCacheStatusEverySession);
    read("PriorityType", _priorityType);
    _priorityType = Engine::Unicode::ToUpper(_priorityType);
    read("HourlyIntervalToCheckCacheStatus", HourlyIntervalToCheckCacheStatus);
    read("AdulthoodAge", AdulthoodAge);
    read("IntroAdvertisementTimeOutTime", IntroAdvertisementTimeOutTime);
    ReadConditionalLocations(read.GetValues());
    read("WarningViewAction", WarningViewAction);
    read("CanToggleAdvertisement", CanToggleAdvertisement);
}

/// The more often the game was started, the longer its player is left in peace. Without a tier for this
/// player, what held before still holds.
void AdvertisementHelperConfiguration::ReadCooldowns(const TablePtr& values) {
    const auto* table = values->FindAs<TablePtr>("CooldownIntervals");
    std::map<int, int> tiers;
    // Without a table there is one tier: 60 seconds from the first launch on. Launches or seconds
    // that can't be converted count as 0.
    for (const auto& [launches, seconds] : table ? **table : Engine::Table{{"1", 60}})
        tiers[Convert<int>(launches).value_or(0)] = Convert<int>(seconds).value_or(0);
    // Picks the highest tier that the player has reached. With tiers 1: 60 and 5: 120, three
    // launches stop at tier 5 and step back to 60, and five launches give 120. With no launches
    // the search stops at the first tier, there is nothing to step back to, and the old value
    // stays.
    auto next = tiers.upper_bound(GetLaunchCount());
    if (next != tiers.begin()) SecondsBetweenInterstitials = std::prev(next)->second;
}

void AdvertisementHelperConfiguration::ReadAdServices(const TablePtr& values) {
    // A table is only reported here. It isn't a list, so the lines below go on to use the default
    // service.
    if (values->FindAs<TablePtr>("ListOfAdServices"))
        Vexly::Debugging::Devevid::LogError(
            "AdvertisementHelperConfiguration",
            "ListOfAdservices changed from Hashtable to List, refer above link to fix it");
    const auto* services = values->FindAs<ListPtr>("ListOfAdServices");
    AdServices = services ? InUpperCase(GetTexts(*services)) : std::vector<std::string>{"DefaultService"};
}

void AdvertisementHelperConfiguration::ReadConditionalLocations(const TablePtr& values) {
    const auto* list = values->FindAs<ListPtr>("ConditionalLocations");
    // A missing or empty list keeps the present rules; any other list replaces them. Elements that
    // aren't tables are skipped, so a list without tables leaves no rules.
    if (!list || (*list)->empty()) return;
    ConditionalLocations.clear();
    for (const Value& rule : **list) {
        if (auto table = rule.As<TablePtr>())
            ConditionalLocations.push_back(AdvertisementAdConfig::ConditionalRule::FromHashtable(**table));
    }
}

}  // namespace Vexly::Advertising::Configurations
