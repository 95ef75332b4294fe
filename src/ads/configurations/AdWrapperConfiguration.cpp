/*
 * Fills one service's settings from a configuration document. ReadFields passes simple values
 * through the reader and hands the raw table to helpers where a value needs more: an old spelling,
 * a list of places, or lists of texts. Places are read one by one, each within its own Try, and
 * depend on ShowExitGate having been read before them.
 */
#include "ads/configurations/AdWrapperConfiguration.h"

#include "ads/configurations/TextLists.h"
#include "core/configurations/DataServerClient.h"
#include "core/debugging/Devevid.h"
#include "engine/base/Try.h"

namespace Vexly::Advertising::Configurations {

using AdEntry = AdConfig::AdEntry;
using Engine::TablePtr;
using Engine::Value;

void AdWrapperConfiguration::AddLocation(const AdEntry& newLocation) {
    // Only the location's name is compared, so the first entry wins: a second "Default" with
    // another Id or Type is dropped.
    if (std::ranges::find(Locations, newLocation.Location, &AdEntry::Location) == Locations.end())
        Locations.push_back(newLocation);
}

void AdWrapperConfiguration::ReadFields(Vexly::Configurations::ConfigurationReader& read) {
    const TablePtr& values = read.GetValues();
    read("Enabled", Enabled);
    read("SDKPrimaryID", SDKPrimaryID);
    read("SDKSecondaryID", SDKSecondaryID);
    read("TestModeEnabled", TestModeEnabled);
    read("PreloadRequired", PreloadRequired);
    read("PreloadOnInitialize", PreloadOnInitialize);
    read("UseAdvertisementButton", UseAdvertisementButton);
    ReadFirstRun(values);
    read("AdHandlerWaitTime", AdHandlerWaitTime);
    read("AdHandlerCleanupTimer", AdHandlerCleanupTimer);
    read("MinutesBeforeFirstAd", MinutesBeforeFirstAd);
    read("SecondsBeforeFirstAdForSession", SecondsBeforeFirstAdForSession);
    read("ShowExitGate", ShowExitGate);
    // Must come after ShowExitGate, which ReadLocation copies into each place that it reads.
    ReadLocations(values);
    for (auto [key, texts] : {std::pair{"AlwaysShowLocations", &AlwaysShowLocations},
                              {"IgnoreTimeLocations", &IgnoreTimeLocations},
                              {"IgnoreFrequencies", &IgnoreFrequencies},
                              {"Parameters", &Parameters}}) {
        // A missing key keeps the list as it was, while a value that isn't a list empties it.
        if (const Value* list = values->Find(key)) *texts = GetTexts(*list);
    }
}

void AdWrapperConfiguration::ReadFirstRun(const TablePtr& values) {
    bool isMisspelt = values->Contains(INTERSITIALS_FIRST_RUN);
    if (isMisspelt)
        Vexly::Debugging::Devevid::LogWarning(
            "AdWrapperConfiguration",
            "One of your AdWrapper configs (AppLovin, Chartboost, MoPub, Vungle) is using the old, incorrect "
            "spelling of 'IntersitialsFirstRun'. Please correct it to 'InterstitialsFirstRun'.");
    // The old spelling only supplies the default for the right one. With the old key true and the
    // right key false, the result is false.
    InterstitialsFirstRun =
        Extensions::GetValue(values, "InterstitialsFirstRun",
                             isMisspelt && Extensions::GetValue(values, INTERSITIALS_FIRST_RUN, false));
}

void AdWrapperConfiguration::ReadLocations(const TablePtr& values) {
    const Value* locations = values->Find("Locations");
    if (!locations) return;
    // A none value gives one default place and then leaves at the check below. Values of other
    // kinds leave the places untouched, while an empty list removes them all.
    if (locations->IsNone()) Locations = {AdEntry::Empty};
    const Engine::ListPtr* list = locations->As<Engine::ListPtr>();
    if (!list) return;

    const Value* countries = values->Find("ShowStaticInterstitialsOnly");
    // The list's codes are put in upper case before the comparison, so "de" in the document
    // matches a client code of "DE".
    bool isStaticOnly =
        countries && Contains(InUpperCase(GetTexts(*countries)),
                              Vexly::Configurations::DataServerClient::GetClientCountryCode());
    Locations.clear();
    for (const Value& element : **list) Locations.push_back(ReadLocation(element, isStaticOnly));
}

AdEntry AdWrapperConfiguration::ReadLocation(const Value& element, bool isStaticOnly) const {
    AdEntry location = AdEntry::Empty;
    Engine::Try("A place for advertisements", [&] {
        const TablePtr* table = element.As<TablePtr>();
        AdEntry entry = AdEntry::FromHashtable(table ? *table : nullptr);
        entry.ShowExitGate = ShowExitGate;
        entry.EntryPoint = "Interstitial";
        // Replaces the type before it is checked, so in these countries even an unknown type
        // passes as "Interstitial".
        if (isStaticOnly) entry.Type = "Interstitial";
        // An error when there is no such type.
        AdExtensions::AdType(entry);
        // Assigned last, so that an exception from the conversion or the type check leaves the
        // empty entry in place rather than a partly filled one.
        location = entry;
    });
    return location;
}

}  // namespace Vexly::Advertising::Configurations
