#pragma once

#include <memory>
#include <span>

#include "engine/base/EnumNames.h"
#include "engine/drawing/Material.h"
#include "toolkit/painting/PaintLayer.h"

namespace Vexly::Gameplay::Drawing {

enum class BrushMode { Blend, Erase };
constexpr auto EnumNames(BrushMode) {
    return std::to_array<Engine::EnumName<BrushMode>>(
        {{BrushMode::Blend, "Blend"}, {BrushMode::Erase, "Erase"}});
}

/// Brings the strokes of a canvas into its texture. The processor does it, so that a painting can be saved,
/// measured and tested without asking the graphics card.
class CanvasCamera {
public:
    static constexpr std::string_view DrawingBrushShader = "Vexly/Drawing Brushes/Standard";
    static constexpr std::string_view GlitterBrushShader = "Vexly/Drawing Brushes/Highlighted Color";
    /// Paints only where the green of "_SrcTex" is "_CurrentZone".
    static constexpr std::string_view ZoneBrushShader = "Vexly/Drawing Brushes/Zones";

    /// Makes the brushes known to content, and what shows a painting.
    static void AddShaders();

    /// Paints with a copy of the custom brush, if there is one.
    explicit CanvasCamera(const Engine::Material* customBrush);

    const std::shared_ptr<Engine::Texture>& GetTexture() const { return _texture; }
    /// An ArgumentError unless it has colour and transparency.
    void SetTexture(std::shared_ptr<Engine::Texture> texture);
    void Clear(Engine::Color color);
    /// On each piece of the way, stamps stand at equal distances of at most `pixelStep`: the first one at its
    /// start, none at its end.
    void RenderLine(std::span<const Engine::Vector2> way, int pixelStep);

    Engine::Material& GetBrushMaterial() { return _brushMaterial; }
    void SetBrushScale(float scale) { _brushScale = scale; }
    void SetBrushMode(BrushMode mode);
    void SetBrushColor(Engine::Color color);
    /// The base colour with sparks of the highlight, and an outline around it.
    void SetBrushColor(Engine::Color highlight, Engine::Color base, Engine::Color outline);
    /// Turns each stamp by an angle that looks random and belongs to its place.
    void EnableBrushRotation(bool isEnabled) { _rotateBrush = isEnabled; }

private:
    void PressAlong(Engine::Vector2 start, Engine::Vector2 end, int pixelStep);
    void UseShader(std::string_view name);
    Ink GetInk() const;

    std::shared_ptr<Engine::Texture> _texture;
    Engine::Material _brushMaterial;
    bool _isCustomBrush;
    bool _rotateBrush = false;
    float _brushScale = 1;
    BrushStamps _stamps;
    PaintLayer _layer;
};

}  // namespace Vexly::Gameplay::Drawing
