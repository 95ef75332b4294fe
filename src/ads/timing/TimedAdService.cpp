/*
 * Keeps an advertisement coming back at intervals. The follower listens to the registered
 * services: a dismissed or closed advertisement starts a countdown, and a displayed one removes
 * it. When the countdown ends, it preloads the timed location, and a successful result raises
 * TimedAdReady and starts the next countdown. The advertisement engine object holds the countdown,
 * so replacing it there destroys the old one.
 */
#include "ads/timing/TimedAdService.h"

#include "ads/debugging/AdvertisementConsole.h"
#include "ads/helper/AdvertisementHelper.h"
#include "ads/services/AdvertisementStatusHandler.h"
#include "engine/culture/Format.h"

namespace Vexly::Advertising::Services {

using Helpers::AdvertisementHelper;

namespace {

void Tell(const std::string& text) {
    using Debugging::AdvertisementConsole;
    AdvertisementConsole::LogServiceResponse(AdvertisementConsole::eLevel::INFO, text);
}

class TimedAd : public Utilities::Countdown {
public:
    explicit TimedAd(float interval) : Countdown(interval, false) {
        Tell(Engine::Format("Timed ad in : {0}", {GetTimeLeft()}));
    }

protected:
    void OnTimeOut() override {
        // One that is ready at once has already brought the next countdown.
        Engine::Ref<TimedAd> self(this);
        TimedAdService::PreloadAdvertisement(TimedAdService::LOCATION_NAME);
        // Still here means that no result has replaced this countdown, so the preload is tried
        // again after another interval.
        if (self) Restart();
    }
};

class Follower : public Engine::Tracked {
public:
    void OnAdStatusReceived(AdStatusListener& adService) {
        using enum AdvertisementServiceStatus;
        switch (adService.GetStatus()) {
            case AdDismissed:
            case AdClosedByUser:
                return RequestTimedAd();
            case AdDisplayed:
                return CleanUpTimedAd();
            default:
                return;
        }
    }

    void OnPreloadComplete(bool result, const std::string& location) {
        AdvertisementHelper::OnPreloadResult.Remove(this, &Follower::OnPreloadComplete);
        // A failed preload starts nothing here; the countdown that asked for it restarts itself.
        if (!result || location != TimedAdService::LOCATION_NAME) return;
        TimedAdService::TimedAdReady(location);
        Tell("Timed ad ready to display for Location : " + location);
        RequestTimedAd();
    }

private:
    void RequestTimedAd() {
        double interval = AdvertisementHelper::GetConfiguration().GetTimedAdInterval();
        const std::string location = TimedAdService::LOCATION_NAME;
        // An interval below 1, such as 0.5, starts no countdown and leaves one that is already
        // running.
        if (interval < 1) return Tell("Timed ad requested with TimedAdInterval as 0, Location: " + location);
        CleanUpTimedAd();
        Tell("Timed ad requested for Location : " + location);
        Helpers::AdEngine::Get().TimedAd = std::make_unique<TimedAd>(static_cast<float>(interval));
    }
    void CleanUpTimedAd() {
        Helpers::AdEngine::Get().TimedAd = nullptr;
        Tell(std::string("Removed old timed ad : ") + TimedAdService::LOCATION_NAME);
    }
};

Follower& GetFollower() {
    // One object for the whole program, since callbacks are added and removed by its address.
    static Follower follower;
    return follower;
}

}  // namespace

void TimedAdService::Init() {
    AdvertisementStatusHandler::RegisterAdvertisementCallbacks(&GetFollower(), &Follower::OnAdStatusReceived);
}

void TimedAdService::PreloadAdvertisement(const std::string& location) {
    // Listening begins before the preload, whose result can arrive within the call.
    AdvertisementHelper::OnPreloadResult.AddOnce(&GetFollower(), &Follower::OnPreloadComplete);
    AdvertisementHelper::PreloadAdvertisement(location, false);
}

}  // namespace Vexly::Advertising::Services
