/*
 * Owns all scene objects and settings assets and drives their hooks: Wake creates and enables a
 * component, Rest disables it, SayGoodbye ends it. Hooks may call back into any of this, so flags
 * are set before the hook they guard, and state is checked again after it. Destruction runs the
 * hooks first, then ends the object's life and moves its memory to a list of buried objects.
 * DestroyMarked frees that list, so it must be called when no code of a destroyed object is still
 * running.
 */
#include "engine/objects/Lifecycle.h"

#include <algorithm>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Try.h"
#include "engine/base/Workers.h"

namespace Engine {

namespace {

struct World {
    std::vector<std::unique_ptr<SceneObject>> objects;
    std::vector<std::unique_ptr<SettingsAsset>> assets;
    std::vector<Ref<Object>> marked;
    // Dead, but code of theirs may still be running.
    std::vector<std::unique_ptr<Object>> buried;
    // Those that are told goodbye at this moment.
    std::vector<const Object*> leaving;
};

World& GetWorld() {
    static World* world = new World;
    return *world;
}

/// Until it ends, nothing wakes what is being destroyed, whatever the hooks do.
class Leave {
public:
    // Destructions started from hooks nest, so the list works as a stack and each end removes its
    // own entry.
    explicit Leave(const Object& object) { GetWorld().leaving.push_back(&object); }
    ~Leave() { GetWorld().leaving.pop_back(); }
    Leave(const Leave&) = delete;
    Leave& operator=(const Leave&) = delete;
};

/// By itself or with an object above it.
bool IsLeaving(const Component& component) {
    const auto& leaving = GetWorld().leaving;
    if (leaving.empty()) return false;
    auto isListed = [&](const Object* object) { return std::ranges::count(leaving, object) > 0; };
    const SceneObject* object = &component.GetObject();
    while (object && !isListed(object)) object = object->GetParent();
    return object || isListed(&component);
}

}  // namespace

SceneObject& Lifecycle::NewObject(std::string name) {
    auto& objects = GetWorld().objects;
    objects.push_back(std::unique_ptr<SceneObject>(new SceneObject(std::move(name))));
    SceneObject& object = *objects.back();
    // Lets BuryTree find the owning pointer without a search.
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
    // A second pass, so that all roots are in the scene before any hook runs. Hooks of one root
    // may move a later one to another scene or parent, hence the check.
    for (SceneObject* root : roots) {
        if (root->_scene == &scene && !root->_parent) root->RefreshActivity();
    }
}

void Lifecycle::Call(Component& component, const char* name, void (Component::*hook)()) {
    try {
        (component.*hook)();
    } catch (const std::exception& error) {
        Log::Exception(component.GetType().name + "::" + name + " of \"" + component.GetName() + "\"", error);
    }
}

// Hooks may destroy anything, the component that they belong to included.

void Lifecycle::Wake(Component& component) {
    if (component.HasEnded() || IsLeaving(component)) return;
    if (!component._isCreated) {
        // Set before the hook, so that a Wake from within OnCreated doesn't call it again.
        component._isCreated = true;
        Call(component, "OnCreated", &Component::OnCreated);
    }
    // Read only now, as OnCreated may have disabled or destroyed the component, or already have
    // set it running.
    bool isWanted = component._isEnabled && component._object->_isActiveInScene;
    if (!isWanted || component.HasEnded() || component._isRunning) return;
    component._isRunning = true;
    // Joins before OnEnabled, so that a Rest from within that hook has something to leave.
    JoinFrame(component);
    Call(component, "OnEnabled", &Component::OnEnabled);
}

void Lifecycle::Rest(Component& component) {
    if (!component._isRunning) return;
    component._isRunning = false;
    LeaveFrame(component);
    Call(component, "OnDisabled", &Component::OnDisabled);
}

void Lifecycle::SayGoodbye(Component& component) {
    // A component that never had OnCreated gets no OnDestroyed, and one that had it gets it once.
    if (std::exchange(component._isCreated, false)) Call(component, "OnDestroyed", &Component::OnDestroyed);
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
    // The last object fills the hole: burying A in [A, B, C] leaves [C, B], and C takes index 0.
    // The last one itself needs no move.
    if (place + 1 != objects.size()) {
        objects[place] = std::move(objects.back());
        objects[place]->_storageIndex = place;
    }
    objects.pop_back();
}

void Lifecycle::BuryComponent(Component& component) {
    ForgetFirstFrame(component);
    component.StopRoutines();
    component.EndLife();
}

void Lifecycle::DestroyObject(SceneObject& object) {
    Leave leave(object);
    object.SetActive(false);
    auto findCreated = [&] {
        std::vector<Component*> created;
        object.CollectBelow(created, Inactive::Included);
        std::erase_if(created, [](const Component* component) { return !component->_isCreated; });
        return created;
    };
    // Hooks may bring others here, and take some away.
    for (auto created = findCreated(); !created.empty(); created = findCreated()) {
        // All components are at rest before the first OnDestroyed, so that hook doesn't meet a
        // neighbour from this round that is still enabled.
        for (auto step : {Rest, SayGoodbye}) {
            for (Component* component : created) {
                // An earlier hook may have moved this component's object out of the tree, and then
                // it lives on.
                if (IsLeaving(*component)) step(*component);
            }
        }
    }
    // A hook may have called DestroyNow on this same object, which finished the work.
    if (object.HasEnded()) return;
    if (auto* siblings = object.GetSiblings()) std::erase(*siblings, &object);
    BuryTree(object);
}

void Lifecycle::DestroyComponent(Component& component) {
    Leave leave(component);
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
    Try("OnDisabled of \"" + asset.GetName() + "\"", [&] { asset.OnDisabled(); });
    Try("OnDestroyed of \"" + asset.GetName() + "\"", [&] { asset.OnDestroyed(); });
    asset.EndLife();
    auto& assets = GetWorld().assets;
    auto place = std::ranges::find(assets, &asset, &std::unique_ptr<SettingsAsset>::get);
    GetWorld().buried.push_back(std::move(*place));
    assets.erase(place);
}

void Lifecycle::Mark(Object& object) {
    // Marking twice queues the object once.
    if (object._isMarkedDestroyed) return;
    object._isMarkedDestroyed = true;
    GetWorld().marked.push_back(object);
}

void Destroy(Object& object) {
    Lifecycle::Mark(object);
}

void DestroyNow(Object& object) {
    // A reference to an object whose life has ended reads as none, so a second call does nothing.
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
        // Takes the batch out first, as hooks may mark more while it is walked; those go into the
        // fresh list and have their turn in the next round.
        auto marked = std::exchange(world.marked, {});
        for (const Ref<Object>& object : marked) {
            // Reads as none if an earlier one in the batch took it along, as a parent does its
            // children.
            if (object) DestroyNow(*object);
        }
    }
    Scenes::UnloadMarked();
    Routines::ForgetEnded();
    // Comes after all hooks above, which may still bury more.
    world.buried.clear();
    CloseHookGaps();
}

void Lifecycle::DestroyEverything() {
    World& world = GetWorld();
    while (!world.objects.empty()) {
        // Climbs to the root so that a whole tree goes together. The list is read anew each time,
        // since hooks may add or remove objects.
        SceneObject* root = world.objects.back().get();
        while (root->_parent) root = root->_parent;
        DestroyNow(*root);
    }
    while (!world.assets.empty()) DestroyNow(*world.assets.back());
    DestroyMarked();
    for (Scene* scene : Scenes::GetAll()) Scenes::UnloadNow(*scene);
    // Some of it is about to put objects that are gone into a scene.
    Workers::Abandon();
}

SettingsAsset& Assets::Adopt(std::unique_ptr<SettingsAsset> asset,
                             const std::function<void(SettingsAsset&)>& setFields) {
    SettingsAsset& adopted = *asset;
    // Owned before its first hook runs; moving the pointer leaves the asset where it is, so the
    // reference stays good.
    GetWorld().assets.push_back(std::move(asset));
    adopted.OnCreated();
    // OnLoaded comes only with fields to set, and always before OnEnabled.
    if (setFields) {
        setFields(adopted);
        adopted.OnLoaded();
    }
    adopted.OnEnabled();
    return adopted;
}

}  // namespace Engine
