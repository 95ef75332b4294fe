#pragma once

#include "ads/services/AdWrapper.h"

namespace Vexly::Advertising::Telemetry {

/// Tells of advertisements that players watch for a reward, and counts them in the player's record.
class RewardAdsTelemetry {
public:
    static void CacheRewardedAd(const std::string& adResult, AdWrapper::eSDKType adType);

    // The button that offers one. What the last call said goes with the advertisement's end.

    static void ShowRewardedAdButton(const std::string& entryPoint, const std::string& entryPointDetails,
                                     int currencyValueRewarded);
    static void TapRewardedAdButton(const std::string& entryPoint, const std::string& entryPointDetails,
                                    int currencyValueRewarded);
    static void TapRewardedAdCTA(const std::string& entryPoint, const std::string& entryPointDetails,
                                 int currencyValueRewarded);
    /// The duration in seconds.
    static void CloseRewardedAd(Services::AdRewardInfo::RewardResult rewardResult, double duration,
                                bool isSkippable);

    static void UpdateTotalRewardedAdsCached();
    static void UpdateTotalRewardedAdsViewed();
    static void UpdateTotalCurrencyFromRewardedAds(int currencyValue);
    static void UpdateRewardedAdsEligibility(bool eligible);
};

}  // namespace Vexly::Advertising::Telemetry
