#pragma once

namespace Engine {

/// Makes text meshes and fonts known to content.
void RegisterText();

}  // namespace Engine
