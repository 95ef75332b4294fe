/*
 * Sets a material's source blend factor, which the material takes as a number, hence the cast to
 * float.
 */
#pragma once

#include "engine/drawing/Material.h"

namespace Vexly::Extensions {

inline namespace MaterialExtensions {

inline void SetSrcBlendMode(Engine::Material& self, Engine::BlendFactor mode) {
    self.SetNumber(Engine::Shader::SourceFactor, static_cast<float>(mode));
}

}  // namespace MaterialExtensions

}  // namespace Vexly::Extensions
