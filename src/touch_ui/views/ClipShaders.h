#pragma once

#include "engine/drawing/Renderer.h"

namespace Vexly::UI::Components {

/// Shaders that show what lies between two edges in the world, by their names. They fade a little towards the
/// edges.
namespace ClipShaders {

inline constexpr std::string_view Vertical = "Vexly/Clip Height Alpha";
inline constexpr std::string_view Horizontal = "Vexly/Clip Width Alpha";
inline constexpr std::string_view VerticalText = "Vexly/Clipped Height 3D Text Shader";
inline constexpr std::string_view HorizontalText = "Vexly/Clipped Width 3D Text Shader";

void Add();

/// Without a shader the renderer keeps its own, which may know the edges, too. For a band that clips at the
/// sides they are the left and the right one.
void Clip(Engine::Renderer& renderer, const Engine::Shader* shader, float topOrLeft, float bottomOrRight);

}  // namespace ClipShaders

}  // namespace Vexly::UI::Components
