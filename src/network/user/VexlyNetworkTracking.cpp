#include "network/user/VexlyNetworkTracking.h"

#include "core/extensions/IDictionaryExtensions.h"
#include "core/json/VexlyJson.h"

namespace Vexly::VexlyNetwork::Telemetry {

namespace {

#define MEMBER(name) visit(#name, tracking.name)

/// In the order in which they are written.
template <class Tracking, class Visit>
void VisitMembers(Tracking& tracking, Visit visit) {
    MEMBER(VexlyID);
    MEMBER(ProjectID);
    MEMBER(VexlyIDCreated);
    MEMBER(TotalNbInstall);
    MEMBER(TotalNbLaunch);
    MEMBER(iCloudEnabled);
    MEMBER(ReInstall);
    MEMBER(FirstTimeInstallDate);
    MEMBER(InitialInstallDate);
    MEMBER(ReInstallDate);
    MEMBER(SearchAdDataAvailable);
    MEMBER(TotalAdsSeen);
    MEMBER(ListOfInstalledApps);
    MEMBER(EntitlementPurchaseCount);
    MEMBER(TotalRevenue);
    MEMBER(StoreExposed);
    MEMBER(NbDaysSinceInitialInstall);
    MEMBER(NbDaysSinceReInstall);
    MEMBER(TotalRewardedAdsCached);
    MEMBER(TotalRewardedAdsViewed);
    MEMBER(TotalRewardedAdButtonTaps);
    MEMBER(TotalCurrencyFromRewardedAds);
    MEMBER(RewardedAdsEligible);
    MEMBER(TotalEntitlementRevenue);
    MEMBER(TotalNonSubRevenue);
    MEMBER(TotalNonSubPurchaseCount);
    MEMBER(TotalConsumableRevenue);
    MEMBER(ConsumablePurchaseCount);
    MEMBER(TotalSubRevenue);
}

#undef MEMBER

struct Reader {
    const Engine::TablePtr& values;

    template <class T>
    void operator()(std::string_view name, T& member) const {
        member = Vexly::Extensions::GetValue(values, name, T());
    }
    void operator()(std::string_view name, RoundedSum& member) const { (*this)(name, member.Value); }
};

}  // namespace

VexlyNetworkTracking VexlyNetworkTracking::MakeNew() {
    VexlyNetworkTracking tracking;
    tracking.VexlyID = tracking.ProjectID = tracking.ListOfInstalledApps = "Unknown";
    tracking.RewardedAdsEligible = true;
    return tracking;
}

VexlyNetworkTracking VexlyNetworkTracking::FromJson(std::string_view json) {
    Engine::Value document = Json::VexlyJson::JSONDecode(json);
    auto values = document.As<Engine::TablePtr>();
    if (!values) return MakeNew();
    VexlyNetworkTracking tracking;
    VisitMembers(tracking, Reader{*values});
    return tracking;
}

std::string VexlyNetworkTracking::ToJson() const {
    auto values = Engine::MakeTable();
    auto write = [&](std::string_view name, const auto& member) {
        if constexpr (std::is_same_v<decltype(member), const RoundedSum&>)
            values->Set(name, float(member));
        else
            values->Set(name, member);
    };
    VisitMembers(*this, write);
    return Json::VexlyJson::JSONEncode(values);
}

}  // namespace Vexly::VexlyNetwork::Telemetry
