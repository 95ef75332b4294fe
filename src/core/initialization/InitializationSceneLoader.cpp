/*
 * Adds the start scene to the one that is running, unless a stored preference forbids it.
 */
#include "core/initialization/InitializationSceneLoader.h"

#include "engine/device/Preferences.h"

namespace Vexly::Initialization {

namespace {

constexpr const char* EnabledKey = "Initialization.SceneLoader.IsEnabled";

}  // namespace

bool InitializationSceneLoader::IsEnabled() {
    // A preference that was never stored counts as 1; a number other than 1 means off.
    return Engine::Preferences::GetInt(EnabledKey, 1) == 1;
}

void InitializationSceneLoader::SetEnabled(bool isEnabled) {
    Engine::Preferences::SetInt(EnabledKey, isEnabled ? 1 : 0);
}

void InitializationSceneLoader::LoadScene(int buildIndex, Engine::LoadMode mode) {
    if (Engine::Scenes::GetActive().GetBuildIndex() == buildIndex) return;
    Engine::SceneLoader::Load(Engine::SceneLoader::GetNameAt(buildIndex), mode);
}

void InitializationSceneLoader::LoadStartScene() {
    // Additive keeps the scene in which the program began.
    if (IsEnabled()) LoadScene(InitializationSceneBuildIndex, Engine::LoadMode::Additive);
}

}  // namespace Vexly::Initialization
