/*
 * Keeps a list of the enabled colliders and searches it for rays and points. Colliders enter and
 * leave the list through their own enabling and disabling, and each query walks the whole list,
 * filtering by layer before it asks a shape.
 */
#include "engine/physics/Physics.h"

#include <algorithm>

#include "engine/objects/SceneObject.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Collider2D.h"
#include "engine/physics/MeshCollider.h"

namespace Engine {

namespace {

/// All that can be hit, in the order of their enabling.
std::vector<Collider*>& GetEnabled() {
    // The pointers own nothing, so a collider has to be disabled before it is destroyed.
    static std::vector<Collider*> enabled;
    return enabled;
}

}  // namespace

void Collider::OnEnabled() {
    GetEnabled().push_back(this);
}

void Collider::OnDisabled() {
    std::erase(GetEnabled(), this);
}

std::vector<RayHit> Physics::CastRay(Ray ray, LayerMask layers) {
    std::vector<RayHit> hits;
    // HitBy counts on length 1; only then are the distances world units that can be sorted against
    // each other.
    ray.direction = ray.direction.Normalized();
    if (ray.direction == Vector3{}) return hits;
    for (Collider* collider : GetEnabled()) {
        if (!layers.Contains(collider->GetObject().GetLayer())) continue;
        if (auto hit = collider->HitBy(ray)) hits.push_back(*hit);
    }
    // Stable, so hits at the same distance stay in the order of enabling.
    std::ranges::stable_sort(hits, {}, &RayHit::distance);
    return hits;
}

std::vector<Collider*> Physics::FindAt(Vector2 point, LayerMask layers) {
    std::vector<Collider*> found;
    std::ranges::copy_if(GetEnabled(), std::back_inserter(found), [&](const Collider* collider) {
        // Solid colliders keep the base's Covers, which says false, so only flat ones are found.
        return layers.Contains(collider->GetObject().GetLayer()) && collider->Covers(point);
    });
    return found;
}

void RegisterPhysicsTypes() {
    Types::Register<BoxCollider, MeshCollider, BoxCollider2D, PolygonCollider2D, CircleCollider2D>();
}

}  // namespace Engine
