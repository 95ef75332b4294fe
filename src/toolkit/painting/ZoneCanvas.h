#pragma once

#include "toolkit/painting/TouchableCanvas.h"

namespace Vexly::Gameplay::Drawing {

/// A canvas with regions: with a brush for zones, a stroke stays in the one where it began.
class ZoneCanvas : public TouchableCanvas {
public:
    /// As large as the canvas. The green of a texel is its zone; 0 is none.
    const std::shared_ptr<Engine::Texture>& GetZones() const { return _zones; }
    void SetDrawingZones(std::shared_ptr<Engine::Texture> zones);

    float GetCurrentZoneGreenValue() const { return _currentZoneGreenValue; }
    /// For all strokes until another one begins.
    void SetCurrentZoneGreenValue(float greenValue);

    void ApplyCanvasProperties(const Canvas& source) override;
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

protected:
    void OnStrokeBegan(Engine::Vector2 position) override;

private:
    Engine::Material* FindZoneBrush() const;

    std::shared_ptr<Engine::Texture> _zones;
    /// Shows the zones, too, as the drawing's outlines.
    Engine::Ref<Engine::Renderer> _zonesRenderer;
    const Engine::Shader* _outlineShader = nullptr;
    float _currentZoneGreenValue = 0;
};

}  // namespace Vexly::Gameplay::Drawing
