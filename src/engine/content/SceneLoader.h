#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/base/Value.h"
#include "engine/objects/Routine.h"
#include "engine/objects/Scene.h"

namespace Engine {

enum class LoadMode { Single, Additive };

/// A scene on its way into memory; a routine can wait for it.
class SceneLoad : public Waitable {
public:
    bool IsDone() override { return _isDone; }
    /// None before the end, and for a scene that can't be loaded.
    Scene* GetScene() const { return _scene.Get(); }
    float GetProgress() const { return _isDone ? 1.0f : 0.0f; }

private:
    friend class SceneLoader;
    bool _isDone = false;
    Ref<Scene> _scene;
};

/// Brings scenes from "Scenes/" into memory. A single load replaces all scenes but what is kept across them.
class SceneLoader {
public:
    /// Everything in the scene is created and enabled when this returns. None, with a logged error, when it
    /// can't be loaded; then the other scenes stay.
    static Scene* Load(std::string_view name, LoadMode mode);
    /// Reads on another thread; the objects appear in a later frame.
    static std::shared_ptr<SceneLoad> LoadAsync(std::string name, LoadMode mode);

    /// The program's scenes in order: the first is the start scene. "Scenes/Order" lists them.
    static int GetBuildIndex(std::string_view name);
    static std::string GetNameAt(int buildIndex);

private:
    static Scene* Open(std::string_view name, LoadMode mode, const Value& document);
};

}  // namespace Engine
