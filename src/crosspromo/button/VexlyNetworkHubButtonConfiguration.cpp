/*
 * Reads the button's settings from a document and answers where the button may appear. ReadFields
 * takes the plain values before the lists, because ReadApps needs the limits among them. The
 * places are kept as a raw table and an entry is read only when FindLocation asks for it, so a
 * damaged one affects no other place.
 */
#include "crosspromo/button/VexlyNetworkHubButtonConfiguration.h"

#include "core/extensions/IDictionaryExtensions.h"
#include "crosspromo/apps/AppIcons.h"
#include "crosspromo/button/VexlyNetworkHubButtonManager.h"
#include "crosspromo/telemetry/AppVisit.h"
#include "engine/base/Try.h"

namespace Vexly::VexlyNetwork::Hub::Button {

using Engine::ListPtr;
using Engine::TablePtr;
using Engine::Value;
using Vexly::Extensions::GetValue;
using Vexly::Extensions::ToList;
using Configuration = VexlyNetworkHubButtonConfiguration;

// Keys that are missing keep the defaults of LocationEntry. The two times are more lenient than
// the other fields: a value that can't be converted to a number also leaves the default.
Configuration::LocationEntry Configuration::LocationEntry::FromHashtable(const Engine::Table& table) {
    LocationEntry entry;
    auto read = [&]<class T>(const char* key, T& field) {
        if (const Value* value = table.Find(key)) field = value->Get<T>();
    };
    auto readSeconds = [&](const char* key, int& field) {
        if (const Value* value = table.Find(key))
            field = Vexly::Extensions::Convert<int>(*value).value_or(field);
    };
    readSeconds("AppCycleTimeInSecs", entry.AppCycleTimeInSecs);
    readSeconds("CycleStartDelayInSecs", entry.CycleStartDelayInSecs);
    read("EnabledForFreeUser", entry.EnabledForFreeUser);
    read("EnabledForPaidUser", entry.EnabledForPaidUser);
    read("ButtonOffsetPercentage", entry.ButtonOffsetPercentage);
    if (const auto* types = table.FindAs<ListPtr>("ButtonTypes"))
        entry.ButtonTypes = ToList<std::string>(*types);
    return entry;
}

std::optional<Configuration::LocationEntry> Configuration::FindLocation(const std::string& location) const {
    const auto* table = _locations ? _locations->FindAs<TablePtr>(location) : nullptr;
    std::optional<LocationEntry> entry;
    // The entry is assigned only after it has been read in full, so a failure midway gives none
    // and not a half-filled one.
    if (table)
        Engine::Try("The hub's button at " + location,
                    [&] { entry = LocationEntry::FromHashtable(**table); });
    return entry;
}

void Configuration::ReadFields(Vexly::Configurations::ConfigurationReader& read) {
    // Starts from NoCycle at each reading, so the type of an earlier document is not carried over.
    std::string cycleType = "NoCycle";
    read("ShowExitGate", ShowExitGate);
    read("UseButtonAgeGate", UseButtonAgeGate);
    read("StandardImageResolution", StandardImageResolution);
    read("FetchFromServerInHours", FetchFromServerInHours);
    read("ReprioritizeInstalledApps", _reprioritizeInstalledApps);
    read("IconCountToReprioritizeInstalledApps", _iconCountToReprioritizeInstalledApps);
    read("MaxNbIconToShow", _maxNbIconToShow);
    read("CycleType", cycleType);
    read("Mask", Mask);
    read("Outline", Outline);
    FetchFromServerInHours = std::max(FetchFromServerInHours, 1);
    CycleType = VexlyNetworkHubCycle::CycleType(cycleType);
    // Lists that a later document doesn't have stay, and damaged ones leave what comes after them as it was.
    Engine::Try("The lists of the hub's button", [&] {
        auto withList = [&](const char* key, auto take) {
            if (const Value* value = read.GetValues()->Find(key)) take(value->Get<ListPtr>());
        };
        // The list is emptied before the new one is read, so a damaged "Apps" leaves no apps at
        // all and not the earlier ones.
        Apps = read.GetValues()->Contains("Apps") ? AppList() : Apps;
        withList("Apps", [&](const ListPtr& list) { ReadApps(list); });
        withList("SimpleAnimations", [&](auto& list) { SimpleAnimations = ToList<std::string>(list); });
        withList("ComplexAnimations", [&](auto& list) { ComplexAnimations = ToList<std::string>(list); });
        _locations = GetValue<TablePtr>(read.GetValues(), "Locations", nullptr);
    });
}

void Configuration::ReadApps(const ListPtr& apps) {
    Apps = ToList<std::string>(apps);
    if (_reprioritizeInstalledApps) {
        // Apps that the player already has are taken out and come back, at the end, only if too
        // few are left. With a minimum of 5, 3 installed ones out of 7 leave 4 and are appended
        // again; out of 8 they leave 5 and stay away.
        const std::string owned = GetListOfInstalledApps();
        AppList installed = AppLists::TakeOut(Apps, [&](const std::string& app) {
            // Only the part before the first underscore is compared; a name without one is taken
            // whole.
            return owned.find(app.substr(0, app.find('_'))) != std::string::npos;
        });
        // A short list would look poor without them.
        if (static_cast<int>(Apps.size()) < _iconCountToReprioritizeInstalledApps)
            AppLists::Append(Apps, installed);
    }
    AppLists::KeepAvailable(Apps);
    // The limit comes last, so that apps which KeepAvailable drops don't use up places.
    AppLists::Limit(Apps, _maxNbIconToShow);
}

void Configuration::ApplyOverrides(const Json::JsonFilePtr& document, const TablePtr& overrides) {
    FilterableConfiguration::ApplyOverrides(document, overrides);
    // An empty table removes the button, but a missing one doesn't. The check follows the base
    // call, so that it sees the places after the overrides.
    if (_locations && _locations->Count() == 0)
        VexlyNetworkHubButtonManager::GetInstance().RemoveVexlyNetworkHubButton(true);
}

std::vector<std::string> Configuration::GetTextureUris() const {
    return AppIcons::GetUris(Apps, {Mask, Outline});
}

}  // namespace Vexly::VexlyNetwork::Hub::Button
