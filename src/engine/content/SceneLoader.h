#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/EnumNames.h"
#include "engine/base/Event.h"
#include "engine/base/Value.h"
#include "engine/objects/Routine.h"
#include "engine/objects/Scene.h"

namespace Engine {

enum class LoadMode { Single, Additive };
constexpr auto EnumNames(LoadMode) {
    return std::to_array<EnumName<LoadMode>>(
        {{LoadMode::Single, "Single"}, {LoadMode::Additive, "Additive"}});
}

/// A scene on its way into memory; a routine can wait for it.
class SceneLoad : public Waitable {
public:
    bool IsDone() override { return _isDone; }
    /// None before the end, and for a scene that can't be loaded.
    Scene* GetScene() const { return _scene.Get(); }

private:
    friend class SceneLoader;
    std::string _name;
    /// None while nobody wants to see the scene.
    std::optional<LoadMode> _mode;
    /// Until the scene is open.
    std::vector<SceneObject*> _roots;
    std::string _problem;
    bool _isRead = false;
    bool _isDone = false;
    Ref<Scene> _scene;
};

/// Something that a scene needs before it is seen: `work` runs beside the game, `done` in a later frame.
struct SceneTask {
    std::function<void()> work;
    std::function<void()> done;
};

/// Brings scenes from "Scenes/" into memory. A single load replaces all scenes but what is kept across them.
class SceneLoader {
public:
    /// Everything in the scene is created and enabled when this returns. None, with a logged error, when it
    /// can't be loaded; then the other scenes stay.
    static Scene* Load(std::string_view name, LoadMode mode);
    /// Reads on other threads; the objects appear in a later frame, when all tasks are done.
    static std::shared_ptr<SceneLoad> LoadAsync(const std::string& name, LoadMode mode);
    /// Begins with a scene that will be loaded soon.
    static void ReadAhead(const std::string& name);
    /// Objects that were read and are in no scene yet.
    static std::vector<SceneObject*> GetUnopened();
    /// Forgets what was begun, as Resources::Clear.
    static void Clear();

    /// Starts what these objects need, for those that will have to appear at once.
    static void Prepare(const std::vector<SceneObject*>& objects);

    // While a scene loads beside the game, all its objects exist before any is awake.

    /// Time for them to make what they are seen with.
    inline static Event<const std::vector<SceneObject*>&> ObjectsRead;
    /// Then everybody adds what there is to do.
    inline static Event<const std::vector<SceneObject*>&, std::vector<SceneTask>&> Preparing;

    /// The program's scenes in order: the first is the start scene. "Scenes/Order" lists them.
    static int GetBuildIndex(std::string_view name);
    static std::string GetNameAt(int buildIndex);

private:
    static std::shared_ptr<SceneLoad> Read(const std::string& name);
    static void ReadObjects(const std::shared_ptr<SceneLoad>& load, const Value& document);
    static void Open(SceneLoad& load);
    static std::vector<SceneTask> FindTasks(const std::vector<SceneObject*>& roots);
    static Scene* Open(std::string_view name, LoadMode mode, const std::vector<SceneObject*>& roots);
};

}  // namespace Engine
