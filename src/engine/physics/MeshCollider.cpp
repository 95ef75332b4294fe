/*
 * Finds the nearest triangle of a mesh that a ray meets, and the texture coordinate there. The
 * mesh's box is tried first, so that a ray which misses it doesn't cost a pass over the vertices.
 * The triangles are then met in world space, where distances can be compared with those of other
 * colliders.
 */
#include "engine/physics/MeshCollider.h"

#include "engine/physics/Shapes.h"

namespace Engine {

void MeshCollider::Fields(FieldVisitor& f) {
    f("mesh", _mesh);
}

Bounds MeshCollider::GetWorldBounds() const {
    return (_mesh ? _mesh->GetBounds() : Bounds{}).Transformed(GetTransform().GetMatrix());
}

std::optional<RayHit> MeshCollider::HitBy(const Ray& ray) {
    const Matrix& place = GetTransform().GetMatrix();
    if (!_mesh || !Shapes::EnterBox(ray, _mesh->GetBounds(), place) || !_mesh->HasSoundTriangles()) return {};

    std::vector<Vector3> corners;
    for (Vector3 vertex : _mesh->GetVertices()) corners.push_back(place.Point(vertex));
    const auto& triangles = _mesh->GetTriangles();
    std::optional<Shapes::TriangleHit> nearest;
    const int* nearestTriangle = nullptr;
    for (std::size_t i = 0; i + 2 < triangles.size(); i += 3) {
        auto corner = [&](std::size_t k) { return corners[static_cast<std::size_t>(triangles[i + k])]; };
        auto hit = Shapes::MeetTriangle(ray, corner(0), corner(1), corner(2));
        // At equal distances the earlier triangle stays.
        if (!hit || (nearest && nearest->distance <= hit->distance)) continue;
        nearest = hit;
        nearestTriangle = &triangles[i];
    }
    if (!nearest) return {};

    Vector2 textureCoordinate;
    const auto& uvs = _mesh->GetUvs();
    // Without one coordinate for each vertex the loop doesn't run, and the result keeps its
    // default. Otherwise the corners are blended: shares 0.5, 0.25, 0.25 of (0,0), (1,0), (0,1)
    // give (0.25, 0.25).
    for (std::size_t k = 0; k < 3 && uvs.size() == corners.size(); ++k)
        textureCoordinate += uvs[static_cast<std::size_t>(nearestTriangle[k])] * nearest->shares[k];
    return RayHit{this, nearest->distance, ray.At(nearest->distance), textureCoordinate};
}

}  // namespace Engine
