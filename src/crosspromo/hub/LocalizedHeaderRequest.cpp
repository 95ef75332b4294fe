/*
 * Works out where the popup's headline picture lies for the player's language and asks for its
 * download. The address is shared and rebuilt at every language change, so readers see the latest
 * one.
 */
#include "crosspromo/hub/LocalizedHeaderRequest.h"

#include "ads/helper/AdvertisementHelper.h"
#include "core/services/CoreServices.h"
#include "engine/culture/Unicode.h"
#include "localisation_audio/localisation/ILocalizationService.h"
#include "network/creatives/VexlyNetworkCreativesConfiguration.h"
#include "online/downloads/ContentProvider.h"

namespace Vexly::VexlyNetwork::Hub {

using Advertising::Helpers::AdvertisementHelper;
using Downloads::Requests::Configurations::VexlyNetworkCreativesConfiguration;
using Localization::Services::ILocalizationService;

void LocalizedHeaderRequest::Init() {
    if (auto texts = Core::CoreServices::Get<ILocalizationService>())
        texts->LocaleUpdated.Add([](const auto&) { CacheHeader(); });
    CacheHeader();
}

void LocalizedHeaderRequest::CacheHeader() {
    const std::string& folder = VexlyNetworkCreativesConfiguration::GetHubUIAssetPath();
    // Cleared before the check, so that a missing folder leaves no address of the former language
    // behind.
    s_headerUrl.clear();
    if (folder.empty()) return;
    std::string language = ILocalizationService::GetActiveLanguageTag();
    if (language.empty()) language = "en";
    // For "en" the name ends in MoreVexlyBanner_EN.png.
    s_headerUrl = folder + "Localization/MoreVexlyBanner/MoreVexlyBanner_" +
                  Engine::Unicode::ToUpper(language) + ".png";
    // The address stays set even when nothing is fetched.
    if (AdvertisementHelper::IsAnyWanted()) Downloads::Requests::ContentProvider::Download({s_headerUrl});
}

}  // namespace Vexly::VexlyNetwork::Hub
