#pragma once

#include <vector>

#include "engine/objects/LayerMask.h"
#include "engine/physics/Collider.h"

namespace Engine {

namespace Physics {

/// Everything that a ray of unlimited length meets, the nearest first: one hit for each enabled collider on
/// an active object of these layers.
std::vector<RayHit> CastRay(Ray ray, LayerMask layers = {});

/// The flat colliders at a point of the x-y plane, whatever their depth.
std::vector<Collider*> FindAt(Vector2 point, LayerMask layers = {});

}  // namespace Physics

/// Makes the colliders known to content.
void RegisterPhysicsTypes();

}  // namespace Engine
