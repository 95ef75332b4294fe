#pragma once

#include "core/patterns/Singleton.h"
#include "engine/base/Event.h"

namespace Vexly::Pausing {

/// The game's one pause. State machines hold still by themselves; others ask for the flag or listen to the
/// two events.
class PauseManager : public Patterns::Singleton::Singleton<PauseManager> {
public:
    bool IsPaused() const { return _isPaused; }
    void Pause();
    void Resume();

    /// In both events the game counts as not paused. Listening doesn't make the manager.
    static inline Engine::Event<> Paused;
    static inline Engine::Event<> Resumed;

private:
    bool _isPaused = false;
};

}  // namespace Vexly::Pausing
