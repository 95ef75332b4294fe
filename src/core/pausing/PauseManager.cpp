#include "core/pausing/PauseManager.h"

#include "core/patterns/Context.h"

namespace Vexly::Pausing {

using Patterns::States::Context;

void PauseManager::Pause() {
    if (_isPaused) return;
    try {
        Paused();
    } catch (...) {
        // Those who hold still already would wait for ever: the game goes on.
        Resumed();
        throw;
    }
    _isPaused = true;
    Context::SetPaused(true);
}

void PauseManager::Resume() {
    if (!_isPaused) return;
    _isPaused = false;
    Context::SetPaused(false);
    Resumed();
}

}  // namespace Vexly::Pausing
