#pragma once

#include "core/pausing/PauseManager.h"
#include "engine/objects/Routine.h"

namespace Vexly::Pausing {

/// A routine that waits for it goes on in the next frame, or later when the game is paused:
///     auto resumed = std::make_shared<WaitIfPaused>();
///     co_await resumed;
class WaitIfPaused : public Engine::Waitable {
public:
    bool IsDone() override { return !ShouldKeepWaiting(); }
    static bool ShouldKeepWaiting() {
        return !PauseManager::IsInstanceNull() && PauseManager::GetInstance().IsPaused();
    }
};

}  // namespace Vexly::Pausing
