#pragma once

#include "engine/canvas/CanvasImage.h"
#include "flow_ui/styles/VUIStyle.h"

namespace Vexly::UI {

class VUIImage : public Engine::CanvasImage, public Interfaces::IVUIElement {
public:
    /// Shows all of it, one pixel to a unit. None changes nothing.
    void SetTexture(std::shared_ptr<const Engine::Texture> texture) {
        if (texture) SetSprite(std::make_shared<Engine::Sprite>(std::move(texture), 1.0f));
    }
};

}  // namespace Vexly::UI
