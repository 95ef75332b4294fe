#include "core/utilities/Timer.h"

#include "core/pausing/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/base/Vector.h"

namespace Vexly::Utilities {

void Timer::Start() {
    Reset();
    _isStarted = true;
}

void Timer::Start(float time) {
    _startTime = time;
    Start();
}

void Timer::Stop() {
    _isStarted = false;
    _isDone = false;
    _timeLeft = _startTime;
}

void Timer::Reset() {
    Stop();
    _isPaused = false;
    _doneTimeOver = 0;
}

void Timer::Resume() {
    _isPaused = false;
    if (!_isStarted) Start();
}

void Timer::Update() {
    if (!_isStarted || _isPaused) return;
    if (_isHandlingPauseManager && Pausing::PauseManager::GetInstance().IsPaused()) return;
    _timeLeft -= GetDeltaTime();
    if (_timeLeft > 0) {
        OnUpdate();
        return;
    }
    _doneTimeOver = -_timeLeft;
    _timeLeft = 0;
    _isStarted = false;
    _isDone = true;
    // A handler may destroy the timer.
    Engine::Ref<Timer> self(this);
    OnDone();
    if (self) OnTimerDone(*this);
}

float Timer::GetRatio() const {
    return _startTime == 0 ? 1 : Engine::Clamp01(1 - _timeLeft / _startTime);
}

float Timer::GetDeltaTime() const {
    return UseUnscaledTime ? Engine::Time::UnscaledDelta() : Engine::Time::Delta();
}

}  // namespace Vexly::Utilities
