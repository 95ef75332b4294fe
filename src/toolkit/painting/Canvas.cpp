/*
 * Keeps the settings of a canvas and passes them to a CanvasCamera, which does the painting.
 * Settings are stored here as well, so that OnCreated can hand them to the new camera. Strokes go
 * straight through RenderLine or are rounded by RenderSmoothLine, which bends a piece by the
 * directions that the one before it left behind. The same texture goes to the camera and to the
 * renderer's material.
 */
#include "toolkit/painting/Canvas.h"

#include <cmath>

#include "toolkit/geometry/Bezier.h"
#include "toolkit/painting/DrawingHelper.h"

namespace Vexly::Gameplay::Drawing {

using Engine::Vector2;

namespace {

/// In texels. Shorter pieces come from slow fingers, whose strokes are smooth as they are.
constexpr float AverageBezierSegmentLength = 10;
/// In texels. The direction of a shorter piece is a matter of chance.
constexpr float MinDirectionDistance = 2;
/// How far the control point lies along the way.
constexpr float BezierExtrapolationRatio = 0.5f;
/// Cosines of the turns between which a stroke is a curve: less is straight, more is a corner.
constexpr float CornerTurn = -0.3f;
// In degrees, turns of up to about 10 count as straight and those from about 107 up as corners.
constexpr float StraightTurn = 0.985f;

}  // namespace

void Canvas::Fields(Engine::FieldVisitor& f) {
    SubjectObserver::Fields(f);
    f("Renderer", Renderer);
    f("ShouldAutomaticallyCreateCanvasTexture", ShouldAutomaticallyCreateCanvasTexture);
    f("_canvasColor", _canvasColor);
    f("CanvasSize", CanvasSize);
    f("Height", Height);
    f("UseSmoothLine", UseSmoothLine);
    f("TexturePropertyName", TexturePropertyName);
    f("BrushMode", _brushMode);
    f("_brushTexture", _brushTexture);
    f("_brushColor", _brushColor);
    f("_brushScale", _brushScale);
    f("BrushPixelStep", BrushPixelStep);
    f("_customBrush", _customBrush);
    f("RotateBrush", _rotateBrush);
}

// A custom brush brings its own picture and colour, so the stored ones are applied only without
// it. Rotation has to follow the colour, because the camera's SetBrushColor switches it off. The
// texture comes last, so that clearing it already works with the finished brush.
void Canvas::OnCreated() {
    _canvasCamera = std::make_unique<CanvasCamera>(_customBrush.get());
    _canvasCamera->SetBrushScale(_brushScale);
    if (!_customBrush) {
        SetBrushTexture(_brushTexture);
        SetBrushColor(_brushColor);
    }
    SwitchBrushMode(_brushMode);
    EnableBrushRotation(_rotateBrush);
    SetCanvasTexture(ShouldAutomaticallyCreateCanvasTexture
                         ? CreateCanvasTexture(CanvasSize, Height ? Height : CanvasSize)
                         : _renderTexture);
}

std::shared_ptr<Engine::Texture> Canvas::CreateCanvasTexture(int width, int height) {
    return std::make_shared<Engine::Texture>(width, height);
}

void Canvas::SetCanvasTexture(std::shared_ptr<Engine::Texture> texture) {
    ContinuePainting(std::move(texture));
    Clear();
}

void Canvas::ContinuePainting(std::shared_ptr<Engine::Texture> texture) {
    _renderTexture = std::move(texture);
    if (!_canvasCamera) return;
    _canvasCamera->SetTexture(_renderTexture);
    if (Renderer && Renderer->GetMaterial())
        Renderer->GetMaterial()->SetTexture(TexturePropertyName, _renderTexture);
}

void Canvas::Clear(Engine::Color color) {
    if (_canvasCamera) _canvasCamera->Clear(color);
}

void Canvas::SetBrushTexture(std::shared_ptr<Engine::Texture> texture) {
    _brushTexture = std::move(texture);
    if (_canvasCamera) _canvasCamera->GetBrushMaterial().SetMainTexture(_brushTexture);
}

void Canvas::SetBrushScale(float scale) {
    _brushScale = scale;
    if (_canvasCamera) _canvasCamera->SetBrushScale(scale);
}

// Asks the camera's material first, since a custom brush can have a picture that `_brushTexture`
// doesn't know. A picture 64 texels wide at scale 0.5 gives 32.
float Canvas::GetBrushWidth() const {
    std::shared_ptr<const Engine::Texture> brush =
        _canvasCamera ? _canvasCamera->GetBrushMaterial().GetMainTexture() : _brushTexture;
    return brush ? static_cast<float>(brush->GetWidth()) * _brushScale : 0;
}

void Canvas::SetBrushColor(Engine::Color color) {
    _brushColor = color;
    if (_canvasCamera) _canvasCamera->SetBrushColor(color);
}

// These colours are kept only in the camera's material, so GetBrushColor goes on giving the last
// single colour.
void Canvas::SetBrushColor(Engine::Color highlightColor, Engine::Color baseColor,
                           Engine::Color outlineColor) {
    if (_canvasCamera) _canvasCamera->SetBrushColor(highlightColor, baseColor, outlineColor);
}

void Canvas::SwitchBrushMode(BrushMode newMode) {
    _brushMode = newMode;
    if (_canvasCamera) _canvasCamera->SetBrushMode(newMode);
}

void Canvas::EnableBrushRotation(bool isEnabled) {
    _rotateBrush = isEnabled;
    if (_canvasCamera) _canvasCamera->EnableBrushRotation(isEnabled);
}

void Canvas::RenderLine(std::span<const Vector2> way) {
    if (_canvasCamera) _canvasCamera->RenderLine(way, BrushPixelStep);
}

// `piece` tells how sharply the stroke turns, while `curveEnd` is the direction that the next
// curve has to take up. They differ after a curve, which arrives along the line from its control
// point and not along its chord.
void Canvas::RenderSmoothLine(Vector2 start, Vector2 end, StrokeDirections& directions) {
    float distance = Engine::Distance(start, end);
    Vector2 direction = (end - start).Normalized();
    // The first piece is compared with itself, which gives a turn of 1 and so a straight line.
    if (directions.curveEnd == Vector2()) directions = {direction, direction};
    float turn = Engine::Dot(directions.piece, direction);
    if (distance < AverageBezierSegmentLength || turn <= CornerTurn || turn >= StraightTurn) {
        RenderLine(start, end);
        // A piece under 2 texels is painted, but leaves the older directions in force.
        if (distance >= MinDirectionDistance) directions = {direction, direction};
        return;
    }
    // After a piece to the right, one from (0, 0) to (0, 20) gets its control point at about (7.1,
    // 7.1); the curve passes (3.5, 8.5) on its way.
    Vector2 halfTurned = (direction + directions.curveEnd.Normalized()).Normalized();
    Vector2 control = start + halfTurned * (distance * BezierExtrapolationRatio);
    // At least 1, because shorter pieces have returned above; 25 texels give 2 parts.
    int count = static_cast<int>(distance / AverageBezierSegmentLength);
    std::vector<Vector2> curve{start};
    for (int i = 1; i <= count; ++i) {
        float way = static_cast<float>(i) / static_cast<float>(count);
        curve.push_back(Mathematics::Bezier::Quadratic(way, start, control, end));
    }
    RenderLine(curve);
    directions = {(end - control).Normalized(), direction};
}

// Without a renderer or a texture, the result is (0, 0) and counts as inside.
Vector2 Canvas::WorldPositionToTexturePosition(Engine::Vector3 worldPosition, bool& isInsideTexture) const {
    isInsideTexture = true;
    if (!Renderer || !_renderTexture) return {};
    const auto& material = Renderer->GetSharedMaterial();
    return DrawingHelper::WorldPositionToTexturePosition(
        worldPosition, isInsideTexture,
        {static_cast<float>(_renderTexture->GetWidth()), static_cast<float>(_renderTexture->GetHeight())},
        material ? material->GetTextureScale(TexturePropertyName) : Vector2{1, 1}, *Renderer);
}

void Canvas::ApplyCanvasProperties(const Canvas& source) {
    CanvasSize = source.CanvasSize;
    // The copy lets the two canvases show different pictures. It has to be in place before the new
    // texture is set below, which then replaces the source's picture in it.
    if (Renderer && source.Renderer && source.Renderer->GetSharedMaterial()) {
        Renderer->SetSharedMaterial(
            std::make_shared<Engine::Material>(*source.Renderer->GetSharedMaterial()));
        Renderer->GetTransform().SetLocalScale(source.Renderer->GetTransform().GetLocalScale());
    }
    if (const auto& texture = source.GetCanvasTexture())
        SetCanvasTexture(CreateCanvasTexture(texture->GetWidth(), texture->GetHeight()));
}

}  // namespace Vexly::Gameplay::Drawing
