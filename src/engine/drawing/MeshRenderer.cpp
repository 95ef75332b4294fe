/*
 * Finds the mesh to draw in the MeshFilter on the same object, and lets content choose one by
 * name.
 */
#include "engine/drawing/MeshRenderer.h"

#include "engine/objects/SceneObject.h"

namespace Engine {

void MeshFilter::Fields(FieldVisitor& f) {
    f("mesh", _mesh);
}

const Mesh* MeshRenderer::GetMesh() const {
    // Asked for again until one is found, so a filter added later still counts.
    if (!_filter) _filter = GetObject().Get<MeshFilter>();
    return _filter ? _filter->GetSharedMesh().get() : nullptr;
}

// The quad is shared, but each sphere is made anew. An unknown name leaves null.
void FieldTraits<std::shared_ptr<Mesh>>::Read(std::shared_ptr<Mesh>& field, const Value& value,
                                              FieldReader& reader) {
    field = nullptr;
    if (value.IsNone()) return;
    const std::string& name = FieldReading::Text(value);
    if (name == "Quad")
        field = Mesh::Quad();
    else if (name == "Sphere")
        field = Mesh::Sphere();
    else if (name == "FineSphere")
        field = Mesh::Sphere(64);
    else
        reader.Complain("there is no mesh \"" + name + "\"");
}

}  // namespace Engine
