#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Bounds.h"
#include "engine/base/Color.h"
#include "engine/drawing/Version.h"

namespace Engine {

/// A shape of triangles. Their corners run clockwise as the viewer sees the front.
class Mesh {
public:
    Mesh() = default;
    ~Mesh();
    Mesh(const Mesh&) = delete;
    Mesh& operator=(const Mesh&) = delete;

    /// A square of size 1 around the origin that faces the viewer.
    static std::shared_ptr<Mesh> Quad();
    /// A ball of diameter 1. A map of the world fits on it: its left border runs down the far side.
    static std::shared_ptr<Mesh> Sphere(int rings = 32);

    const std::string& GetName() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }

    const std::vector<Vector3>& GetVertices() const { return _vertices; }
    void SetVertices(std::vector<Vector3> vertices);
    std::size_t GetVertexCount() const { return _vertices.size(); }
    const std::vector<Vector2>& GetUvs() const { return _uvs; }
    void SetUvs(std::vector<Vector2> uvs);
    /// White where there are none.
    const std::vector<Color32>& GetColors() const { return _colors; }
    void SetColors(std::vector<Color32> colors);
    void SetNormals(std::vector<Vector3> normals);
    /// Three indices of vertices for each triangle.
    const std::vector<int>& GetTriangles() const { return _triangles; }
    void SetTriangles(std::vector<int> triangles);
    /// Whether all their vertices exist; nothing is drawn or hit otherwise.
    bool HasSoundTriangles() const;
    void Clear();

    /// In the mesh's own space; follows every change of the vertices.
    const Bounds& GetBounds() const { return _bounds; }

    std::uint64_t GetVersion() const { return _version.GetNumber(); }
    /// For drawing, with the shader that is bound.
    void Draw() const;

private:
    void Upload() const;
    void CreateLayout() const;

    std::string _name;
    std::vector<Vector3> _vertices;
    std::vector<Vector2> _uvs;
    std::vector<Color32> _colors;
    std::vector<Vector3> _normals;
    std::vector<int> _triangles;
    Bounds _bounds;
    Version _version;

    mutable std::uint64_t _uploadedVersion = 0;
    mutable unsigned _layout = 0;
    mutable unsigned _buffers[2] = {};
    mutable int _indexCount = 0;
};

}  // namespace Engine
