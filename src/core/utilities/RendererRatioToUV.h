#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace Vexly::Utilities {

/// Keeps the texture of a stretched object square: it spans the longer side and is cut off along the shorter.
class RendererRatioToUV : public Engine::Component {
public:
    std::string TexturePropertyName = "_MainTex";
    /// Measures the object's scale in place of what its renderer shows.
    bool UseScaleInsteadOfBounds = false;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override { ApplyTiling(); }

    void ApplyTiling();
};

}  // namespace Vexly::Utilities
