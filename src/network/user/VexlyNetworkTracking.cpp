/*
 * Turns the player's record into JSON and back by walking one table that pairs a name with a
 * pointer to a member. As FromJson and ToJson share that table, a name can't differ between
 * reading and writing, and a member without a row is neither saved nor restored. FromJson also
 * rounds the sums after it has filled them.
 */
#include "network/user/VexlyNetworkTracking.h"

#include <variant>

#include "core/extensions/IDictionaryExtensions.h"
#include "core/json/VexlyJson.h"
#include "network/utilities/MathExtensions.h"

namespace Vexly::VexlyNetwork::Telemetry {

namespace {

using Tracking = VexlyNetworkTracking;
using Member = std::variant<std::string Tracking::*, bool Tracking::*, int Tracking::*, float Tracking::*>;

/// In the order in which they are written.
constexpr std::pair<const char*, Member> Members[] = {
    {"VexlyID", &Tracking::VexlyID},
    {"ProjectID", &Tracking::ProjectID},
    {"VexlyIDCreated", &Tracking::VexlyIDCreated},
    {"TotalNbInstall", &Tracking::TotalNbInstall},
    {"TotalNbLaunch", &Tracking::TotalNbLaunch},
    {"iCloudEnabled", &Tracking::iCloudEnabled},
    {"ReInstall", &Tracking::ReInstall},
    {"FirstTimeInstallDate", &Tracking::FirstTimeInstallDate},
    {"InitialInstallDate", &Tracking::InitialInstallDate},
    {"ReInstallDate", &Tracking::ReInstallDate},
    {"SearchAdDataAvailable", &Tracking::SearchAdDataAvailable},
    {"TotalAdsSeen", &Tracking::TotalAdsSeen},
    {"ListOfInstalledApps", &Tracking::ListOfInstalledApps},
    {"EntitlementPurchaseCount", &Tracking::EntitlementPurchaseCount},
    {"TotalRevenue", &Tracking::TotalRevenue},
    {"StoreExposed", &Tracking::StoreExposed},
    {"NbDaysSinceInitialInstall", &Tracking::NbDaysSinceInitialInstall},
    {"NbDaysSinceReInstall", &Tracking::NbDaysSinceReInstall},
    {"TotalRewardedAdsCached", &Tracking::TotalRewardedAdsCached},
    {"TotalRewardedAdsViewed", &Tracking::TotalRewardedAdsViewed},
    {"TotalRewardedAdButtonTaps", &Tracking::TotalRewardedAdButtonTaps},
    {"TotalCurrencyFromRewardedAds", &Tracking::TotalCurrencyFromRewardedAds},
    {"RewardedAdsEligible", &Tracking::RewardedAdsEligible},
    {"TotalEntitlementRevenue", &Tracking::TotalEntitlementRevenue},
    {"TotalNonSubRevenue", &Tracking::TotalNonSubRevenue},
    {"TotalNonSubPurchaseCount", &Tracking::TotalNonSubPurchaseCount},
    {"TotalConsumableRevenue", &Tracking::TotalConsumableRevenue},
    {"ConsumablePurchaseCount", &Tracking::ConsumablePurchaseCount},
    {"TotalSubRevenue", &Tracking::TotalSubRevenue},
};

// FromJson rounds these to two decimals. The two purchase counts are floats as well, and whole
// numbers come through the rounding unchanged.
constexpr float Tracking::*Sums[] = {&Tracking::TotalEntitlementRevenue,  &Tracking::TotalNonSubRevenue,
                                     &Tracking::TotalNonSubPurchaseCount, &Tracking::TotalConsumableRevenue,
                                     &Tracking::ConsumablePurchaseCount,  &Tracking::TotalSubRevenue};

}  // namespace

VexlyNetworkTracking VexlyNetworkTracking::MakeNew() {
    VexlyNetworkTracking tracking;
    tracking.VexlyID = tracking.ProjectID = tracking.ListOfInstalledApps = "Unknown";
    tracking.RewardedAdsEligible = true;
    return tracking;
}

VexlyNetworkTracking VexlyNetworkTracking::FromJson(std::string_view json) {
    const Engine::Value document = Json::VexlyJson::JSONDecode(json);
    auto values = document.As<Engine::TablePtr>();
    // Text that yields no table ends here. A table that merely lacks names goes on with the
    // defaults of the struct, which differ from MakeNew: RewardedAdsEligible is then false instead
    // of true.
    if (!values) return MakeNew();
    VexlyNetworkTracking tracking;
    for (const auto& [name, member] : Members) {
        // The row holds one of four pointer types. The visit calls the generic lambda with the one
        // that is there, so the member's own type decides how the value is read.
        std::visit(
            [&, key = name](auto field) {
                // The present value serves as the fallback, so a name that the JSON lacks leaves
                // the member at its default.
                tracking.*field = Vexly::Extensions::GetValue(*values, key, tracking.*field);
            },
            member);
    }
    // This rounds and doesn't cut: a stored 12.346 becomes 12.35.
    for (auto sum : Sums) tracking.*sum = Extensions::TruncateToTwoDecimals(tracking.*sum);
    return tracking;
}

std::string VexlyNetworkTracking::ToJson() const {
    auto values = Engine::MakeTable();
    // Defaults are written too, so a text made here names all rows of the table when FromJson
    // reads it again.
    for (const auto& [name, member] : Members)
        std::visit([&, key = name](auto field) { values->Set(key, this->*field); }, member);
    return Json::VexlyJson::JSONEncode(values);
}

}  // namespace Vexly::VexlyNetwork::Telemetry
