#pragma once

#include <string>

namespace Vexly::Advertising::Services {

/// What a player gets for an advertisement.
struct AdRewardInfo {
    enum class RewardResult { None, RewardSuccess, RewardFailed };

    std::string CurrencyType;
    float Amount = 0;
    std::string AdvertisementID;
};

}  // namespace Vexly::Advertising::Services
