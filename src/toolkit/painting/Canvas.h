#pragma once

#include <array>
#include <span>

#include "core/patterns/Observer.h"
#include "engine/drawing/Renderer.h"
#include "toolkit/painting/CanvasCamera.h"

namespace Vexly::Gameplay::Drawing {

/// How a smooth stroke came to where it is: zero before it begins.
struct StrokeDirections {
    /// In which direction its last curve ended.
    Engine::Vector2 curveEnd;
    /// From the start to the end of its last piece.
    Engine::Vector2 piece;
};

/// A picture that strokes are painted into, and that a renderer shows. Places are texels from the bottom
/// left; a stroke is in the picture when its call returns. Nothing is painted before the canvas is created.
class Canvas : public Patterns::Observer::SubjectObserver {
public:
    /// Shows a square of size 1 around its origin.
    Engine::Ref<Engine::Renderer> Renderer;
    /// Otherwise somebody sets the texture.
    bool ShouldAutomaticallyCreateCanvasTexture = true;
    int CanvasSize = 512;
    /// 0 for a square.
    int Height = 0;
    /// For strokes of fingers.
    bool UseSmoothLine = true;
    std::string TexturePropertyName = "_MainTex";
    /// In texels between two stamps.
    int BrushPixelStep = 3;

    /// Transparent black, for a canvas or whatever else wants to be painted on.
    static std::shared_ptr<Engine::Texture> CreateCanvasTexture(int width, int height);

    const std::shared_ptr<Engine::Texture>& GetCanvasTexture() const { return _renderTexture; }
    /// Clears the texture, and paints on it from now on.
    void SetCanvasTexture(std::shared_ptr<Engine::Texture> texture);
    /// Shows a picture that was painted before, and goes on with it.
    void ContinuePainting(std::shared_ptr<Engine::Texture> texture);
    Engine::Color GetCanvasColor() const { return _canvasColor; }
    /// Counts from the next time that the canvas is cleared.
    void SetCanvasColor(Engine::Color color) { _canvasColor = color; }
    void Clear() { Clear(_canvasColor); }
    void Clear(Engine::Color color);

    const std::shared_ptr<Engine::Texture>& GetBrushTexture() const { return _brushTexture; }
    void SetBrushTexture(std::shared_ptr<Engine::Texture> texture);
    float GetBrushScale() const { return _brushScale; }
    void SetBrushScale(float scale);
    /// 0 without a brush.
    float GetBrushWidth() const;
    Engine::Color GetBrushColor() const { return _brushColor; }
    /// Also ends the brush's rotation.
    void SetBrushColor(Engine::Color color);
    /// Also starts the brush's rotation.
    void SetBrushColor(Engine::Color highlightColor, Engine::Color baseColor, Engine::Color outlineColor);
    const std::shared_ptr<Engine::Material>& GetCustomBrush() const { return _customBrush; }
    /// Has an effect only before the canvas is created.
    void SetCustomBrush(std::shared_ptr<Engine::Material> brush) { _customBrush = std::move(brush); }
    BrushMode GetBrushMode() const { return _brushMode; }
    void SwitchBrushMode(BrushMode newMode);
    bool IsBrushRotated() const { return _rotateBrush; }
    void EnableBrushRotation(bool isEnabled);

    void RenderLine(Engine::Vector2 start, Engine::Vector2 end) { RenderLine(std::array{start, end}); }
    /// One line through all of these places.
    void RenderLine(std::span<const Engine::Vector2> way);
    /// Goes on in the direction of the piece before it, so that a fast finger leaves no corners.
    void RenderSmoothLine(Engine::Vector2 start, Engine::Vector2 end) {
        RenderSmoothLine(start, end, _directions);
    }
    void RenderSmoothLine(Engine::Vector2 start, Engine::Vector2 end, StrokeDirections& directions);
    void ResetRenderSmoothLine() { _directions = {}; }

    Engine::Vector2 WorldPositionToTexturePosition(Engine::Vector3 worldPosition,
                                                   bool& isInsideTexture) const;
    /// Takes over the size and the looks of another canvas, with a picture of its own.
    virtual void ApplyCanvasProperties(const Canvas& source);

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

protected:
    /// None before the canvas is created.
    CanvasCamera* GetCanvasCamera() const { return _canvasCamera.get(); }

private:
    std::unique_ptr<CanvasCamera> _canvasCamera;
    std::shared_ptr<Engine::Texture> _renderTexture;
    Engine::Color _canvasColor = Engine::Color::White;
    BrushMode _brushMode = BrushMode::Blend;
    std::shared_ptr<Engine::Texture> _brushTexture;
    Engine::Color _brushColor{1, 0, 0, 1};
    float _brushScale = 1;
    std::shared_ptr<Engine::Material> _customBrush;
    bool _rotateBrush = false;
    StrokeDirections _directions;
};

}  // namespace Vexly::Gameplay::Drawing
