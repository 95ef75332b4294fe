#pragma once

#include "core/patterns/Observer.h"
#include "engine/objects/Scene.h"
#include "engine/objects/Types.h"

namespace Vexly::Patterns::Singleton {

/// A manager that is a scene component and exists once:
///     class FlowManager : public SingletonComponent<FlowManager> { … };
/// Content may place it in a scene; else the first use makes it, on an object that bears the type's name and
/// survives scene changes.
template <class T>
class SingletonComponent : public Observer::SubjectObserver {
public:
    static T& GetInstance() {
        CreateInstance();
        return *s_instance;
    }
    /// Never makes one.
    static bool IsInstanceNull() { return !s_instance; }
    static void PrewarmInstance() { CreateInstance(); }
    static void CreateInstance() {
        if (s_instance) return;
        const std::string& name = Engine::ComponentTypeOf<T>().name;
        Engine::SceneObject* object = Engine::FindObject(name);
        if (!object) object = &Engine::SceneObject::Create(name);
        s_instance = object->GetOrAdd<T>();
        s_instance->KeepAcrossScenes();
    }

    void OnCreated() override { Initialize(); }
    void OnDestroyed() override {
        SubjectObserver::OnDestroyed();
        Clear();
    }

protected:
    /// For managers that stay even when content places them in a scene. An object below another one goes
    /// where its parent goes.
    void KeepAcrossScenes() {
        if (!GetObject().GetParent()) Engine::Scenes::KeepAcrossScenes(GetObject());
    }
    /// When the component wakes. The latest to wake is the instance.
    virtual void Initialize() { s_instance = static_cast<T*>(this); }
    /// When the component is destroyed.
    virtual void Clear() {
        if (s_instance.Get() == this) s_instance = nullptr;
    }

private:
    static inline Engine::Ref<T> s_instance;
};

}  // namespace Vexly::Patterns::Singleton
