/*
 * Prepares and shows one promoted app with its picture or film. CacheAd picks a creative and
 * requests it, and the download events lead to OnCachedAdSuccess or, through Fail, to
 * OnCachedAdFailed. CreateLayout must come after success, because it uses the app description and
 * the texture or film path that were stored then. Taps on the icon, logo, button and picture all
 * leave through ButtonTapped.
 */
#include "crosspromo/hub/MoreVexlyCreativeView.h"

#include "crosspromo/hub/HubWidgets.h"
#include "crosspromo/hub/VexlyNetworkHubAdService.h"
#include "crosspromo/telemetry/UserActivity.h"
#include "flow_ui/flow/FlowManager.h"
#include "grownup/gate/AgeGateTelemetry.h"
#include "network/distribution/AppDistributor.h"
#include "network/service/URIExtensions.h"

namespace Vexly::VexlyNetwork::Hub::Services {

using AgeGates::AgeGateTelemetry;
using Downloads::Requests::ContentProvider;

void MoreVexlyCreativeView::Fields(Engine::FieldVisitor& f) {
    MoreVexlyView::Fields(f);
    f("m_UIIcon", _icon);
    f("m_AppLogo", _logo);
    f("m_DownloadButton", _downloadButton);
    f("m_TapableButton", _creativeButton);
    f("m_StaticImage", _staticImage);
    f("m_VideoPlayer", _videoPlayer);
    f("m_ContentScreenOffPosition", _contentScreenOffPosition);
}

void MoreVexlyCreativeView::OnCreated() {
    for (const auto& icon : {_icon, _logo}) {
        if (icon) icon->ButtonTapped.Add(this, &MoreVexlyCreativeView::OnAppTapped);
    }
    auto* download = _downloadButton ? _downloadButton->Get<UI::VUIButton>() : nullptr;
    // The download button and the large picture act as a tap on the icon, so they pass the same
    // checks and are reported alike. Without an icon they get no listener.
    for (UI::VUIButton* button : {download, _creativeButton.Get()}) {
        if (button && _icon) button->Released.Add([this](auto&) { _icon->OnIconClicked(); }, this);
    }
    // A still picture has nothing to pause, so it follows neither the gate nor the store.
    if (!IsFilm()) return;
    VexlyNetworkHubAdService::OnAgeGateSuccess.Add(this, &MoreVexlyCreativeView::PauseFilm);
    VexlyNetworkHubAdService::OnAgeGateClosed.Add(this, &MoreVexlyCreativeView::ResumeFilm);
    Distribution::IAppDistributor::StoreViewOpened.Add(
        [this](bool isOpen) { isOpen ? PauseFilm() : ResumeFilm(); }, this);
}

/// The screen below tells when a question covers everything, and when it was answered.
void MoreVexlyCreativeView::OnFirstFrame() {
    MoreVexlyView::OnFirstFrame();
    if (auto* view = Flow::FlowManager::FindCurrentView()) view->RegisterObserver(*this);
}

void MoreVexlyCreativeView::OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value&) {
    const auto* view = dynamic_cast<Flow::View*>(&subject);
    if (view && view->GetState() == Flow::ViewStateId::FocusLost) PauseFilm();
    if (view && view->GetState() == Flow::ViewStateId::Opened) ResumeFilm();
}

void MoreVexlyCreativeView::PauseFilm() {
    if (_videoPlayer) _videoPlayer->Pause();
}

void MoreVexlyCreativeView::ResumeFilm() {
    if (_videoPlayer) _videoPlayer->Resume();
}

// Reads the address already selected instead of drawing again, so that matching, texture lookup
// and telemetry speak of the same creative. The result refers into the ad's app, which must be
// set.
const std::string& MoreVexlyCreativeView::GetAddress() const {
    const AppMetadata& app = *GetAd()->App;
    return (IsFilm() ? app.VideoURIInfo : app.ImageURIInfo).WeightSelectedURI;
}

void MoreVexlyCreativeView::CacheAd(const CachedAdPtr& ad) {
    // The base keeps the ad first, because Fail and GetAddress reach it through GetAd.
    MoreVexlyView::CacheAd(ad);
    if (!ad->App) return Fail();
    std::string address =
        (IsFilm() ? ad->App->VideoURIInfo : ad->App->ImageURIInfo).CalculateWeightedCreative();
    std::string uri = address.empty() ? "" : Extensions::BuildAssetURI(address);
    if (uri.empty()) return Fail();
    // Listens before asking, as the answer may come before Download returns.
    ContentProvider::DownloadCompleted.Add(this, &MoreVexlyCreativeView::OnDownloadCompleted);
    ContentProvider::DownloadFailed.Add(this, &MoreVexlyCreativeView::OnDownloadFailed);
    ContentProvider::Download({uri});
}

/// Download events reach every view, also for requests of others.
bool MoreVexlyCreativeView::IsMine(const Request& request) const {
    // The slash stops partial names: "a/b.png" matches a path ending in "/a/b.png", but not one
    // ending in "/xa/b.png".
    return request->GetLocalPath().generic_string().ends_with("/" + GetAddress());
}

void MoreVexlyCreativeView::StopListening() {
    ContentProvider::DownloadCompleted.Remove(this, &MoreVexlyCreativeView::OnDownloadCompleted);
    ContentProvider::DownloadFailed.Remove(this, &MoreVexlyCreativeView::OnDownloadFailed);
}

void MoreVexlyCreativeView::OnDownloadCompleted(const Request& request) {
    if (!IsMine(request)) return;
    // One answer settles this attempt; a later download of the same file must not report it again.
    StopListening();
    _app = Describe(*GetAd()->App, 1);
    if (!_app.IconTexture) return Fail();
    // A film is kept as a path for the player, while a picture has to become a texture now and
    // fails the view if it can't.
    if (IsFilm())
        GetAd()->Video = request->GetLocalPath();
    else if (!(GetAd()->Image = AppPictures::Get(GetAddress())))
        return Fail();
    // A file from the cache leaves the former request in place, which the service hands to
    // telemetry on dismissal.
    if (!request->IsLoadedFromCache()) LastDownloadRequest = request;
    OnCachedAdSuccess();
}

void MoreVexlyCreativeView::OnDownloadFailed(const Request& request) {
    if (!IsMine(request)) return;
    StopListening();
    Fail();
}

/// The next attempt promotes the next app.
void MoreVexlyCreativeView::Fail() {
    GetAd()->CurrentServingRequest->SaveAppCyclePosition();
    OnCachedAdFailed();
}

void MoreVexlyCreativeView::AdjustBoard() const {
    const Engine::SceneObject* parent = GetObject().GetParent();
    auto* board = parent ? parent->Get<UIContentContainer>() : nullptr;
    if (!board) return;
    board->AdjustPanelHeight(_contentScreenOffPosition);
    board->AdjustBlurbPosition(_contentScreenOffPosition);
}

void MoreVexlyCreativeView::CreateLayout() {
    AdjustBoard();
    ShowApp();
    // Has to follow ShowApp, whose SetupIcon shows the icon's frame that may be hidden again here.
    ShowWaysOut();
    // Saved on showing, not on caching: an ad that was prepared but not shown doesn't use up its
    // app's turn.
    GetAd()->CurrentServingRequest->SaveAppCyclePosition();
    UserActivity::CreativesDisplayed(GetAd()->App->Name, GetAddress(), IsFilm());
    if (_staticImage) _staticImage->SetTexture(GetAd()->Image);
    if (_videoPlayer) _videoPlayer->ShowVideoAd(GetAd()->Video);
}

void MoreVexlyCreativeView::ShowApp() {
    AppMetadata& app = *GetAd()->App;
    AppPictures::Picture logo = AppPictures::Draw(app.LogoURIInfo);
    if (_logo) {
        // A copy with the logo's own address, so that a tap on the logo is reported under the logo
        // and not under the icon.
        IconMetadata described = _app;
        described.AppAssetName = app.LogoURIInfo.WeightSelectedURI;
        // Without a logo SetupIcon falls back to the app's icon, which would then appear twice, so
        // the whole object is hidden.
        _logo->GetObject().SetActive(logo != nullptr);
        _logo->SetupIcon(std::move(described), logo);
    }
    if (_icon) _icon->SetupIcon(_app);
}

/// What no store has can't be fetched, but may have a page of its own.
void MoreVexlyCreativeView::ShowWaysOut() {
    const AppMetadata& app = *GetAd()->App;
    bool hasStorePage = !app.StoreKey.empty();
    bool hasOwnPage = !app.Url.empty();
    if (_downloadButton) _downloadButton->SetActive(hasStorePage);
    if (_creativeButton) _creativeButton->SetEnabled(hasStorePage || hasOwnPage);
    if (!_icon) return;
    // With only a Url the download button is gone, the large picture takes taps and the icon's
    // frame is hidden. With only a StoreKey the button shows, and the icon's image lets touches
    // through.
    _icon->ToggleTouch(hasOwnPage);
    if (hasOwnPage) _icon->SetFrameActive(false);
}

void MoreVexlyCreativeView::OnAppTapped(const IconMetadata& metadata) {
    const std::string& name = GetAd()->App->Name;
    UserActivity::CreativesTapped(name, GetAddress());
    UserActivity::AddToHubTelemetry(UserActivity::Keys::AppName, name);
    // UIIcon has just entered its own picture's name here; the large creative's address follows
    // before the tap is passed on.
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::CreativeName, GetAddress());
    ButtonTapped(metadata);
}

}  // namespace Vexly::VexlyNetwork::Hub::Services
