#pragma once

#include "touch_ui/scrolling/ScrollItemController.h"

namespace Vexly::Gameplay {

/// A list whose items are shown on an arc round a pivot. Its containers stay on a straight line through the
/// list: items that are to be tapped where they are seen carry buttons (see DetectButtonsInItemContainer).
class CircularScrollItemController : public UI::Scrollers::ScrollItemController {
public:
    /// Was set off by ScrollAtSpeed.
    bool IsScrollSpinStarted = false;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void InitContainers(int startItemIndex, bool isSnapping) override;

    void ScrollAtSpeed(float velocity, int index, bool scrollToClosest);
    /// Lays the items on the arc.
    void Reposition();

private:
    void Place(Engine::SceneObject& item, Engine::Vector2 toList, float angle) const;

    Engine::Ref<Engine::Transform> m_PivotPoint;
    /// Items turn with the arc.
    bool m_RotateItems = false;
    float m_CustomMomentumDecceleration = 3000;
    float m_CustomMomentumSnapSpeed = 1200;
    /// Degrees of the arc for each unit along the list.
    float m_DistanceToAngleRatio = 0.7f;
};

}  // namespace Vexly::Gameplay
