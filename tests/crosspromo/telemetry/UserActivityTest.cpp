/*
 * Checks the telemetry of one visit to the hub and one to the drawer, comparing whole events with
 * their fields in sorted order. Static calls gather values, and the Open and Close calls turn them
 * into events, which Heard keeps until TakeEvents fetches them. What is gathered outlives a single
 * call and even a test, so the order of the calls decides which event a value ends up in.
 */
#include <gmock/gmock.h>

#include "crosspromo/HubFixture.h"
#include "crosspromo/telemetry/DrawerUserActivity.h"
#include "crosspromo/telemetry/UserActivity.h"

namespace Vexly::VexlyNetwork::Hub {
namespace {

using testing::ElementsAre;

TEST_F(HubTest, AVisitOfTheHubIsTold) {
    GetRecord().ListOfInstalledApps = "OWL,DOG";
    UserActivity::CloseHub();  // Forgets earlier visits.
    // The CloseHub above sends an event of its own, which is thrown away here.
    Heard->TakeEvents();
    UserActivity::AddToHubTelemetry("hub_type", "ImagePopup");
    // The file name is taken apart: PIN_Img goes to list_creatives_displayed and 4x3.png to
    // creative_format. The icon ABC_Ico.png adds only its app, ABC, to list_games_displayed.
    UserActivity::CreativesDisplayed("PIN", "PIN_Img_4x3.png", false);
    UserActivity::CreativesDisplayed("ABC", "ABC_Ico.png", false);
    UserActivity::CreativesTapped("PIN", "PIN_Img_4x3.png");
    // OWL is among the installed apps, so this tap is the one counted in nb_icons_tapped_owned=1.
    UserActivity::CreativesTapped("OWL", "OWL_Ico.png");
    UserActivity::PromptStore("one");
    // Both campaigns are kept, in the order of the calls, as campaign_name=one,two.
    UserActivity::PromptStore("two");
    // With no analytics the event reports zero sizes and times, loaded_from_cache=True and
    // serving_info=Local.
    UserActivity::SetCDNAnalytics(nullptr);
    UserActivity::CloseInterstitial();
    // Closing the interstitial cleared what was gathered, hence hub_type=Unknown in the later
    // events. The position is added after that, and OpenHub leaves it in place for CloseHub to
    // report.
    UserActivity::AddHubButtonAppTappedPosition("3");
    UserActivity::OpenHub();
    UserActivity::CloseHub();
    EXPECT_THAT(
        Heard->TakeEvents(),
        ElementsAre(
            "CloseInterstitial KB_size=0 KB_speed=0 campaign_name=one,two close_reason=Play "
            "connection_status=Unknown connection_type=Unknown creative_format=4x3.png download_time=0 "
            "entry_point=Unknown entry_point_details=Unknown hub_type=ImagePopup "
            "list_creatives_displayed=PIN_Img list_creatives_tapped= list_download_tapped=OWL "
            "list_games_displayed=PIN,ABC loaded_from_cache=True nb_download_tapped=Unknown "
            "nb_icons_tapped_owned=1 position_number_session=0 response_time=0 serving_info=Local "
            "total_duration=Unknown",
            "OpenHub button_animation=Unknown entry_point=Unknown entry_point_details=Unknown "
            "hub_type=Unknown icon_button_tapped=Unknown nb_icons_displayed=0 open_reason=Unknown",
            "CloseHub button_animation=Unknown campaign_name=NoTap close_reason=Play "
            "connection_status=Unknown connection_type=Unknown entry_point=Unknown "
            "entry_point_details=Unknown hub_type=Unknown icon_button_tapped=Unknown "
            "list_creatives_displayed=Unknown list_creatives_tapped=NoTap list_download_tapped=NoTap "
            "list_games_displayed=Unknown nb_download_tapped=Unknown nb_icons_displayed=0 "
            "nb_icons_tapped_owned=0 position_game_tapped=3 total_duration=Unknown"));
}

TEST_F(HubTest, AVisitOfTheDrawerIsTold) {
    GetRecord().ListOfInstalledApps = "";
    Heard->TakeEvents();
    // Given before the drawer opens, because the opening event carries app_name; the closing event
    // has no such field.
    DrawerUserActivity::AddTelemetry("app_name", "CAT");
    DrawerUserActivity::OpenVNPromptDrawer();
    DrawerUserActivity::AddTelemetry("list_icons_displayed", "OWL,CAT");
    DrawerUserActivity::CloseVNLandingPage();
    EXPECT_THAT(
        Heard->TakeEvents(),
        ElementsAre("OpenVNPromptDrawer app_currently_installed=false app_name=CAT",
                    "CloseLandingPage campaign_name=NoTap close_reason=Play connection_status=online "
                    "connection_type=wifi drawer_displayed=false duration=0 early_concept_response=N/A "
                    "list_apps_owned=NoApps list_icons_displayed=NoApps list_icons_tapped=NoTap "
                    "list_icons_tapped_details=NoTap nb_apps_owned=0 nb_icons_displayed=0 "
                    "nb_icons_tapped=0 nb_icons_tapped_owned=0 position_game_tapped=NoTap"));
}

}  // namespace
}  // namespace Vexly::VexlyNetwork::Hub
