/*
 * Keeps the list of enabled renderers in order of birth, and decides which material each is drawn
 * with: its own copy if it has one, else the shared one. Bounds are worked out from the mesh and
 * the object's matrix at each call, so nothing has to be refreshed.
 */
#include "engine/drawing/Renderer.h"

#include <algorithm>

#include "engine/drawing/Mesh.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

namespace {

std::vector<Renderer*>& Running() {
    static std::vector<Renderer*> running;
    return running;
}

}  // namespace

const std::vector<Renderer*>& Renderer::GetRunning() {
    return Running();
}

void Renderer::Fields(FieldVisitor& f) {
    f("material", _sharedMaterial);
    f("sortingOrder", _sortingOrder);
    f.CopyOnly("ownMaterial", _ownMaterial);
}

void Renderer::OnEnabled() {
    auto birth = [](const Renderer* renderer) { return renderer->_birth.GetNumber(); };
    // With births 1 and 4 running, 3 goes between them, so switching a renderer off and on doesn't
    // change its turn.
    Running().insert(std::ranges::upper_bound(Running(), birth(this), {}, birth), this);
}

void Renderer::OnDisabled() {
    std::erase(Running(), this);
}

const std::shared_ptr<Material>& Renderer::GetSharedMaterial() const {
    return _ownMaterial.material ? _ownMaterial.material : _sharedMaterial;
}

void Renderer::SetSharedMaterial(std::shared_ptr<Material> material) {
    _sharedMaterial = std::move(material);
    // Otherwise GetSharedMaterial() would go on returning the own one.
    _ownMaterial.material = nullptr;
}

const std::shared_ptr<Material>& Renderer::GetMaterial() {
    if (!_ownMaterial.material)
        _ownMaterial.material =
            std::make_shared<Material>(_sharedMaterial ? *_sharedMaterial : Material(nullptr));
    return _ownMaterial.material;
}

Bounds Renderer::GetLocalBounds() const {
    const Mesh* mesh = GetMesh();
    return mesh ? mesh->GetBounds() : Bounds{};
}

Bounds Renderer::GetBounds() const {
    return GetLocalBounds().Transformed(GetTransform().GetMatrix());
}

}  // namespace Engine
