#include "core/utilities/RendererRatioToUV.h"

#include "engine/drawing/Renderer.h"

namespace Vexly::Utilities {

void RendererRatioToUV::Fields(Engine::FieldVisitor& f) {
    f("TexturePropertyName", TexturePropertyName);
    f("UseScaleInsteadOfBounds", UseScaleInsteadOfBounds);
}

void RendererRatioToUV::ApplyTiling() {
    auto* renderer = GetObject().Get<Engine::Renderer>();
    if (TexturePropertyName.empty() || !renderer || !renderer->GetMaterial()) return;
    Engine::Vector3 size =
        UseScaleInsteadOfBounds ? GetTransform().GetWorldScale() : renderer->GetBounds().Size();
    Engine::Vector2 tiling{1, 1};
    if (size.x > size.y)
        tiling.y = size.y / size.x;
    else if (size.y > 0)
        tiling.x = size.x / size.y;
    renderer->GetMaterial()->SetTextureScale(TexturePropertyName, tiling);
}

}  // namespace Vexly::Utilities
