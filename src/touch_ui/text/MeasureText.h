#pragma once

#include "engine/text/TextMesh.h"

namespace Vexly::UI::Components::Text {

/// The size that a text would have in the world on this text mesh, were the mesh upright. The mesh stays as
/// it is, and may be inactive.
inline Engine::Vector2 MeasureText(const Engine::TextMesh& textMesh, std::string_view text,
                                   float characterSize) {
    Engine::TextStyle style = textMesh.GetStyle();
    style.size = characterSize * Engine::TextMesh::UnitsPerEm;
    Engine::Vector2 size = Engine::LayOutText(text, style).size;
    Engine::Vector3 scale = textMesh.GetTransform().GetWorldScale();
    return {size.x * std::abs(scale.x), size.y * std::abs(scale.y)};
}

}  // namespace Vexly::UI::Components::Text
