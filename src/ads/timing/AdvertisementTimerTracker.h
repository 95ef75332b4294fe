#pragma once

#include "ads/timing/Countdown.h"

namespace Vexly::Advertising::Services {
class AdStatusListener;
}

namespace Vexly::Advertising::Utilities {

/// Gives up on a service that doesn't answer in time.
class AdvertisementTimerTracker : public Countdown {
public:
    enum class eTimerType { NONE, AD_CACHING, AD_DISPLAY };

    AdvertisementTimerTracker(Services::AdStatusListener& listener, eTimerType timerType, float time)
        : Countdown(time, true), _listener(listener), _timerType(timerType) {}

    /// Leaves out the first frame, whose length includes the pause.
    void Resume() { _isResuming = true; }

protected:
    void OnFrame() override;
    void OnTimeOut() override;

private:
    Services::AdStatusListener& _listener;
    eTimerType _timerType;
    bool _isResuming = false;
};

}  // namespace Vexly::Advertising::Utilities
