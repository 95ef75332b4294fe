#pragma once

#include <vector>

#include "engine/physics/Collider.h"

namespace Engine {

namespace Physics {

/// Everything that a ray of unlimited length meets, the nearest first: one hit for each enabled collider on
/// an active object of these layers (one bit for each layer).
std::vector<RayHit> CastRay(Ray ray, unsigned layers = ~0u);

/// The flat colliders at a point of the x-y plane, whatever their depth.
std::vector<Collider*> FindAt(Vector2 point, unsigned layers = ~0u);

}  // namespace Physics

/// Makes the colliders known to content.
void RegisterPhysicsTypes();

}  // namespace Engine
