/*
 * Gives an object a solid box for rays to hit. The box is kept in the object's own space and goes
 * through the object's current matrix whenever a ray or the world bounds need it, so no moved copy
 * can grow stale.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/drawing/Renderer.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Shapes.h"

namespace Engine {

void BoxCollider::Fields(FieldVisitor& f) {
    f("center", _center);
    f("size", _size);
}

void BoxCollider::OnCreated() {
    // A size that is already set wins over the renderer's bounds, and so does the center that came
    // with it.
    if (!_size) FitToRenderer();
}

void BoxCollider::FitToRenderer() {
    const auto* renderer = GetObject().Get<Renderer>();
    if (!renderer || !renderer->GetMesh()) return;
    _center = renderer->GetLocalBounds().Center();
    _size = renderer->GetLocalBounds().Size();
}

std::optional<RayHit> BoxCollider::HitBy(const Ray& ray) {
    auto distance = Shapes::EnterBox(ray, GetBox(), GetTransform().GetMatrix());
    if (!distance) return {};
    return RayHit{this, *distance, ray.At(*distance), {}};
}

Bounds BoxCollider::GetWorldBounds() const {
    return GetBox().Transformed(GetTransform().GetMatrix());
}

}  // namespace Engine
