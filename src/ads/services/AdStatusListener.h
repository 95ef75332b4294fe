#pragma once

#include <memory>
#include <string>

#include "ads/timing/AdvertisementTimerTracker.h"
#include "engine/base/EnumNames.h"

namespace Vexly::Advertising::Services {

/// Sent by these names, misspelt ones too.
enum class AdvertisementServiceStatus {
    Unknown,
    AdCacheRequested,
    AdDisplayRequested,
    AdDisplayTimedOut,
    AdDisplayed,
    AdClosedByUser,
    AdDisplayFailed,
    AdDismissed,
    AdCacheSucess,
    AdCacheFailed,
    AdCacheTimedOut,
    AdClickedByUser,
    AdPaused,
    AdPlaying,
    AdStopped,
    AdRewardRecieved,
    AdStatusCheck
};
constexpr auto EnumNames(AdvertisementServiceStatus) {
    using enum AdvertisementServiceStatus;
    return std::to_array<Engine::EnumName<AdvertisementServiceStatus>>(
        {{Unknown, "Unknown"},
         {AdCacheRequested, "AdCacheRequested"},
         {AdDisplayRequested, "AdDisplayRequested"},
         {AdDisplayTimedOut, "AdDisplayTimedOut"},
         {AdDisplayed, "AdDisplayed"},
         {AdClosedByUser, "AdClosedByUser"},
         {AdDisplayFailed, "AdDisplayFailed"},
         {AdDismissed, "AdDismissed"},
         {AdCacheSucess, "AdCacheSucess"},
         {AdCacheFailed, "AdCacheFailed"},
         {AdCacheTimedOut, "AdCacheTimedOut"},
         {AdClickedByUser, "AdClickedByUser"},
         {AdPaused, "AdPaused"},
         {AdPlaying, "AdPlaying"},
         {AdStopped, "AdStopped"},
         {AdRewardRecieved, "AdRewardRecieved"},
         {AdStatusCheck, "AdStatusCheck"}});
}

/// What a service showed last.
struct AdServiceInfo {
    std::string LastShownLocation;
    /// Unix time in seconds.
    double LastShownTime = 0;
    std::string ServiceName;
};

/// The channel on which one service and those who wait for it tell how an advertisement fares.
class AdStatusListener : public Engine::Tracked {
public:
    using eTimerType = Utilities::AdvertisementTimerTracker::eTimerType;

    explicit AdStatusListener(std::string serviceName) { _info.ServiceName = std::move(serviceName); }

    /// Subscribe with AddOnce.
    Engine::Event<AdStatusListener&> OnAdStatusReceived;
    /// The service prepares all of its advertisements anew.
    bool RefreshRequested = false;
    /// The last advertisement was this service's.
    bool DidSucceedLastAttempt = false;

    AdvertisementServiceStatus GetStatus() const { return _status; }
    const AdServiceInfo& GetAdInfo() const { return _info; }
    void SendServiceStatus(AdvertisementServiceStatus status);

    /// The time that the service has for its answer. It replaces an earlier one.
    void StartAdvertisementTimer(eTimerType timerType, float time);
    void StopAdvertisementTimer() { _timer = nullptr; }
    /// The long frame after a return to the game doesn't count.
    void ResumeTimer();
    bool HasTimer() const { return _timer != nullptr; }

private:
    AdvertisementServiceStatus _status = AdvertisementServiceStatus::Unknown;
    AdServiceInfo _info;
    std::unique_ptr<Utilities::AdvertisementTimerTracker> _timer;
};

}  // namespace Vexly::Advertising::Services
