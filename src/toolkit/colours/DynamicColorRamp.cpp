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
    if (!IsEnabled() || !_renderer || _texturePropertyName.empty()) return;
    if (!_sourceMaterial) {
        _sourceMaterial = _renderer->GetSharedMaterial();
        _renderer->SetSharedMaterial(_sourceMaterial);
    }
    auto material = _renderer->GetMaterial();
    if (material && material->HasProperty(_texturePropertyName))
        material->SetTexture(_texturePropertyName, GetTexture());
}

void DynamicColorRamp::OnDisabled() {
    if (_renderer && _sourceMaterial) _renderer->SetSharedMaterial(std::exchange(_sourceMaterial, nullptr));
}

}  // namespace Vexly::Colors
