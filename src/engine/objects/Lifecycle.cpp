#include "engine/objects/Lifecycle.h"

#include <algorithm>
#include <utility>

#include "engine/base/Log.h"

namespace Engine {

namespace {

/// Components that one frame hook is called on. Leaving empties a place, so a walk over the list stays valid;
/// empty places are closed between walks.
struct HookList {
    std::vector<Component*> components;
    bool hasGaps = false;
};

template <class Call>
void Guarded(const Object& object, const std::string& hook, Call call) {
    try {
        call();
    } catch (const std::exception& error) {
        Log::Exception(hook + " of \"" + object.GetName() + "\"", error);
    }
}
template <class Call>
void Guarded(const Component& component, const char* hook, Call call) {
    Guarded(static_cast<const Object&>(component), component.GetType().name + "::" + hook, call);
}

constexpr const char* HookNames[] = {"OnFrame",     "OnAfterFrame", "OnDrawGui",
                                     "OnAppPaused", "OnAppFocused", "OnAppQuit"};

struct World {
    std::vector<std::unique_ptr<SceneObject>> objects;
    std::vector<std::unique_ptr<SettingsAsset>> assets;
    std::vector<std::unique_ptr<Scene>> scenes;
    Ref<Scene> activeScene;
    std::array<HookList, FrameHookCount> hooks;
    std::vector<Component*> awaitingFirstFrame;
    std::vector<Ref<Object>> marked;
    std::vector<Ref<Scene>> unloading;
    // Dead, but code of theirs may still be running.
    std::vector<std::unique_ptr<Object>> buried;
};

World& GetWorld() {
    static World* world = new World;
    return *world;
}

template <class Call>
void WalkHooks(FrameHook hook, Call call) {
    const auto& components = GetWorld().hooks[static_cast<std::size_t>(hook)].components;
    // Components that join during the walk have their turn in the next frame.
    std::size_t count = components.size();
    for (std::size_t i = 0; i < count; ++i) {
        // One try block for many calls: it is entered again only after an error.
        try {
            for (; i < count; ++i) {
                if (Component* component = components[i]) call(*component);
            }
        } catch (const std::exception& error) {
            const Component* component = components[i];
            std::string owner = component ? component->GetType().name + " of \"" + component->GetName() + "\""
                                          : "a component that switched itself off";
            Log::Exception(std::string(HookNames[static_cast<int>(hook)]) + " of " + owner, error);
        }
    }
}

}  // namespace

SceneObject& Lifecycle::NewObject(std::string name) {
    auto& objects = GetWorld().objects;
    objects.push_back(std::unique_ptr<SceneObject>(new SceneObject(std::move(name))));
    SceneObject& object = *objects.back();
    object._storageIndex = objects.size() - 1;
    object._transform = &static_cast<Transform&>(NewComponent(object, ComponentTypeOf<Transform>()));
    return object;
}

Component& Lifecycle::NewComponent(SceneObject& object, const ComponentType& type) {
    object._components.push_back(type.create());
    Component& component = *object._components.back();
    component._object = &object;
    component._type = &type;
    return component;
}

void Lifecycle::Attach(const std::vector<SceneObject*>& roots, Scene& scene) {
    for (SceneObject* root : roots) {
        root->JoinScene(&scene);
        scene._roots.push_back(root);
    }
    for (SceneObject* root : roots) {
        if (root->_scene == &scene && !root->_parent) root->RefreshActivity();
    }
}

// Hooks may destroy anything, the component that they belong to included.

void Lifecycle::Wake(Component& component) {
    if (component.HasEnded()) return;
    if (!component._isCreated) {
        component._isCreated = true;
        Guarded(component, "OnCreated", [&] { component.OnCreated(); });
    }
    bool isWanted = component._isEnabled && component._object->_isActiveInScene;
    if (!isWanted || component.HasEnded() || component._isRunning) return;
    component._isRunning = true;
    JoinFrame(component);
    Guarded(component, "OnEnabled", [&] { component.OnEnabled(); });
}

void Lifecycle::Rest(Component& component) {
    if (!component._isRunning) return;
    component._isRunning = false;
    LeaveFrame(component);
    Guarded(component, "OnDisabled", [&] { component.OnDisabled(); });
}

void Lifecycle::SayGoodbye(Component& component) {
    if (std::exchange(component._isCreated, false))
        Guarded(component, "OnDestroyed", [&] { component.OnDestroyed(); });
}

void Lifecycle::JoinFrame(Component& component) {
    const ComponentType& type = component.GetType();
    bool needsFirstFrame = type.hasFirstFrameHook || type.hooks != 0;
    if (!component._hadFirstFrame && needsFirstFrame) {
        if (!component._awaitsFirstFrame) GetWorld().awaitingFirstFrame.push_back(&component);
        component._awaitsFirstFrame = true;
        return;
    }
    for (int hook = 0; hook < FrameHookCount; ++hook) {
        if (!(type.hooks & (1u << hook))) continue;
        auto& components = GetWorld().hooks[static_cast<std::size_t>(hook)].components;
        component._hookSlots[static_cast<std::size_t>(hook)] = static_cast<int>(components.size());
        components.push_back(&component);
    }
}

void Lifecycle::LeaveFrame(Component& component) {
    if (!component._hadFirstFrame) return;
    for (std::size_t hook = 0; hook < FrameHookCount; ++hook) {
        if (!(component.GetType().hooks & (1u << hook))) continue;
        HookList& list = GetWorld().hooks[hook];
        list.components[static_cast<std::size_t>(component._hookSlots[hook])] = nullptr;
        list.hasGaps = true;
    }
}

void Lifecycle::RunFirstFrameHooks() {
    auto& awaiting = GetWorld().awaitingFirstFrame;
    // The hooks may bring in more objects, which get theirs at once.
    for (std::size_t i = 0; i < awaiting.size(); ++i) {
        Component* component = awaiting[i];
        if (!component) continue;
        component->_awaitsFirstFrame = false;
        if (!component->_isRunning) continue;
        component->_hadFirstFrame = true;
        JoinFrame(*component);
        Guarded(*component, "OnFirstFrame", [&] { component->OnFirstFrame(); });
    }
    awaiting.clear();
}

void Lifecycle::RunHooks(FrameHook hook, const std::function<void(Component&)>& call) {
    WalkHooks(hook, call);
}

void Lifecycle::RunFrameHooks() {
    WalkHooks(FrameHook::Frame, [](Component& component) { component.OnFrame(); });
}

void Lifecycle::RunAfterFrameHooks() {
    WalkHooks(FrameHook::AfterFrame, [](Component& component) { component.OnAfterFrame(); });
}

/// From here on the tree reads as none. Its memory waits for the end of the code that is running.
void Lifecycle::BuryTree(SceneObject& object) {
    while (!object._children.empty()) {
        SceneObject* child = object._children.back();
        object._children.pop_back();
        BuryTree(*child);
    }
    for (const auto& component : object._components) BuryComponent(*component);
    object.EndLife();

    auto& objects = GetWorld().objects;
    std::size_t place = object._storageIndex;
    GetWorld().buried.push_back(std::move(objects[place]));
    if (place + 1 != objects.size()) {
        objects[place] = std::move(objects.back());
        objects[place]->_storageIndex = place;
    }
    objects.pop_back();
}

void Lifecycle::BuryComponent(Component& component) {
    if (component._awaitsFirstFrame) std::ranges::replace(GetWorld().awaitingFirstFrame, &component, nullptr);
    component.StopRoutines();
    component.EndLife();
}

void Lifecycle::DestroyObject(SceneObject& object) {
    object.SetActive(false);
    std::vector<Component*> components;
    object.CollectBelow(components, Inactive::Included);
    // A hook that brought us here may have left some of them running.
    for (Component* component : components) Rest(*component);
    for (Component* component : components) SayGoodbye(*component);
    if (object.HasEnded()) return;
    if (auto* siblings = object.GetSiblings()) std::erase(*siblings, &object);
    BuryTree(object);
}

void Lifecycle::DestroyComponent(Component& component) {
    Rest(component);
    SayGoodbye(component);
    if (component.HasEnded()) return;
    BuryComponent(component);
    auto& components = component._object->_components;
    auto place = std::ranges::find(components, &component, &std::unique_ptr<Component>::get);
    GetWorld().buried.push_back(std::move(*place));
    components.erase(place);
}

void Lifecycle::DestroyAsset(SettingsAsset& asset) {
    Guarded(asset, "OnDisabled", [&] { asset.OnDisabled(); });
    Guarded(asset, "OnDestroyed", [&] { asset.OnDestroyed(); });
    asset.EndLife();
    auto& assets = GetWorld().assets;
    auto place = std::ranges::find(assets, &asset, &std::unique_ptr<SettingsAsset>::get);
    GetWorld().buried.push_back(std::move(*place));
    assets.erase(place);
}

void Lifecycle::Mark(Object& object) {
    if (object._isMarkedDestroyed) return;
    object._isMarkedDestroyed = true;
    GetWorld().marked.push_back(object);
}

void Destroy(Object& object) {
    Lifecycle::Mark(object);
}

void DestroyNow(Object& object) {
    if (!Ref<Object>(object)) return;
    if (auto* sceneObject = dynamic_cast<SceneObject*>(&object))
        Lifecycle::DestroyObject(*sceneObject);
    else if (auto* component = dynamic_cast<Component*>(&object))
        Lifecycle::DestroyComponent(*component);
    else if (auto* asset = dynamic_cast<SettingsAsset*>(&object))
        Lifecycle::DestroyAsset(*asset);
}

void Lifecycle::DestroyMarked() {
    World& world = GetWorld();
    while (!world.marked.empty()) {
        auto marked = std::exchange(world.marked, {});
        for (const Ref<Object>& object : marked) {
            if (object) DestroyNow(*object);
        }
    }
    for (const Ref<Scene>& scene : std::exchange(world.unloading, {})) {
        if (scene) Scenes::UnloadNow(*scene);
    }
    world.buried.clear();
    for (HookList& list : world.hooks) {
        if (!list.hasGaps) continue;
        std::erase(list.components, nullptr);
        list.hasGaps = false;
        std::size_t hook = static_cast<std::size_t>(&list - world.hooks.data());
        for (std::size_t i = 0; i < list.components.size(); ++i) {
            list.components[i]->_hookSlots[hook] = static_cast<int>(i);
        }
    }
}

void Lifecycle::DestroyEverything() {
    World& world = GetWorld();
    while (!world.objects.empty()) {
        SceneObject* root = world.objects.back().get();
        while (root->_parent) root = root->_parent;
        DestroyNow(*root);
    }
    while (!world.assets.empty()) DestroyNow(*world.assets.back());
    DestroyMarked();
    world.scenes.clear();
}

SettingsAsset& Assets::Adopt(std::unique_ptr<SettingsAsset> asset,
                             const std::function<void(SettingsAsset&)>& setFields) {
    SettingsAsset& adopted = *asset;
    GetWorld().assets.push_back(std::move(asset));
    adopted.OnCreated();
    if (setFields) {
        setFields(adopted);
        adopted.OnLoaded();
    }
    adopted.OnEnabled();
    return adopted;
}

Scene& Scenes::Create(std::string name, int buildIndex) {
    auto& scenes = GetWorld().scenes;
    scenes.push_back(std::make_unique<Scene>(std::move(name), buildIndex));
    return *scenes.back();
}

Scene& Scenes::GetActive() {
    World& world = GetWorld();
    if (!world.activeScene) {
        world.activeScene = world.scenes.empty() ? Create("Main") : *world.scenes.front();
    }
    return *world.activeScene;
}

void Scenes::SetActive(Scene& scene) {
    GetWorld().activeScene = scene;
}

std::vector<Scene*> Scenes::GetAll() {
    std::vector<Scene*> all;
    for (const auto& scene : GetWorld().scenes) all.push_back(scene.get());
    return all;
}

Scene* Scenes::Find(std::string_view name) {
    for (Scene* scene : GetAll()) {
        if (scene->GetName() == name) return scene;
    }
    return nullptr;
}

void Scenes::Unload(Scene& scene) {
    GetWorld().unloading.push_back(scene);
}

void Scenes::UnloadNow(Scene& scene) {
    while (!scene.GetRoots().empty()) DestroyNow(*scene.GetRoots().back());
    std::erase_if(GetWorld().scenes, [&](const auto& other) { return other.get() == &scene; });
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
