#pragma once

#include "core/initialization/ScriptableAction.h"
#include "engine/base/Event.h"

namespace Vexly::Initialization::Launch::Android {

/// Has the game ask before the back button leaves it.
class LaunchAndroidAction : public ScriptableAction {
public:
    /// The flow of screens sets its question.
    static inline Engine::Event<> Launched;

    void Invoke() override { Launched(); }
};

}  // namespace Vexly::Initialization::Launch::Android
