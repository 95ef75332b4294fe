#pragma once

#include <optional>

#include "engine/base/Bounds.h"
#include "engine/objects/Component.h"

namespace Engine {

class Collider;

struct RayHit {
    Collider* collider;
    /// From the ray's origin; 0 where the ray begins inside the collider.
    float distance;
    Vector3 point;
    /// Of the mesh at that point; other colliders have none.
    Vector2 textureCoordinate;
};

/// The shape by which an object is found, through Physics. Shapes follow their object at once.
class Collider : public Component {
public:
    /// Follows every change at once, on inactive objects too.
    virtual Bounds GetWorldBounds() const = 0;

    /// The first point where the ray enters. Its direction has length 1.
    virtual std::optional<RayHit> HitBy(const Ray&) { return {}; }
    /// Whether a flat collider lies over or under this point of the x-y plane.
    virtual bool Covers(Vector2) const { return false; }

    void OnEnabled() final;
    void OnDisabled() final;
};

}  // namespace Engine
