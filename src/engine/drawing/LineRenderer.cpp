/*
 * Turns a row of points into a mesh with two vertices for each point, one on either side of the
 * way. The mesh is built anew when the component is enabled, as Fields only fills in the values,
 * and whenever positions are set.
 */
#include "engine/drawing/LineRenderer.h"

#include <algorithm>

namespace Engine {

LineRenderer::LineRenderer() {
    SetSharedMaterial(Material::GetPlain());
}

void LineRenderer::Fields(FieldVisitor& f) {
    Renderer::Fields(f);
    f("positions", _positions);
    f("width", _width);
    f("texture", _texture);
}

void LineRenderer::OnEnabled() {
    Renderer::OnEnabled();
    BuildMesh();
}

void LineRenderer::SetPositions(std::vector<Vector3> positions) {
    _positions = std::move(positions);
    BuildMesh();
}

Vector3 LineRenderer::GetSide(std::size_t point) const {
    const std::size_t last = _positions.size() - 1;
    // The way leads from the point before to the point after; at either end the point itself
    // stands in for the missing neighbour.
    const Vector3 way = _positions[std::min(point + 1, last)] - _positions[point > 0 ? point - 1 : 0];
    const float length = way.XY().Length();
    // With a width of 2, a way of (4, 0) gives (0, 1). Where the neighbours coincide the band
    // narrows to nothing instead of dividing by zero.
    return length > 0 ? Vector3{-way.y, way.x, 0} * (_width / 2 / length) : Vector3{};
}

void LineRenderer::BuildMesh() {
    _mesh.Clear();
    // One point would make the division below 0 / 0.
    if (_positions.size() < 2) return;
    const Matrix toLocal = GetWorldToLocal();
    std::vector<Vector3> vertices;
    std::vector<Vector2> uvs;
    std::vector<int> triangles;
    for (std::size_t i = 0; i < _positions.size(); ++i) {
        const float along = static_cast<float>(i) / static_cast<float>(_positions.size() - 1);
        vertices.push_back(toLocal.Point(_positions[i] + GetSide(i)));
        vertices.push_back(toLocal.Point(_positions[i] - GetSide(i)));
        uvs.push_back({along, 1});
        uvs.push_back({along, 0});
        if (i == 0) continue;
        const int corner = static_cast<int>(2 * i);
        // Point 1 adds the triangles 0, 2, 1 and 1, 2, 3, which join its vertices to those of
        // point 0.
        triangles.insert(triangles.end(), {corner - 2, corner, corner - 1, corner - 1, corner, corner + 1});
    }
    _mesh.SetVertices(std::move(vertices));
    _mesh.SetUvs(std::move(uvs));
    _mesh.SetTriangles(std::move(triangles));
}

}  // namespace Engine
