#pragma once

#include "engine/base/Event.h"

namespace Vexly::Utilities {

/// A countdown in seconds that its owner advances by calling Update once a frame.
class Timer : public Engine::Tracked {
public:
    explicit Timer(float time = 0, bool useUnscaledTime = false)
        : UseUnscaledTime(useUnscaledTime), _startTime(time), _timeLeft(time) {}

    /// Raised by each step but the last.
    Engine::Event<> OnUpdate;
    /// Raised by the last step, one after the other.
    Engine::Event<> OnDone;
    Engine::Event<Timer&> OnTimerDone;

    void Start();
    void Start(float time);
    void Restart() { Start(); }
    /// Back to the full time, without an event. A pause stays.
    void Stop();
    /// As new.
    void Reset();
    void Pause() { _isPaused = true; }
    /// A timer that was not under way starts.
    void Resume();
    void Update();

    bool IsStarted() const { return _isStarted; }
    bool IsPaused() const { return _isPaused; }
    bool IsDone() const { return _isDone; }
    /// Whether it stands still during the game's pause.
    bool IsHandlingPauseManager() const { return _isHandlingPauseManager; }
    void SetHandlingPauseManager(bool isHandling) { _isHandlingPauseManager = isHandling; }

    /// The duration. Setting it counts from the next start.
    float GetStartTime() const { return _startTime; }
    void SetStartTime(float time) { _startTime = time; }
    float GetTimeLeft() const { return _timeLeft; }
    void SetTimeLeft(float time) { _timeLeft = time; }
    float GetTimeSpent() const { return _startTime - _timeLeft; }
    /// How far the last step went beyond the end.
    float GetDoneTimeOver() const { return _doneTimeOver; }
    /// From 0 at the start to 1 at the end.
    float GetRatio() const;

    const bool UseUnscaledTime;

protected:
    virtual float GetDeltaTime() const;

private:
    float _startTime;
    float _timeLeft;
    float _doneTimeOver = 0;
    bool _isStarted = false;
    bool _isPaused = false;
    bool _isDone = false;
    bool _isHandlingPauseManager = false;
};

}  // namespace Vexly::Utilities
