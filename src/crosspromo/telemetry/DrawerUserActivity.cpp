/*
 * Turns the static s_visit into the events of the drawer and its landing page. Callers first note
 * values, taps and positions; the two Open events add derived entries and leave the visit
 * standing, so later events can use it again. CloseVNLandingPage derives the rest, fills gaps with
 * defaults, sends its event and starts an empty visit.
 */
#include "crosspromo/telemetry/DrawerUserActivity.h"

#include "engine/culture/Unicode.h"
#include "network/telemetry/VexlyNetworkTelemetry.h"

namespace Vexly::VexlyNetwork::Hub {

namespace {

constexpr const char* NoApps = "NoApps";

std::vector<std::string> ListOfAppsOwned() {
    std::vector<std::string> apps = Engine::Unicode::Split(GetListOfInstalledApps(), ',');
    // Empty pieces would count as apps: from "a,,b" two remain, and NbAppsOwned becomes 2.
    std::erase(apps, "");
    return apps;
}

}  // namespace

void DrawerUserActivity::DescribeOwnedApps() {
    std::vector<std::string> owned = ListOfAppsOwned();
    s_visit.Values[Keys::NbAppsOwned] = std::to_string(owned.size());
    s_visit.Values[Keys::ListAppsOwned] = JoinOr(owned, NoApps);
}

void DrawerUserActivity::DescribeNoIcons() {
    s_visit.Values[Keys::ListIconsDisplayed] = NoApps;
    s_visit.Values[Keys::NbIconsDisplayed] = "0";
}

void DrawerUserActivity::OpenVNDrawer() {
    // Fills in only when nobody has noted a list, so noted icons are kept.
    if (!s_visit.Values.contains(Keys::ListIconsDisplayed)) DescribeNoIcons();
    DescribeOwnedApps();
    s_visit.LogEvent("OpenVNDrawer", {Keys::EntryPoint, Keys::ListIconsDisplayed, Keys::NbIconsDisplayed,
                                      Keys::ListAppsOwned, Keys::NbAppsOwned});
}

void DrawerUserActivity::OpenVNPromptDrawer() {
    auto app = s_visit.Values.find(Keys::AppName);
    // With no AppName noted the answer is false.
    bool isInstalled =
        app != s_visit.Values.end() && GetListOfInstalledApps().find(app->second) != std::string::npos;
    s_visit.Values[Keys::AppCurrentlyInstalled] = isInstalled ? "true" : "false";
    s_visit.LogEvent("OpenVNPromptDrawer",
                     {Keys::EntryPoint, Keys::AppName, Keys::AppNameDetails, Keys::AppPosition,
                      Keys::ListIconsDisplayed, Keys::NbIconsDisplayed, Keys::AppCurrentlyInstalled});
}

void DrawerUserActivity::CloseVNLandingPage() {
    auto& values = s_visit.Values;
    s_visit.DescribeTaps(Keys::ListIconsTapped, Keys::ListIconsTappedDetails);
    values[Keys::NbIconsTapped] = std::to_string(s_visit.Tapped.Count());
    DescribeOwnedApps();
    Telemetry::VexlyNetworkTelemetry::SetConnectionStatus(values);
    // An insert leaves existing keys alone, so these are defaults: a noted response of "like"
    // stays, and "N/A" goes in only when there is none.
    values.insert({{Keys::CloseReason, "Play"},
                   {Keys::EarlyConceptResponse, "N/A"},
                   {Keys::Duration, "0"},
                   {Keys::DrawerDisplayed, "false"}});
    // Comes after the defaults, so a visit for which nobody noted DrawerDisplayed counts as
    // "false", and even a noted icon list is then replaced by NoApps and "0".
    if (!values.contains(Keys::ListIconsDisplayed) || values[Keys::DrawerDisplayed] == "false")
        DescribeNoIcons();
    s_visit.LogEvent("CloseLandingPage",
                     {Keys::EntryPoint, Keys::NbIconsTapped, Keys::ListIconsDisplayed, Keys::NbIconsDisplayed,
                      Keys::ListAppsOwned, Keys::NbAppsOwned, Keys::ListIconsTapped,
                      Keys::ListIconsTappedDetails, Keys::CampaignName, Keys::NbIconsTappedOwned,
                      Keys::Duration, Keys::DrawerDisplayed, Keys::CloseReason, Keys::EarlyConceptResponse,
                      Keys::PositionGameTapped, Keys::ConnectionStatus, Keys::ConnectionType});
    // Taps, positions and values would otherwise run on into the next visit's events.
    s_visit = {};
}

}  // namespace Vexly::VexlyNetwork::Hub
