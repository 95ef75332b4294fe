#pragma once

#include "engine/drawing/Renderer.h"
#include "toolkit/colours/ColorRampResource.h"

namespace Vexly::Colors {

/// Gives the renderer beside it, or another one, a material of its own that shows a colour ramp. Disabling
/// puts the old material back.
class DynamicColorRamp : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnDisabled() override;

    ColorRampResource* GetResource() const { return _resource.Get(); }
    std::shared_ptr<Engine::Texture> GetTexture() const;
    void UpdateMaterial();
    /// In a material that is the renderer's own from then on. One without such a property stays as it is.
    void SetMaterialTexture(Engine::Renderer* targetRenderer, const std::string& propertyName,
                            const std::shared_ptr<Engine::Texture>& texture);

private:
    Engine::Ref<ColorRampResource> _resource;
    std::string _texturePropertyName = "_RampTex";
    Engine::Ref<Engine::Renderer> _renderer;
    /// The renderer's before it got one of its own.
    std::shared_ptr<Engine::Material> _sourceMaterial;
};

}  // namespace Vexly::Colors
