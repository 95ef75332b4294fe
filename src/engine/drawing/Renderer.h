#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/drawing/Material.h"
#include "engine/objects/Component.h"
#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

class Mesh;
struct Clipping;

/// A renderer's own material: copies of the renderer get a copy of it.
struct OwnMaterial {
    std::shared_ptr<Material> material;
};

template <>
struct FieldTraits<OwnMaterial> {
    static void Read(OwnMaterial&, const Value&, FieldReader&) {}
    static void Copy(OwnMaterial& to, const OwnMaterial& from, const FieldCopier&) {
        to.material = from.material ? std::make_shared<Material>(*from.material) : nullptr;
    }
};

/// Shows a mesh where its object stands. What is seen and how large it is follows every change at once, on
/// inactive objects too.
class Renderer : public Component {
public:
    void Fields(FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;

    /// The one it is drawn with: shared with others until GetMaterial() is first called. May be none.
    const std::shared_ptr<Material>& GetSharedMaterial() const;
    /// Lets go of an own material.
    void SetSharedMaterial(std::shared_ptr<Material> material);
    /// This renderer's own copy, made by the first call. Of none it is one that draws nothing.
    const std::shared_ptr<Material>& GetMaterial();

    /// Among renderers at the same distance from the camera the higher one is drawn later.
    int GetSortingOrder() const { return _sortingOrder; }
    void SetSortingOrder(int order) { _sortingOrder = order; }

    /// In the world. A renderer without a shape has a point there.
    Bounds GetBounds() const;
    Matrix GetWorldToLocal() const { return GetTransform().GetMatrix().Inverse(); }

    /// In the object's own space: around the mesh, unless a renderer knows better.
    virtual Bounds GetLocalBounds() const;
    virtual const Mesh* GetMesh() const = 0;
    /// Drawn in place of the material's main texture, unless none.
    virtual const Texture* GetTexture() const { return nullptr; }
    virtual Color GetTint() const { return Color::White; }
    /// Where it counts as standing when a camera decides what lies behind what.
    virtual Vector3 GetDrawingPlace() const { return GetBounds().Center(); }
    /// None for what is seen whole.
    virtual const Clipping* GetClipping() const { return nullptr; }

    /// Every running renderer, in the order in which they were made.
    static const std::vector<Renderer*>& GetRunning();

private:
    std::shared_ptr<Material> _sharedMaterial;
    OwnMaterial _ownMaterial;
    int _sortingOrder = 0;
    Version _birth;
};

}  // namespace Engine
