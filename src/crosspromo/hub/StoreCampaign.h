#pragma once

#include <string>

#include "crosspromo/hub/CachedAd.h"
#include "network/distribution/AppDistributor.h"

namespace Vexly::VexlyNetwork::Hub {

/// By this the store tells the maker what has led a player to an app.
Distribution::StoreParameters DescribeCampaign(const CachedAd& ad, const AppMetadata* app);

}  // namespace Vexly::VexlyNetwork::Hub
