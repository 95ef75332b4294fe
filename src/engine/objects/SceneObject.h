#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Value.h"
#include "engine/objects/Component.h"
#include "engine/objects/Transform.h"
#include "engine/objects/Types.h"

namespace Engine {

class Scene;

enum class Inactive { Excluded, Included };
enum class KeepPlace { InWorld, Local };

/// A named place in a scene that carries components and children. One that belongs to no scene is a template:
/// nothing on it runs, and it is there to be instantiated.
class SceneObject final : public Object {
public:
    /// In the active scene, or below the parent.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);

    const std::string& GetName() const override { return _name; }
    void SetName(std::string name) override { _name = std::move(name); }

    Transform& GetTransform() const { return *_transform; }
    int GetLayer() const { return _layer; }
    void SetLayer(int layer) { _layer = layer; }
    void SetLayerOfTree(int layer);

    bool IsActive() const { return _isActive; }
    /// Hooks of everything that this switches on or off run inside the call.
    void SetActive(bool isActive);
    /// Active with all its parents.
    bool IsActiveInScene() const { return _isActiveInScene; }

    SceneObject* GetParent() const { return _parent; }
    /// Comes last among the new siblings; without a parent it stands at the root of its own scene.
    void SetParent(SceneObject* parent, KeepPlace keep = KeepPlace::InWorld);
    const std::vector<SceneObject*>& GetChildren() const { return _children; }
    std::size_t GetSiblingIndex() const;
    void SetSiblingIndex(std::size_t index);
    /// By a path of names, "Panel/Play".
    SceneObject* FindChild(std::string_view path) const;

    /// None for a template.
    Scene* GetScene() const { return _scene; }
    void MoveToScene(Scene& scene);

    /// On an active object the creation hook runs inside the call.
    template <class T>
    T& Add() {
        return static_cast<T&>(Add(ComponentTypeOf<T>()));
    }
    Component& Add(const ComponentType& type);

    /// T may be any base or interface of the component.
    template <class T>
    T* Get() const {
        for (const auto& component : _components) {
            if (T* found = dynamic_cast<T*>(component.get())) return found;
        }
        return nullptr;
    }
    template <class T>
    T& GetOrAdd() {
        T* found = Get<T>();
        return found ? *found : Add<T>();
    }
    template <class T>
    std::vector<T*> GetAll() const {
        std::vector<T*> all;
        Collect(all);
        return all;
    }
    /// On this object or the first one below it, depth first.
    template <class T>
    T* GetBelow(Inactive inactive = Inactive::Excluded) const {
        if (inactive == Inactive::Excluded && !_isActive) return nullptr;
        if (T* found = Get<T>()) return found;
        for (SceneObject* child : _children) {
            if (T* found = child->GetBelow<T>(inactive)) return found;
        }
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetAllBelow(Inactive inactive = Inactive::Excluded) const {
        std::vector<T*> all;
        CollectBelow(all, inactive);
        return all;
    }
    /// On this object or the nearest one above it.
    template <class T>
    T* GetAbove() const {
        T* found = Get<T>();
        return found || !_parent ? found : _parent->GetAbove<T>();
    }
    const std::vector<std::unique_ptr<Component>>& GetComponents() const { return _components; }

    template <class T>
    void CollectBelow(std::vector<T*>& all, Inactive inactive) const {
        if (inactive == Inactive::Excluded && !_isActive) return;
        Collect(all);
        for (SceneObject* child : _children) child->CollectBelow(all, inactive);
    }

private:
    friend class Lifecycle;

    explicit SceneObject(std::string name) : _name(std::move(name)) {}

    template <class T>
    void Collect(std::vector<T*>& all) const {
        for (const auto& component : _components) {
            if (T* found = dynamic_cast<T*>(component.get())) all.push_back(found);
        }
    }
    std::vector<SceneObject*>* GetSiblings() const;
    void JoinScene(Scene* scene);
    void RefreshActivity();

    std::string _name;
    Transform* _transform = nullptr;
    std::vector<std::unique_ptr<Component>> _components;
    std::vector<SceneObject*> _children;
    SceneObject* _parent = nullptr;
    Scene* _scene = nullptr;
    int _layer = 0;
    bool _isActive = true;
    bool _isActiveInScene = false;
    std::size_t _storageIndex = 0;
};

/// A copy with everything below it: fields are copied, references inside the tree point into the copy,
/// run-time state starts fresh. Its name ends in "(Clone)". Free copies stand in the active scene.
SceneObject& Instantiate(const SceneObject& original, SceneObject* parent = nullptr);
SceneObject& Instantiate(const SceneObject& original, Vector3 position, Quaternion rotation);
/// Copies the component's object and gives the same component of the copy.
template <class T>
requires std::is_base_of_v<Component, T> T& Instantiate(const T& original, SceneObject* parent = nullptr);
/// A settings asset of the same type with the same fields.
std::unique_ptr<SettingsAsset> CopyOf(const SettingsAsset& original);

/// What messages and clip events call: the operation of that name that a component of the object lists, or
/// none.
std::function<void(const Value&)> FindOperation(const SceneObject& target, std::string_view name);

/// Calls an operation by name on the active object of that name, as native code and control events do. False,
/// with a logged error, when there is nobody to answer.
bool SendMessage(std::string_view objectName, std::string_view operation, const Value& argument = {});
bool SendMessage(SceneObject& target, std::string_view operation, const Value& argument = {});

template <class T>
requires std::is_base_of_v<Component, T> T& Instantiate(const T& original, SceneObject* parent) {
    const auto& components = original.GetObject().GetComponents();
    std::size_t index = 0;
    while (components[index].get() != &original) ++index;
    return static_cast<T&>(*Instantiate(original.GetObject(), parent).GetComponents()[index]);
}

}  // namespace Engine
