/*
 * Describes apps for the hub's views and fills the one that shows a whole campaign as icons.
 * Caching there succeeds at once, as it requests nothing; CreateLayout later copies the template
 * for each app that has an icon.
 */
#include "crosspromo/hub/MoreVexlyView.h"

#include "crosspromo/telemetry/UserActivity.h"

namespace Vexly::VexlyNetwork::Hub::Services {

using Downloads::Requests::Configurations::VexlyNetworkCreativesConfiguration;

IconMetadata MoreVexlyView::Describe(AppMetadata& app, int position) {
    AppPictures::Picture icon = AppPictures::Draw(app.IconURIInfo);
    return {app.AppNameLine1, app.AppNameLine2, app.StoreKey, app.Name, app.IconURIInfo.WeightSelectedURI,
            std::move(icon),  position};
}

void MoreVexlyHubIcons::Fields(Engine::FieldVisitor& f) {
    MoreVexlyView::Fields(f);
    f("m_Template", _template);
    f("m_IconsContainer", _iconsContainer);
}

void MoreVexlyHubIcons::CacheAd(const CachedAdPtr& ad) {
    MoreVexlyView::CacheAd(ad);
    OnCachedAdSuccess();
}

void MoreVexlyHubIcons::CreateLayout() {
    int position = 0;
    for (const std::string& code : GetAd()->CurrentServingRequest->Apps) {
        // Only known apps are counted: if the second of three codes has no metadata, the third
        // gets position 2. An app that is known but has no icon still uses up its number.
        if (auto app = VexlyNetworkCreativesConfiguration::GetAppMetadata(code)) AddIcon(*app, ++position);
    }
}

void MoreVexlyHubIcons::AddIcon(AppMetadata& app, int position) {
    IconMetadata metadata = Describe(app, position);
    if (!metadata.IconTexture || !_template) return;
    UIIcon& icon = Engine::Instantiate(*_template, _iconsContainer.Get());
    icon.GetObject().SetActive(true);
    icon.ButtonTapped.Add([this](const IconMetadata& tapped) { ButtonTapped(tapped); }, this);
    // Must precede SetupIcon, which moves the metadata away.
    UserActivity::CreativesDisplayed(app.Name, metadata.AppAssetName, false);
    icon.SetupIcon(std::move(metadata));
}

}  // namespace Vexly::VexlyNetwork::Hub::Services
