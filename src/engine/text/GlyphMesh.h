#pragma once

#include <memory>
#include <string>

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Texture.h"
#include "engine/text/TextLayout.h"

namespace Engine {

/// Makes the mesh that shows a text whose box begins at `origin`. It is drawn with the texture that this
/// returns, which many texts share, and a shader that knows such textures: they hold distances from the
/// outline of the glyphs and no coverage.
std::shared_ptr<const Texture> MakeGlyphMesh(const TextLayout& layout, Vector2 origin, Mesh& mesh);

/// Shader lines that turn what the texture holds into `coverage`, from 0 to 1. For the colour of all text
/// shaders.
std::string GlyphCoverage();

}  // namespace Engine
