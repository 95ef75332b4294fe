/*
 * Keeps the zone texture and the current zone's green value in step with the materials that use
 * them. SetDrawingZones hands the texture to the outline renderer, the canvas material and the
 * brush; the beginning of a stroke reads the green under the finger and gives it to the brush.
 * Brushes without a "_CurrentZone" property are left alone.
 */
#include "toolkit/painting/ZoneCanvas.h"

namespace Vexly::Gameplay::Drawing {

void ZoneCanvas::Fields(Engine::FieldVisitor& f) {
    TouchableCanvas::Fields(f);
    f("Zones", _zones);
    f("ZonesRenderer", _zonesRenderer);
    f("OutlineShader", _outlineShader);
}

void ZoneCanvas::OnCreated() {
    TouchableCanvas::OnCreated();
    // Zones that came from the fields haven't reached the materials yet.
    if (_zones) SetDrawingZones(_zones);
}

void ZoneCanvas::SetDrawingZones(std::shared_ptr<Engine::Texture> zones) {
    _zones = std::move(zones);
    if (_outlineShader && _zonesRenderer) {
        auto outlines = std::make_shared<Engine::Material>(_outlineShader);
        outlines->SetMainTexture(_zones);
        _zonesRenderer->SetSharedMaterial(std::move(outlines));
    }
    if (Renderer && Renderer->GetMaterial()) Renderer->GetMaterial()->SetTexture("_SrcTex", _zones);
    if (Engine::Material* brush = FindZoneBrush()) brush->SetTexture("_SrcTex", _zones);
}

void ZoneCanvas::SetCurrentZoneGreenValue(float greenValue) {
    // Remembered even when the present brush has no use for zones.
    _currentZoneGreenValue = greenValue;
    if (Engine::Material* brush = FindZoneBrush()) brush->SetNumber("_CurrentZone", greenValue);
}

Engine::Material* ZoneCanvas::FindZoneBrush() const {
    Engine::Material* brush = GetCanvasCamera() ? &GetCanvasCamera()->GetBrushMaterial() : nullptr;
    return brush && brush->HasProperty("_CurrentZone") ? brush : nullptr;
}

void ZoneCanvas::ApplyCanvasProperties(const Canvas& source) {
    TouchableCanvas::ApplyCanvasProperties(source);
    auto* zoneCanvas = dynamic_cast<const ZoneCanvas*>(&source);
    if (!zoneCanvas) return;
    _zonesRenderer = zoneCanvas->_zonesRenderer;
    _outlineShader = zoneCanvas->_outlineShader;
    // Last, because it builds the outline material from the renderer and shader copied above.
    if (zoneCanvas->_zones) SetDrawingZones(zoneCanvas->_zones);
}

void ZoneCanvas::OnStrokeBegan(Engine::Vector2 position) {
    if (!_zones) return;
    // The base class begins strokes only inside the texture, so the position can be cut down to a
    // texel.
    auto zone = static_cast<Engine::Color>(
        _zones->GetPixel(static_cast<int>(position.x), static_cast<int>(position.y)));
    SetCurrentZoneGreenValue(zone.g);
}

}  // namespace Vexly::Gameplay::Drawing
