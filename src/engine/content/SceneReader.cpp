/*
 * Builds live objects from a parsed document in two passes. The first walks the tables, makes or
 * finds the objects and sets their layer, transform, components and children, while references to
 * other objects are only noted. The second looks those up by name once everything exists. Both
 * passes share the place being worked on, so that a complaint can name it and a mistake costs
 * little more than the part it stands in.
 */
#include "engine/content/SceneReader.h"

#include <unordered_set>

#include "engine/base/Log.h"
#include "engine/content/Resources.h"
#include "engine/objects/FieldLoading.h"
#include "engine/objects/Layers.h"
#include "engine/objects/Lifecycle.h"

namespace Engine {

namespace {

// Lives for one document: the roots, noted references and template parts it gathers belong to that
// document alone. It hands itself to the field loading code as the FieldReader that takes
// complaints and references.
class DocumentReader : public FieldReader {
public:
    explicit DocumentReader(const std::string& file) : _file(file) {}

    // Null only for a value that isn't a table. Otherwise the object is returned even when some of
    // its parts failed. ReadPart comes back here for the children.
    SceneObject* ReadObject(const Value& value, SceneObject* parent) {
        auto table = value.As<TablePtr>();
        if (!table) {
            Complain(std::string("expected an object, found ") + value.KindName());
            return nullptr;
        }
        SceneObject& object = FindOrMakeObject(**table, parent);
        // Places grow on the way down: the child "Play" of the root "Menu" works at "Menu/Play",
        // and a component adds a comma and its type's name.
        WorkAt(_place.empty() ? object.GetName() : _place + "/" + object.GetName(), [&] {
            // The layer goes first, whatever the order of the keys: new children take over their
            // parent's layer when they are made, so it must be settled before "children" is read.
            if (const Value* layer = (*table)->Find("layer")) Guarded([&] { ReadLayer(object, *layer); });
            for (const auto& [key, part] : **table) Guarded([&] { ReadPart(object, key, part); });
        });
        return &object;
    }

    SettingsAsset* ReadSettings(const Value& document) {
        const Value* typeName = document.Find("type");
        const AssetType* type = typeName ? Types::FindAsset(FieldReading::Text(*typeName)) : nullptr;
        if (!type) {
            Complain("there is no settings asset of this type");
            return nullptr;
        }
        // References are resolved inside the callback, as part of filling the asset. No roots are
        // recorded on this path, so a target that starts with "#" finds nothing here and is
        // complained about.
        return &Assets::Adopt(type->create(), [&](SettingsAsset& asset) {
            asset.SetName(Path(_file).filename());
            ReadFields(asset, *document.Get<TablePtr>());
            ResolveReferences();
        });
    }

    /// References may point anywhere in the document, so they wait until all of it exists.
    void ResolveReferences() {
        // Taking the list out first leaves none behind, so no reference is resolved twice.
        for (const Reference& reference : std::exchange(_references, {})) {
            // Back to where the reference was read, or the complaint would name no object.
            _place = reference.place;
            Object* target = Find(reference.target);
            if (target)
                reference.found(*target);
            else
                ComplainAboutMissing("", reference.target);
        }
        _place.clear();
    }

    void Complain(const std::string& problem) override {
        Log::Error(_file + (_place.empty() ? "" : ", " + _place) + ": " + problem);
    }

    // Stops an Error here, so that the caller goes on with the next part. Other exceptions pass
    // through.
    template <class Work>
    void Guarded(Work work) {
        try {
            work();
        } catch (const Error& error) {
            Complain(error.what());
        }
    }

private:
    /// Complaints meanwhile name this place.
    template <class Work>
    void WorkAt(std::string place, Work work) {
        std::string outer = std::exchange(_place, std::move(place));
        // Guarded must run before the outer place returns: it complains about an error while the
        // inner place is still set.
        Guarded(work);
        _place = std::move(outer);
    }

    struct Reference {
        std::string place;
        std::string target;
        std::function<void(Object&)> found;
    };

    /// A child of that name may have come with a template; then the document only changes it.
    SceneObject& FindOrMakeObject(const Table& table, SceneObject* parent) {
        const auto* text = table.FindAs<std::string>("name");
        const Value* original = table.Find("template");
        // Only a named child without a template of its own can mean one that is already there.
        if (text && parent && !original) {
            for (SceneObject* child : parent->GetChildren()) {
                // Erasing claims the child, so it is matched once. If a template brought one
                // "Star" and the document lists two, the first entry changes the template's and
                // the second makes a new one.
                if (child->GetName() == *text && _brought.erase(child)) return *child;
            }
        }
        SceneObject& object = original ? PlaceTemplate(*original) : Lifecycle::NewObject({});
        if (text) object.SetName(*text);
        if (parent) {
            object.SetParent(parent, KeepPlace::Local);
            // Layer 0 counts as not chosen and gives way to the parent's. An explicit "layer": 0
            // in the document still wins, because ReadLayer runs after this.
            if (object.GetLayer() == 0) MoveToLayer(object, parent->GetLayer());
        } else {
            // Find starts from these roots, so an object missing here couldn't be referred to.
            _roots.push_back(&object);
        }
        return object;
    }

    // Without the template an empty object takes its place, so that the children and components
    // the document lists still have somewhere to go.
    SceneObject& PlaceTemplate(const Value& path) {
        const std::string* text = path.As<std::string>();
        SceneObject* original = text ? Resources::LoadTemplate(*text) : nullptr;
        if (!original) {
            ComplainAboutMissing("template ", text ? *text : path.KindName());
            return Lifecycle::NewObject({});
        }
        SceneObject& object = Lifecycle::CopyObject(*original);
        // The copy's parts are remembered, not the original's, as the document changes the copy.
        // The copy itself stays out: the entry that placed it is already reading it.
        RememberBrought(object);
        return object;
    }

    // A failed load has two causes, told apart here: nothing has this path, or it is still being
    // read further up and so leads back to itself.
    void ComplainAboutMissing(const std::string& kind, const std::string& path) {
        const std::string named = kind + "\"" + path + "\"";
        Complain(Resources::IsBeingRead(path) ? named + " contains itself, perhaps through others"
                                              : "there is no " + named);
    }

    void RememberBrought(const SceneObject& object) {
        for (const auto& component : object.GetComponents()) _brought.insert(component.get());
        for (const SceneObject* child : object.GetChildren()) {
            _brought.insert(child);
            RememberBrought(*child);
        }
    }

    // Handles one key of an object's table. FindOrMakeObject has already used "name" and
    // "template", and passes over a name that isn't text in silence, so here Text is called for
    // its check alone. ReadObject has dealt with "layer".
    void ReadPart(SceneObject& object, const std::string& key, const Value& part) {
        if (key == "active")
            object.SetActive(FieldReading::Bool(part));
        else if (key == "transform")
            ReadTransform(object, part);
        else if (key == "components") {
            for (const Value& component : FieldReading::ListOf(part))
                Guarded([&] { ReadComponent(object, component); });
        } else if (key == "children") {
            for (const Value& child : FieldReading::ListOf(part)) ReadObject(child, &object);
        } else if (key == "name" || key == "template")
            FieldReading::Text(part);
        else if (key != "layer")
            Complain("there is no field \"" + key + "\"");
    }

    void ReadLayer(SceneObject& object, const Value& part) {
        int layer =
            part.IsNumber() ? static_cast<int>(part.AsNumber()) : Layers::IndexOf(FieldReading::Text(part));
        if (layer < 0 || layer > 31) throw FormatError("there is no such layer");
        MoveToLayer(object, layer);
    }

    /// A template's parts go with it, but for those that it gave a layer of their own.
    static void MoveToLayer(SceneObject& object, int layer) {
        // Must be read before SetLayer overwrites it. Moving a root from 0 to 3 takes a child on 0
        // along, but leaves a child on 5 alone, with everything below it, even what is on 0.
        int left = object.GetLayer();
        object.SetLayer(layer);
        for (SceneObject* child : object.GetChildren()) {
            if (child->GetLayer() == left) MoveToLayer(*child, layer);
        }
    }

    void ReadTransform(SceneObject& object, const Value& part) {
        FieldReading::Record(
            part, [&](FieldVisitor& visitor) { object.GetTransform().Fields(visitor); }, *this);
    }

    void ReadComponent(SceneObject& object, const Value& value) {
        const Value* typeName = value.Find("type");
        if (!typeName) throw FormatError("a component has no type");
        const ComponentType* type = Types::FindComponent(FieldReading::Text(*typeName));
        if (!type) throw FormatError("there is no component type \"" + FieldReading::Text(*typeName) + "\"");
        // Opened before the component is found or made, so that trouble with either is reported
        // under its type's name.
        WorkAt(_place + ", " + type->name, [&] {
            Component& component = FindOrAddComponent(object, *type);
            if (const Value* isEnabled = value.Find("enabled"))
                component.SetEnabled(FieldReading::Bool(*isEnabled));
            ReadFields(component, *value.Get<TablePtr>());
        });
    }

    Component& FindOrAddComponent(SceneObject& object, const ComponentType& type) {
        for (const auto& component : object.GetComponents()) {
            // Claimed as in FindOrMakeObject: two components of one type from a template are
            // matched in order with the first two the document lists, and a third is added.
            if (&component->GetType() == &type && _brought.erase(component.get())) return *component;
        }
        return Lifecycle::NewComponent(object, type);
    }

    void ReadFields(Object& object, const Table& table) {
        FieldLoader loader(table, *this);
        // These keys are read elsewhere; accepting them keeps ComplainAboutTheRest from reporting
        // them. A settings asset has no "enabled", so there it is reported.
        loader.Accept("type");
        if (dynamic_cast<Component*>(&object)) loader.Accept("enabled");
        object.Fields(loader);
        loader.ComplainAboutTheRest();
    }

    void Refer(const std::string& reference, std::function<void(Object&)> found) override {
        // The place is copied now, since it will have moved on when the reference is resolved.
        _references.push_back({_place, reference, std::move(found)});
    }

    std::shared_ptr<void> LoadResource(std::type_index type, const std::string& path) override {
        return Resources::LoadCounted(type, path);
    }

    /// "#Menu/Play" is an object of this document; anything else a template or settings asset.
    Object* Find(const std::string& target) {
        if (!target.starts_with('#')) {
            // Settings come first, so they win where a template has the same path.
            if (SettingsAsset* asset = Resources::LoadSettings(target)) return asset;
            return Resources::LoadTemplate(target);
        }
        std::string_view path = std::string_view(target).substr(1);
        std::vector<SceneObject*> found;
        for (SceneObject* root : _roots) FindAnywhere(*root, path, found);
        if (found.size() > 1) Log::Warning(_file + ": \"" + target + "\" could be one of several objects");
        return found.empty() ? nullptr : found.front();
    }

    /// No more than two: those who refer to one object want to know that there is another.
    static void FindAnywhere(SceneObject& object, std::string_view path, std::vector<SceneObject*>& found) {
        // The first name may match at any depth, the rest must lie below it. "Menu/Play" is cut at
        // 4, into "Menu" and a search for "Play" under it. Without a slash the end is the whole
        // length, and the object itself is meant.
        std::size_t end = std::min(path.find('/'), path.size());
        if (object.GetName() == path.substr(0, end)) {
            SceneObject* named = end == path.size() ? &object : object.FindChild(path.substr(end + 1));
            if (named) found.push_back(named);
        }
        for (SceneObject* child : object.GetChildren()) {
            if (found.size() < 2) FindAnywhere(*child, path, found);
        }
    }

    std::string _file;
    std::string _place;
    std::vector<SceneObject*> _roots;
    std::vector<Reference> _references;
    /// What templates placed here, as long as the document hasn't changed it: only that is matched with what
    /// the document lists, so that two like parts of its own stay two.
    std::unordered_set<const Object*> _brought;
};

}  // namespace

std::vector<SceneObject*> SceneReader::ReadObjects(const Value& document, const std::string& file) {
    // One reader for all roots, so that references can cross from one root to another.
    DocumentReader reader(file);
    std::vector<SceneObject*> roots;
    reader.Guarded([&] {
        const Value* objects = document.Find("objects");
        if (!objects) throw FormatError("a scene is a table with a list \"objects\"");
        for (const Value& object : FieldReading::ListOf(*objects)) {
            if (SceneObject* root = reader.ReadObject(object, nullptr)) roots.push_back(root);
        }
    });
    // Outside the guard, so that the objects made before an error still get their references.
    reader.ResolveReferences();
    return roots;
}

SceneObject* SceneReader::ReadObject(const Value& document, const std::string& file) {
    DocumentReader reader(file);
    SceneObject* object = reader.ReadObject(document, nullptr);
    reader.ResolveReferences();
    return object;
}

SettingsAsset* SceneReader::ReadSettings(const Value& document, const std::string& file) {
    DocumentReader reader(file);
    SettingsAsset* asset = nullptr;
    // The reader resolves the references itself here. After an error the asset stays null.
    reader.Guarded([&] { asset = reader.ReadSettings(document); });
    return asset;
}

}  // namespace Engine
