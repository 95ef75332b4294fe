#pragma once

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Renderer.h"

namespace Engine {

/// Holds the shape that the MeshRenderer beside it shows. Subclasses may make theirs when they are asked.
class MeshFilter : public Component {
public:
    void Fields(FieldVisitor& f) override;

    virtual const std::shared_ptr<Mesh>& GetSharedMesh() const { return _mesh; }
    void SetSharedMesh(std::shared_ptr<Mesh> mesh) { _mesh = std::move(mesh); }

private:
    std::shared_ptr<Mesh> _mesh;
};

class MeshRenderer : public Renderer {
public:
    const Mesh* GetMesh() const override;

private:
    mutable Ref<MeshFilter> _filter;
};

/// Content names the shapes that are made by code: "Quad", "Sphere".
template <>
struct FieldTraits<std::shared_ptr<Mesh>> {
    static void Read(std::shared_ptr<Mesh>& field, const Value& value, FieldReader& reader);
};

}  // namespace Engine
