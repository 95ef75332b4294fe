#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

/// A box that turns and scales with its object.
class BoxCollider final : public Collider {
public:
    void Fields(FieldVisitor& f) override;

    /// In the object's own space, like the size.
    Vector3 GetCenter() const { return _center; }
    void SetCenter(Vector3 center) { _center = center; }
    Vector3 GetSize() const { return _size; }
    void SetSize(Vector3 size) { _size = size; }

    std::optional<RayHit> HitBy(const Ray& ray) override;

private:
    Bounds GetBox() const { return Bounds::FromCenter(_center, _size); }
    Bounds MeasureWorldBounds() const override;

    Vector3 _center;
    Vector3 _size{1, 1, 1};
};

}  // namespace Engine
