#pragma once

#include "game/globe/GlobeBezierPath.h"
#include "game/hints/PulseHint.h"

namespace Vexly::Gameplay {

/// Where an animal stands on the globe. It turns to the viewer, and leans outwards near the rim.
class GlobeBillboard : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnAfterFrame() override;

    void PlayHint(bool looping);
    void StopHint();
    PulseHint* GetHint() const { return m_Hint.Get(); }
    /// In seconds; 0 without a hint.
    float GetHintDuration() const;
    /// The route to the animal that comes after this one.
    GlobeBezierPath* GetDrawingPath() const { return m_Path.Get(); }

private:
    static constexpr float HINT_DURATION_MULTIPLIER = 1.5f;

    Engine::Ref<PulseHint> m_Hint;
    Engine::Ref<GlobeBezierPath> m_Path;
};

}  // namespace Vexly::Gameplay
