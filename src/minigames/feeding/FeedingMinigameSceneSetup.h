#pragma once

#include <vector>

#include "game/sequence/SceneSetup.h"
#include "minigames/feeding/FeedingTray.h"
#include "toolkit/geometry/BezierPath.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

/// Insects follow the paths. Without any, they come from the anchors and stay somewhere between the two ends.
class FeedingMinigameSceneSetup : public SceneSetup {
public:
    Engine::Ref<FeedingTray> Tray;
    Engine::Ref<Engine::Transform> MinPositionX;
    Engine::Ref<Engine::Transform> MaxPositionX;
    std::vector<Engine::Ref<Engine::Transform>> FoodAnchors;
    std::vector<Engine::Ref<Curves::BezierPath>> Paths;

    void Fields(Engine::FieldVisitor& f) override {
        SceneSetup::Fields(f);
        f("Tray", Tray);
        f("MinPositionX", MinPositionX);
        f("MaxPositionX", MaxPositionX);
        f("FoodAnchors", FoodAnchors);
        f("Paths", Paths);
    }
};

}  // namespace Feeding

}  // namespace Vexly::Gameplay
