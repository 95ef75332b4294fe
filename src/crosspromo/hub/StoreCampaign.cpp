/*
 * Builds the tracking parameters that go with a store page. It relies on the StoreActionType that
 * UIIcon enters at a tap, so the tap has to come first.
 */
#include "crosspromo/hub/StoreCampaign.h"

#include <fmt/format.h>

#include "crosspromo/telemetry/UserActivity.h"
#include "network/service/VexlyNetworkService.h"

namespace Vexly::VexlyNetwork::Hub {

Distribution::StoreParameters DescribeCampaign(const CachedAd& ad, const AppMetadata* app) {
    const auto* user = VexlyNetwork::Services::VexlyNetworkService::GetUser();
    // Every layout but LargeIcons counts as an interstitial.
    bool isInterstitial = ad.Layout.Name != Configurations::eLayout::LargeIcons;
    std::string promotion = UserActivity::GetValueForKey(UserActivity::Keys::StoreActionType);
    std::string prefix = VexlyNetworkConfiguration::GetCampaignTokenPrefix();
    // Pages of an app's own are counted apart.
    if (app && !app->Url.empty()) prefix.replace(0, 2, "DD");
    // With prefix "ABC", tiers 1 and 2, promotion "Ico", LargeIcons and entry point "Menu" this
    // gives ABC_1_2_Ico_But_Menu, or DDC_1_2_Ico_But_Menu for an app with its own page.
    std::string token =
        fmt::format("{}_{}_{}_{}_{}_{}", prefix, user->GetPlayerTierByLocale(), user->GetPlayerSpendingTier(),
                    promotion, isInterstitial ? "Int" : "But", ad.Entry.EntryPoint);
    return {{"utm_campaign", token},
            {"utm_medium", promotion},
            {"utm_source", isInterstitial ? "HubInterstitial" : "Hub"}};
}

}  // namespace Vexly::VexlyNetwork::Hub
