#pragma once

#include <string>

#include "core/patterns/Pool.h"
#include "engine/objects/Component.h"
#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Patterns::Pooling {

/// Pools copies of a scene object. The free ones wait, inactive, in a container below this object; those in
/// use stand at the root of the scene.
class SceneNodePool : public Engine::Component, public Generic::Pool<Engine::Ref<Engine::SceneObject>> {
public:
    using Instance = Engine::Ref<Engine::SceneObject>;

    SceneNodePool();

    /// Without one the pool makes empty objects.
    Engine::Ref<Engine::SceneObject> ObjectTemplate;

    void Fields(Engine::FieldVisitor& f) override { f("ObjectTemplate", ObjectTemplate); }
    void OnCreated() override;
    void OnFrame() override;

    /// Empty while there is no container.
    std::string GetContainerName() const { return _container ? _container->GetName() : std::string(); }
    void SetContainerName(std::string name);

    /// Destroys the free ones.
    void Clear() override;
    /// Makes one instance in each interval, of real time, until there are so many in all. An interval of 0
    /// ends it.
    void TemporalFill(int count, float interval);

protected:
    /// An empty object of the kind that this pool holds: a rectangle when the pool stands in a canvas.
    virtual Engine::SceneObject& CreateSceneNode(const std::string& name);
    virtual void OnCreate(const Instance& instance);
    virtual void OnGet(const Instance& instance);
    virtual void OnRelease(const Instance& instance);

private:
    Instance CreateInstance();

    Engine::Ref<Engine::SceneObject> _container;
    float _fillInterval = 0;
    float _fillTimer = 0;
    int _fillTarget = 0;
};

/// Lets an object go back to the pool that made it.
class SceneNodePoolTag : public Engine::Component {
public:
    Engine::Ref<SceneNodePool> Pool;

    void Release() {
        if (Pool) Pool->Release(Engine::Ref(GetObject()));
    }
};

}  // namespace Vexly::Patterns::Pooling
