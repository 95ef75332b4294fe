/*
 * Reports the course of rewarded advertisements, from caching through the button to closing, and
 * keeps running totals for the user. The button events write their entry point and currency into
 * one shared set of parameters, and CloseRewardedAd starts from that set, so it reports the button
 * event logged last. The totals live in the network user's telemetry and are mirrored as user
 * properties; without a user they stay as they are.
 */
#include "ads/telemetry/RewardAdsTelemetry.h"

#include "core/analytics/VexlyTelemetry.h"
#include "network/service/VexlyNetworkService.h"

namespace Vexly::Advertising::Telemetry {

using Analytics::TelemetryParameters;
using Analytics::VexlyTelemetry;
using VexlyNetwork::Services::VexlyNetworkService;
using VexlyNetwork::Telemetry::VexlyNetworkTracking;
using RewardResult = Services::AdRewardInfo::RewardResult;

namespace {

// Made at the first call and kept for the rest of the run. Until a button event fills it in, a
// closing event reports "Unknown" and "0".
TelemetryParameters& GetButton() {
    static TelemetryParameters button{{"entry_point", "Unknown"},
                                      {"entry_point_details", "Unknown"},
                                      {"currency_given_qty", "0"},
                                      {"type", "ThirdParty"}};
    return button;
}

void LogButtonEvent(const char* eventName, const std::string& entryPoint,
                    const std::string& entryPointDetails, int currencyValueRewarded) {
    // Written into the shared set rather than a local one, because CloseRewardedAd needs the
    // values later. The "type" entry isn't touched and stays "ThirdParty".
    GetButton()["entry_point"] = entryPoint;
    GetButton()["entry_point_details"] = entryPointDetails;
    GetButton()["currency_given_qty"] = std::to_string(currencyValueRewarded);
    VexlyTelemetry::LogEvent(eventName, GetButton());
}

// The member pointer picks which total grows: with 4 taps stored and the default value of 1, both
// the property and the stored total become 5. Without a user nothing is counted or sent.
void AddToTotal(int VexlyNetworkTracking::*total, const char* property, int value = 1) {
    auto* user = VexlyNetworkService::GetUser();
    if (!user) return;
    int sum = user->GetUserTelemetry().*total + value;
    VexlyTelemetry::SetUserProperty(property, std::to_string(sum));
    user->GetUserTelemetry().*total = sum;
    user->SaveTelemetry();
}

}  // namespace

void RewardAdsTelemetry::CacheRewardedAd(const std::string& adResult, AdWrapper::eSDKType adType) {
    VexlyTelemetry::LogEvent("CacheRewardedAd",
                             {{"result", adResult}, {"type", std::string(Engine::NameOf(adType))}});
}

void RewardAdsTelemetry::ShowRewardedAdButton(const std::string& entryPoint,
                                              const std::string& entryPointDetails,
                                              int currencyValueRewarded) {
    LogButtonEvent("ShowRewardedAdButton", entryPoint, entryPointDetails, currencyValueRewarded);
}

void RewardAdsTelemetry::TapRewardedAdButton(const std::string& entryPoint,
                                             const std::string& entryPointDetails,
                                             int currencyValueRewarded) {
    LogButtonEvent("TapRewardedAdButton", entryPoint, entryPointDetails, currencyValueRewarded);
    AddToTotal(&VexlyNetworkTracking::TotalRewardedAdButtonTaps, "AD_REWARDED_TOTAL_TAPS");
}

void RewardAdsTelemetry::TapRewardedAdCTA(const std::string& entryPoint, const std::string& entryPointDetails,
                                          int currencyValueRewarded) {
    LogButtonEvent("TapRewardedAdCTA", entryPoint, entryPointDetails, currencyValueRewarded);
}

void RewardAdsTelemetry::CloseRewardedAd(RewardResult rewardResult, double duration, bool isSkippable) {
    // A copy, so that the result, duration and exit reason added below don't turn up in later
    // button events.
    TelemetryParameters parameters = GetButton();
    // A failed reward is "Skipped" whether or not skipping was allowed. A success is
    // "NotSkippable" if it couldn't be skipped and "NotSkipped" if it could; other results are
    // "NotSkipped" too.
    parameters["skippable_result"] = rewardResult == RewardResult::RewardSuccess && !isSkippable
                                         ? "NotSkippable"
                                     : rewardResult == RewardResult::RewardFailed ? "Skipped"
                                                                                  : "NotSkipped";
    // The cast drops the fraction, so 12.9 is sent as "12".
    parameters["total_duration"] = std::to_string(static_cast<std::int64_t>(duration));
    parameters["exit_reason"] = "ReturnGame";
    VexlyTelemetry::LogEvent("CloseRewardedAd", parameters);
}

void RewardAdsTelemetry::UpdateTotalRewardedAdsCached() {
    AddToTotal(&VexlyNetworkTracking::TotalRewardedAdsCached, "AD_REWARDED_TOTAL_CACHE");
}

void RewardAdsTelemetry::UpdateTotalRewardedAdsViewed() {
    AddToTotal(&VexlyNetworkTracking::TotalRewardedAdsViewed, "AD_REWARDED_TOTAL_VIEWS");
}

void RewardAdsTelemetry::UpdateTotalCurrencyFromRewardedAds(int currencyValue) {
    // Adds the amount rather than one: a total of 100 and a value of 25 give 125.
    AddToTotal(&VexlyNetworkTracking::TotalCurrencyFromRewardedAds, "AD_REWARDED_TOTAL_CURRENCY",
               currencyValue);
}

void RewardAdsTelemetry::UpdateRewardedAdsEligibility(bool eligible) {
    // The property is set even without a user, while the flag in the telemetry needs one.
    VexlyTelemetry::SetUserProperty("AD_REWARDED_ELIGIBLE", eligible ? "True" : "False");
    if (auto* user = VexlyNetworkService::GetUser()) user->GetUserTelemetry().RewardedAdsEligible = eligible;
}

}  // namespace Vexly::Advertising::Telemetry
