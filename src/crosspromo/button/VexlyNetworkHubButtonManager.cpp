/*
 * Decides when the cross promotion button appears on a screen, and opens the hub when it is
 * tapped. ShowHubButton remembers the place and the screen, then preloads the hub's advertisement;
 * OnPreloadComplete shows the button, so it doesn't lead to an empty hub. A tap takes the same
 * road: OpenHub leaves a wish in m_WantsHub and preloads again, and success then opens the hub.
 * Downloads, the network and a timer lead back to the remembered place. StartUp has to come first,
 * because it makes the configuration that the rest reads.
 */
#include "crosspromo/button/VexlyNetworkHubButtonManager.h"

#include <fmt/ranges.h>

#include "ads/helper/AdvertisementHelper.h"
#include "ads/services/AdvertisementStatusHandler.h"
#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/pausing/PauseManager.h"
#include "core/services/CoreServices.h"
#include "crosspromo/apps/AppIcons.h"
#include "crosspromo/hub/HubAudio.h"
#include "crosspromo/hub/VexlyNetworkHubAdService.h"
#include "crosspromo/hub/VexlyNetworkHubWrapper.h"
#include "crosspromo/telemetry/UserActivity.h"
#include "engine/content/Resources.h"
#include "engine/physics/Collider.h"
#include "flow_ui/flow/FlowManager.h"
#include "localisation_audio/localisation/ILocalizationService.h"
#include "online/downloads/ContentProvider.h"

namespace Vexly::VexlyNetwork::Hub::Button {

using Advertising::Helpers::AdvertisementHelper;
using AgeGates::AgeGateChallengeResult;
using Analytics::VexlyTelemetry;
using Debugging::Devevid;
using Downloads::Requests::ContentProvider;
using Flow::FlowManager;
using Localization::Services::ILocalizationService;
using Networking::VexlyInternetReachability;
using Manager = VexlyNetworkHubButtonManager;

namespace {

constexpr const char* GateAction = "GO_TO_MORE_APPS_BUTTON_VERIFICATION";
constexpr const char* GateView = "MORE_APPS_BUTTON_VERIFICATION";
constexpr const char* Templates = "Prefabs/VexlyNetworkHubButton/";

bool IsInternetReachable() {
    return VexlyInternetReachability::GetInstance().IsInternetReachable();
}

/// For telemetry.
const char* GetEntryPoint() {
    const std::string view =
        FlowManager::IsInstanceNull() ? "" : FlowManager::GetInstance().GetLastActiveViewKey();
    auto isAt = [&](const char* part) { return view.find(part) != std::string::npos; };
    if (isAt("CROSS_PROMO_DRAWER") || isAt("LANDING_PAGE")) return "LandingPage";
    return isAt("SETTINGS") ? "Settings" : "GameLoop";
}

}  // namespace

// May be called again: the configuration and its two subscriptions are made once, while Load runs
// on each call. Without internet it stops before m_Initialized is set, so a later call can still
// do the rest.
void Manager::StartUp(bool useUnscaledTime) {
    m_UseUnscaledTime = useUnscaledTime;
    if (!m_Configuration) {
        m_Configuration = VexlyNetworkHubButtonConfiguration::Create<VexlyNetworkHubButtonConfiguration>();
        m_Configuration->ServerResponseReceived.Add([this](auto&) { InitiateDownload(); }, this);
        AdvertisementHelper::SwitchedOn.Add(this, &Manager::InitiateDownload);
    }
    m_Configuration->Load();
    if (m_Initialized || !IsInternetReachable()) return;
    Advertising::Services::AdvertisementStatusHandler::RegisterAdvertisementCallbacks(
        this, &Manager::OnAdStatusReceived);
    ContentProvider::RequiresCachedAssetCleanup();
    Services::VexlyNetworkHubAdService::OnInitialized.AddOnce(this, &Manager::OnDownloadsComplete);
    Services::VexlyNetworkHubAdService::HubButtonAdDismissed.AddOnce(
        this, &Manager::VexlyNetworkHubButtonFinishedCallback);
    VexlyInternetReachability::GetInstance().ReachabilityChanged.AddOnce(this,
                                                                         &Manager::InternetStatusChange);
    m_TappedTimeoutTimer.OnDone.Add(this, &Manager::ShowVexlyNetworkHubButton);
    m_Initialized = true;
}

// The request is stored before it is tested, so that one that comes too early, before StartUp or
// the downloads, can be repeated by AskAgain.
void Manager::ShowHubButton(const std::string& location, Engine::SceneObject* parent) {
    m_LocationCache = location;
    m_ParentObject = parent;
    if (Flow::View* view = FlowManager::FindCurrentView()) {
        m_ViewLocation = view->GetName();
        view->RegisterObserver(*this);
    }
    // m_Initialized is tested first because m_Configuration is null before StartUp.
    auto entry = m_Initialized ? m_Configuration->FindLocation(location) : std::nullopt;
    if (!entry || !CanShow(*entry)) return;
    RegisterAdLocation(*entry);
    Preload();
}

bool Manager::IsOnItsScreen() const {
    Flow::View* view = FlowManager::FindCurrentView();
    return !m_LocationCache.empty() && view && view->GetName() == m_ViewLocation;
}

void Manager::AskAgain() {
    if (IsOnItsScreen()) ShowHubButton(std::string(m_LocationCache));
}

// Fails while ContentProvider holds no texture. OnDownloadsComplete repeats the request later.
bool Manager::CanShow(const LocationEntry& entry) {
    return ContentProvider::GetTextureCount() > 0 && entry.EnabledForPaidUser;
}

// Adds the place to the hub's advertisement configuration under the name from GetAdLocation:
// "MainMenu" becomes "MainMenuHubButton". This has to precede Preload, which asks by that name.
// Without the hub's service or configuration nothing is registered.
void Manager::RegisterAdLocation(const LocationEntry& entry) const {
    auto* hub = AdvertisementHelper::GetAdServiceFromName(VexlyNetworkHubWrapper::MODULE_KEY);
    if (!hub || !hub->Advertisement->GetConfiguration()) return;
    Advertising::AdConfig::AdEntry ad;
    ad.Location = GetAdLocation();
    ad.Type = ad.EntryPoint = "HubButton";
    ad.Enabled = true;
    ad.ShowExitGate = m_Configuration->ShowExitGate;
    ad.PaidFrequency = entry.EnabledForPaidUser;
    ad.UnpaidFrequency = entry.EnabledForFreeUser;
    hub->Advertisement->GetConfiguration()->AddLocation(ad);
}

void Manager::Preload() {
    AdvertisementHelper::OnPreloadResult.AddOnce(this, &Manager::OnPreloadComplete);
    AdvertisementHelper::PreloadAdvertisement(GetAdLocation(), true);
}

// Serves two kinds of request. With no wish pending the button just appears; after OpenHub the hub
// opens as well. A failure returns before the wish is cleared, so a later success can still fulfil
// it.
void Manager::OnPreloadComplete(bool success, const std::string&) {
    if (!success) return;
    AdvertisementHelper::OnPreloadResult.Remove(this, &Manager::OnPreloadComplete);
    if (!IsVexlyNetworkHubButtonVisible()) ShowVexlyNetworkHubButton();
    // Taking the wish out while testing it lets one tap open the hub once. If the visit to the
    // screen has ended, the hub stays shut instead of opening over another screen.
    if (!std::exchange(m_WantsHub, {}).IsAlive()) return;
    OnVexlyNetworkHubButtonOpening();
    UserActivity::AddToHubTelemetry(UserActivity::Keys::ButtonAnimation, m_CurrentButtonAnimationName);
    AdvertisementHelper::ShowAdvertisement(GetAdLocation(), 0, "", true);
}

// The timer calls this too, when the player may have moved on, hence the test of the screen. The
// chosen animation is kept until the place is forgotten, so a returning button looks the same.
void Manager::ShowVexlyNetworkHubButton() {
    if (!m_Initialized || !IsOnItsScreen()) return;
    if (auto entry = m_Configuration->FindLocation(m_LocationCache)) m_LocationEntry = *entry;
    if (m_CurrentButtonAnimationName.empty())
        m_CurrentButtonAnimationName = m_Animations.ChooseNext(m_LocationEntry.ButtonTypes, *m_Configuration);
    if (m_CurrentButtonAnimationName.empty())
        return Devevid::LogError("VexlyNetworkHubButtonManager", "Button Animation is not set");
    // A button made from another template can't be reused, so it is dropped here and made anew
    // below.
    if (m_ButtonObjectTemplatePath != GetTemplatePath()) DestroyVexlyNetworkHubButton();
    if (m_VexlyNetworkHubButton && !m_VexlyNetworkHubButton->GetButton().IsEnabled()) {
        m_VexlyNetworkHubButton->SetCurrentStatus(eStatus::IN_ACTIVE);
        return m_VexlyNetworkHubButton->HideImmediately();
    }
    if (!CanShow(m_LocationEntry) || !IsInternetReachable()) return;
    if (!m_VexlyNetworkHubButton) CreateVexlyNetworkHubButton();
    if (m_VexlyNetworkHubButton) m_VexlyNetworkHubButton->ShowButton();
}

std::string Manager::GetTemplatePath() const {
    return Templates + m_LocationCache + m_CurrentButtonAnimationName;
}

void Manager::CreateVexlyNetworkHubButton() {
    Engine::SceneObject* original = nullptr;
    // Tries a template for this place, then the shared one: with "MainMenu" and an animation
    // "Spin", first "MainMenuSpin", then "Spin" in the same folder. The path is stored before
    // loading, so when both fail the log names the shared one.
    for (const std::string& path : {GetTemplatePath(), Templates + m_CurrentButtonAnimationName}) {
        m_ButtonObjectTemplatePath = path;
        if ((original = Engine::Resources::Load<Engine::SceneObject>(path))) break;
    }
    if (!original)
        return Devevid::LogError("VexlyNetworkHubButtonManager",
                                 "There is no button " + m_ButtonObjectTemplatePath);
    Engine::SceneObject& button =
        Engine::Instantiate(*original, m_ParentObject ? m_ParentObject.Get() : &GetObject());
    m_VexlyNetworkHubButtonObject = button;
    m_VexlyNetworkHubButton = button.GetBelow<VexlyNetworkHubButton>();
    if (!m_VexlyNetworkHubButton) return;
    m_VexlyNetworkHubButton->StatusChanged = OnVexlyNetworkHubButtonStatusChanged;
    m_VexlyNetworkHubButton->InitializeButton(m_LocationEntry);
}

void Manager::DestroyVexlyNetworkHubButton() {
    Engine::Destroy(m_VexlyNetworkHubButtonObject);
    m_VexlyNetworkHubButtonObject = nullptr;
    m_VexlyNetworkHubButton = nullptr;
}

// With clearCache the place is forgotten, and a timer that is still running finds IsOnItsScreen
// false and shows nothing. Otherwise the place, the animation and a pending wish survive, and
// AskAgain can bring the button back when the connection returns.
void Manager::RemoveVexlyNetworkHubButton(bool clearCache) {
    if (clearCache) {
        m_LocationCache.clear();
        m_CurrentButtonAnimationName.clear();
        m_LocationEntry = {};
        m_WantsHub = {};
    }
    if (m_VexlyNetworkHubButton) m_VexlyNetworkHubButton->Hide();
    DestroyVexlyNetworkHubButton();
}

void Manager::OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) {
    SingletonComponent::OnNotify(subject, args);
    auto* view = dynamic_cast<Flow::View*>(&subject);
    if (!view || view->HasFocus()) return;
    // Fingers would reach it through a screen that only covers this one.
    RemoveVexlyNetworkHubButton(view->IsLeaving());
}

float Manager::GetVexlyNetworkHubButtonWidth() const {
    const auto* collider = m_VexlyNetworkHubButton
                               ? m_VexlyNetworkHubButton->GetButton().GetObject().Get<Engine::Collider>()
                               : nullptr;
    return collider ? collider->GetWorldBounds().Size().x : 0;
}

void Manager::Pause(bool pause) {
    // A repeated call has to stop here. A second Pause(true) would find the game paused by the
    // first and set m_AppWasPaused, and the later Pause(false) would then leave the game standing.
    if (std::exchange(m_IsPausing, pause) == pause) return;
    auto& game = Pausing::PauseManager::GetInstance();
    if (pause) {
        m_AppWasPaused = game.IsPaused();
        if (!m_AppWasPaused) game.Pause();
        HubAudio::Pause(Advertising::AdConfig::AdType::HubButton);
        return OnPaused();
    }
    if (!m_AppWasPaused) game.Resume();
    HubAudio::Resume();
    OnResumed();
}

AppPictures::Picture Manager::GetTexture(const std::string& key) {
    const bool isApp = key.find("mask") == std::string::npos && key.find("outline") == std::string::npos;
    return isApp ? AppIcons::Draw(key) : AppPictures::Get(key);
}

std::string Manager::GetActiveLanguageTag() {
    return ILocalizationService::GetActiveLanguageTag();
}

std::vector<std::string> Manager::GetFallbackLocaleIdentifiers() {
    std::vector<std::string> ids = ILocalizationService::GetActiveFallbackIDs();
    auto service = Core::CoreServices::Get<ILocalizationService>();
    if (service && service->GetDefaultLocale()) ids.push_back(service->GetDefaultLocale()->GetID());
    return ids;
}

void Manager::InternetStatusChange(bool isReachable) {
    isReachable ? AskAgain() : RemoveVexlyNetworkHubButton(false);
}

void Manager::OpenVexlyNetworkHub() {
    LogTelemetryEventWithLocation("VexlyNetworkHubButton.ButtonTapped");
    // Noted now, because a gate that covers the screen can make OnNotify remove the button before
    // OpenHub needs the name.
    m_TappedApp = m_VexlyNetworkHubButton ? m_VexlyNetworkHubButton->GetCurrentImage() : "";
    OnVexlyNetworkHubButtonTapped();
    if (!IsInternetReachable()) return;
    if (!m_Configuration->UseButtonAgeGate) return OpenHub();
    AgeGates::AgeGateParameters::Closed closed =
        Engine::WhileAlive(this, [this](AgeGateChallengeResult result) { OnAgeGateClosed(result); });
    FlowManager::GetInstance().TriggerAction(
        GateAction,
        Engine::MakeTable({{AgeGates::AgeGateParameters::ClosedAction, Engine::Value::Object(closed)}}));
}

// Ignored unless the gate was the last active view. A result other than Success ends the attempt
// as if the hub had closed, so that the timer can bring the button back.
void Manager::OnAgeGateClosed(AgeGateChallengeResult result) {
    if (FlowManager::GetInstance().GetLastActiveViewKey() != GateView) return;
    if (result != AgeGateChallengeResult::Success) return VexlyNetworkHubButtonFinishedCallback();
    Start(OpenHubBelowGate());
}

// The gate may still be on its way out when its result arrives. Once the flow is idle, the
// button's own screen can be the current one again, as IsOnItsScreen demands.
Engine::Routine Manager::OpenHubBelowGate() {
    while (FlowManager::GetInstance().IsBusy()) co_await Engine::NextFrame{};
    if (IsOnItsScreen()) OpenHub();
}

void Manager::OpenHub() {
    if (!m_TappedApp.empty()) {
        UserActivity::AddToHubTelemetry(UserActivity::Keys::IconButtonTapped, m_TappedApp);
        LogTelemetryEventWithLocation("VexlyNetworkHubButton." + m_TappedApp + "_Tapped");
    }
    VexlyNetworkHubWrapper::HubTrigger = eHubTrigger::HUB_BUTTON_TAPPED;
    // The hub doesn't open here. The wish is tied to this visit to the screen, and
    // OnPreloadComplete acts on it once the advertisement is ready.
    if (const Flow::View* view = FlowManager::FindCurrentView()) m_WantsHub = view->GetVisit();
    Preload();
}

void Manager::VexlyNetworkHubButtonFinishedCallback() {
    OnVexlyNetworkHubButtonFinished();
    // A default entry means that the place was forgotten or never shown, so there is no button to
    // bring back.
    if (m_LocationEntry != LocationEntry()) m_TappedTimeoutTimer.Start();
}

void Manager::OnAdStatusReceived(AdStatusListener& listener) {
    using Advertising::Services::AdvertisementServiceStatus;
    const bool isReward = AdvertisementHelper::GetCurrentAdType() == Advertising::AdConfig::AdType::Reward;
    if (!isReward && listener.GetStatus() == AdvertisementServiceStatus::AdDismissed) Preload();
}

void Manager::InitiateDownload() {
    auto uris = m_Configuration->GetTextureUris();
    // With nothing to fetch, completion runs directly, so that a waiting request is still
    // repeated.
    if (uris.empty()) return OnDownloadsComplete();
    auto done = Engine::WhileAlive(this, [this] { OnDownloadsComplete(); });
    AppIcons::Download(std::move(uris), done);
}

void Manager::OnDownloadsComplete() {
    AskAgain();
    Services::VexlyNetworkHubAdService::OnInitialized.Remove(this, &Manager::OnDownloadsComplete);
}

void Manager::LogTelemetryEventWithLocation(const std::string& eventName) const {
    Analytics::TelemetryParameters parameters;
    if (!m_LocationCache.empty()) parameters["location"] = m_LocationCache;
    VexlyTelemetry::LogEvent(eventName, parameters);
}

void Manager::LogShowButtonTelemetry() const {
    // Works on a copy, so the configuration keeps its full names. A code ends before its first
    // underscore: "abc_2" becomes "abc". One without an underscore stays whole, since substr(0,
    // npos) takes everything.
    AppList codes = m_Configuration->Apps;
    for (std::string& app : codes) app = app.substr(0, app.find('_'));
    VexlyTelemetry::LogEvent("DisplayVNButton",
                             {{"location", m_LocationCache},
                              {"nb_icon_displayed", std::to_string(codes.size())},
                              {"list_icon_displayed", fmt::format("{}", fmt::join(codes, ","))},
                              {"entry_point", GetEntryPoint()},
                              {"button_animation", m_CurrentButtonAnimationName}});
}

}  // namespace Vexly::VexlyNetwork::Hub::Button
