#pragma once

#include "ads/services/AdStatusListener.h"

namespace Vexly::Advertising::Services {

/// Has an advertisement ready again some time after each one that was seen.
class TimedAdService {
public:
    static constexpr const char* LOCATION_NAME = "TimedAd";

    static inline Engine::Event<const std::string&> TimedAdReady;

    /// Follows the services that are registered now.
    static void Init();
    static void PreloadAdvertisement(const std::string& location);
};

}  // namespace Vexly::Advertising::Services
