#include "core/pausing/PauseManager.h"

#include "core/patterns/Context.h"

namespace Vexly::Pausing {

using Patterns::States::Context;

void PauseManager::Pause() {
    if (_isPaused) return;
    Paused();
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
