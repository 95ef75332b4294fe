/*
 * Owns the loaded scenes and tracks which one is active. Unloading has two stages: Unload only
 * marks a scene, and UnloadMarked later destroys its objects and drops it from the list. The
 * active and marked scenes are held as Refs, which test false once their scene is gone.
 */
#include "engine/objects/Scene.h"

#include <memory>
#include <utility>

namespace Engine {

namespace {

/// Never destroyed: scenes may live until the very end of the program.
std::vector<std::unique_ptr<Scene>>& Loaded() {
    static auto& scenes = *new std::vector<std::unique_ptr<Scene>>;
    return scenes;
}

Ref<Scene> active;
std::vector<Ref<Scene>> marked;

}  // namespace

Scene& Scenes::Create(std::string name, int buildIndex) {
    return *Loaded().emplace_back(std::make_unique<Scene>(std::move(name), buildIndex));
}

Scene& Scenes::GetActive() {
    // After the active scene is unloaded, the one loaded longest takes over; with none left, an
    // empty "Main" is made.
    if (!active) active = Loaded().empty() ? Create("Main") : *Loaded().front();
    return *active;
}

void Scenes::SetActive(Scene& scene) {
    active = scene;
}

std::vector<Scene*> Scenes::GetAll() {
    std::vector<Scene*> all;
    for (const auto& scene : Loaded()) all.push_back(scene.get());
    return all;
}

Scene* Scenes::Find(std::string_view name) {
    for (Scene* scene : GetAll()) {
        if (scene->GetName() == name) return scene;
    }
    return nullptr;
}

void Scenes::Unload(Scene& scene) {
    marked.push_back(scene);
}

void Scenes::UnloadNow(Scene& scene) {
    // What is destroyed may load another scene on leaving, and that unloads this one.
    Ref<Scene> left = scene;
    while (left && !left->GetRoots().empty()) DestroyNow(*left->GetRoots().back());
    std::erase_if(Loaded(), [&](const auto& other) { return left == other.get(); });
}

void Scenes::UnloadMarked() {
    // The list is emptied first, so scenes marked during these unloads wait for the next call. A
    // scene marked twice is gone by its second turn and is skipped.
    for (const Ref<Scene>& scene : std::exchange(marked, {})) {
        if (scene) UnloadNow(*scene);
    }
}

Scene* Scenes::FindKept() {
    return Find("Kept");
}

void Scenes::KeepAcrossScenes(SceneObject& object) {
    Scene* kept = FindKept();
    object.MoveToScene(kept ? *kept : Create("Kept"));
}

SceneObject* FindObject(std::string_view name) {
    auto search = [&](auto& self, SceneObject& object) -> SceneObject* {
        // An inactive object hides everything below it. Its own switch is enough here, as its
        // parents were checked on the way down.
        if (!object.IsActive()) return nullptr;
        if (object.GetName() == name) return &object;
        for (SceneObject* child : object.GetChildren()) {
            if (SceneObject* found = self(self, *child)) return found;
        }
        return nullptr;
    };
    for (Scene* scene : Scenes::GetAll()) {
        for (SceneObject* root : scene->GetRoots()) {
            if (SceneObject* found = search(search, *root)) return found;
        }
    }
    return nullptr;
}

}  // namespace Engine
