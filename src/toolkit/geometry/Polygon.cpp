/*
 * Fills an outline with triangles and builds the object's mesh and collider from them. Refresh
 * triangulates first and creates the mesh second, because the mesh, the collider's prism and the
 * inside test all read the stored triangle indices. These indices point into Vertices, so a change
 * of the corners calls for another Refresh. Triangles are cut from the outline's own x and y,
 * while the projected plane matters for questions about world positions.
 */
#include "toolkit/geometry/Polygon.h"

#include <algorithm>
#include <limits>
#include <numeric>

#include "engine/objects/SceneObject.h"
#include "engine/physics/MeshCollider.h"
#include "toolkit/geometry/Triangle.h"

namespace Vexly::Mathematics {

using Engine::Vector2;
using Engine::Vector3;

namespace {

Vector2 At(std::span<const Vector2> vertices, int index) {
    return vertices[static_cast<std::size_t>(index)];
}

/// Whether the corner in the middle can be cut off: it points outwards, and no other corner lies in the way.
bool IsEar(std::span<const Vector2> vertices, std::span<const int> remaining, int before, int corner,
           int after) {
    Vector2 a = At(vertices, before);
    Vector2 b = At(vertices, corner);
    Vector2 c = At(vertices, after);
    // Twice the signed area of the triangle. In a counter-clockwise outline it is positive where
    // the corner points outwards, and 0 where the three lie on one line.
    if ((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x) <= 0) return false;
    return std::ranges::none_of(remaining, [&](int other) {
        return other != before && other != corner && other != after &&
               Triangle::IsInside(a, b, c, At(vertices, other));
    });
}

}  // namespace

// Cuts off one ear after another until two corners are left, and gives three indices for each
// triangle. They run clockwise, whichever way the outline does. Fewer than three corners, or an
// outline where no ear is found, give an empty list.
std::vector<int> Polygon::Triangulate(std::span<const Vector2> vertices) {
    std::vector<int> remaining(vertices.size());
    std::iota(remaining.begin(), remaining.end(), 0);
    // IsEar expects the corners counter-clockwise. Only the indices are turned round, so they
    // still fit the caller's vertices.
    if (ComputeArea(vertices) <= 0) std::ranges::reverse(remaining);

    std::vector<int> triangles;
    // Starting at the last corner makes corner 0 the first to be tried. For an empty outline this
    // wraps round, but the loop then never runs.
    std::size_t corner = remaining.size() - 1;
    // Two rounds without an ear: the outline crosses itself.
    std::size_t tries = 2 * remaining.size();
    while (remaining.size() > 2) {
        if (tries-- == 0) return {};
        // After a cut, this place holds the corner that followed the ear, or lies past the end if
        // the last one went. That corner becomes `before`, so the next try is one further on: a
        // square is cut at 0 and then at 2.
        std::size_t before = corner < remaining.size() ? corner : 0;
        corner = (before + 1) % remaining.size();
        std::size_t after = (corner + 1) % remaining.size();
        if (!IsEar(vertices, remaining, remaining[before], remaining[corner], remaining[after])) continue;
        triangles.insert(triangles.end(), {remaining[before], remaining[corner], remaining[after]});
        remaining.erase(remaining.begin() + static_cast<std::ptrdiff_t>(corner));
        tries = 2 * remaining.size();
    }
    // Reversing the whole list turns each triangle from counter-clockwise to clockwise: a square's
    // 3, 0, 1, 1, 2, 3 becomes 3, 2, 1, 1, 0, 3.
    std::ranges::reverse(triangles);
    return triangles;
}

// Positive for a counter-clockwise outline and negative for a clockwise one, which Triangulate
// relies on. The last corner is joined to the first, so the outline needn't repeat it. A unit
// square adds up to 2 and gives 1.
float Polygon::ComputeArea(std::span<const Vector2> vertices) {
    float doubled = 0;
    for (std::size_t i = 0; i < vertices.size(); ++i) {
        Vector2 from = vertices[i];
        Vector2 to = vertices[(i + 1) % vertices.size()];
        doubled += from.x * to.y - to.x * from.y;
    }
    return doubled * 0.5f;
}

Vector2 Polygon::GetRandomPoint(std::span<const Vector2> vertices,
                                std::span<const int> triangulationIndices) {
    constexpr float none = std::numeric_limits<float>::quiet_NaN();
    // NaN marks that there is no point to give, as any real position could be mistaken for a
    // result.
    if (triangulationIndices.empty()) return {none, none};
    int triangle = Engine::Random::Range(0, static_cast<int>(triangulationIndices.size() / 3));
    auto corners = triangulationIndices.subspan(static_cast<std::size_t>(triangle) * 3, 3);
    return Triangle::GetRandomPoint(At(vertices, corners[0]), At(vertices, corners[1]),
                                    At(vertices, corners[2]));
}

// Runs counter-clockwise from (1, 0) without repeating it: 4 gives the right, top, left and
// bottom. A count of 0 or less gives no vertices.
std::vector<Vector3> Polygon::GenerateUnitCircle(int verticesCount) {
    std::vector<Vector3> vertices;
    for (int i = 0; i < verticesCount; ++i) {
        float angle = 2 * Engine::Pi / static_cast<float>(verticesCount) * static_cast<float>(i);
        vertices.push_back({std::cos(angle), std::sin(angle)});
    }
    return vertices;
}

void Polygon::Fields(Engine::FieldVisitor& f) {
    f("Vertices", Vertices);
    f("StretchUV", StretchUV);
    f("InvertU", InvertU);
    f("InvertV", InvertV);
    f("ProjectedPlane", ProjectedPlane);
    f("UseColliderDepth", UseColliderDepth);
    f("ColliderDepth", ColliderDepth);
    f("_render", _render);
    for (const char* toolField :
         {"Visible", "HideHandles", "DragAround", "DisplayTriangulation", "Color", "VerticesCount"})
        f.Accept(toolField);
}

void Polygon::Refresh() {
    Triangulate();
    CreateMesh();
}

void Polygon::Triangulate() {
    // A snapshot of where the corners are in the world now. It doesn't follow when the object
    // moves.
    ProjectVertices();
    std::vector<Vector2> outline;
    for (Vector3 vertex : Vertices) outline.push_back(vertex.XY());
    _triangulationIndices = Triangulate(outline);
}

void Polygon::ProjectVertices() {
    _projectedVertices.clear();
    for (Vector3 vertex : GetWorldSpaceVertices())
        _projectedVertices.push_back(Plane::ToVector2(vertex, ProjectedPlane));
}

std::vector<Vector3> Polygon::GetWorldSpaceVertices() const {
    std::vector<Vector3> vertices;
    for (Vector3 vertex : Vertices) vertices.push_back(GetTransform().ToWorld(vertex));
    return vertices;
}

void Polygon::CreateMesh() {
    if (!IsValid()) return;
    auto mesh = std::make_shared<Engine::Mesh>();
    mesh->SetVertices(Vertices);
    mesh->SetUvs(CreateUvs());
    // Towards -z, the side from which the clockwise triangles are seen.
    mesh->SetNormals(std::vector<Vector3>(Vertices.size(), {0, 0, -1}));
    mesh->SetTriangles(_triangulationIndices);
    if (auto filter = GetObject().Get<Engine::MeshFilter>()) filter->SetSharedMesh(mesh);
    // Has to come after the filter got its mesh, because the pointer is moved away here.
    CreateCollider(std::move(mesh));
    if (auto renderer = GetObject().Get<Engine::Renderer>()) renderer->SetEnabled(_render);
}

std::vector<Vector2> Polygon::CreateUvs() const {
    auto [left, right] = std::ranges::minmax(Vertices, {}, &Vector3::x);
    auto [bottom, top] = std::ranges::minmax(Vertices, {}, &Vector3::y);
    Vector2 size{right.x - left.x, top.y - bottom.y};
    // One scale for both axes keeps the texture's proportions. The shorter side then spans 0 to 1
    // and the longer one goes beyond: an outline 4 wide and 2 high has u from 0 to 2.
    if (!StretchUV) size.x = size.y = std::min(size.x, size.y);
    std::vector<Vector2> uvs;
    for (Vector3 vertex : Vertices) {
        Vector2 uv{(vertex.x - left.x) / size.x, (vertex.y - bottom.y) / size.y};
        uvs.push_back({InvertU ? 1 - uv.x : uv.x, InvertV ? 1 - uv.y : uv.y});
    }
    return uvs;
}

void Polygon::CreateCollider(std::shared_ptr<Engine::Mesh> mesh) {
    if (auto collider = GetObject().Get<Engine::MeshCollider>())
        collider->SetSharedMesh(UseColliderDepth ? CreatePrism() : std::move(mesh));
}

std::shared_ptr<Engine::Mesh> Polygon::CreatePrism() const {
    const int count = static_cast<int>(Vertices.size());
    std::vector<Vector3> corners;
    // The corners at -ColliderDepth / 2 come first, so corner i has its counterpart at count + i.
    for (float z : {-ColliderDepth / 2, ColliderDepth / 2}) {
        for (Vector3 vertex : Vertices) corners.push_back(vertex + Vector3{0, 0, z});
    }
    std::vector<int> triangles = _triangulationIndices;
    // Read backwards, the same triangles face the other way, as the far side needs.
    for (auto index = _triangulationIndices.rbegin(); index != _triangulationIndices.rend(); ++index)
        triangles.push_back(*index + count);
    for (int i = 0; i < count; ++i) {
        int next = (i + 1) % count;
        // Two triangles for the wall along each edge. With 4 corners, the edge from 3 back to 0
        // gives 3, 7, 4 and 3, 4, 0.
        triangles.insert(triangles.end(), {i, count + i, count + next, i, count + next, next});
    }
    auto prism = std::make_shared<Engine::Mesh>();
    prism->SetVertices(std::move(corners));
    prism->SetTriangles(std::move(triangles));
    return prism;
}

void Polygon::SetRender(bool render) {
    // Refresh still sees the old _render and switches the renderer off, so the new value has to be
    // applied after it.
    if (render && !_render) Refresh();
    _render = render;
    if (auto renderer = GetObject().Get<Engine::Renderer>()) renderer->SetEnabled(render);
}

void Polygon::SetVertice(int index, Vector2 point) {
    // An index out of range is ignored. The mesh keeps its old shape until the next Refresh.
    if (index >= 0 && static_cast<std::size_t>(index) < Vertices.size())
        Vertices[static_cast<std::size_t>(index)] = point;
}

float Polygon::GetLength() const {
    auto corners = GetWorldSpaceVertices();
    float length = 0;
    for (std::size_t i = 1; i < corners.size(); ++i) length += Distance(corners[i - 1], corners[i]);
    return length;
}

// Tests the triangles of the last triangulation, with corners projected afresh so that the object
// may have moved since. Without triangles nothing is inside. If Vertices has shrunk in the
// meantime, at() throws for an index that no longer exists.
bool Polygon::IsInside(Vector3 worldPosition) const {
    Vector2 point = Plane::ToVector2(worldPosition, ProjectedPlane);
    auto corner = [&](std::size_t i) {
        Vector3 vertex = Vertices.at(static_cast<std::size_t>(_triangulationIndices[i]));
        return Plane::ToVector2(GetTransform().ToWorld(vertex), ProjectedPlane);
    };
    for (std::size_t i = 0; i < _triangulationIndices.size(); i += 3) {
        // Backwards they run counter-clockwise.
        if (Triangle::IsInside(corner(i + 2), corner(i + 1), corner(i), point)) return true;
    }
    return false;
}

}  // namespace Vexly::Mathematics
