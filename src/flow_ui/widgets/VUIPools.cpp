#include "flow_ui/widgets/VUIPools.h"

namespace Vexly::UI::Utilities::Pooling {

void VUIImagePool::Fields(Engine::FieldVisitor& f) {
    SceneNodePool::Fields(f);
    f("_instanceName", _instanceName);
    f("_fillCount", _fillCount);
    f("_fillInterval", _fillInterval);
    f("_raycastTarget", _raycastTarget);
    f("_preserveAspect", _preserveAspect);
}

void VUIImagePool::OnCreated() {
    SceneNodePool::OnCreated();
    SetContainerName("VUIImagePool");
    if (_fillCount > 0) TemporalFill(_fillCount, _fillInterval);
}

void VUIImagePool::OnCreate(const Instance& instance) {
    SceneNodePool::OnCreate(instance);
    instance->SetName(_instanceName);
    auto& image = instance->Add<VUIImage>();
    image.SetPreservesAspect(_preserveAspect);
    image.SetRaycastTarget(_raycastTarget);
}

void VUITextPool::Fields(Engine::FieldVisitor& f) {
    SceneNodePool::Fields(f);
    f("_instanceName", _instanceName);
    f("_fillCount", _fillCount);
    f("_fillInterval", _fillInterval);
    f("_raycastTarget", _raycastTarget);
    f("_fontData", _fontData);
    f("_color", _color);
}

void VUITextPool::OnCreated() {
    SceneNodePool::OnCreated();
    SetContainerName("VUITextPool");
    if (_fillCount > 0) TemporalFill(_fillCount, _fillInterval);
}

void VUITextPool::OnCreate(const Instance& instance) {
    SceneNodePool::OnCreate(instance);
    instance->SetName(_instanceName);
    auto& text = instance->Add<VUIText>();
    text.SetFontData(_fontData);
    text.SetRaycastTarget(_raycastTarget);
    text.SetColor(_color);
}

}  // namespace Vexly::UI::Utilities::Pooling
