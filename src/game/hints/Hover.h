/*
 * Declares the hovering component and the direction it can take. The clock stands still while it
 * is paused, so Resume goes on from the same point of the sine.
 */
#pragma once

#include "engine/base/EnumNames.h"
#include "engine/objects/Fields.h"

namespace Vexly::Gameplay {

enum class eDirection { Horizontal, Vertical };
constexpr auto EnumNames(eDirection) {
    return std::to_array<Engine::EnumName<eDirection>>(
        {{eDirection::Horizontal, "Horizontal"}, {eDirection::Vertical, "Vertical"}});
}

/// Bobs gently around the place where it stands.
class Hover : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override { Init(); }
    void OnFrame() override;

    /// Begins anew around the present place.
    void Init();
    // Init sets this flag anew from m_HoverOnStart, so a pause holds only if it comes after Init.
    void Pause() { m_IsPaused = true; }
    void Resume() { m_IsPaused = false; }

private:
    eDirection m_HoverDirection = eDirection::Vertical;
    // The distance to either side: 20 makes a path of 40.
    float m_HoverOffset = 20;
    float m_TimeScale = 1;
    bool m_HoverOnStart = true;

    /// In radians.
    float m_AnimationTime = 0;
    Engine::Vector3 m_InitialPosition;
    bool m_IsPaused = false;
};

}  // namespace Vexly::Gameplay
