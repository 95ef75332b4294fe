/*
 * Keeps a service's latest status, notes where and when an advertisement appeared, and passes each
 * status on to the subscribers.
 */
#include "ads/services/AdStatusListener.h"

#include "ads/services/AdvertisementStatusHandler.h"
#include "ads/timing/AdUtils.h"

namespace Vexly::Advertising::Services {

void AdStatusListener::SendServiceStatus(AdvertisementServiceStatus status) {
    _status = status;
    if (status == AdvertisementServiceStatus::AdDisplayed) {
        _info.LastShownLocation = AdvertisementStatusHandler::AddServedLocation();
        _info.LastShownTime = AdUtils::GetUnixTimestamp();
        StopAdvertisementTimer();
    }
    // Goes last, so that subscribers read the new status, place and time, and find the timer
    // stopped once an advertisement is displayed.
    OnAdStatusReceived(*this);
}

void AdStatusListener::StartAdvertisementTimer(eTimerType timerType, float time) {
    _timer = std::make_unique<Utilities::AdvertisementTimerTracker>(*this, timerType, time);
}

void AdStatusListener::ResumeTimer() {
    if (_timer) _timer->Resume();
}

}  // namespace Vexly::Advertising::Services
