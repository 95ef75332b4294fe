/*
 * Ties one service's name to the wrapper that it owns and to its status channel, which is given
 * the same name, so the three live and end together.
 */
#pragma once

#include "ads/services/AdStatusListener.h"
#include "ads/services/AdWrapper.h"

namespace Vexly::Advertising::Services {

/// A registered service with its status channel.
struct AdService : Engine::Tracked {
    AdService(std::unique_ptr<AdWrapper> advertisement, const std::string& serviceName)
        : ServiceName(serviceName), Advertisement(std::move(advertisement)), Listener(serviceName) {}

    const std::string ServiceName;
    const std::unique_ptr<AdWrapper> Advertisement;
    AdStatusListener Listener;
};

}  // namespace Vexly::Advertising::Services
