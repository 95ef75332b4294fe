#pragma once

#include "engine/canvas/CanvasImage.h"

namespace Vexly::UI::Utilities {

/// Takes an image through a list of sprites, round and round.
class SpriteSwapper : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;

    void Next() { Step(1); }
    void Previous() { Step(-1); }

private:
    void Step(int change);

    Engine::Ref<Engine::CanvasImage> _image;
    std::vector<std::shared_ptr<Engine::Sprite>> _sprites;
    int _index = 0;
};

}  // namespace Vexly::UI::Utilities
