#pragma once

#include "engine/drawing/MeshRenderer.h"
#include "engine/physics/Collider.h"

namespace Engine {

/// Has the shape of a mesh, seen from either side. A hit tells the texture coordinate there.
class MeshCollider final : public Collider {
public:
    void Fields(FieldVisitor& f) override;

    const std::shared_ptr<Mesh>& GetSharedMesh() const { return _mesh; }
    void SetSharedMesh(std::shared_ptr<Mesh> mesh) { _mesh = std::move(mesh); }

    std::optional<RayHit> HitBy(const Ray& ray) override;
    Bounds GetWorldBounds() const override;

private:
    std::shared_ptr<Mesh> _mesh;
};

}  // namespace Engine
