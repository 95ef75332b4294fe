/*
 * Makes the pooled objects for pictures and lines of text. For each new instance the OnCreate
 * methods run from the base class down: first the pool's own work, then the name, then the
 * component with its settings.
 */
#include "flow_ui/widgets/VUIPools.h"

#include "engine/objects/Types.h"

namespace Vexly::UI::Utilities::Pooling {

void VUIPool::Fields(Engine::FieldVisitor& f) {
    SceneNodePool::Fields(f);
    f("_instanceName", _instanceName);
    f("_fillCount", _fillCount);
    f("_fillInterval", _fillInterval);
    f("_raycastTarget", _raycastTarget);
}

void VUIPool::OnCreated() {
    SceneNodePool::OnCreated();
    // The name is that of the derived pool, as typeid sees the actual type of the object.
    SetContainerName(Engine::ShortTypeName(typeid(*this)));
    // With a count of 0 nothing is made in advance.
    if (_fillCount > 0) TemporalFill(_fillCount, _fillInterval);
}

void VUIPool::OnCreate(const Instance& instance) {
    SceneNodePool::OnCreate(instance);
    instance->SetName(_instanceName);
}

void VUIImagePool::Fields(Engine::FieldVisitor& f) {
    VUIPool::Fields(f);
    f("_preserveAspect", _preserveAspect);
}

void VUIImagePool::OnCreate(const Instance& instance) {
    VUIPool::OnCreate(instance);
    auto& image = instance->Add<VUIImage>();
    image.SetPreservesAspect(_preserveAspect);
    // The component is new here, so the settings of the pool must be put on it before anyone takes
    // the instance.
    image.SetRaycastTarget(IsRaycastTarget());
}

void VUITextPool::Fields(Engine::FieldVisitor& f) {
    VUIPool::Fields(f);
    f("_fontData", _fontData);
    f("_color", _color);
}

void VUITextPool::OnCreate(const Instance& instance) {
    VUIPool::OnCreate(instance);
    auto& text = instance->Add<VUIText>();
    text.SetFontData(_fontData);
    text.SetRaycastTarget(IsRaycastTarget());
    text.SetColor(_color);
}

}  // namespace Vexly::UI::Utilities::Pooling
