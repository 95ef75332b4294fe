/*
 * Keeps a shape's corners in separate lists and brings them to the graphics card when it is drawn.
 * Setting a list only changes the version; Draw compares that with the version last uploaded and
 * calls Upload if they differ, so several changes cost one upload. Upload checks the indices,
 * weaves the lists into one array of corners and makes the OpenGL objects the first time.
 */
#include "engine/drawing/Mesh.h"

#include <algorithm>
#include <cstddef>

#include "engine/base/Log.h"
#include "engine/drawing/Display.h"
#include "engine/drawing/Gl.h"

namespace Engine {

namespace {

/// As the shaders take it.
struct Corner {
    // CreateLayout describes these fields to OpenGL by type and offset, so a change here needs one
    // there.
    Vector3 position;
    Vector2 uv;
    Vector3 normal;
    Color32 color;
};

template <class T>
const void* Within(T Corner::*member) {
    static const Corner corner{};
    return reinterpret_cast<const void*>(reinterpret_cast<const char*>(&(corner.*member)) -
                                         reinterpret_cast<const char*>(&corner));
}

}  // namespace

Mesh::~Mesh() {
    // There is nothing to delete before the first upload, and the OpenGL calls need an open
    // display.
    if (!_layout || !Display::IsOpen()) return;
    glDeleteVertexArrays(1, &_layout);
    glDeleteBuffers(2, _buffers);
}

std::shared_ptr<Mesh> Mesh::Quad() {
    // One mesh for all callers, so a change to it reaches each of them.
    static const std::shared_ptr<Mesh> quad = [] {
        auto mesh = std::make_shared<Mesh>();
        mesh->SetName("Quad");
        mesh->SetVertices({{-0.5f, -0.5f}, {-0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, -0.5f}});
        mesh->SetUvs({{0, 0}, {0, 1}, {1, 1}, {1, 0}});
        mesh->SetNormals(std::vector<Vector3>(4, {0, 0, -1}));
        mesh->SetTriangles({0, 1, 2, 0, 2, 3});
        return mesh;
    }();
    return quad;
}

std::shared_ptr<Mesh> Mesh::Sphere(int rings) {
    // Rings span 180 degrees and sectors 360, so twice as many give equal steps: with 32 rings
    // both are 5.625 degrees.
    int sectors = rings * 2;
    std::vector<Vector3> normals;
    std::vector<Vector2> uvs;
    std::vector<int> triangles;
    for (int ring = 0; ring <= rings; ++ring) {
        // The last sector repeats the first one's position with u at 1 instead of 0. Sharing those
        // corners would squeeze the whole map backwards into the last strip.
        for (int sector = 0; sector <= sectors; ++sector) {
            Vector2 uv{static_cast<float>(sector) / static_cast<float>(sectors),
                       static_cast<float>(ring) / static_cast<float>(rings)};
            float latitude = (uv.y - 0.5f) * Pi;
            float longitude = (uv.x - 0.5f) * 2 * Pi;
            normals.push_back({std::cos(latitude) * std::sin(longitude), std::sin(latitude),
                               -std::cos(latitude) * std::cos(longitude)});
            uvs.push_back(uv);
            if (ring == rings || sector == sectors) continue;
            // A row has sectors + 1 corners. With 32 rings, ring 1 and sector 2 give corner 67 and
            // above 132, so the triangles are 67, 132, 133 and 67, 133, 68.
            int corner = ring * (sectors + 1) + sector;
            int above = corner + sectors + 1;
            triangles.insert(triangles.end(), {corner, above, above + 1, corner, above + 1, corner + 1});
        }
    }
    auto mesh = std::make_shared<Mesh>();
    mesh->SetName("Sphere");
    // The normals have length 1, so halving them gives the positions on a ball of diameter 1.
    std::vector<Vector3> vertices = normals;
    for (Vector3& vertex : vertices) vertex = vertex * 0.5f;
    mesh->SetVertices(std::move(vertices));
    mesh->SetUvs(std::move(uvs));
    mesh->SetNormals(std::move(normals));
    mesh->SetTriangles(std::move(triangles));
    return mesh;
}

void Mesh::SetVertices(std::vector<Vector3> vertices) {
    _vertices = std::move(vertices);
    // Starting from the first vertex keeps the origin out of the bounds of a shape that lies
    // elsewhere.
    _bounds = _vertices.empty() ? Bounds{} : Bounds{_vertices.front(), _vertices.front()};
    for (Vector3 vertex : _vertices) _bounds.Enclose(vertex);
    _version.Change();
}

void Mesh::SetUvs(std::vector<Vector2> uvs) {
    _uvs = std::move(uvs);
    _version.Change();
}

void Mesh::SetColors(std::vector<Color32> colors) {
    _colors = std::move(colors);
    _version.Change();
}

void Mesh::SetNormals(std::vector<Vector3> normals) {
    _normals = std::move(normals);
    _version.Change();
}

void Mesh::SetTriangles(std::vector<int> triangles) {
    _triangles = std::move(triangles);
    _version.Change();
}

void Mesh::Clear() {
    SetVertices({});
    SetUvs({});
    SetColors({});
    SetNormals({});
    SetTriangles({});
}

/// Content brings its own indices, and the graphics card trusts them.
bool Mesh::HasSoundTriangles() const {
    auto isVertex = [&](int index) {
        return index >= 0 && static_cast<std::size_t>(index) < _vertices.size();
    };
    return std::ranges::all_of(_triangles, isVertex);
}

void Mesh::Draw() const {
    if (_uploadedVersion != GetVersion()) Upload();
    if (_indexCount == 0) return;
    glBindVertexArray(_layout);
    glDrawElements(GL_TRIANGLES, _indexCount, GL_UNSIGNED_INT, nullptr);
    glBindVertexArray(0);
}

void Mesh::Upload() const {
    // Noted before the check, so that a broken mesh is logged once for a change and not at each
    // Draw. Its index count stays 0, which makes Draw skip it.
    _uploadedVersion = GetVersion();
    _indexCount = 0;
    if (!HasSoundTriangles()) {
        Log::Error("Mesh \"" + _name + "\" has triangles without vertices and is not drawn");
        return;
    }
    std::vector<Corner> corners(_vertices.size());
    for (std::size_t i = 0; i < corners.size(); ++i) {
        corners[i] = {_vertices[i], i < _uvs.size() ? _uvs[i] : Vector2{},
                      i < _normals.size() ? _normals[i] : Vector3{0, 0, -1},
                      i < _colors.size() ? _colors[i] : Color32{255, 255, 255}};
    }
    if (!_layout) CreateLayout();
    glBindVertexArray(_layout);
    glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(corners.size() * sizeof(Corner)), corners.data(),
                 GL_DYNAMIC_DRAW);
    // The layout remembers its index buffer from CreateLayout, so binding the layout is enough
    // here. GL_ARRAY_BUFFER isn't part of it and is bound above.
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(_triangles.size() * sizeof(int)),
                 _triangles.data(), GL_DYNAMIC_DRAW);
    glBindVertexArray(0);
    _indexCount = static_cast<int>(_triangles.size());
}

void Mesh::CreateLayout() const {
    glGenVertexArrays(1, &_layout);
    glGenBuffers(2, _buffers);
    glBindVertexArray(_layout);
    glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
    glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, sizeof(Corner), Within(&Corner::position));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Corner), Within(&Corner::uv));
    glVertexAttribPointer(2, 3, GL_FLOAT, GL_FALSE, sizeof(Corner), Within(&Corner::normal));
    // GL_TRUE scales the bytes to the range from 0 to 1, so 255 arrives as 1.
    glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Corner), Within(&Corner::color));
    for (GLuint place = 0; place < 4; ++place) glEnableVertexAttribArray(place);
}

}  // namespace Engine
