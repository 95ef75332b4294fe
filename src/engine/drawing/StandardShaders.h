#pragma once

namespace Engine {

/// Those that the engine's own components use, and plain ones for every scene.
void AddStandardShaders();

}  // namespace Engine
