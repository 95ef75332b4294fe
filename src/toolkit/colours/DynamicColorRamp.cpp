#include "toolkit/colours/DynamicColorRamp.h"

namespace Vexly::Colors {

void DynamicColorRamp::Fields(Engine::FieldVisitor& f) {
    f("_resource", _resource);
    f("_texturePropertyName", _texturePropertyName);
    f("_renderer", _renderer);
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
    if (!_newMaterial) {
        _sourceMaterial = _renderer->GetSharedMaterial();
        if (!_sourceMaterial) return;
        _newMaterial = std::make_shared<Engine::Material>(*_sourceMaterial);
        _renderer->SetSharedMaterial(_newMaterial);
    }
    if (_newMaterial->HasProperty(_texturePropertyName))
        _newMaterial->SetTexture(_texturePropertyName, GetTexture());
}

void DynamicColorRamp::OnDisabled() {
    if (!_renderer || !_newMaterial) return;
    _renderer->SetSharedMaterial(_sourceMaterial);
    _newMaterial = _sourceMaterial = nullptr;
}

}  // namespace Vexly::Colors
