#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/SceneObject.h"

namespace Engine {

/// A set of root objects that come and go together.
class Scene : public Tracked {
public:
    Scene(std::string name, int buildIndex) : _name(std::move(name)), _buildIndex(buildIndex) {}

    const std::string& GetName() const { return _name; }
    /// Position in the program's list of scenes; the start scene has 0, one made by code -1.
    int GetBuildIndex() const { return _buildIndex; }
    const std::vector<SceneObject*>& GetRoots() const { return _roots; }

private:
    friend class Lifecycle;
    friend class SceneObject;

    std::string _name;
    int _buildIndex;
    std::vector<SceneObject*> _roots;
};

/// The scenes that are in memory. Reading them from content is SceneLoader's work.
namespace Scenes {

Scene& Create(std::string name, int buildIndex = -1);
/// There always is one.
Scene& GetActive();
void SetActive(Scene& scene);
Scene* Find(std::string_view name);
std::vector<Scene*> GetAll();
/// Destroys the scene's objects at the end of the frame's updates, and the scene with them.
void Unload(Scene& scene);
void UnloadNow(Scene& scene);
/// For the end of the frame's updates alone.
void UnloadMarked();

/// Moves a root object to where no scene change reaches it.
void KeepAcrossScenes(SceneObject& object);
/// The scene of all kept objects, or none yet.
Scene* FindKept();

}  // namespace Scenes

/// The first active object of that name in any scene.
SceneObject* FindObject(std::string_view name);

/// All components of a type, or with an interface, on active objects; with Inactive::Included on all objects
/// of all scenes.
template <class T>
std::vector<T*> FindComponents(Inactive inactive = Inactive::Excluded) {
    std::vector<T*> all;
    for (Scene* scene : Scenes::GetAll()) {
        for (SceneObject* root : scene->GetRoots()) root->CollectBelow(all, inactive);
    }
    return all;
}
template <class T>
T* FindComponent(Inactive inactive = Inactive::Excluded) {
    auto all = FindComponents<T>(inactive);
    return all.empty() ? nullptr : all.front();
}

}  // namespace Engine
