#pragma once

#include "crosspromo/telemetry/UserActivity.h"

namespace Vexly::VexlyNetwork::Hub {

/// The same for the drawer and the page on which it stands. What nobody has said is left out of its events.
class DrawerUserActivity {
public:
    struct Keys {
        static constexpr const char* EntryPoint = "entry_point";
        static constexpr const char* NbIconsTapped = "nb_icons_tapped";
        static constexpr const char* ListIconsTapped = "list_icons_tapped";
        static constexpr const char* ListIconsTappedDetails = "list_icons_tapped_details";
        static constexpr const char* CampaignName = "campaign_name";
        static constexpr const char* NbIconsTappedOwned = "nb_icons_tapped_owned";
        static constexpr const char* Duration = "duration";
        static constexpr const char* CloseReason = "close_reason";
        static constexpr const char* DrawerDisplayed = "drawer_displayed";
        static constexpr const char* AppName = "app_name";
        static constexpr const char* AppNameDetails = "app_name_details";
        static constexpr const char* NbIconsDisplayed = "nb_icons_displayed";
        static constexpr const char* ListIconsDisplayed = "list_icons_displayed";
        static constexpr const char* AppPosition = "app_position";
        static constexpr const char* AppCurrentlyInstalled = "app_currently_installed";
        static constexpr const char* ListAppsOwned = "list_apps_owned";
        static constexpr const char* NbAppsOwned = "nb_apps_owned";
        static constexpr const char* EarlyConceptResponse = "early_concept_response";
        static constexpr const char* PositionGameTapped = "position_game_tapped";
    };

    static void AddTelemetry(const std::string& key, std::string value) {
        s_drawerTelemetry[key] = std::move(value);
    }
    /// Only the latest counts.
    static void IconTapped(const std::string& appName, const std::string& iconPath);
    static void PromptStore(const std::string& campaignToken) { s_campaignTokens.push_back(campaignToken); }
    static void AddDrawerAppTappedPosition(const std::string& position) {
        s_drawerAppsTappedPosition.push_back(position);
    }

    static void OpenVNDrawer();
    static void OpenVNPromptDrawer();
    static void CloseVNLandingPage();

private:
    static void DescribeOwnedApps();
    static void DescribeNoIcons();
    static Analytics::TelemetryParameters Select(std::initializer_list<const char*> keys);

    static inline Analytics::TelemetryParameters s_drawerTelemetry;
    static inline NamedTexts s_iconsTapped;
    static inline std::vector<std::string> s_campaignTokens;
    static inline std::vector<std::string> s_drawerAppsTappedPosition;
};

}  // namespace Vexly::VexlyNetwork::Hub
