#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/objects/Scene.h"

namespace Engine {

/// Owns every object, and takes each through its hooks from creation to destruction.
class Lifecycle {
public:
    /// A template until it is given a scene or a parent that has one.
    static SceneObject& NewObject(std::string name);
    /// A template like the original, with everything below it.
    static SceneObject& CopyObject(const SceneObject& original);
    /// Adds a component whose fields are still to be set; Attach or the object's activation wakes it.
    static Component& NewComponent(SceneObject& object, const ComponentType& type);
    /// Puts finished objects into the scene: all are created and enabled before any has its first frame.
    static void Attach(const std::vector<SceneObject*>& roots, Scene& scene);

    static void RunFirstFrameHooks();
    static void RunHooks(FrameHook hook, const std::function<void(Component&)>& call);
    static void RunFrameHooks();
    static void RunAfterFrameHooks();
    /// Destroys what was marked, and what that marks in its turn.
    static void DestroyMarked();

    /// Everything goes at once, settings assets included. For the end of the program, and between tests.
    static void DestroyEverything();

private:
    friend class Component;
    friend class SceneObject;
    friend void Destroy(Object&);
    friend void DestroyNow(Object&);

    static void Mark(Object& object);
    static void Wake(Component& component);
    static void Rest(Component& component);
    static void SayGoodbye(Component& component);
    /// An error ends only the hook.
    static void Call(Component& component, const char* name, void (Component::*hook)());

    static void JoinFrame(Component& component);
    static void LeaveFrame(Component& component);
    static void ForgetFirstFrame(Component& component);
    static void CloseHookGaps();

    static void DestroyObject(SceneObject& object);
    static void BuryTree(SceneObject& object);
    static void DestroyComponent(Component& component);
    static void BuryComponent(Component& component);
    static void DestroyAsset(SettingsAsset& asset);
};

}  // namespace Engine
