#pragma once

#include "toolkit/geometry/BezierPath.h"
#include "toolkit/sprites/VexlyAnimatedSprite.h"

/// A bird that visits the other tree and comes home, again and again.
namespace MovingSample {

class Bird : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;

private:
    void ShowPath();
    Engine::Routine FlyOut();
    void FlyHome();
    void Face(float direction) { GetTransform().SetLocalScale({direction, 1, 1}); }

    Engine::Ref<Vexly::Curves::BezierPath> _path;
    /// Marks the path, once for each of its points.
    Engine::Ref<Engine::SceneObject> _dot;
    Engine::Ref<Vexly::Sprites::VexlyAnimatedSprite> _sprite;
    bool _isResting = false;
};

void Register();

}  // namespace MovingSample
