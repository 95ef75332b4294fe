/*
 * Loads scenes at once or step by step. Load reads the document, makes the objects and opens the
 * scene in one call. LoadAsync and ReadAhead share Read, which queues the steps with Workers: read
 * the document, make its objects, run their tasks, then open the scene if a mode is set. Until it
 * is opened the load stands in Unopened, where LoadAsync can find one that ReadAhead began.
 */
#include "engine/content/SceneLoader.h"

#include <algorithm>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Try.h"
#include "engine/base/Workers.h"
#include "engine/content/Resources.h"
#include "engine/content/SceneReader.h"
#include "engine/files/Json.h"
#include "engine/objects/Fields.h"
#include "engine/objects/Lifecycle.h"

namespace Engine {

namespace {

Value ReadDocument(const std::string& name) {
    auto file = Files::Inside(Resources::GetRoot(), "Scenes/" + name + ".json");
    if (!file) throw ArgumentError("this is no name of a scene");
    return ParseJson(Files::ReadText(*file));
}

std::vector<SceneObject*> ReadRoots(const std::string& name, const Value& document) {
    return SceneReader::ReadObjects(document, "Scenes/" + name);
}

std::vector<std::string> ReadOrder() {
    std::vector<std::string> names;
    auto order = Resources::Load<TextAsset>("Scenes/Order");
    if (!order) return names;
    Try("Scenes/Order", [&] {
        Value document = ParseJson(order->text);
        for (const Value& name : FieldReading::ListOf(document)) names.push_back(FieldReading::Text(name));
    });
    return names;
}

/// Scenes that are being read, and those that nobody has asked for yet.
std::vector<std::shared_ptr<SceneLoad>>& Unopened() {
    static std::vector<std::shared_ptr<SceneLoad>> loads;
    return loads;
}

}  // namespace

int SceneLoader::GetBuildIndex(std::string_view name) {
    auto names = ReadOrder();
    auto place = std::ranges::find(names, name);
    // For an order of "Start", "Level" the name "Level" gives 1, and a name that isn't listed
    // gives -1.
    return place == names.end() ? -1 : static_cast<int>(place - names.begin());
}

std::string SceneLoader::GetNameAt(int buildIndex) {
    auto names = ReadOrder();
    bool isKnown = buildIndex >= 0 && buildIndex < static_cast<int>(names.size());
    return isKnown ? names[static_cast<std::size_t>(buildIndex)] : std::string();
}

Scene* SceneLoader::Open(std::string_view name, LoadMode mode, const std::vector<SceneObject*>& roots) {
    if (mode == LoadMode::Single) {
        auto all = Scenes::GetAll();
        // A copy, since each unload changes the list of scenes.
        for (const Ref<Scene>& old : std::vector<Ref<Scene>>(all.begin(), all.end())) {
            if (old && old != Scenes::FindKept()) Scenes::UnloadNow(*old);
        }
    }
    Scene& scene = Scenes::Create(std::string(name), GetBuildIndex(name));
    // Done before the objects are attached, so that what wakes in Attach finds the new scene
    // active.
    if (mode == LoadMode::Single) Scenes::SetActive(scene);
    Lifecycle::Attach(roots, scene);
    return &scene;
}

Scene* SceneLoader::Load(std::string_view name, LoadMode mode) {
    try {
        // Document and objects are read before Open runs, so an error in them comes before any old
        // scene is unloaded.
        return Open(name, mode, ReadRoots(std::string(name), ReadDocument(std::string(name))));
    } catch (const Error& error) {
        Log::Exception("The scene \"" + std::string(name) + "\" can't be loaded", error);
        return nullptr;
    }
}

std::vector<SceneTask> SceneLoader::FindTasks(const std::vector<SceneObject*>& roots) {
    std::vector<SceneTask> tasks;
    Try("What a scene is seen with", [&] { ObjectsRead(roots); });
    Try("What a scene needs", [&] { Preparing(roots, tasks); });
    return tasks;
}

void SceneLoader::Prepare(const std::vector<SceneObject*>& objects) {
    for (const SceneTask& task : FindTasks(objects)) Workers::InTurn(task.work, task.done);
}

std::shared_ptr<SceneLoad> SceneLoader::LoadAsync(const std::string& name, LoadMode mode) {
    // Only a load without a mode is taken over; one that was already asked for stays apart, and
    // the scene is read again.
    auto ahead = std::ranges::find_if(Unopened(),
                                      [&](const auto& load) { return load->_name == name && !load->_mode; });
    auto load = ahead == Unopened().end() ? Read(name) : *ahead;
    load->_mode = mode;
    // The last step of Read has passed and found no mode, so opening falls to this call. Otherwise
    // that step will see the mode set above.
    if (load->_isRead) Workers::InTurn([=] { Open(*load); });
    return load;
}

void SceneLoader::ReadAhead(const std::string& name) {
    if (std::ranges::find(Unopened(), name, &SceneLoad::_name) == Unopened().end()) Read(name);
}

std::shared_ptr<SceneLoad> SceneLoader::Read(const std::string& name) {
    auto load = std::make_shared<SceneLoad>();
    load->_name = name;
    Unopened().push_back(load);
    // Shared, as the steps use it after this method has returned.
    auto document = std::make_shared<Value>();
    auto read = [=] {
        try {
            *document = ReadDocument(name);
        } catch (const Error& error) {
            // Kept as text until Open logs it; meanwhile no objects are made.
            load->_problem = error.what();
        }
    };
    Workers::InTurn(read, [=] {
        if (load->_problem.empty()) ReadObjects(load, *document);
        // Queued behind the tasks that ReadObjects has just queued, so the load counts as read
        // only after them.
        Workers::InTurn([=] {
            load->_isRead = true;
            if (load->_mode) Open(*load);
        });
    });
    return load;
}

void SceneLoader::ReadObjects(const std::shared_ptr<SceneLoad>& load, const Value& document) {
    load->_roots = ReadRoots(load->_name, document);
    for (const SceneTask& task : FindTasks(load->_roots)) Workers::InTurn(task.work, task.done);
}

void SceneLoader::Open(SceneLoad& load) {
    // The callers hold the load themselves, so it outlives its removal from the list.
    std::erase_if(Unopened(), [&](const auto& other) { return other.get() == &load; });
    // Set for a failed load too, or a routine waiting for it would never go on.
    load._isDone = true;
    if (load._problem.empty())
        load._scene = Open(load._name, *load._mode, std::exchange(load._roots, {}));
    else
        Log::Error("The scene \"" + load._name + "\" can't be loaded: " + load._problem);
}

std::vector<SceneObject*> SceneLoader::GetUnopened() {
    std::vector<SceneObject*> roots;
    // Loads whose document is still being read add nothing yet.
    for (const auto& load : Unopened()) roots.insert(roots.end(), load->_roots.begin(), load->_roots.end());
    return roots;
}

void SceneLoader::Clear() {
    Unopened().clear();
}

}  // namespace Engine
