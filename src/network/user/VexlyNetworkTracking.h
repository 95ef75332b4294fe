#pragma once

#include <string>
#include <string_view>

namespace Vexly::VexlyNetwork::Telemetry {

/// What the network remembers of this player between runs. Nothing here adds to the sums; they come from
/// other programs of the maker.
struct VexlyNetworkTracking {
    std::string VexlyID;
    std::string ProjectID;
    /// This run has made the id.
    bool VexlyIDCreated = false;
    int TotalNbInstall = 0;
    int TotalNbLaunch = 0;
    bool iCloudEnabled = false;
    bool ReInstall = false;
    // Days, as in "2026-12-24".
    std::string FirstTimeInstallDate;
    std::string InitialInstallDate;
    std::string ReInstallDate;
    bool SearchAdDataAvailable = false;
    int TotalAdsSeen = 0;
    /// Codes of the maker's apps, with commas between them.
    std::string ListOfInstalledApps;
    int EntitlementPurchaseCount = 0;
    float TotalRevenue = 0;
    int StoreExposed = 0;
    int NbDaysSinceInitialInstall = 0;
    int NbDaysSinceReInstall = 0;
    int TotalRewardedAdsCached = 0;
    int TotalRewardedAdsViewed = 0;
    int TotalRewardedAdButtonTaps = 0;
    int TotalCurrencyFromRewardedAds = 0;
    bool RewardedAdsEligible = false;
    // In whole cents.
    float TotalEntitlementRevenue = 0;
    float TotalNonSubRevenue = 0;
    float TotalNonSubPurchaseCount = 0;
    float TotalConsumableRevenue = 0;
    float ConsumablePurchaseCount = 0;
    float TotalSubRevenue = 0;

    /// The values of somebody who plays for the first time.
    static VexlyNetworkTracking MakeNew();
    /// A new one when the text is empty or damaged; what the text doesn't name is empty.
    static VexlyNetworkTracking FromJson(std::string_view json);
    std::string ToJson() const;
};

}  // namespace Vexly::VexlyNetwork::Telemetry
