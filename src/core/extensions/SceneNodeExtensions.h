#pragma once

#include <string_view>

#include "engine/base/Color.h"
#include "engine/objects/SceneObject.h"

namespace Engine {
class Shader;
}

namespace Vexly::Extensions {

inline namespace SceneNodeExtensions {

template <class T>
T& GetOrAddComponent(Engine::SceneObject& self) {
    return self.GetOrAdd<T>();
}

// These reach everything below the object too, whether active or not.

void ReplaceShader(Engine::SceneObject& self, const Engine::Shader& shader,
                   const Engine::Shader& replacement);
/// Materials without a main colour stay as they are.
void ChangeShaderMainColor(Engine::SceneObject& self, Engine::Color color);
void ChangeLayersRecursively(Engine::SceneObject& self, int layer);
/// A name that no layer has changes nothing and is logged.
void ChangeLayersRecursively(Engine::SceneObject& self, std::string_view layerName);

}  // namespace SceneNodeExtensions

}  // namespace Vexly::Extensions
