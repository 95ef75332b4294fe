/*
 * Builds an object's path from its parents' names, as in "Scenes/Main, Menu/Play", or just
 * "Menu/Play" without a scene.
 */
#include "engine/objects/PlaceName.h"

#include "engine/objects/Scene.h"

namespace Engine {

std::string GetPlaceName(const SceneObject& object) {
    std::string path = object.GetName();
    for (const SceneObject* above = object.GetParent(); above; above = above->GetParent())
        path = above->GetName() + "/" + path;
    return object.GetScene() ? "Scenes/" + object.GetScene()->GetName() + ", " + path : path;
}

}  // namespace Engine
