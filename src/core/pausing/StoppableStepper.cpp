#include "core/pausing/StoppableStepper.h"

#include "core/pausing/PauseManager.h"

namespace Vexly::Types::Steppers {

namespace {

/// What the inner routine waits for begins anew when it ends during a pause.
Engine::Routine HoldDuringPause(Engine::Routine inner) {
    for (;;) {
        bool isHeld = Pausing::PauseManager::GetInstance().IsPaused();
        if (!isHeld && !inner.Step()) co_return;
        Engine::Wait wait = inner.GetWait();
        if (isHeld && wait.GetKind() == Engine::Wait::Kind::Routine) wait = Engine::NextFrame{};
        co_await wait;
    }
}

}  // namespace

StoppableStepper::StoppableStepper(Engine::Component& component, Engine::Routine routine, bool isPausable)
    : _handle(component.Start(isPausable ? HoldDuringPause(std::move(routine)) : std::move(routine))) {}

}  // namespace Vexly::Types::Steppers
