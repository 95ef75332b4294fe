/*
 * Keeps the tree of scene objects and carries its changes through to scene membership, activity
 * and transforms. A placed object sits in one sibling list, its parent's children or its scene's
 * roots; a move takes it out of the old list before the links change and enters it in the new one
 * after. RefreshActivity comes last, as the hooks it runs may change the tree again. Operations
 * are found by name through the components' Fields.
 */
#include "engine/objects/SceneObject.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/objects/Fields.h"
#include "engine/objects/Lifecycle.h"
#include "engine/objects/TreeVersion.h"

namespace Engine {

SceneObject& SceneObject::Create(std::string name, SceneObject* parent) {
    SceneObject& object = Lifecycle::NewObject(std::move(name));
    // Local, so that the new object starts out relative to its parent; InWorld would hold it at
    // its present world position.
    if (parent)
        object.SetParent(parent, KeepPlace::Local);
    else
        object.MoveToScene(Scenes::GetActive());
    return object;
}

void SceneObject::SetLayerOfTree(int layer) {
    _layer = layer;
    for (SceneObject* child : _children) child->SetLayerOfTree(layer);
}

void SceneObject::SetActive(bool isActive) {
    _isActive = isActive;
    RefreshActivity();
}

void SceneObject::RefreshActivity() {
    // A root needs a scene to be active, which keeps templates and everything below them at rest.
    bool isActive = _isActive && (_parent ? _parent->_isActiveInScene : _scene != nullptr);
    // Children see their parents through this flag alone, so without a change here the walk can
    // end.
    if (isActive == _isActiveInScene) return;
    _isActiveInScene = isActive;

    // Hooks may add, remove and switch anything, this object included: walk over what there was.
    std::vector<Component*> components;
    for (const auto& component : _components) components.push_back(component.get());
    for (Component* component : components) {
        // If a hook switches this object back, the nested call has already dealt with its
        // components and children. Going on would wake components on an object that is off again.
        if (_isActiveInScene != isActive) return;
        if (isActive)
            Lifecycle::Wake(*component);
        else {
            Lifecycle::Rest(*component);
            component->StopRoutines();
        }
    }
    auto children = _children;
    for (SceneObject* child : children) {
        if (_isActiveInScene != isActive) return;
        // A child that a hook has moved elsewhere was refreshed by that move.
        if (child->_parent == this) child->RefreshActivity();
    }
}

std::vector<SceneObject*>* SceneObject::GetSiblings() const {
    if (_parent) return &_parent->_children;
    return _scene ? &_scene->_roots : nullptr;
}

std::size_t SceneObject::GetSiblingIndex() const {
    const auto* siblings = GetSiblings();
    return siblings ? static_cast<std::size_t>(std::ranges::find(*siblings, this) - siblings->begin()) : 0;
}

void SceneObject::SetSiblingIndex(std::size_t index) {
    auto* siblings = GetSiblings();
    if (!siblings) return;
    ++TreeVersion;
    std::erase(*siblings, this);
    // The index counts the list without this object: with A, B, C, moving A to 2 gives B, C, A,
    // and so does a larger index.
    siblings->insert(siblings->begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings->size())),
                     this);
}

void SceneObject::JoinScene(Scene* scene) {
    _scene = scene;
    for (SceneObject* child : _children) child->JoinScene(scene);
}

void SceneObject::SetParent(SceneObject* parent, KeepPlace keep) {
    for (const SceneObject* above = parent; above; above = above->_parent) {
        // A loop of parents would make the recursive walks endless; the check comes before
        // anything is changed.
        if (above == this) throw ArgumentError("\"" + _name + "\" can't be put below itself");
    }
    // Read before the parent changes, since all three are derived from the chain of parents.
    Vector3 position = _transform->GetPosition();
    Quaternion rotation = _transform->GetRotation();
    Vector3 scale = _transform->GetWorldScale();

    ++TreeVersion;
    if (auto* siblings = GetSiblings()) std::erase(*siblings, this);
    _parent = parent;
    JoinScene(parent ? parent->_scene : _scene);
    if (auto* siblings = GetSiblings()) siblings->push_back(this);
    // The local values may stay the same, yet the world matrix depends on the new parent.
    _transform->Moved();

    if (keep == KeepPlace::InWorld) {
        Vector3 above = parent ? parent->_transform->GetWorldScale() : Vector3{1, 1, 1};
        // World scale 6 below a parent of scale 2 becomes local 3. A parent scale of 0 can't be
        // divided out, so the wanted value stands.
        auto share = [](float wanted, float given) { return given == 0 ? wanted : wanted / given; };
        _transform->SetLocalScale(
            {share(scale.x, above.x), share(scale.y, above.y), share(scale.z, above.z)});
        _transform->SetRotation(rotation);
        _transform->SetPosition(position);
    }
    RefreshActivity();
}

void SceneObject::MoveToScene(Scene& scene) {
    if (_parent) throw InvalidOperationError("Only a root object can move to another scene");
    if (auto* siblings = GetSiblings()) std::erase(*siblings, this);
    JoinScene(&scene);
    scene._roots.push_back(this);
    RefreshActivity();
}

SceneObject* SceneObject::FindChild(std::string_view path) const {
    std::size_t end = std::min(path.find('/'), path.size());
    for (SceneObject* child : _children) {
        if (child->_name != path.substr(0, end)) continue;
        // For "Panel/Play" end is 5 and the rest is "Play". If this Panel has no Play, the next
        // sibling named Panel is tried.
        SceneObject* found = end == path.size() ? child : child->FindChild(path.substr(end + 1));
        if (found) return found;
    }
    return nullptr;
}

Component& SceneObject::Add(const ComponentType& type) {
    Component& component = Lifecycle::NewComponent(*this, type);
    if (_isActiveInScene) Lifecycle::Wake(component);
    return component;
}

namespace {

// Picks one operation out of what a component lists in Fields and passes over data fields. Found
// stays empty without a match. The name is a view, so its text must outlive the finder.
class OperationFinder : public FieldVisitor {
public:
    explicit OperationFinder(std::string_view name) : _name(name) {}

    std::function<void(const Value&)> Found;

private:
    void Visit(std::string_view, void*, const FieldKind&) override {}
    bool WantsOperation(std::string_view name) override { return name == _name; }
    void FoundOperation(std::function<void(const Value&)> operation) override {
        Found = std::move(operation);
    }

    std::string_view _name;
};

}  // namespace

std::function<void(const Value&)> FindOperation(const SceneObject& target, std::string_view name) {
    OperationFinder finder(name);
    for (const auto& component : target.GetComponents()) {
        component->Fields(finder);
        // The first component with the operation answers; later ones are not asked.
        if (finder.Found) break;
    }
    return finder.Found;
}

bool SendMessage(SceneObject& target, std::string_view operation, const Value& argument) {
    if (auto found = FindOperation(target, operation)) {
        found(argument);
        return true;
    }
    Log::Error("No component of \"" + target.GetName() + "\" has the operation \"" + std::string(operation) +
               "\"");
    return false;
}

bool SendMessage(std::string_view objectName, std::string_view operation, const Value& argument) {
    if (SceneObject* target = FindObject(objectName)) return SendMessage(*target, operation, argument);
    Log::Error("The message \"" + std::string(operation) + "\" is for \"" + std::string(objectName) +
               "\", which is not there");
    return false;
}

}  // namespace Engine
