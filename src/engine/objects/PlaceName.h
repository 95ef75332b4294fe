#pragma once

#include <string>

namespace Engine {

class SceneObject;

/// "Scenes/MainMenu, Bar/Play": where content describes the object, for messages to its author.
std::string GetPlaceName(const SceneObject& object);

}  // namespace Engine
