#pragma once

#include "engine/objects/Component.h"

namespace Vexly::Types::Steppers {

/// A routine that can be stopped from outside and, if it is pausable, makes no step during the game's pause;
/// another routine that it waits for goes on. It starts at once on the component and ends with it.
class StoppableStepper {
public:
    StoppableStepper() = default;
    StoppableStepper(Engine::Component& component, Engine::Routine routine, bool isPausable = true);

    /// The routine makes no further step.
    void Stop() { _handle.Stop(); }
    bool IsRunning() const { return _handle.IsRunning(); }

private:
    Engine::RoutineHandle _handle;
};

}  // namespace Vexly::Types::Steppers

namespace Vexly::Extensions {

inline namespace SceneBehaviourExtensions {

inline Types::Steppers::StoppableStepper StartStoppableStepper(Engine::Component& component,
                                                               Engine::Routine routine,
                                                               bool isPausable = true) {
    return {component, std::move(routine), isPausable};
}

}  // namespace SceneBehaviourExtensions

}  // namespace Vexly::Extensions
