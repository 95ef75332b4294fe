/*
 * Works through advertisement requests one at a time: a public call queues one, and the next
 * starts only when the one in hand has ended. Services answer through callbacks, so what has to
 * last between the steps lives in AdEngine. Showing goes from DisplayAd through ShowAd to
 * AdResultCallback, preparing from PreloadAd through CacheAdvertisement to
 * AdResultPreloadCallback; a failure moves on to the next name in ServicesToTry. Both paths finish
 * with EndRequest and then ProcessQueue, in that order, because ProcessQueue does nothing while a
 * request is in hand.
 */
#include "ads/helper/AdDispatcher.h"

#include "ads/helper/AdvertisementHelper.h"
#include "ads/telemetry/RewardAdsTelemetry.h"
#include "ads/timing/AdUtils.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"
#include "engine/base/Try.h"
#include "flow_ui/flow/FlowManager.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Advertising::Helpers {

using Saving::SaveManager;
using Services::AdRequest;
using Services::AdService;
using TouchInput::TouchManager;
using eType = AdRequest::eType;
using Status = Services::AdvertisementServiceStatus;

namespace {

constexpr const char* Listener = "Somebody who waits for an advertisement";

bool IsReward(const AdRequest& request) {
    return request.Type == eType::PRELOAD_REWARD_AD;
}

bool IsPreload(const AdRequest& request) {
    return request.Type == eType::PRELOAD_AD || IsReward(request);
}

// With any other priority type, the configured order stands for each request and the index doesn't
// move.
bool AreServicesTakingTurns() {
    using PriorityType = Configurations::AdvertisementHelperConfiguration::PriorityType;
    return AdvertisementHelper::GetConfiguration().GetAdPriorityType() == PriorityType::CYCLE;
}

}  // namespace

void AdDispatcher::PreloadAdvertisement(const std::string& location, bool ignorePlaytimeTimer) {
    AdEngine::Get().IsIgnoringPlaytimeTimer = ignorePlaytimeTimer;
    Add(eType::PRELOAD_AD, {location});
}

void AdDispatcher::PreloadRewardAdvertisement(const std::string& location, bool ignorePlaytimeTimer) {
    AdEngine::Get().IsIgnoringPlaytimeTimer = ignorePlaytimeTimer;
    Add(eType::PRELOAD_REWARD_AD, {location});
}

void AdDispatcher::ShowAdvertisement(const std::string& location, float reward,
                                     const std::string& locationPrefix, bool ignoreTimers) {
    Add(eType::SHOW_AD, {location, locationPrefix, reward, ignoreTimers});
}

void AdDispatcher::ShowRewardAdvertisement(const std::string& location, bool ignoreTimers) {
    Add(eType::SHOW_REWARD_AD, {location, "", 0, ignoreTimers});
}

std::optional<std::string> AdDispatcher::GetViewLocation() {
    const Flow::View* view = Flow::FlowManager::FindCurrentView();
    return view ? std::optional(view->GetName()) : std::nullopt;
}

bool AdDispatcher::IsRequestInPlace() {
    const auto& request = AdEngine::Get().Request;
    return request && request->Visit.IsAlive();
}

bool AdDispatcher::CanInterruptPlayer() {
    // A manager that doesn't exist stands in nobody's way.
    return (Flow::FlowManager::IsInstanceNull() || !Flow::FlowManager::GetInstance().IsBusy()) &&
           (TouchManager::IsInstanceNull() || TouchManager::GetInstance().IsHandlingTouches());
}

void AdDispatcher::Add(eType type, Services::Advertisement ad) {
    const Flow::View* view = Flow::FlowManager::FindCurrentView();
    // The visit is taken now and not when the request's turn comes, so one that waited through a
    // change of screen can be told apart.
    AdEngine::Get().Queue.Add({std::move(ad), type, view ? view->GetVisit() : Engine::LifeToken()});
    ProcessQueue();
}

void AdDispatcher::ProcessQueue() {
    AdEngine& engine = AdEngine::Get();
    if (engine.Request) return;
    engine.Request = engine.Queue.Get();
    if (!engine.Request) return;
    IsPreload(*engine.Request) ? PreloadAd() : DisplayAd();
}

void AdDispatcher::FillServices() {
    const auto& names = AdvertisementHelper::GetConfiguration().AdServices;
    // A copy, since each try takes a name out and the configuration has to keep its list.
    AdEngine::Get().ServicesToTry.assign(names.begin(), names.end());
    ReOrderAdServiceList();
}

/// With a rotation, the service that showed something last is tried last.
void AdDispatcher::ReOrderAdServiceList() {
    AdEngine& engine = AdEngine::Get();
    auto& services = engine.ServicesToTry;
    // The empty list has to leave here, as the rotation below divides by its size.
    if (services.empty() || !AreServicesTakingTurns()) return;
    auto rotate = [&](std::size_t steps) {
        std::ranges::rotate(services,
                            services.begin() + static_cast<std::ptrdiff_t>(steps % services.size()));
    };
    // With A, B, C and an index of 1 the order becomes B, C, A. If B was the last to succeed, one
    // more step makes it C, A, B.
    rotate(static_cast<std::size_t>(engine.ServiceIndex));
    AdService* first = AdvertisementHelper::GetAdServiceFromName(services.front());
    if (first && first->Listener.DidSucceedLastAttempt) rotate(1);
}

void AdDispatcher::MoveToNextService() {
    if (!AreServicesTakingTurns()) return;
    int& index = AdEngine::Get().ServiceIndex;
    // With three services the index runs 0, 1, 2 and then 0 again.
    if (++index >= static_cast<int>(AdvertisementHelper::GetConfiguration().AdServices.size())) index = 0;
    SaveManager::GetInstance().Save(ADVERTISEMENT_INDEX, index);
}

/// A name that nobody bears leaves it to the service before.
void AdDispatcher::TakeNextService() {
    AdEngine& engine = AdEngine::Get();
    // Callers make sure that a name is left. The lookup compares letter by letter, so the
    // configured name is put in capitals first.
    std::string name = Engine::Unicode::ToUpper(engine.ServicesToTry.front());
    engine.ServicesToTry.pop_front();
    if (AdService* service = AdvertisementHelper::GetAdServiceFromName(name)) engine.Service = service;
}

// Each question gets the next number. If this one is 7, its answer counts only while LastQuestion
// is still 7; a later question or the end of the request makes it void.
AdWrapper::Callback AdDispatcher::MakeQuestion(void (*onAnswer)(bool)) {
    return [onAnswer, question = ++AdEngine::Get().LastQuestion](bool success) {
        if (question != AdEngine::Get().LastQuestion) return;
        // Raised before the answer is passed on, so that a second call of the same callback finds
        // another number and is dropped.
        ++AdEngine::Get().LastQuestion;
        onAnswer(success);
    };
}

void AdDispatcher::EndRequest() {
    AdEngine& engine = AdEngine::Get();
    // Has to happen while the service is still known.
    if (engine.Service) engine.Service->Advertisement->CleanHandlerInstance();
    engine.Service = nullptr;
    engine.Request.reset();
    engine.ServicesToTry.clear();
    // Answers still on their way belong to no request any more.
    ++engine.LastQuestion;
}

void AdDispatcher::CancelRequest() {
    const bool isPreload = AdEngine::Get().Request && IsPreload(*AdEngine::Get().Request);
    // FinishedCaching reads the request, so it is chosen only when there is one. The empty event
    // means that neither success nor failure is raised, only OnAdResult.
    isPreload ? FinishedCaching() : ShowAdvertisementFinished({});
}

// Showing.

void AdDispatcher::DisplayAd() {
    AdEngine& engine = AdEngine::Get();
    const Services::Advertisement& ad = engine.Request->Ad;
    bool isPossible = AdvertisementHelper::IsOfferedAt(ad.Location) && IsRequestInPlace() &&
                      Networking::VexlyInternetReachability::GetInstance().IsInternetReachable();
    if (isPossible) FillServices();
    // EndRequest left the list empty, so it is still empty when the request isn't possible, and
    // both cases end as a failure.
    if (engine.ServicesToTry.empty()) return ShowAdvertisementFinished(OnAdFailure);
    engine.LocationBeingShown = ad.Location;
    engine.LocationPrefix = ad.LocationPrefix;
    engine.IsAttemptingToShowAd = true;
    // Counts at LocationBeingShown, which therefore has to be set before. ShowAd hands the new
    // count to the service.
    AdvertisementHelper::IncreaseAttempt();
    ShowAd(ad.IgnoreTimersValue);
}

void AdDispatcher::ShowAd(bool ignoreTimers) {
    AdEngine& engine = AdEngine::Get();
    // Asked again before each service, because the player may have left the screen while the one
    // before was trying.
    if (engine.ServicesToTry.empty() || !IsRequestInPlace()) return ShowAdvertisementFinished(OnAdFailure);
    TakeNextService();
    // The name was unknown and no earlier service is there to fall back on, so the next name gets
    // its turn.
    if (!engine.Service) return ShowAd(false);
    auto callback = MakeQuestion(AdResultCallback);
    // A copy, because a service may answer during the call, and that can end the request while its
    // values are still in use.
    const Services::Advertisement ad = engine.Request->Ad;
    bool isAsked = Engine::Try(engine.Service->ServiceName, [&] {
        engine.Service->Listener.SendServiceStatus(Status::AdDisplayRequested);
        AdWrapper& service = *engine.Service->Advertisement;
        if (ignoreTimers)
            service.ShowAd(ad.Location, ad.RewardValue, callback);
        else
            service.ShowInterstitial(ad.Location, ad.LocationPrefix, ad.RewardValue,
                                     AdvertisementHelper::GetAttemptCount(ad.Location), callback, false);
    });
    // A service that couldn't be asked counts as failed. If it had answered before it broke off,
    // the question is used up and this does nothing.
    if (!isAsked) callback(false);
}

void AdDispatcher::AdResultCallback(bool success) {
    if (!success) return ShowAd(false);
    // Trouble while keeping the books doesn't stop the request from ending as a success.
    Engine::Try("The end of an advertisement", OnAdShown);
    ShowAdvertisementFinished(OnAdSuccess);
}

void AdDispatcher::OnAdShown() {
    AdEngine& engine = AdEngine::Get();
    AdService& service = *engine.Service;
    engine.LastServedService = service.ServiceName;
    SaveManager::GetInstance().Save(LAST_SUCCESSFUL_SERVICE, engine.LastServedService);
    // At most one service bears the mark afterwards. ReOrderAdServiceList reads it to put that one
    // last.
    for (AdService* other : AdvertisementHelper::GetRegisteredServices())
        other->Listener.DidSucceedLastAttempt = other == &service;
    // What the player asked for doesn't delay what comes by itself.
    if (engine.CurrentAdType != AdConfig::AdType::HubButton)
        engine.LastShownTime = AdUtils::GetUnixTimestamp();
    // This needs the current type, which ShowAdvertisementFinished resets, so the books are kept
    // before the request is finished.
    service.Advertisement->UpdateMaxAdsTimeStamp(engine.CurrentAdType);
    AdvertisementHelper::UpdateAdsShownToday();
}

/// Nobody who listens can keep the others, or the queue, waiting.
void AdDispatcher::ShowAdvertisementFinished(const Engine::Event<>& outcome) {
    AdEngine& engine = AdEngine::Get();
    // Listeners still find the location and the type here; a request they add now waits in the
    // queue.
    Engine::Try(Listener, outcome);
    engine.IsAttemptingToShowAd = false;
    engine.LocationBeingShown.clear();
    engine.CurrentAdType = AdConfig::AdType::None;
    EndRequest();
    // No request is in hand now, so one that a listener adds sets the queue going at once. If a
    // request is then in hand, ProcessQueue below leaves it alone.
    Engine::Try(Listener, OnAdResult);
    ProcessQueue();
}

// Preparing.

void AdDispatcher::PreloadAd() {
    AdEngine& engine = AdEngine::Get();
    // A copy, as listeners told by ReportPreload may end the request.
    const AdRequest request = *engine.Request;
    // A service whose rules fail has none.
    Engine::Try("The rules of a service", [&] {
        if (AdvertisementHelper::CanShowAdvertisement(request.Ad.Location, engine.IsIgnoringPlaytimeTimer))
            FillServices();
    });
    // With no names left, this ends the request and reports a single failure.
    if (engine.ServicesToTry.empty()) return AdResultPreloadCallback(false);
    // Whoever hears of the failure may end the request.
    auto goOn = MakeQuestion([](bool) { CacheAdvertisement(); });
    if (IsReward(request) && AdvertisementHelper::GetRewardedAdFailedToShow()) ReportPreload(request, false);
    goOn(true);
}

void AdDispatcher::CacheAdvertisement() {
    AdEngine& engine = AdEngine::Get();
    bool isReward = IsReward(*engine.Request);
    // An ordinary preload takes just the next name. One with a reward goes on until the service in
    // hand is an SDK, or ends when the names run out.
    do {
        if (engine.ServicesToTry.empty()) return FinishedCaching();
        TakeNextService();
    } while (isReward && !(engine.Service && engine.Service->Advertisement->IsAdsSDK()));

    auto callback = MakeQuestion(AdResultPreloadCallback);
    // Without a service, because the name was unknown and none came before it, the try counts as
    // failed and the next name follows.
    bool isAsked =
        engine.Service && Engine::Try(engine.Service->ServiceName, [&] {
            engine.Service->Listener.SendServiceStatus(Status::AdCacheRequested);
            engine.Service->Advertisement->PreloadAdvertisement(engine.Request->Ad.Location, 0, callback);
        });
    if (!isAsked) callback(false);
}

void AdDispatcher::AdResultPreloadCallback(bool success) {
    // Copied first, because either way below can end this request and start another from the
    // queue.
    const AdRequest request = *AdEngine::Get().Request;
    success ? FinishedCaching() : CacheAdvertisement();
    // Comes last, so that listeners meet a queue that has already moved on.
    ReportPreload(request, success);
}

void AdDispatcher::ReportPreload(const AdRequest& request, bool success) {
    if (IsReward(request)) Telemetry::RewardAdsTelemetry::UpdateRewardedAdsEligibility(success);
    const auto& result = IsReward(request) ? OnRewardPreloadResult : OnPreloadResult;
    Engine::Try(Listener, [&] { result(success, request.Ad.Location); });
}

void AdDispatcher::FinishedCaching() {
    AdEngine& engine = AdEngine::Get();
    // Read before EndRequest lets go of both the request and the service.
    if (IsReward(*engine.Request) && engine.Service)
        engine.LastCachedRewardAd = engine.Service->Advertisement->GetCachedAd();
    EndRequest();
    ProcessQueue();
}

}  // namespace Vexly::Advertising::Helpers
