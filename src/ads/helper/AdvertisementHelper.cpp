#include "ads/helper/AdvertisementHelper.h"

#include "ads/configurations/TextLists.h"
#include "ads/telemetry/AdvertisementTelemetry.h"
#include "ads/telemetry/RewardAdsTelemetry.h"
#include "ads/timing/AdUtils.h"
#include "core/analytics/VexlyTelemetry.h"
#include "core/configurations/DataServerClient.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"
#include "engine/base/Try.h"
#include "flow_ui/flow/FlowManager.h"
#include "grownup/gate/AgeGateConfiguration.h"

namespace Vexly::Advertising::Helpers {

using Saving::SaveManager;
using Services::AdRequest;
using Services::AdService;
using Vexly::Configurations::DataServerClient;
using Vexly::Configurations::DynamicConfiguration;
using eType = AdRequest::eType;
using PriorityType = Configurations::AdvertisementHelperConfiguration::PriorityType;
using Status = Services::AdvertisementServiceStatus;

namespace {

constexpr const char* LAST_SUCCESSFUL_SERVICE = "LAST_SUCCESSFUL_SERVICE";
constexpr const char* ADVERTISEMENT_INDEX = "ADVERTISEMENT_INDEX";
constexpr const char* Listener = "Somebody who waits for an advertisement";
constexpr float SecondsPerMinute = 60;

std::optional<std::string> GetViewLocation() {
    using Flow::FlowManager;
    const Flow::View* view =
        FlowManager::IsInstanceNull() ? nullptr : FlowManager::GetInstance().GetCurrentView();
    return view ? std::optional(view->GetName()) : std::nullopt;
}

/// Whether the player is still where the request was made.
bool IsRequestInPlace() {
    auto view = GetViewLocation();
    return view && view == AdEngine::Get().Request->ViewLocation;
}

bool IsReward(const AdRequest& request) {
    return request.Type == eType::PRELOAD_REWARD_AD;
}

bool IsPreload(const AdRequest& request) {
    return request.Type == eType::PRELOAD_AD || IsReward(request);
}

}  // namespace

// Starting up.

void AdvertisementHelper::Initialize() {
    AdEngine& engine = AdEngine::Get();
    if (std::exchange(engine.IsInitializing, true)) return;
    SaveManager& saved = SaveManager::GetInstance();
    engine.LastCountry = saved.Load(LAST_COUNTRY_KEY, DataServerClient::GetClientCountryCode());
    engine.ServiceIndex = saved.Load(ADVERTISEMENT_INDEX, 0);
    engine.LastServedService = saved.Load(LAST_SUCCESSFUL_SERVICE, "");
    UpdateConfiguration();
    engine.PlayTime = std::make_unique<Advertisements::Utilities::PlayTimeTracker>(SecondsPerMinute);
}

/// Whoever asks first loads it, too.
void AdvertisementHelper::UpdateConfiguration() {
    if (AdEngine::Get().Configuration)
        AdEngine::Get().Configuration->Load();
    else
        GetConfiguration();
}

AdvertisementHelper::AdvertisementHelperConfiguration& AdvertisementHelper::GetConfiguration() {
    auto& configuration = AdEngine::Get().Configuration;
    if (!configuration) {
        configuration = DynamicConfiguration::Create<AdvertisementHelperConfiguration>();
        configuration->ServerResponseReceived.Add([](DynamicConfiguration&) { OnServerResponseReceived(); });
        configuration->Load();
    }
    return *configuration;
}

void AdvertisementHelper::OnServerResponseReceived() {
    AdEngine& engine = AdEngine::Get();
    CheckCountryChange(DataServerClient::GetClientCountryCode());
    if (std::exchange(engine.IsInitializing, false)) engine.IsInitialized = true;
    Analytics::VexlyTelemetry::SetUserProperty(
        "AD_PRIORITY_TYPE", std::string(Engine::NameOf(GetConfiguration().GetAdPriorityType())));
    UpdateUnderageStatus();
    OnServerResponseReceivedCallback();
    // Services whose own answer came first have waited for this one.
    if (engine.IsInitialized) InitializeServices();
}

void AdvertisementHelper::ResetAll() {
    AdEngine& engine = AdEngine::Get();
    engine.IsInitializing = engine.IsInitialized = false;
    engine.LocationPrefix = engine.SecondaryAdService = "";
    AdvertisementsReady.Clear();
    if (engine.Request && IsPreload(*engine.Request))
        FinishedCaching();
    else
        ShowAdvertisementFinished({});
    engine.Configuration = nullptr;
}

// Requests.

void AdvertisementHelper::PreloadAdvertisement(const std::string& location, bool ignorePlaytimeTimer) {
    AdEngine::Get().IsIgnoringPlaytimeTimer = ignorePlaytimeTimer;
    Add(eType::PRELOAD_AD, {location});
}

void AdvertisementHelper::PreloadRewardAdvertisement(const std::string& location, bool ignorePlaytimeTimer) {
    AdEngine::Get().IsIgnoringPlaytimeTimer = ignorePlaytimeTimer;
    Add(eType::PRELOAD_REWARD_AD, {location});
}

void AdvertisementHelper::ShowAdvertisement(const std::string& location, float reward,
                                            const std::string& locationPrefix, bool ignoreTimers) {
    Add(eType::SHOW_AD, {location, locationPrefix, reward, ignoreTimers});
}

void AdvertisementHelper::ShowRewardAdvertisement(const std::string& location, bool ignoreTimers) {
    Add(eType::SHOW_REWARD_AD, {location, "", 0, ignoreTimers});
}

void AdvertisementHelper::ShowTelemetryInterstitial(const std::string& eventName,
                                                    const std::string& locationPrefix) {
    const auto& configuration = GetConfiguration();
    bool isListed = Configurations::Contains(configuration.ListOfEnabledTelemetryLocations, eventName);
    // What an advertisement tells of itself must not bring the next one.
    if (configuration.Enabled && isListed && eventName != "ADIMPRESSION")
        ShowAdvertisement(eventName, 0, locationPrefix);
}

void AdvertisementHelper::OnAdPromptShown(const std::string& location) {
    if (location.empty()) return;
    AdEntry prompt;
    prompt.Location = Engine::Unicode::ToUpper(location);
    prompt.Type = "";
    Telemetry::AdvertisementTelemetry::LogEvent(
        {Telemetry::AdvertisementTelemetry::AD_PROMPT, prompt, "", false});
}

void AdvertisementHelper::Add(eType type, Services::Advertisement ad) {
    AdEngine::Get().Queue.Add({std::move(ad), type, GetViewLocation()});
    ProcessQueue();
}

void AdvertisementHelper::ProcessQueue() {
    AdEngine& engine = AdEngine::Get();
    if (engine.Request) return;
    engine.Request = engine.Queue.Get();
    if (!engine.Request) return;
    if (!IsPreload(*engine.Request)) return DisplayAd();
    // A service whose rules fail has none.
    Engine::Try("The rules of a service", [&] {
        if (CanShowAdvertisement(engine.Request->Ad.Location, engine.IsIgnoringPlaytimeTimer)) FillServices();
    });
    if (engine.ServicesToTry.empty()) return AdResultPreloadCallback(false);
    StartCaching();
}

void AdvertisementHelper::SetAdvertisementsEnabled(bool areEnabled) {
    SaveManager::GetInstance().Save(PROMO_KEY, areEnabled);
}

bool AdvertisementHelper::FullScreenCloseButtonEnabled() {
    return AgeGates::Initialization::AgeGateInitializer::GetConfiguration().FullScreenCloseButtonEnabled;
}

bool AdvertisementHelper::IsOfferedAt(const std::string& location) {
    const auto& configuration = GetConfiguration();
    return configuration.Enabled &&
           !Configurations::Contains(configuration.ListOfDisabledLocations, location);
}

/// With a rotation, the service that showed something last is tried last.
void AdvertisementHelper::FillServices() {
    AdEngine& engine = AdEngine::Get();
    const auto& names = GetConfiguration().AdServices;
    auto& services = engine.ServicesToTry;
    services.assign(names.begin(), names.end());
    if (services.empty() || GetConfiguration().GetAdPriorityType() != PriorityType::CYCLE) return;
    auto rotate = [&](std::size_t steps) {
        std::ranges::rotate(services,
                            services.begin() + static_cast<std::ptrdiff_t>(steps % services.size()));
    };
    rotate(static_cast<std::size_t>(engine.ServiceIndex));
    AdService* first = GetAdServiceFromName(services.front());
    if (first && first->Listener.DidSucceedLastAttempt) rotate(1);
}

void AdvertisementHelper::MoveToNextService() {
    if (GetConfiguration().GetAdPriorityType() != PriorityType::CYCLE) return;
    int& index = AdEngine::Get().ServiceIndex;
    if (++index >= static_cast<int>(GetConfiguration().AdServices.size())) index = 0;
    SaveManager::GetInstance().Save(ADVERTISEMENT_INDEX, index);
}

/// A name that nobody bears leaves it to the service before.
void AdvertisementHelper::TakeNextService() {
    AdEngine& engine = AdEngine::Get();
    std::string name = Engine::Unicode::ToUpper(engine.ServicesToTry.front());
    engine.ServicesToTry.pop_front();
    if (AdService* service = GetAdServiceFromName(name)) engine.Service = service;
}

AdvertisementHelper::Callback AdvertisementHelper::MakeQuestion(void (*onAnswer)(bool)) {
    return [onAnswer, question = ++AdEngine::Get().LastQuestion](bool success) {
        if (question != AdEngine::Get().LastQuestion) return;
        ++AdEngine::Get().LastQuestion;
        onAnswer(success);
    };
}

void AdvertisementHelper::EndRequest() {
    AdEngine& engine = AdEngine::Get();
    if (engine.Service) engine.Service->Advertisement->CleanHandlerInstance();
    engine.Service = nullptr;
    engine.Request.reset();
    engine.ServicesToTry.clear();
    ++engine.LastQuestion;
}

// Showing.

void AdvertisementHelper::DisplayAd() {
    AdEngine& engine = AdEngine::Get();
    const Services::Advertisement& ad = engine.Request->Ad;
    bool isPossible = IsOfferedAt(ad.Location) && IsRequestInPlace() &&
                      Networking::VexlyInternetReachability::GetInstance().IsInternetReachable();
    if (isPossible) FillServices();
    if (engine.ServicesToTry.empty()) return ShowAdvertisementFinished(OnAdFailure);
    engine.LocationBeingShown = ad.Location;
    engine.LocationPrefix = ad.LocationPrefix;
    engine.IsAttemptingToShowAd = true;
    IncreaseAttempt();
    ShowAd(ad.IgnoreTimersValue);
}

void AdvertisementHelper::ShowAd(bool ignoreTimers) {
    AdEngine& engine = AdEngine::Get();
    if (engine.ServicesToTry.empty() || !IsRequestInPlace()) return ShowAdvertisementFinished(OnAdFailure);
    TakeNextService();
    if (!engine.Service) return ShowAd(false);
    auto callback = MakeQuestion(AdResultCallback);
    const Services::Advertisement ad = engine.Request->Ad;
    bool isAsked = Engine::Try(engine.Service->ServiceName, [&] {
        engine.Service->Listener.SendServiceStatus(Status::AdDisplayRequested);
        AdWrapper& service = *engine.Service->Advertisement;
        if (ignoreTimers)
            service.ShowAd(ad.Location, ad.RewardValue, callback);
        else
            service.ShowInterstitial(ad.Location, ad.LocationPrefix, ad.RewardValue,
                                     GetAttemptCount(ad.Location), callback, false);
    });
    if (!isAsked) callback(false);
}

void AdvertisementHelper::AdResultCallback(bool success) {
    if (!success) return ShowAd(false);
    Engine::Try("The end of an advertisement", OnAdShown);
    ShowAdvertisementFinished(OnAdSuccess);
}

void AdvertisementHelper::OnAdShown() {
    AdEngine& engine = AdEngine::Get();
    AdService& service = *engine.Service;
    engine.LastServedService = service.ServiceName;
    SaveManager::GetInstance().Save(LAST_SUCCESSFUL_SERVICE, engine.LastServedService);
    for (AdService* other : GetRegisteredServices())
        other->Listener.DidSucceedLastAttempt = other == &service;
    // What the player asked for doesn't delay what comes by itself.
    if (engine.CurrentAdType != AdConfig::AdType::HubButton)
        engine.LastShownTime = AdUtils::GetUnixTimestamp();
    service.Advertisement->UpdateMaxAdsTimeStamp(engine.CurrentAdType);
    UpdateAdsShownToday();
}

/// Nobody who listens can keep the others, or the queue, waiting.
void AdvertisementHelper::ShowAdvertisementFinished(const Engine::Event<>& outcome) {
    AdEngine& engine = AdEngine::Get();
    Engine::Try(Listener, outcome);
    engine.IsAttemptingToShowAd = false;
    engine.LocationBeingShown.clear();
    engine.CurrentAdType = AdConfig::AdType::None;
    EndRequest();
    Engine::Try(Listener, OnAdResult);
    ProcessQueue();
}

bool AdvertisementHelper::IsAdBeingDisplayed() {
    AdService* service = GetCurrentProcessingAdService();
    return service && service->Listener.GetStatus() == Status::AdDisplayed;
}

// Preparing.

/// Whoever hears of the failure may end the request.
void AdvertisementHelper::StartCaching() {
    auto goOn = MakeQuestion([](bool) { CacheAdvertisement(); });
    const AdRequest request = *AdEngine::Get().Request;
    if (IsReward(request) && GetRewardedAdFailedToShow()) ReportPreload(request, false);
    goOn(true);
}

void AdvertisementHelper::CacheAdvertisement() {
    AdEngine& engine = AdEngine::Get();
    bool isReward = IsReward(*engine.Request);
    do {
        if (engine.ServicesToTry.empty()) return FinishedCaching();
        TakeNextService();
    } while (isReward && !(engine.Service && engine.Service->Advertisement->IsAdsSDK()));

    auto callback = MakeQuestion(AdResultPreloadCallback);
    bool isAsked =
        engine.Service && Engine::Try(engine.Service->ServiceName, [&] {
            engine.Service->Listener.SendServiceStatus(Status::AdCacheRequested);
            engine.Service->Advertisement->PreloadAdvertisement(engine.Request->Ad.Location, 0, callback);
        });
    if (!isAsked) callback(false);
}

void AdvertisementHelper::AdResultPreloadCallback(bool success) {
    const AdRequest request = *AdEngine::Get().Request;
    success ? FinishedCaching() : CacheAdvertisement();
    ReportPreload(request, success);
}

void AdvertisementHelper::ReportPreload(const AdRequest& request, bool success) {
    if (IsReward(request)) Telemetry::RewardAdsTelemetry::UpdateRewardedAdsEligibility(success);
    const auto& result = IsReward(request) ? OnRewardPreloadResult : OnPreloadResult;
    Engine::Try(Listener, [&] { result(success, request.Ad.Location); });
}

void AdvertisementHelper::FinishedCaching() {
    AdEngine& engine = AdEngine::Get();
    if (IsReward(*engine.Request) && engine.Service)
        engine.LastCachedRewardAd = engine.Service->Advertisement->GetCachedAd();
    EndRequest();
    ProcessQueue();
}

// Rewards.

void AdvertisementHelper::AdRewardResult(AdRewardInfo::RewardResult result) {
    if (AdService* service = GetCurrentProcessingAdService())
        OnAdRewardResult(result, service->Advertisement->GetAdRewardInfo());
}

namespace {

/// The advertisement that was prepared there, or else what is configured.
const AdConfig::AdEntry& FindReward(const std::string& location,
                                    bool (*hasReward)(const AdConfig::AdEntry&)) {
    const AdConfig::AdEntry& cached = AdEngine::Get().LastCachedRewardAd;
    if (cached.Location == location && hasReward(cached)) return cached;
    for (const AdService* service : AdServiceRegistry::GetRegisteredServices()) {
        const auto* configuration = service->Advertisement->GetConfiguration();
        if (!configuration) continue;
        auto ad = std::ranges::find(configuration->Locations, location, &AdConfig::AdEntry::Location);
        if (ad != configuration->Locations.end()) return *ad;
    }
    return AdConfig::AdEntry::Empty;
}

}  // namespace

int AdvertisementHelper::GetRewardCurrencyValue(const std::string& location) {
    return FindReward(location, [](const AdEntry& ad) { return ad.CurrencyValue > 0; }).CurrencyValue;
}

std::string AdvertisementHelper::GetRewardCurrencyType(const std::string& location) {
    return FindReward(location, [](const AdEntry& ad) { return ad.CurrencyType != "None"; }).CurrencyType;
}

}  // namespace Vexly::Advertising::Helpers
