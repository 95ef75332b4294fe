/*
 * Changes the shaders, main colours and layers of an object and everything below it. Both material
 * changes go through ChangeMaterials, which takes a test and a change and applies the second where
 * the first holds. The layer changes hand the whole tree to the engine instead.
 */
#include "core/extensions/SceneNodeExtensions.h"

#include "core/debugging/Devevid.h"
#include "engine/drawing/Renderer.h"
#include "engine/objects/Layers.h"

namespace Vexly::Extensions {

using Engine::Inactive;
using Engine::Material;
using Engine::Renderer;
using Engine::SceneObject;

namespace {

/// Only renderers whose material matches get one of their own.
template <class Matches, class Change>
void ChangeMaterials(const SceneObject& root, const Matches& matches, const Change& change) {
    for (Renderer* renderer : root.GetAllBelow<Renderer>(Inactive::Included)) {
        // The test reads the shared material, since asking for the renderer's own would already
        // create one. A renderer without a material is skipped.
        auto material = renderer->GetSharedMaterial();
        if (material && matches(*material)) change(*renderer->GetMaterial());
    }
}

}  // namespace

void SceneNodeExtensions::ReplaceShader(SceneObject& self, const Engine::Shader& shader,
                                        const Engine::Shader& replacement) {
    // Shaders are compared by address, so an equal one at another address doesn't match.
    ChangeMaterials(
        self, [&](const Material& material) { return material.GetShader() == &shader; },
        [&](Material& material) { material.SetShader(&replacement); });
}

void SceneNodeExtensions::ChangeShaderMainColor(SceneObject& self, Engine::Color color) {
    ChangeMaterials(
        self, [](const Material& material) { return material.HasProperty(Engine::Shader::MainColor); },
        [&](Material& material) { material.SetColor(color); });
}

void SceneNodeExtensions::ChangeLayersRecursively(SceneObject& self, int layer) {
    self.SetLayerOfTree(layer);
}

void SceneNodeExtensions::ChangeLayersRecursively(SceneObject& self, std::string_view layerName) {
    int layer = Engine::Layers::IndexOf(layerName);
    // Index 0 is a layer too; only a negative index means that the name is unknown.
    if (layer >= 0)
        self.SetLayerOfTree(layer);
    else
        Debugging::Devevid::LogErrorFormat("SceneNodeExtensions", "There is no layer \"{0}\"", {layerName});
}

}  // namespace Vexly::Extensions
