#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/drawing/MeshRenderer.h"
#include "toolkit/geometry/Plane.h"

namespace Vexly::Mathematics {

/// A flat shape by its outline, in the object's x-y plane. It gives its mesh to the filter and the mesh
/// collider beside it.
class Polygon : public Engine::Component {
public:
    /// Three indices for each triangle, all clockwise. Empty for an outline that crosses itself or has no
    /// area.
    static std::vector<int> Triangulate(std::span<const Engine::Vector2> vertices);
    /// Above 0 for corners that run counter-clockwise.
    static float ComputeArea(std::span<const Engine::Vector2> vertices);
    /// Every triangle is equally likely, whatever its size. Not a number without triangles.
    static Engine::Vector2 GetRandomPoint(std::span<const Engine::Vector2> vertices,
                                          std::span<const int> triangulationIndices);
    static std::vector<Engine::Vector3> GenerateUnitCircle(int verticesCount);

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override { Refresh(); }

    /// The outline, a point for each corner. Changes show after Refresh().
    std::vector<Engine::Vector3> Vertices = GenerateUnitCircle(3);
    /// The texture fills the bounds of the shape, instead of keeping its proportions.
    bool StretchUV = false;
    bool InvertU = false;
    bool InvertV = false;
    /// The plane of the world in which IsInside and GetRandomPoint work.
    PlaneType ProjectedPlane = PlaneType::Xy;
    /// The collider is a body of this depth around the plane.
    bool UseColliderDepth = false;
    float ColliderDepth = 1;

    void Refresh();
    void Triangulate();
    void CreateMesh();
    /// Whether the outline could be triangulated.
    bool IsValid() const { return !_triangulationIndices.empty(); }
    bool GetRender() const { return _render; }
    /// Showing the polygon also takes up the changes that were made while it was hidden.
    void SetRender(bool render);

    /// An index without a corner changes nothing.
    void SetVertice(int index, Engine::Vector2 point);
    std::vector<Engine::Vector3> GetWorldSpaceVertices() const;
    /// Of the outline in the world, without the way from the last corner back to the first.
    float GetLength() const;
    bool IsInside(Engine::Vector3 worldPosition) const;
    /// In the projected plane, where the shape stood when it was triangulated.
    Engine::Vector2 GetRandomPoint() const {
        return GetRandomPoint(_projectedVertices, _triangulationIndices);
    }

private:
    void ProjectVertices();
    std::vector<Engine::Vector2> CreateUvs() const;
    void CreateCollider(std::shared_ptr<Engine::Mesh> mesh);
    std::shared_ptr<Engine::Mesh> CreatePrism() const;

    bool _render = false;
    std::vector<int> _triangulationIndices;
    std::vector<Engine::Vector2> _projectedVertices;
};

}  // namespace Vexly::Mathematics
