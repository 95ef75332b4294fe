#pragma once

#include <functional>

#include "engine/objects/Component.h"

namespace Vexly::Gameplay {

inline namespace MiniGameSequence {

/// Shows the child what to do next. Both steps call back when they have ended.
class Hint : public Engine::Component {
public:
    using Action = std::function<void()>;

    virtual void StartHint(Action onDone = {}) {
        if (onDone) onDone();
    }
    virtual void StopHint(Action onDone = {}) {
        if (onDone) onDone();
    }
};

}  // namespace MiniGameSequence

}  // namespace Vexly::Gameplay
