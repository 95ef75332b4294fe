#pragma once

#include <string_view>
#include <vector>

#include "engine/content/Resources.h"
#include "engine/objects/Scene.h"

namespace Vexly::Initialization::InitializerUtility {

/// References to targets that don't exist get no copy.
template <class T>
std::vector<Engine::Ref<T>> Instantiate(const std::vector<Engine::Ref<T>>& targets) {
    std::vector<Engine::Ref<T>> copies;
    for (const auto& target : targets) {
        if (target) copies.push_back(Engine::Instantiate(*target));
    }
    return copies;
}

/// A copy of the template at the path, or none when there is no such template.
template <class T>
T* CreateResourceInstance(std::string_view path) {
    T* original = path.empty() ? nullptr : Engine::Resources::Load<T>(path);
    return original ? &Engine::Instantiate(*original) : nullptr;
}

inline void KeepAcrossScenes(const std::vector<Engine::Ref<Engine::SceneObject>>& targets) {
    for (const auto& target : targets) {
        if (target) Engine::Scenes::KeepAcrossScenes(*target);
    }
}

}  // namespace Vexly::Initialization::InitializerUtility
