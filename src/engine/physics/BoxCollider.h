#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

/// A box that turns and scales with its object. Where nobody gave a size it fits itself, when it is created,
/// to the renderer beside it; without one it is a unit box.
class BoxCollider final : public Collider {
public:
    void Fields(FieldVisitor& f) override;

    /// In the object's own space, like the size.
    Vector3 GetCenter() const { return _center; }
    void SetCenter(Vector3 center) { _center = center; }
    Vector3 GetSize() const { return _size.value_or(Vector3{1, 1, 1}); }
    void SetSize(Vector3 size) { _size = size; }
    void FitToRenderer();

    void OnCreated() override;
    std::optional<RayHit> HitBy(const Ray& ray) override;
    Bounds GetWorldBounds() const override;

private:
    Bounds GetBox() const { return Bounds::FromCenter(_center, GetSize()); }

    Vector3 _center;
    std::optional<Vector3> _size;
};

}  // namespace Engine
