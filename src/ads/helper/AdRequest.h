#pragma once

#include <optional>
#include <string>

namespace Vexly::Advertising::Services {

/// What is asked for.
struct Advertisement {
    std::string Location;
    /// That an entry has to carry, unless it is empty.
    std::string LocationPrefix = {};
    float RewardValue = 0;
    bool IgnoreTimersValue = false;
};

struct AdRequest {
    enum class eType { PRELOAD_AD, PRELOAD_REWARD_AD, SHOW_AD, SHOW_REWARD_AD };

    Advertisement Ad;
    eType Type;
    /// The screen that was current then, if there was one. Nothing is shown on another.
    std::optional<std::string> ViewLocation;
};

}  // namespace Vexly::Advertising::Services
