#pragma once

#include "core/patterns/SingletonComponent.h"

namespace Vexly::VexlyNetwork::Utilities {

/// Tells objects outside of all scenes when the game goes to the background and comes back.
class SceneBehaviourHelper : public Patterns::Singleton::SingletonComponent<SceneBehaviourHelper> {
public:
    static inline Engine::Event<bool> OnApplicationPaused;

    static void Init() { PrewarmInstance(); }

    void OnAppPaused(bool isPaused) override { OnApplicationPaused(isPaused); }
};

}  // namespace Vexly::VexlyNetwork::Utilities
