#pragma once

#include "engine/content/SceneLoader.h"

namespace Vexly::Initialization {

/// Brings in the start scene when the program began in another one, as developers do.
class InitializationSceneLoader {
public:
    static constexpr int InitializationSceneBuildIndex = 0;

    /// A preference, on unless it was switched off.
    static bool IsEnabled();
    static void SetEnabled(bool isEnabled);

    /// Unless it is the active scene.
    static void LoadScene(int buildIndex, Engine::LoadMode mode);
    /// The program calls this when its first scene is there.
    static void LoadStartScene();
};

}  // namespace Vexly::Initialization
