#pragma once

#include <vector>

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Renderer.h"

namespace Engine {

/// Draws a band of one width through points in the world. Its texture lies across the band, the top on the
/// left of the way. Where the object moves the band goes with it, until points are set again.
class LineRenderer : public Renderer {
public:
    LineRenderer();

    void Fields(FieldVisitor& f) override;
    void OnEnabled() override;

    const std::vector<Vector3>& GetPositions() const { return _positions; }
    void SetPositions(std::vector<Vector3> positions);

    const Mesh* GetMesh() const override { return &_mesh; }
    const Texture* GetTexture() const override { return _texture.get(); }

private:
    void BuildMesh();
    /// Half the band's width, square to the way at this point.
    Vector3 GetSide(std::size_t point) const;

    std::vector<Vector3> _positions;
    float _width = 1;
    std::shared_ptr<Texture> _texture;
    Mesh _mesh;
};

}  // namespace Engine
