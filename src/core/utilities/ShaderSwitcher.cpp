#include "core/utilities/ShaderSwitcher.h"

#include "core/extensions/SceneNodeExtensions.h"
#include "engine/drawing/Renderer.h"

namespace Vexly::Utilities {

void ShaderSwitcher::Fields(Engine::FieldVisitor& f) {
    f("OriginalShaderName", OriginalShaderName);
    f("NewShaderName", NewShaderName);
    f("MainColor", MainColor);
}

void ShaderSwitcher::SwitchShader() {
    const Engine::Shader* original = Engine::Shader::Find(OriginalShaderName);
    const Engine::Shader* replacement = Engine::Shader::Find(NewShaderName);
    if (original && replacement) Extensions::ReplaceShader(GetObject(), *original, *replacement);
    Extensions::ChangeShaderMainColor(GetObject(), MainColor);
}

void ShaderSwitcher::OnAfterFrame() {
    auto* renderer = GetObject().Get<Engine::Renderer>();
    const auto& material = renderer ? renderer->GetSharedMaterial() : nullptr;
    if (!material) return;
    const Engine::Shader* shader = material->GetShader();
    if (!shader || shader->GetName() != NewShaderName || material->GetColor() != MainColor) SwitchShader();
}

}  // namespace Vexly::Utilities
