#pragma once

#include "engine/objects/Component.h"

namespace Vexly::Gameplay {

/// Stands in scenes with a main camera of their own: the game's is switched off while they are there.
class GameScene : public Engine::Component {
public:
    void OnCreated() override;
    void OnDestroyed() override;
};

}  // namespace Vexly::Gameplay
