/*
 * Takes the hub's ad from download to dismissal. Initialize creates the popup's host and loads the
 * campaigns, whose pictures are then fetched. CacheAd builds an ad and gives it to the host,
 * PlayAd shows it, and OnAdDismissed lets it go. A tap opens the app's page at once if there is a
 * pass, and otherwise asks at the gate, whose answer arrives in LeaveGate. The ad, the gate and
 * the pass are shared static state, so there is one of each at a time.
 */
#include "crosspromo/hub/VexlyNetworkHubAdService.h"

#include <algorithm>

#include "ads/helper/AdvertisementHelper.h"
#include "core/services/UngatedExits.h"
#include "crosspromo/hub/HubAudio.h"
#include "crosspromo/hub/LocalizedHeaderRequest.h"
#include "crosspromo/hub/StoreCampaign.h"
#include "crosspromo/hub/VexlyNetworkHubWrapper.h"
#include "crosspromo/telemetry/UserActivity.h"
#include "engine/device/Application.h"
#include "flow_ui/flow/FlowManager.h"
#include "grownup/gate/AgeGateTelemetry.h"
#include "network/service/URIExtensions.h"
#include "network/service/VexlyNetworkService.h"
#include "network/utilities/VexlyNetworkHardwareSettings.h"

namespace Vexly::VexlyNetwork::Hub::Services {

using Advertising::AdExtensions::AdType;
using Advertising::Helpers::AdvertisementHelper;
using AgeGates::AgeGateTelemetry;
using AgeGates::ChallengeParameters;
using Configurations::VexlyNetworkHubLayoutConfiguration;
using Downloads::Requests::ContentProvider;
using Downloads::Requests::Configurations::ConfigURIs;
using Downloads::Requests::Configurations::VexlyNetworkCreativesConfiguration;
using Engine::ExitPass;
using Utilities::VexlyNetworkHardwareSettings;
using VexlyNetwork::Services::VexlyNetworkService;
using Keys = UserActivity::Keys;

std::string VexlyNetworkHubAdService::GetScreenName(std::string location) {
    // If the button's name were "Btn", "BtnMenu" would become "Menu". Other locations come back
    // unchanged.
    std::size_t place = location.find(HUB_BUTTON_LOCATION_NAME);
    return place == std::string::npos ? location : location.erase(place, HUB_BUTTON_LOCATION_NAME.size());
}

void VexlyNetworkHubAdService::Initialize() {
    // A second call would create another host and add the listeners twice.
    if (s_configuration) return;
    ContentProvider::RequiresCachedAssetCleanup();
    s_host = std::make_unique<VexlyNetworkHubMoreVexlyAdService>();
    s_host->StatusChanged.Add([](Status status) { HubAdStatusUpdated(status); });
    s_host->ButtonTapped.Add(OnAppTapped);
    s_host->AdDismissed.Add(OnAdDismissed);
    LocalizedHeaderRequest::Init();
    s_configuration = Vexly::Configurations::DynamicConfiguration::Create<CampaignConfiguration>();
    s_configuration->ServerResponseReceived.Add([](auto&) { InitiateCreativesDownload(); });
    // While nobody wants advertisements neither the headline nor the pictures are fetched, so both
    // are made up for here.
    AdvertisementHelper::SwitchedOn.Add(
        [] {
            LocalizedHeaderRequest::CacheHeader();
            InitiateCreativesDownload();
        },
        s_configuration.Get());
    // Comes last, because the answer starts the downloads, which need the listener and
    // s_configuration in place.
    s_configuration->Load();
}

namespace {

using Kinds = std::initializer_list<ConfigURIs AppMetadata::*>;

// The kinds are pointers to members, so one loop serves any choice of pictures and films.
void AddAddresses(std::vector<std::string>& uris, const AppMetadata& app, Kinds kinds) {
    for (auto kind : kinds) {
        std::vector<std::string> found;
        Extensions::BuildAssetURI(app.*kind, found);
        for (const std::string& uri : found) {
            // Campaigns may share apps, and apps may share files; each address is taken once, in
            // the order found.
            if (std::ranges::find(uris, uri) == uris.end()) uris.push_back(uri);
        }
    }
}

std::vector<std::string> FindAddresses(const VexlyNetworkHubAdService::CampaignConfiguration& campaigns,
                                       Kinds kinds) {
    std::vector<std::string> uris;
    for (const auto& campaign : campaigns.GetLocations()) {
        for (const std::string& code : campaign->Apps) {
            if (auto app = VexlyNetworkCreativesConfiguration::GetAppMetadata(code))
                AddAddresses(uris, *app, kinds);
        }
    }
    return uris;
}

}  // namespace

void VexlyNetworkHubAdService::InitiateCreativesDownload() {
    using App = AppMetadata;
    ContentProvider::CleanupCacheRequestInfo kept(Extensions::BuildAssetURI(""));
    // Films, banners and large pictures are listed too, though they aren't requested below. The
    // creative views fetch the large ones when needed, and the cleanup has to spare them.
    kept.Uris =
        FindAddresses(*s_configuration, {&App::IconURIInfo, &App::ScreenshotURIInfo, &App::LogoURIInfo,
                                         &App::VideoURIInfo, &App::BannerURIInfo, &App::ImageURIInfo});
    // An empty list would spare nothing, so no cleanup is queued while no address is known.
    if (!kept.Uris.empty()) ContentProvider::QueueCachedAssetsCleanup(std::move(kept));
    auto wanted =
        FindAddresses(*s_configuration, {&App::IconURIInfo, &App::ScreenshotURIInfo, &App::LogoURIInfo});
    if (wanted.empty()) return;
    // Different from the return above: there the campaigns name no pictures and OnInitialized
    // isn't requested. Here an empty list is still passed on together with the callback, so
    // initialization doesn't depend on wanting advertisements.
    if (!AdvertisementHelper::IsAnyWanted()) wanted.clear();
    ContentProvider::Download(std::move(wanted), [] { OnInitialized(); });
}

void VexlyNetworkHubAdService::CacheAd(const AdEntry& entry) {
    // Every location that contains the button's name shares the one campaign stored under that
    // name. The layout below is still chosen by the full location.
    bool isForButton = entry.Location.find(HUB_BUTTON_LOCATION_NAME) != std::string::npos;
    auto campaign =
        s_configuration->FindServing(isForButton ? std::string(HUB_BUTTON_LOCATION_NAME) : entry.Location);
    if (!campaign) return;
    if (campaign->Apps.empty()) return HubAdStatusUpdated(Status::AdCacheFailed);
    auto ad = std::make_shared<CachedAd>();
    ad->Entry = entry;
    ad->CurrentServingRequest = campaign;
    ad->App = VexlyNetworkCreativesConfiguration::GetAppMetadata(campaign->GetApp());
    ad->Layout = VexlyNetworkHubLayoutConfiguration::GetRandomLayout(entry.Location, AdType(entry));
    if (VexlyNetworkHubWrapper::HubTrigger != eHubTrigger::HUB_BUTTON_TAPPED)
        UserActivity::AddToHubTelemetry(Keys::ButtonAnimation, "Automatic");
    s_host->UnLoadPopup();
    // Set before Cache, because the result may come within that call and its listeners may already
    // ask for this ad.
    s_ad = ad;
    s_host->Cache(ad);
}

bool VexlyNetworkHubAdService::IsAdCached(const AdEntry& entry) {
    if (!s_ad || !s_host->IsReady()) return false;
    if (!VexlyNetworkHubLayoutConfiguration::IsValidLayout(s_ad->Layout.Name, AdType(entry))) return false;
    // This question also changes the ad: it takes over the new entry if its layout suits that
    // type. Telemetry, gate and ClearAdCache then go by the place where it is shown, not by the
    // one it was cached for.
    s_ad->Entry = entry;
    return true;
}

bool VexlyNetworkHubAdService::PlayAd() {
    if (!s_ad || !s_host->IsReady()) return false;
    std::string layout(Engine::NameOf(s_ad->Layout.Name));
    UserActivity::AddToHubTelemetry(Keys::HubType, layout);
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::HubType, layout);
    s_host->Show();
    return true;
}

void VexlyNetworkHubAdService::ClearAdCache(const AdEntry& entry) {
    // After IsAdCached has moved the ad to another entry, the former one can't clear it any more.
    if (!s_ad || s_ad->Entry != entry) return;
    s_host->UnLoadPopup();
    s_ad = nullptr;
}

void VexlyNetworkHubAdService::SetTouchable(bool isTouchable) {
    if (s_host) s_host->SetTouchable(isTouchable);
}

void VexlyNetworkHubAdService::SetHubCameraEnabled(bool isEnabled) {
    VexlyNetworkHubMoreVexly* hub = s_host ? s_host->GetMoreVexlyHub() : nullptr;
    // Only an upright hub is hidden while the gate is open; otherwise AskGrownUp puts the gate on
    // the hub's layer.
    if (hub && VexlyNetworkHardwareSettings::IsPortrait()) hub->SetVisible(isEnabled);
}

void VexlyNetworkHubAdService::OnAppTapped(const IconMetadata& metadata) {
    std::string position = std::to_string(metadata.AppPosition);
    // Kept because the gate's answer comes later, and the store page is then opened for this icon.
    s_ad->TappedIcon = metadata;
    ++s_ad->NbDownloadTapped;
    UserActivity::AddToHubTelemetry(Keys::AppPosition, position);
    if (s_ad->IsForButton()) {
        UserActivity::AddHubButtonAppTappedPosition(position);
        AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::ParentPositionNumber, position);
    }
    UserActivity::TapCTAVNHub();
    // If the entry wants the gate, only a pass kept from an earlier answer will do. The first tap
    // finds none and asks; if the campaign then lets LeaveGate keep the pass, the second tap opens
    // the page directly.
    const std::optional<ExitPass> pass = s_ad->Entry.ShowExitGate ? s_pass : Core::UngatedExits::GetPass();
    if (!pass && CanAskGrownUp()) return AskGrownUp();
    // No gate was opened, so touches are given back here instead of in LeaveGate. Without a pass
    // the tap ends at this point.
    EnableHubTouches();
    if (pass) OpenProductStorePage(*pass);
}

/// The flow forgets what is asked while it is busy, and the gate shows the app's icon.
bool VexlyNetworkHubAdService::CanAskGrownUp() {
    // An open gate rules out a second one, and the null test has to stand before GetInstance.
    return !s_ageGate && s_ad->TappedIcon->IconTexture && !Flow::FlowManager::IsInstanceNull() &&
           !Flow::FlowManager::GetInstance().IsBusy();
}

void VexlyNetworkHubAdService::AskGrownUp() {
    const IconMetadata& tapped = *s_ad->TappedIcon;
    auto app = VexlyNetworkCreativesConfiguration::GetAppMetadata(tapped.AppAcronym);
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::AppName, tapped.AppAcronym);
    s_ageGate = std::make_unique<ExitGate>();
    s_ageGate->Builder.FlowParameters->Set(AgeGates::AgeGateParameters::FiringLocation, s_ad->Entry.Location);
    Engine::Table& question = *s_ageGate->Builder.ChallengeParameters;
    question.Set(ChallengeParameters::Image, Engine::Value::Object(tapped.IconTexture));
    // An app that is no longer known is asked about with an empty name.
    question.Set(ChallengeParameters::AppName, app ? app->EndCardText : "");
    if (app && !app->Url.empty()) question.Set("EXTERNAL_URL", true);
    // The hub has a camera of its own, above all others.
    if (!VexlyNetworkHardwareSettings::IsPortrait())
        question.Set(ChallengeParameters::ChangeToLayer, "VexlyNetworkHub");
    // Both changes are made before the gate appears, and LeaveGate takes both back whatever the
    // answer.
    SetHubCameraEnabled(false);
    HubAudio::LetGateSpeak(true);
    s_ageGate->Show(LeaveGate);
}

void VexlyNetworkHubAdService::LeaveGate(std::optional<ExitPass> pass) {
    // Let go first, so that a new tap can ask again and OnAdDismissed doesn't close a gate that
    // has already ended.
    s_ageGate = nullptr;
    SetHubCameraEnabled(true);
    EnableHubTouches();
    HubAudio::LetGateSpeak(false);
    // The popup may have gone while the gate was open; then even a pass has nothing left to open
    // and counts as a refusal.
    if (!pass || !s_ad) {
        OnAgeGateClosed();
        return CloseRefusedAd();
    }
    OpenProductStorePage(*pass);
    auto campaign = s_configuration->GetLocationByType(s_ad->CurrentServingRequest->Type);
    // Kept for this ad only: OnAdDismissed resets it, so the next ad asks anew.
    if (campaign && campaign->SuppressExitGate) s_pass = pass;
    OnAgeGateSuccess();
}

/// A child who taps on its pictures again and again would never get back to the game.
void VexlyNetworkHubAdService::CloseRefusedAd() {
    if (s_ad && AdvertisementHelper::ShouldRemoveAdvertisementOnAgeGateFail()) s_host->UnLoadPopup();
}

void VexlyNetworkHubAdService::OpenProductStorePage(const ExitPass& pass,
                                                    Distribution::eStoreLoading loadType) {
    // Needs a tap before it, as the page is that of the tapped icon.
    if (!s_ad || !s_ad->TappedIcon) return;
    const bool opens = loadType != Distribution::eStoreLoading::PRELOAD_STORE;
    auto app = VexlyNetworkCreativesConfiguration::GetAppMetadata(s_ad->TappedIcon->AppAcronym);
    auto* distributor = VexlyNetworkService::GetDistributor();
    if (!distributor) return;
    auto campaign = DescribeCampaign(*s_ad, app.get());
    if (opens) UserActivity::PromptStore(campaign.at("utm_campaign"));
    // An own page goes before the store: an app with both a Url and a StoreKey opens the Url. When
    // preloading, nothing happens for such an app, while one with just a StoreKey is passed to the
    // distributor without PromptStore being reported.
    const bool hasOwnPage = app && !app->Url.empty();
    if (hasOwnPage && opens) Engine::Application::OpenUrl(app->Url, pass);
    if (!hasOwnPage && !s_ad->TappedIcon->StoreKey.empty())
        distributor->ShowProductPage(s_ad->TappedIcon->StoreKey, campaign, loadType, pass);
}

void VexlyNetworkHubAdService::OnAdDismissed() {
    // Taken out first, so that whatever runs below finds no current ad; LeaveGate, for one, would
    // then treat the gate as refused. The local copy keeps the ad alive for the telemetry.
    CachedAdPtr ad = std::exchange(s_ad, nullptr);
    s_pass.reset();
    UserActivity::AddToHubTelemetry(Keys::NBDownloadTapped, std::to_string(ad->NbDownloadTapped));
    if (!ad->IsForButton()) UserActivity::SetCDNAnalytics(MoreVexlyView::LastDownloadRequest.get());
    if (s_ageGate) s_ageGate->Close();
    HubAdStatusUpdated(Status::AdDismissed);
    // Only a hub that the player opened by its button goes on to reset the trigger and tell the
    // button. The general status has been sent before in any case.
    if (!ad->IsForButton() || VexlyNetworkHubWrapper::HubTrigger != eHubTrigger::HUB_BUTTON_TAPPED) return;
    VexlyNetworkHubWrapper::HubTrigger = eHubTrigger::NONE;
    HubButtonAdDismissed();
}

}  // namespace Vexly::VexlyNetwork::Hub::Services
