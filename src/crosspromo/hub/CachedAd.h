#pragma once

#include "ads/configurations/AdConfig.h"
#include "crosspromo/apps/AppPictures.h"
#include "crosspromo/hub/VexlyNetworkHubCampaignConfiguration.h"
#include "crosspromo/hub/VexlyNetworkHubLayoutConfiguration.h"
#include "engine/files/Files.h"
#include "network/creatives/VexlyNetworkCreativesConfiguration.h"

namespace Vexly::VexlyNetwork::Hub {

/// Kinds of pictures that lead to an app. Their names are sent.
struct TappableHubAsset {
    enum class eType { None, Img, Ico, Vid, Scr, Ban, Log };
    friend constexpr auto EnumNames(eType) {
        using enum eType;
        return std::to_array<Engine::EnumName<eType>>({{None, "None"},
                                                       {Img, "Img"},
                                                       {Ico, "Ico"},
                                                       {Vid, "Vid"},
                                                       {Scr, "Scr"},
                                                       {Ban, "Ban"},
                                                       {Log, "Log"}});
    }
};

/// What a tap on an app's picture tells.
struct IconMetadata {
    std::string AppNameLine1;
    std::string AppNameLine2;
    /// Empty when no store has the app.
    std::string StoreKey;
    /// The app's code.
    std::string AppAcronym;
    /// The address of the picture that is shown.
    std::string AppAssetName;
    AppPictures::Picture IconTexture;
    /// In its list, from 1.
    int AppPosition = 1;
};

using AppMetadata = Downloads::Requests::Configurations::VexlyNetworkCreativesConfiguration::AppMetadata;

/// An advertisement of the hub, from its preparation until it was closed.
struct CachedAd {
    Advertising::AdConfig::AdEntry Entry;
    Configurations::VexlyNetworkHubCampaignConfiguration::Campaign CurrentServingRequest;
    Configurations::VexlyNetworkHubLayoutConfiguration::Layout Layout;
    /// None when nobody has described it.
    std::shared_ptr<AppMetadata> App;
    AppPictures::Picture Image;
    Engine::Path Video;
    /// None before the first tap.
    std::optional<IconMetadata> TappedIcon;
    int NbDownloadTapped = 0;

    /// A child has asked for it.
    bool IsForButton() const { return Entry.Type == "HubButton"; }
};
using CachedAdPtr = std::shared_ptr<CachedAd>;

}  // namespace Vexly::VexlyNetwork::Hub
