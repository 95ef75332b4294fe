#include "crosspromo/telemetry/DrawerUserActivity.h"

#include <algorithm>
#include <sstream>

#include "core/analytics/VexlyTelemetry.h"
#include "network/telemetry/VexlyNetworkTelemetry.h"

namespace Vexly::VexlyNetwork::Hub {

using Analytics::TelemetryParameters;
using Analytics::VexlyTelemetry;

namespace {

constexpr const char* NotTapped = "NoTap";
constexpr const char* NoApps = "NoApps";

std::vector<std::string> ListOfAppsOwned() {
    std::vector<std::string> apps;
    std::istringstream list(GetListOfInstalledApps());
    for (std::string app; std::getline(list, app, ',');) {
        if (!app.empty()) apps.push_back(app);
    }
    return apps;
}

}  // namespace

void DrawerUserActivity::IconTapped(const std::string& appName, const std::string& iconPath) {
    s_iconsTapped.Clear();
    s_iconsTapped.Set(appName, iconPath);
}

TelemetryParameters DrawerUserActivity::Select(std::initializer_list<const char*> keys) {
    TelemetryParameters selected;
    for (const char* key : keys) {
        auto value = s_drawerTelemetry.find(key);
        if (value != s_drawerTelemetry.end()) selected.insert(*value);
    }
    return selected;
}

void DrawerUserActivity::DescribeOwnedApps() {
    std::vector<std::string> owned = ListOfAppsOwned();
    s_drawerTelemetry[Keys::NbAppsOwned] = std::to_string(owned.size());
    s_drawerTelemetry[Keys::ListAppsOwned] = JoinOr(owned, NoApps);
}

void DrawerUserActivity::DescribeNoIcons() {
    s_drawerTelemetry[Keys::ListIconsDisplayed] = NoApps;
    s_drawerTelemetry[Keys::NbIconsDisplayed] = "0";
}

void DrawerUserActivity::OpenVNDrawer() {
    if (!s_drawerTelemetry.contains(Keys::ListIconsDisplayed)) DescribeNoIcons();
    DescribeOwnedApps();
    VexlyTelemetry::LogEvent("OpenVNDrawer",
                             Select({Keys::EntryPoint, Keys::ListIconsDisplayed, Keys::NbIconsDisplayed,
                                     Keys::ListAppsOwned, Keys::NbAppsOwned}));
}

void DrawerUserActivity::OpenVNPromptDrawer() {
    auto app = s_drawerTelemetry.find(Keys::AppName);
    bool isInstalled =
        app != s_drawerTelemetry.end() && GetListOfInstalledApps().find(app->second) != std::string::npos;
    s_drawerTelemetry[Keys::AppCurrentlyInstalled] = isInstalled ? "true" : "false";
    VexlyTelemetry::LogEvent(
        "OpenVNPromptDrawer",
        Select({Keys::EntryPoint, Keys::AppName, Keys::AppNameDetails, Keys::AppPosition,
                Keys::ListIconsDisplayed, Keys::NbIconsDisplayed, Keys::AppCurrentlyInstalled}));
}

void DrawerUserActivity::CloseVNLandingPage() {
    auto& values = s_drawerTelemetry;
    values[Keys::PositionGameTapped] = JoinOr(s_drawerAppsTappedPosition, NotTapped);
    values[Keys::NbIconsTapped] = std::to_string(s_iconsTapped.Count());
    values[Keys::ListIconsTapped] = s_iconsTapped.JoinNames(NotTapped);
    values[Keys::ListIconsTappedDetails] = s_iconsTapped.JoinTexts(NotTapped);
    values[Keys::CampaignName] = JoinOr(s_campaignTokens, NotTapped);
    values[Keys::NbIconsTappedOwned] = std::to_string(s_iconsTapped.CountInstalled());
    DescribeOwnedApps();
    values.insert({{Keys::CloseReason, "Play"},
                   {Keys::EarlyConceptResponse, "N/A"},
                   {Keys::Duration, "0"},
                   {Keys::DrawerDisplayed, "false"}});
    if (!values.contains(Keys::ListIconsDisplayed) || values[Keys::DrawerDisplayed] == "false")
        DescribeNoIcons();

    auto parameters =
        Select({Keys::EntryPoint, Keys::NbIconsTapped, Keys::ListIconsDisplayed, Keys::NbIconsDisplayed,
                Keys::ListAppsOwned, Keys::NbAppsOwned, Keys::ListIconsTapped, Keys::ListIconsTappedDetails,
                Keys::CampaignName, Keys::NbIconsTappedOwned, Keys::Duration, Keys::DrawerDisplayed,
                Keys::CloseReason, Keys::EarlyConceptResponse, Keys::PositionGameTapped});
    Telemetry::VexlyNetworkTelemetry::SetConnectionStatus(parameters);
    VexlyTelemetry::LogEvent("CloseLandingPage", parameters);
    values.clear();
    s_iconsTapped.Clear();
    s_campaignTokens.clear();
    s_drawerAppsTappedPosition.clear();
}

}  // namespace Vexly::VexlyNetwork::Hub
