#include "core/debugging/DebugGui.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "engine/drawing/Display.h"
#include "engine/platform/Input.h"
#include "engine/text/GlyphMesh.h"

namespace Vexly::Debugging {

using Engine::Vector2;

namespace {

/// Drawn over everything that the cameras show.
Engine::Material NewMaterial(const std::string& name, Engine::ShaderSource::Property property,
                             const std::string& color) {
    Engine::Shader::Add(
        {.name = name, .properties = {std::move(property)}, .color = color, .testsDepth = false});
    return Engine::Material(Engine::Shader::Find(name));
}

/// From the upper left corner of the screen to its lower left.
float FromBottom(float y) {
    return static_cast<float>(Engine::Screen::Height) - y;
}

void DrawBox(Engine::Rect place, Engine::Color color) {
    float bottom = FromBottom(place.y + place.height);
    float top = FromBottom(place.y);
    float right = place.x + place.width;
    Engine::Mesh box;
    box.SetVertices({{place.x, bottom}, {place.x, top}, {right, top}, {right, bottom}});
    box.SetTriangles({0, 1, 2, 0, 2, 3});
    static Engine::Material material =
        NewMaterial("Debug/Box", {"_Color", Engine::Color::White}, "return _Color;");
    material.SetColor(color);
    Engine::Display::GetScreen().Draw(box, material);
}

void DrawText(Engine::Rect place, std::string_view text, const DebugGui::Style& style) {
    static Engine::Material material =
        NewMaterial("Debug/Text", {"_MainTex", Engine::TextureSlot{}},
                    Engine::GlyphCoverage() + "return tint * vec4(1.0, 1.0, 1.0, coverage);");
    auto layout = Engine::LayOutText(text, {.size = style.Size,
                                            .color = Engine::Color32(style.TextColor),
                                            .isRich = true,
                                            .isBold = style.IsBold,
                                            .maxWidth = place.width});
    auto anchor = static_cast<int>(style.Anchor);
    Vector2 room = Vector2{place.width, place.height} - layout.size;
    Vector2 corner{place.x + room.x * static_cast<float>(anchor % 3) / 2,
                   place.y + room.y * static_cast<float>(anchor / 3) / 2};
    Engine::Mesh mesh;
    material.SetMainTexture(Engine::MakeGlyphMesh(layout, {corner.x, FromBottom(corner.y)}, mesh));
    Engine::Display::GetScreen().Draw(mesh, material);
}

}  // namespace

void DebugGui::Label(Engine::Rect place, std::string_view text, const Style& style) {
    if (!Engine::Display::IsOpen()) return;
    DrawBox(place, style.Background);
    DrawText(place, text, style);
}

bool DebugGui::Button(Engine::Rect place, std::string_view text, const Style& style) {
    Label(place, text, style);
    return std::ranges::any_of(Engine::Input::GetTouches(), [&](const Engine::Touch& touch) {
        Vector2 position{touch.Position.x, FromBottom(touch.Position.y)};
        return touch.Phase == Engine::TouchPhase::Ended && place.Contains(position);
    });
}

Vector2 DebugGui::Drag(Engine::Rect place) {
    for (const Engine::Touch& touch : Engine::Input::GetTouches()) {
        Vector2 before = touch.Position - touch.DeltaPosition;
        if (touch.Phase == Engine::TouchPhase::Moved && place.Contains({before.x, FromBottom(before.y)}))
            return {touch.DeltaPosition.x, -touch.DeltaPosition.y};
    }
    return {};
}

}  // namespace Vexly::Debugging
