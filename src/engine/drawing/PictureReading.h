#pragma once

#include <vector>

#include "engine/content/SceneLoader.h"

namespace Engine {

class Renderer;

/// Brings pictures into memory beside the game, and out of it again.
namespace PictureReading {

/// One task for each picture that these objects show and that nobody reads yet.
void AddTasks(const std::vector<SceneObject*>& roots, std::vector<SceneTask>& tasks);
/// Whether such a task still has to bring what the renderer shows.
bool IsAwaited(const Renderer& renderer);

/// Templates stay as long as the program, and would keep all their pictures in memory.
void PutUnshownAside();

}  // namespace PictureReading

}  // namespace Engine
