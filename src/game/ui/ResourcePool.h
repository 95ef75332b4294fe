#pragma once

#include <deque>

#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Gameplay {

/// Reuses copies of one template. Those that are free lie below this object.
class ResourcePool : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;

    /// Before the first copy is taken.
    void SetObjectTemplate(Engine::SceneObject& objectTemplate) { _objectTemplate = objectTemplate; }

    /// The copy that has been free for longest, placed as the pool is; a new one stands where its template
    /// does.
    Engine::SceneObject& GetResource(bool isActive);
    /// Give each copy back once.
    void RecycleResource(Engine::SceneObject& resource, bool isActive);

private:
    Engine::Ref<Engine::SceneObject> _objectTemplate;
    std::deque<Engine::Ref<Engine::SceneObject>> _pool;
};

}  // namespace Vexly::Gameplay
