#pragma once

#include "ads/configurations/AdWrapperConfiguration.h"

namespace Vexly::VexlyNetwork::Hub::Configurations {

/// Where and how often the hub shows something by itself.
class VexlyNetworkHubConfiguration : public Advertising::Configurations::AdWrapperConfiguration {
public:
    std::string GetKey() const override { return "VexlyNetworkHub"; }
};

}  // namespace Vexly::VexlyNetwork::Hub::Configurations
