/*
 * Puts a ramp texture into a material of the renderer's own and undoes this when the component is
 * disabled. Creation looks for a renderer on the same object if none is set, then applies the
 * texture. The shared material is remembered before the first change, since it is what disabling
 * restores.
 */
#include "toolkit/colours/DynamicColorRamp.h"

namespace Vexly::Colors {

void DynamicColorRamp::Fields(Engine::FieldVisitor& f) {
    f("_resource", _resource);
    f("_texturePropertyName", _texturePropertyName);
    f("_renderer", _renderer);
    f.CopyOnly("_sourceMaterial", _sourceMaterial);
}

void DynamicColorRamp::OnCreated() {
    if (!_renderer) _renderer = GetObject().Get<Engine::Renderer>();
    UpdateMaterial();
}

std::shared_ptr<Engine::Texture> DynamicColorRamp::GetTexture() const {
    return _resource ? _resource->GetTexture() : nullptr;
}

void DynamicColorRamp::UpdateMaterial() {
    if (IsEnabled() && !_texturePropertyName.empty())
        SetMaterialTexture(_renderer.Get(), _texturePropertyName, GetTexture());
}

void DynamicColorRamp::SetMaterialTexture(Engine::Renderer* targetRenderer, const std::string& propertyName,
                                          const std::shared_ptr<Engine::Texture>& texture) {
    if (!targetRenderer) return;
    if (!_sourceMaterial) {
        _sourceMaterial = targetRenderer->GetSharedMaterial();
        targetRenderer->SetSharedMaterial(_sourceMaterial);
    }
    auto material = targetRenderer->GetMaterial();
    if (material && material->HasProperty(propertyName)) material->SetTexture(propertyName, texture);
}

void DynamicColorRamp::OnDisabled() {
    // The exchange also empties _sourceMaterial, so the next SetMaterialTexture takes note of the
    // shared material anew.
    if (_renderer && _sourceMaterial) _renderer->SetSharedMaterial(std::exchange(_sourceMaterial, nullptr));
}

}  // namespace Vexly::Colors
