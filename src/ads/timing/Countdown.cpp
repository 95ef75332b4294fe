/*
 * Drives a timer from the update runner's callback and hands its end to OnTimeOut.
 */
#include "ads/timing/Countdown.h"

#include "core/utilities/UpdateRunner.h"

namespace Vexly::Advertising::Utilities {

using Vexly::Utilities::Timer;
using Vexly::Utilities::UpdateRunner;

Countdown::Countdown(float time, bool useUnscaledTime)
    : _timer(std::make_shared<Timer>(time, useUnscaledTime)) {
    UpdateRunner::CreateInstance();
    UpdateRunner::UpdateCallback.Add(this, &Countdown::OnFrame);
    _timer->OnDone.Add(this, &Countdown::OnTimeOut);
    _timer->Start();
}

void Countdown::OnFrame() {
    // The copy keeps the timer alive while Update runs, since OnTimeOut may destroy this
    // countdown.
    auto timer = _timer;
    timer->Update();
}

}  // namespace Vexly::Advertising::Utilities
