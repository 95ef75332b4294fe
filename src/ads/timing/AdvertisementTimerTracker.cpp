#include "ads/timing/AdvertisementTimerTracker.h"

#include "ads/helper/AdvertisementHelper.h"

namespace Vexly::Advertising::Utilities {

void AdvertisementTimerTracker::OnFrame() {
    if (!std::exchange(_isResuming, false)) Countdown::OnFrame();
}

/// The service whose turn it is hears it. Without one, somebody prepares advertisements outside the queue.
void AdvertisementTimerTracker::OnTimeOut() {
    using enum Services::AdvertisementServiceStatus;
    auto status = _timerType == eTimerType::AD_CACHING   ? AdCacheTimedOut
                  : _timerType == eTimerType::AD_DISPLAY ? AdDisplayTimedOut
                                                         : Unknown;
    Services::AdService* current = Helpers::AdvertisementHelper::GetCurrentProcessingAdService();
    (current ? current->Listener : _listener).SendServiceStatus(status);
}

}  // namespace Vexly::Advertising::Utilities
