#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <vector>

#include "engine/base/Event.h"
#include "engine/files/Files.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/SettingsAsset.h"

namespace Engine {

/// A text that the program ships, whatever its format.
struct TextAsset {
    std::string name;
    std::string text;
};

/// What the program loads by path: without the file's ending, relative to the content root, and never outside
/// it. One path always gives one object; a missing or damaged resource gives none, the damage with a logged
/// error.
namespace Resources {

void SetRoot(Path root);
const Path& GetRoot();

/// `load` makes the resource from a file; its errors are logged. The first ending that exists is taken.
using Loader = std::function<std::shared_ptr<void>(const Path& file)>;
void AddLoader(std::type_index type, std::vector<std::string> endings, Loader load);
/// For resources that refer to others: those may lie in the same folder, the content or a downloaded one.
using ReferringLoader = std::function<std::shared_ptr<void>(const Path& file, const Path& folder)>;
void AddLoader(std::type_index type, std::vector<std::string> endings, ReferringLoader load);

std::shared_ptr<void> LoadCounted(std::type_index type, std::string_view path);
/// From a folder beside the content, as a downloaded one. Each call loads it anew.
std::shared_ptr<void> LoadFrom(const Path& folder, std::type_index type, std::string_view path);
SceneObject* LoadTemplate(std::string_view path);
SettingsAsset* LoadSettings(std::string_view path);
/// Whoever asks for a template or settings asset meanwhile is part of it, and gets none.
bool IsBeingRead(std::string_view path);

/// A scene object or component gives the template or the component on it; they and settings assets stay as
/// long as the program, all else is counted.
template <class T>
auto Load(std::string_view path) {
    if constexpr (std::is_same_v<T, SceneObject>)
        return LoadTemplate(path);
    else if constexpr (std::is_base_of_v<Component, T>) {
        SceneObject* original = LoadTemplate(path);
        return original ? original->Get<T>() : nullptr;
    } else if constexpr (std::is_base_of_v<SettingsAsset, T>)
        return dynamic_cast<T*>(LoadSettings(path));
    else
        return std::static_pointer_cast<T>(LoadCounted(typeid(T), path));
}

/// What a resource refers to: from its own folder or else from the content.
template <class T>
std::shared_ptr<T> LoadNear(const Path& folder, std::string_view path) {
    if (folder != GetRoot()) {
        if (auto brought = LoadFrom(folder, typeid(T), path)) return std::static_pointer_cast<T>(brought);
    }
    return Load<T>(path);
}

/// All texts of a folder, in the order of their names.
std::vector<std::shared_ptr<TextAsset>> LoadTexts(std::string_view folder);

/// Asks for the memory of what nobody else holds. It comes back at the start of the next frame, when all that
/// is being destroyed has let go.
void ReleaseUnused();
/// Then more can be given back.
inline Event<> UnusedReleased;
/// Those of a type that are in memory.
std::vector<std::shared_ptr<void>> GetLoaded(std::type_index type);

/// Forgets everything, templates and settings assets too. For tests.
void Clear();

}  // namespace Resources

}  // namespace Engine
