/*
 * Collects what the drawer and its page have to tell in one static AppVisit, shared by all
 * callers. The small inline methods only note things; nothing is sent until one of the Open
 * methods or CloseVNLandingPage is called. Closing empties the store, so whatever belongs to a
 * visit must be noted before it.
 */
#pragma once

#include "crosspromo/telemetry/AppVisit.h"

namespace Vexly::VexlyNetwork::Hub {

/// The same for the drawer and the page on which it stands. What nobody has said is left out of its events.
class DrawerUserActivity {
public:
    // Inherits the shared names, so AppName or CloseReason can be reached through these Keys too.
    struct Keys : AppVisit::Keys {
        static constexpr const char* NbIconsTapped = "nb_icons_tapped";
        static constexpr const char* ListIconsTapped = "list_icons_tapped";
        static constexpr const char* ListIconsTappedDetails = "list_icons_tapped_details";
        static constexpr const char* Duration = "duration";
        static constexpr const char* DrawerDisplayed = "drawer_displayed";
        static constexpr const char* AppNameDetails = "app_name_details";
        static constexpr const char* ListIconsDisplayed = "list_icons_displayed";
        static constexpr const char* AppPosition = "app_position";
        static constexpr const char* AppCurrentlyInstalled = "app_currently_installed";
        static constexpr const char* ListAppsOwned = "list_apps_owned";
        static constexpr const char* NbAppsOwned = "nb_apps_owned";
    };

    // A later value under the same key replaces the earlier one, as when a "like" is followed by a
    // "dislike".
    static void AddTelemetry(const std::string& key, std::string value) {
        s_visit.Values[key] = std::move(value);
    }
    // Replaces the app tapped before, whereas PromptStore and AddDrawerAppTappedPosition append.
    static void IconTapped(const std::string& appName, const std::string& iconPath) {
        s_visit.Tap(appName, iconPath);
    }
    static void PromptStore(const std::string& campaignToken) {
        s_visit.CampaignTokens.push_back(campaignToken);
    }
    static void AddDrawerAppTappedPosition(const std::string& position) {
        s_visit.TappedPositions.push_back(position);
    }

    static void OpenVNDrawer();
    static void OpenVNPromptDrawer();
    static void CloseVNLandingPage();

private:
    static void DescribeOwnedApps();
    static void DescribeNoIcons();

    static inline AppVisit s_visit;
};

}  // namespace Vexly::VexlyNetwork::Hub
