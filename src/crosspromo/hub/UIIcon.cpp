/*
 * Shows an app's picture and name, and turns taps on it into telemetry and an event. SetupIcon has
 * to come first, since a tap without metadata is ignored. A tap that counts is reported and then
 * goes either to the question about the player's interest or to ButtonTapped. A banner adds a wide
 * picture and changes only where taps count and what the question shows.
 */
#include "crosspromo/hub/UIIcon.h"

#include "crosspromo/hub/VexlyNetworkHubUserInterestService.h"
#include "crosspromo/telemetry/UserActivity.h"
#include "grownup/gate/AgeGateTelemetry.h"

namespace Vexly::VexlyNetwork::Hub {

using AgeGates::AgeGateTelemetry;
using Downloads::Requests::Configurations::VexlyNetworkCreativesConfiguration;

void UIIcon::Fields(Engine::FieldVisitor& f) {
    f("m_IconImage", _iconImage);
    f("m_Button", _button);
    f("m_AppNameLine1", _appNameLine1);
    f("m_AppNameLine2", _appNameLine2);
    f("m_SingleLineAppName", _singleLineAppName);
    f("m_UserInterestSupported", _userInterestSupported);
    f("SplitTitle", _splitTitle);
    f("m_AssetType", _assetType);
}

void UIIcon::OnCreated() {
    if (_button) _button->Released.Add([this](auto&) { OnIconClicked(); }, this);
}

void UIIcon::SetupIcon(IconMetadata metadata, AppPictures::Picture picture) {
    // Stored before the checks, because the fallback picture and ShowName read it.
    _metadata = std::move(metadata);
    if (!picture) picture = _metadata->IconTexture;
    if (!picture || !_iconImage) return;
    SetFrameActive(true);
    _iconImage->SetTexture(std::move(picture));
    ShowName();
}

void UIIcon::ShowName() {
    const auto& [line1, line2] = std::tie(_metadata->AppNameLine1, _metadata->AppNameLine2);
    // If a split title lacks one of its two texts, neither is written, and the single line doesn't
    // step in.
    if (_splitTitle && _appNameLine1 && _appNameLine2) {
        _appNameLine1->SetValue(line1);
        _appNameLine2->SetValue(line2);
    } else if (!_splitTitle && _singleLineAppName) {
        _singleLineAppName->SetValue(line1 + " " + line2);
    }
}

void UIIcon::SetFrameActive(bool isActive) {
    Engine::SceneObject* frame = _iconImage ? _iconImage->GetObject().GetParent() : nullptr;
    if (frame) frame->SetActive(isActive);
}

void UIIcon::ToggleTouch(bool isEnabled) {
    if (_iconImage) _iconImage->SetRaycastTarget(isEnabled);
}

bool UIIcon::LeadsSomewhere() const {
    auto app = VexlyNetworkCreativesConfiguration::GetAppMetadata(_metadata->AppAcronym);
    // Either way out is enough: a StoreKey alone, or a Url in the current metadata. The stored
    // metadata must be set, which OnIconClicked checks before calling.
    return !_metadata->StoreKey.empty() || (app && !app->Url.empty());
}

void UIIcon::OnIconClicked() {
    if (!_metadata || !LeadsSomewhere()) return;
    const std::string& name = _metadata->AppAcronym;
    auto app = VexlyNetworkCreativesConfiguration::GetAppMetadata(name);
    // DescribeCampaign later reads this back as the promotion, so it has to be entered before
    // ButtonTapped can lead to a store.
    UserActivity::AddToHubTelemetry(UserActivity::Keys::StoreActionType,
                                    std::string(Engine::NameOf(_assetType)));
    UserActivity::CreativesTapped(name, _metadata->AppAssetName);
    UserActivity::AddToHubTelemetry(UserActivity::Keys::AppName, name);
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::CreativeName, _metadata->AppAssetName);
    // All three conditions are needed for the question; ButtonTapped then stays silent and no
    // store opens. The telemetry above is entered in both cases.
    if (app && app->CheckUserInterest && _userInterestSupported)
        VexlyNetworkHubUserInterestService::PresentPopup(GetPromptPicture(), UserInterestLocation::Hub,
                                                         _assetType);
    else
        ButtonTapped(*_metadata);
}

void UIBanner::Fields(Engine::FieldVisitor& f) {
    UIIcon::Fields(f);
    f("m_BannerImage", _bannerImage);
}

void UIBanner::SetupBanner(IconMetadata metadata, AppPictures::Picture banner) {
    SetupIcon(std::move(metadata));
    // Kept besides being shown, because GetPromptPicture returns it for the question.
    _banner = std::move(banner);
    if (_bannerImage) _bannerImage->SetTexture(_banner);
}

}  // namespace Vexly::VexlyNetwork::Hub
