#pragma once

#include <memory>

#include "core/utilities/Timer.h"

namespace Vexly::Advertising::Utilities {

/// Runs through the game's frames, also while the game is paused, until it is over or destroyed.
class Countdown : public Engine::Tracked {
public:
    Countdown(float time, bool useUnscaledTime);

    float GetTimeLeft() const { return _timer->GetTimeLeft(); }

protected:
    virtual void OnFrame();
    /// May destroy the countdown.
    virtual void OnTimeOut() = 0;
    void Restart() { _timer->Restart(); }

private:
    std::shared_ptr<Vexly::Utilities::Timer> _timer;
};

}  // namespace Vexly::Advertising::Utilities
