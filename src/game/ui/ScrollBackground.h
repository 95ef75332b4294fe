#pragma once

#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Gameplay {

/// Pieces of a background that pass by, and begin again at the start line once they reach the other one.
class ScrollBackground : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;

private:
    /// To the right, in units each second.
    float _scrollSpeed = 0;
    std::vector<Engine::Ref<Engine::SceneObject>> _backgrounds;
    Engine::Ref<Engine::Transform> _initialPosition;
    Engine::Ref<Engine::Transform> _cutoffPosition;
};

}  // namespace Vexly::Gameplay
