/*
 * Finds files below the content root by path and keeps what was made from them. Scene objects and
 * settings assets go through LoadObject, which remembers each path, failures included, until
 * Clear. Other types go through LoadCounted, which picks a loader by type and holds one reference
 * until ReleaseUnused finds no other. A loader has to be registered before its type is asked for;
 * only TextAsset has one built in.
 */
#include "engine/content/Resources.h"

#include <algorithm>
#include <map>
#include <set>
#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/content/SceneLoader.h"
#include "engine/content/SceneReader.h"
#include "engine/files/Json.h"

namespace Engine::Resources {

namespace {

struct TypeLoader {
    std::vector<std::string> endings;
    ReferringLoader load;
};

struct Cache {
    Path root = "content";
    std::unordered_map<std::type_index, TypeLoader> loaders;
    std::map<std::pair<std::type_index, std::string>, std::shared_ptr<void>> counted;
    std::map<std::string, Ref<Object>, std::less<>> objects;
    std::set<std::string, std::less<>> beingRead;
};

Cache& GetCache() {
    static Cache cache;
    return cache;
}

std::shared_ptr<void> LoadText(const Path& file, const Path&) {
    return std::make_shared<TextAsset>(TextAsset{file.stem(), Files::ReadText(file)});
}

/// Where a resource lies, by the first of the endings that exists.
Path FindFile(const Path& root, std::string_view path, const std::vector<std::string>& endings) {
    auto base = Files::Inside(root, path);
    if (!base) {
        Log::Error("\"" + std::string(path) + "\" is no path below " + root.string());
        return {};
    }
    for (const std::string& ending : endings) {
        // The ending is appended, not replaced, so a name with a dot keeps it: "a.b" becomes
        // "a.b.json".
        Path file = base->string() + ending;
        if (Files::Exists(file)) return file;
    }
    return {};
}

const TypeLoader* FindLoader(std::type_index type) {
    static const TypeLoader text{{".json", ".xml", ".txt"}, LoadText};
    if (type == typeid(TextAsset)) return &text;
    auto place = GetCache().loaders.find(type);
    return place == GetCache().loaders.end() ? nullptr : &place->second;
}

/// Templates and settings assets are documents of one kind; only the second names a type.
Object* LoadObject(std::string_view path) {
    auto& objects = GetCache().objects;
    auto known = objects.find(path);
    // None also stands for a path that failed before or is being read just now; the file isn't
    // tried again.
    if (known != objects.end()) return known->second.Get();
    // A document that refers to itself, perhaps through others, finds none there.
    objects[std::string(path)] = nullptr;
    GetCache().beingRead.emplace(path);
    Object* object = nullptr;
    Path file = FindFile(GetCache().root, path, {".json"});
    if (!file.empty()) {
        try {
            Value document = ParseJson(Files::ReadText(file));
            std::string name(path);
            // A document with none of these three fields gives no object, and no error is logged
            // for it.
            if (document.Find("type"))
                object = SceneReader::ReadSettings(document, name);
            else if (document.Find("name") || document.Find("template"))
                object = SceneReader::ReadObject(document, name);
        } catch (const Error& error) {
            // The error ends here, so the lines below still record the result and take the path
            // out of `beingRead`.
            Log::Exception(path, error);
        }
    }
    objects[std::string(path)] = object;
    GetCache().beingRead.erase(std::string(path));
    return object;
}

}  // namespace

void SetRoot(Path root) {
    // What is cached stays, under paths that don't name the root; Clear forgets it.
    GetCache().root = std::move(root);
}
const Path& GetRoot() {
    return GetCache().root;
}

void AddLoader(std::type_index type, std::vector<std::string> endings, Loader load) {
    // Wrapped to take and ignore the folder, so that only one kind of loader has to be stored.
    AddLoader(type, std::move(endings),
              [load = std::move(load)](const Path& file, const Path&) { return load(file); });
}

void AddLoader(std::type_index type, std::vector<std::string> endings, ReferringLoader load) {
    GetCache().loaders.insert_or_assign(type, TypeLoader{std::move(endings), std::move(load)});
}

std::shared_ptr<void> LoadCounted(std::type_index type, std::string_view path) {
    auto& counted = GetCache().counted;
    std::pair key{type, std::string(path)};
    if (auto known = counted.find(key); known != counted.end()) return known->second;
    auto resource = LoadFrom(GetCache().root, type, path);
    // Only successes are kept, so a file that was missing is looked for again on the next call.
    if (resource) counted[key] = resource;
    return resource;
}

std::shared_ptr<void> LoadFrom(const Path& folder, std::type_index type, std::string_view path) {
    const TypeLoader* loader = FindLoader(type);
    // A type without a loader throws, whereas a missing file gives none and an Error from the
    // loader is logged.
    if (!loader) throw InvalidOperationError("No loader is registered for " + FullTypeName(type));
    Path file = FindFile(folder, path, loader->endings);
    if (file.empty()) return nullptr;
    try {
        return loader->load(file, folder);
    } catch (const Error& error) {
        Log::Exception(path, error);
        return nullptr;
    }
}

SceneObject* LoadTemplate(std::string_view path) {
    return dynamic_cast<SceneObject*>(LoadObject(path));
}

SettingsAsset* LoadSettings(std::string_view path) {
    return dynamic_cast<SettingsAsset*>(LoadObject(path));
}

bool IsBeingRead(std::string_view path) {
    return GetCache().beingRead.contains(path);
}

std::vector<std::shared_ptr<TextAsset>> LoadTexts(std::string_view folder) {
    std::vector<std::shared_ptr<TextAsset>> texts;
    auto place = Files::Inside(GetCache().root, folder);
    std::error_code isMissing;
    if (!place || !std::filesystem::is_directory(*place, isMissing)) return texts;
    std::vector<std::string> names;
    for (const auto& entry : std::filesystem::directory_iterator(*place)) {
        if (entry.is_regular_file()) names.push_back(entry.path().stem());
    }
    // A directory is listed in no particular order.
    std::ranges::sort(names);
    for (const std::string& name : names) {
        if (auto text = Load<TextAsset>((Path(folder) / name).string())) texts.push_back(std::move(text));
    }
    return texts;
}

void ReleaseUnused() {
    MainThread::Post([] {
        // A count of 1 is the cache's own reference. If A is the last holder of B and comes first
        // in the map, both go in this pass; if it comes later, B stays until the next.
        std::erase_if(GetCache().counted, [](const auto& entry) { return entry.second.use_count() <= 1; });
        UnusedReleased();
    });
}

std::vector<std::shared_ptr<void>> GetLoaded(std::type_index type) {
    std::vector<std::shared_ptr<void>> loaded;
    for (const auto& [key, resource] : GetCache().counted) {
        if (key.first == type) loaded.push_back(resource);
    }
    return loaded;
}

void Clear() {
    SceneLoader::Clear();
    // The map is emptied before the first object is destroyed, so nothing that happens meanwhile
    // can disturb the loop.
    for (const auto& [path, object] : std::exchange(GetCache().objects, {})) {
        if (object) DestroyNow(*object);
    }
    GetCache().counted.clear();
}

}  // namespace Engine::Resources
