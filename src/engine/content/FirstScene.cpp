/*
 * Wraps a single load in two events; Loaded isn't raised when the load fails.
 */
#include "engine/content/FirstScene.h"

#include "engine/content/SceneLoader.h"

namespace Engine {

Scene* FirstScene::Load(std::string_view name) {
    Loading();
    Scene* scene = SceneLoader::Load(name, LoadMode::Single);
    if (scene) Loaded();
    return scene;
}

}  // namespace Engine
