#pragma once

#include <vector>

#include "engine/drawing/Renderer.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

/// A landscape where day turns to night.
class FeedingMinigameBackground : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    /// Begins with day.
    void OnCreated() override;

    /// From 0 for day over dusk to 1 for night.
    void SetRatio(float ratio);
    void SetDayToNightRatio(float ratio) { SetRatio(ratio); }

private:
    using Renderers = std::vector<Engine::Ref<Engine::Renderer>>;

    void SetAlphas(float ratio);

    Renderers m_DayToNightRenderers;
    Renderers m_DayRenderers;
    Renderers m_DayToDuskRenderers;
    Renderers m_DuskToNightRenderers;
    /// The sun goes round it, in degrees.
    Engine::Ref<Engine::Transform> m_SunPivot;
    float m_InitialAngle = 0;
    float m_FinalAngle = 0;

    /// By the alphas.
    float m_ShownRatio = 0;
};

}  // namespace Feeding

}  // namespace Vexly::Gameplay
