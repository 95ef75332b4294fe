#pragma once

#include "crosspromo/hub/CachedAd.h"

namespace Vexly::VexlyNetwork::Hub {

/// Whose telemetry gets the answer.
enum class UserInterestLocation { Hub, Drawer };

/// Asks what the player thinks of an app that exists only as an idea.
class VexlyNetworkHubUserInterestService {
public:
    struct Keys {
        static constexpr const char* Image = "APP_ICON_IMAGE";
        static constexpr const char* Mask = "APP_MASK_IMAGE";
        static constexpr const char* Location = "Location";
        static constexpr const char* AssetType = "AssetType";
    };

    /// Nothing happens while the flow is busy, which would forget the question.
    static void PresentPopup(const AppPictures::Picture& appImage, UserInterestLocation location,
                             TappableHubAsset::eType assetType);
};

}  // namespace Vexly::VexlyNetwork::Hub
