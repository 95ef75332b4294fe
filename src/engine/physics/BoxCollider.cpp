#include "engine/physics/BoxCollider.h"

#include "engine/objects/Fields.h"
#include "engine/objects/Transform.h"
#include "engine/physics/Shapes.h"

namespace Engine {

void BoxCollider::Fields(FieldVisitor& f) {
    f("center", _center);
    f("size", _size);
}

std::optional<RayHit> BoxCollider::HitBy(const Ray& ray) {
    auto distance = Shapes::EnterBox(ray, GetBox(), GetTransform().GetMatrix());
    if (!distance) return {};
    return RayHit{this, *distance, ray.At(*distance), {}};
}

Bounds BoxCollider::MeasureWorldBounds() const {
    return GetBox().Transformed(GetTransform().GetMatrix());
}

}  // namespace Engine
