/*
 * Copies scene objects with all their children, and settings assets, by way of their field lists.
 * Both sides list their fields in a FieldList, and CopyFields pairs the two by position and lets
 * each field's kind copy the value. A FieldCopier decides what a copied reference points to:
 * TreeCopier leads references within the tree to the copies, NoCounterparts leaves them all as
 * they are.
 */
#include <unordered_map>

#include "engine/objects/Fields.h"
#include "engine/objects/Lifecycle.h"

namespace Engine {

namespace {

/// Lists the fields of one object, to be matched with those of another of the same type.
class FieldList : public FieldVisitor {
public:
    struct Field {
        void* address;
        const FieldKind* kind;
    };
    std::vector<Field> Fields;

private:
    void Visit(std::string_view, void* field, const FieldKind& kind) override {
        Fields.push_back({field, &kind});
    }
    // Fields that are only for copying take their place in the same list, in the order of the
    // visits.
    void VisitCopyOnly(std::string_view, void* field, const FieldKind& kind) override {
        Fields.push_back({field, &kind});
    }
};

void CopyFields(FieldList& to, FieldList& from, const FieldCopier& copier) {
    // Pairing by position needs the same fields in the same order on both sides. Only a different
    // count is noticed here.
    if (to.Fields.size() != from.Fields.size())
        throw InvalidOperationError("A field list depends on its object");
    for (std::size_t i = 0; i < to.Fields.size(); ++i) {
        to.Fields[i].kind->copy(to.Fields[i].address, from.Fields[i].address, copier);
    }
}

void CopyFields(Object& to, const Object& from, const FieldCopier& copier) {
    FieldList target;
    FieldList source;
    to.Fields(target);
    // Fields isn't const because other visitors write through it; this one only notes addresses.
    const_cast<Object&>(from).Fields(source);
    CopyFields(target, source, copier);
}

class TreeCopier : public FieldCopier {
public:
    SceneObject& Copy(const SceneObject& original) {
        SceneObject& copy = CopyShape(original);
        // Runs after the whole shape exists, since a field may refer to an object that comes later
        // in the tree. Scene objects are passed over: CopyShape has already set their name, layer
        // and state.
        for (auto [from, to] : _copies) {
            if (dynamic_cast<const Component*>(from)) CopyFields(*to, *from, *this);
        }
        return copy;
    }

private:
    Object* CounterpartOf(Object* original) const override {
        auto place = _copies.find(original);
        // If a child's component refers to the root, its copy refers to the copied root; a
        // reference to something outside the tree stays with the original.
        return place == _copies.end() ? original : place->second;
    }

    /// Objects and components without their fields: these may refer to any of them.
    SceneObject& CopyShape(const SceneObject& original) {
        SceneObject& copy = Lifecycle::NewObject(original.GetName());
        _copies[&original] = &copy;
        copy.SetLayer(original.GetLayer());
        copy.SetActive(original.IsActive());
        for (const auto& component : original.GetComponents()) {
            // A new object already has its transform, so that one is reused and recorded as the
            // twin, not created a second time.
            bool isTransform = component.get() == &original.GetTransform();
            Component& twin =
                isTransform ? copy.GetTransform() : Lifecycle::NewComponent(copy, component->GetType());
            twin.SetEnabled(component->IsEnabled());
            _copies[component.get()] = &twin;
        }
        for (SceneObject* child : original.GetChildren()) {
            // Each child's subtree is complete before it is attached, and the recursion adds to
            // the same map.
            CopyShape(*child).SetParent(&copy, KeepPlace::Local);
        }
        return copy;
    }

    std::unordered_map<const Object*, Object*> _copies;
};

class NoCounterparts : public FieldCopier {
    Object* CounterpartOf(Object* original) const override { return original; }
};

SceneObject& MakeClone(const SceneObject& original) {
    SceneObject& copy = Lifecycle::CopyObject(original);
    copy.SetName(original.GetName() + "(Clone)");
    return copy;
}

// Without a parent the copy goes to the active scene, not to that of the original.
SceneObject& Placed(SceneObject& copy, SceneObject* parent) {
    if (parent)
        copy.SetParent(parent, KeepPlace::Local);
    else
        copy.MoveToScene(Scenes::GetActive());
    return copy;
}

}  // namespace

SceneObject& Lifecycle::CopyObject(const SceneObject& original) {
    return TreeCopier().Copy(original);
}

SceneObject& Instantiate(const SceneObject& original, SceneObject* parent) {
    return Placed(MakeClone(original), parent);
}

SceneObject& Instantiate(const SceneObject& original, Vector3 position, Quaternion rotation) {
    SceneObject& copy = MakeClone(original);
    // The copy has no parent, so these local values are also its place in the world. They are set
    // before it moves to the scene.
    copy.GetTransform().SetLocalPosition(position);
    copy.GetTransform().SetLocalRotation(rotation);
    return Placed(copy, nullptr);
}

std::unique_ptr<SettingsAsset> CopyOf(const SettingsAsset& original) {
    // Through the reference typeid gives the actual class, so the copy has the derived type with
    // all its fields.
    const AssetType* type = Types::FindAsset(ShortTypeName(typeid(original)));
    if (!type) throw InvalidOperationError("The type of \"" + original.GetName() + "\" is not registered");
    auto copy = type->create();
    CopyFields(*copy, original, NoCounterparts());
    copy->SetName(original.GetName());
    return copy;
}

// For records nested in a field. The copier is handed on, so references inside them are redirected
// like those outside.
void FieldReading::CopyRecord(const std::function<void(FieldVisitor&)>& to,
                              const std::function<void(FieldVisitor&)>& from, const FieldCopier& copier) {
    FieldList target;
    FieldList source;
    to(target);
    from(source);
    CopyFields(target, source, copier);
}

}  // namespace Engine
