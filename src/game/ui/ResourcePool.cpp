/*
 * Keeps free scene objects in a queue: taking one reads the front, giving one back appends it, and
 * the template is instantiated only when the queue is empty.
 */
#include "game/ui/ResourcePool.h"

#include "core/extensions/PlacementExtensions.h"

namespace Vexly::Gameplay {

using Engine::SceneObject;

void ResourcePool::Fields(Engine::FieldVisitor& f) {
    f("m_ObjectTemplate", _objectTemplate);
}

SceneObject& ResourcePool::GetResource(bool isActive) {
    SceneObject* resource = nullptr;
    if (_pool.empty()) {
        resource = &Engine::Instantiate(*_objectTemplate);
        resource->SetParent(&GetObject());
    } else {
        resource = &*_pool.front();
        _pool.pop_front();
        // The last user may have moved, turned or scaled this copy.
        Extensions::SetIdentity(resource->GetTransform());
    }
    resource->SetActive(isActive);
    return *resource;
}

void ResourcePool::RecycleResource(SceneObject& resource, bool isActive) {
    resource.SetActive(isActive);
    // A user may have hung the copy elsewhere.
    resource.SetParent(&GetObject());
    _pool.emplace_back(resource);
}

}  // namespace Vexly::Gameplay
