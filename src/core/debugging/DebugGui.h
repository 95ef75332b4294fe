#pragma once

#include <string_view>

#include "engine/text/TextMesh.h"

namespace Vexly::Debugging {

/// Draws texts and buttons for developers over everything else. To be called in OnDrawGui, in every frame in
/// which they are to be seen. Places are in pixels from the upper left corner of the screen.
namespace DebugGui {

struct Style {
    /// Height of a line, in pixels.
    float Size = 16;
    Engine::Color TextColor = Engine::Color::White;
    Engine::Color Background = {0, 0, 0, 0.6f};
    Engine::TextAnchor Anchor = Engine::TextAnchor::MiddleLeft;
    bool IsBold = false;
};

void Label(Engine::Rect place, std::string_view text, const Style& style = {});
/// True in the frame in which a finger leaves it.
bool Button(Engine::Rect place, std::string_view text, const Style& style = {});
/// How far a finger on it has moved since the last frame; down is positive.
Engine::Vector2 Drag(Engine::Rect place);

}  // namespace DebugGui

}  // namespace Vexly::Debugging
