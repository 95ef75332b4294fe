#pragma once

#include <deque>
#include <optional>
#include <string>

#include "engine/base/Ref.h"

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
    /// Of the screen that was current then. Nothing is shown after it.
    Engine::LifeToken Visit;
};

class AdRequestQueue {
public:
    void Add(AdRequest request) { _requests.push_back(std::move(request)); }
    /// Takes out the oldest one, if there is any.
    std::optional<AdRequest> Get() {
        if (_requests.empty()) return {};
        AdRequest oldest = std::move(_requests.front());
        _requests.pop_front();
        return oldest;
    }

private:
    std::deque<AdRequest> _requests;
};

}  // namespace Vexly::Advertising::Services
