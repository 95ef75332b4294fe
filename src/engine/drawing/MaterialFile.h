#pragma once

#include <memory>

#include "engine/drawing/Material.h"

namespace Engine {

/// Reads a material's document: {"shader": "Lit/Round", "_Color": [1, 0.5, 0], "_MainTex": "Globe/Map",
/// "_MainTexScale": [2, 1], "queue": 5}. Its mistakes are logged, and the rest counts. Textures are looked
/// for in the folder first.
std::shared_ptr<Material> LoadMaterial(const Path& file, const Path& folder);

}  // namespace Engine
