#pragma once

#include <array>

#include "engine/objects/Object.h"
#include "engine/objects/Routine.h"

namespace Engine {

class SceneObject;
class Transform;
struct ComponentType;

/// The hooks that the frame loop calls on every running component that has them.
enum class FrameHook { Frame, AfterFrame, DrawGui, AppPaused, AppFocused, AppQuit };
inline constexpr int FrameHookCount = 6;

/// A piece of behaviour on a scene object. An error that leaves a hook is logged and ends only that call.
class Component : public Object {
public:
    SceneObject& GetObject() const { return *_object; }
    Transform& GetTransform() const;
    const std::string& GetName() const override;
    void SetName(std::string name) override;
    const ComponentType& GetType() const { return *_type; }

    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);
    /// Enabled, on an object that is active with all its parents.
    bool IsRunning() const { return _isRunning; }

    /// The first step runs inside this call. The routine ends with the component or when the object is
    /// deactivated; disabling the component doesn't stop it.
    RoutineHandle Start(Routine routine);
    void StopRoutines();

    // Hooks. Those that a class doesn't override are never called. They are public so that registration can
    // see who overrides them; nobody else calls them.

    /// The object is active for the first time; all fields are set and every object loaded with it exists.
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    /// Once, before the first frame: everything loaded together has had OnCreated.
    virtual void OnFirstFrame() {}
    virtual void OnFrame() {}
    /// Routines, tweens and animations of this frame have written their values.
    virtual void OnAfterFrame() {}
    virtual void OnDrawGui() {}
    virtual void OnAppPaused(bool /*isPaused*/) {}
    virtual void OnAppFocused(bool /*isFocused*/) {}
    virtual void OnAppQuit() {}
    virtual void OnDisabled() {}
    /// Only for components that had OnCreated. References still hold here.
    virtual void OnDestroyed() {}

private:
    friend class Lifecycle;
    friend class SceneObject;

    SceneObject* _object = nullptr;
    const ComponentType* _type = nullptr;
    bool _isEnabled = true;
    bool _isCreated = false;
    bool _isRunning = false;
    bool _hadFirstFrame = false;
    bool _awaitsFirstFrame = false;
    std::array<int, FrameHookCount> _hookSlots;
};

}  // namespace Engine
