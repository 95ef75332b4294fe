/*
 * Asks the player about an app idea, gives thanks and closes. OnViewLoaded reads the parameters,
 * steps in front of the hub if that is showing, and raises PopupImageReceived, from which an
 * enabled UIUserInterestAsset of the right kind takes its picture. A tapped button runs Answer,
 * whose routine shows the thanks, notes the response and closes through the flow after a wait.
 * OnViewClosed gives camera and touches back to the hub.
 */
#include "crosspromo/hub/VexlyNetworkHubUserInterestView.h"

#include "core/extensions/SceneNodeExtensions.h"
#include "crosspromo/hub/VexlyNetworkHubAdService.h"
#include "crosspromo/telemetry/DrawerUserActivity.h"
#include "crosspromo/telemetry/UserActivity.h"
#include "flow_ui/flow/FlowManager.h"
#include "network/utilities/VexlyNetworkHardwareSettings.h"

namespace Vexly::VexlyNetwork::Hub {

using Services::VexlyNetworkHubAdService;

void VexlyNetworkHubUserInterestView::Fields(Engine::FieldVisitor& f) {
    VUIView::Fields(f);
    f("m_YesButton", _yesButton);
    f("m_NoButton", _noButton);
    f("m_ParticleSystem", _particles);
    f("m_Payoff", _payoff);
    f("m_PayOffText", _payoffText);
}

void VexlyNetworkHubUserInterestView::OnCreated() {
    VUIView::OnCreated();
    if (_yesButton) _yesButton->Released.Add([this](auto&) { Answer(true); }, this);
    if (_noButton) _noButton->Released.Add([this](auto&) { Answer(false); }, this);
}

void VexlyNetworkHubUserInterestView::OnViewLoaded(const Engine::TablePtr& parameters) {
    using Keys = VexlyNetworkHubUserInterestService::Keys;
    VUIView::OnViewLoaded(parameters);
    _location = GetParameterValue<UserInterestLocation>(Keys::Location);
    if (VexlyNetworkHubAdService::MoreVexlyHubIsShowing()) StandAboveHub();
    PopupImageReceived({GetParameterValue<AppPictures::Picture>(Keys::Image),
                        GetParameterValue<AppPictures::Picture>(Keys::Mask),
                        GetParameterValue<TappableHubAsset::eType>(Keys::AssetType)});
}

/// The hub has a camera of its own, takes the back key, and may close at any time.
void VexlyNetworkHubUserInterestView::StandAboveHub() {
    using Status = VexlyNetworkHubAdService::Status;
    Flow::FlowManager::GetInstance().BackButtonReleased.AddOnce(this,
                                                                &VexlyNetworkHubUserInterestView::Close);
    // Touches and camera are switched off here and come back in OnViewClosed, so every way out of
    // the view has to end there.
    VexlyNetworkHubAdService::DisableTouches();
    VexlyNetworkHubAdService::SetHubCameraEnabled(false);
    // Only in landscape does the view move to the hub's layer, children included.
    if (!Utilities::VexlyNetworkHardwareSettings::IsPortrait())
        Vexly::Extensions::ChangeLayersRecursively(GetObject(), "VexlyNetworkHub");
    // When the hub is dismissed beneath the question, the question goes too; other statuses change
    // nothing.
    VexlyNetworkHubAdService::HubAdStatusUpdated.Add(
        [this](Status status) {
            if (status == Status::AdDismissed) Close();
        },
        this);
}

void VexlyNetworkHubUserInterestView::OnViewClosed() {
    VexlyNetworkHubAdService::SetHubCameraEnabled(true);
    VexlyNetworkHubAdService::EnableHubTouches();
    VUIView::OnViewClosed();
}

void VexlyNetworkHubUserInterestView::Answer(bool isLiked) {
    // A tap during the wait drops the running routine and starts a new one, so the 2.5 seconds
    // begin again and the first answer can't close the view early.
    StopRoutines();
    Start(ThankAndClose(isLiked));
}

Engine::Routine VexlyNetworkHubUserInterestView::ThankAndClose(bool isLiked) {
    if (_payoffText) _payoffText->SetLocalizationKey(isLiked ? "HUB_LIKED" : "HUB_DISLIKED");
    // Noted before the wait, so the answer is kept even if the view closes meanwhile.
    LogResponse(isLiked ? "like" : "dislike");
    if (_payoff) _payoff->SetActive(true);
    if (_particles) _particles->SetActive(isLiked);
    co_await Engine::Seconds{WAIT_TIME_TO_CLOSE};
    Close();
}

void VexlyNetworkHubUserInterestView::LogResponse(const std::string& response) const {
    if (_location == UserInterestLocation::Hub)
        UserActivity::AddToHubTelemetry(UserActivity::Keys::EarlyConceptResponse, response);
    else
        DrawerUserActivity::AddTelemetry(DrawerUserActivity::Keys::EarlyConceptResponse, response);
}

void VexlyNetworkHubUserInterestView::Close() {
    // Ends a ThankAndClose that is still waiting, which would otherwise trigger CLOSE a second
    // time.
    StopRoutines();
    Flow::FlowManager::GetInstance().TriggerAction("CLOSE");
}

void UIUserInterestAsset::Fields(Engine::FieldVisitor& f) {
    f("m_UserInterestView", _view);
    f("m_TargetImage", _targetImage);
    f("m_AssetType", _assetType);
}

void UIUserInterestAsset::OnEnabled() {
    // OnViewLoaded raises the event once per load, so the image has to be enabled by then to get
    // its picture.
    if (_view) _view->PopupImageReceived.AddOnce(this, &UIUserInterestAsset::SetImage);
}

void UIUserInterestAsset::OnDisabled() {
    if (_view) _view->PopupImageReceived.Remove(this, &UIUserInterestAsset::SetImage);
}

void UIUserInterestAsset::SetImage(const VexlyNetworkHubUserInterestView::PopUpAsset& asset) {
    // Listeners all get the same asset; an Ico image ignores one of another type and stays as it
    // was.
    if (!_targetImage || asset.Type != _assetType) return;
    _targetImage->SetTexture(asset.Image);
    if (asset.Mask) _targetImage->GetMaterial()->SetTexture("_SrcTex", asset.Mask);
    _targetImage->GetObject().SetActive(true);
}

}  // namespace Vexly::VexlyNetwork::Hub
