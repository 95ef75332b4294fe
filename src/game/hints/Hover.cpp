/*
 * Moves an object along a sine around the position that Init recorded. Each frame starts from that
 * position and not from the present one, so errors don't add up, but a move made by other code is
 * overwritten until Init is called again.
 */
#include "game/hints/Hover.h"

#include <cmath>

#include "core/pausing/PauseManager.h"
#include "engine/base/Time.h"

namespace Vexly::Gameplay {

using namespace Engine;

void Hover::Fields(FieldVisitor& f) {
    f("m_HoverDirection", m_HoverDirection);
    f("m_HoverOffset", m_HoverOffset);
    f("m_TimeScale", m_TimeScale);
    f("m_HoverOnStart", m_HoverOnStart);
}

void Hover::Init() {
    m_AnimationTime = 0;
    m_InitialPosition = GetTransform().GetLocalPosition();
    m_IsPaused = !m_HoverOnStart;
}

void Hover::OnFrame() {
    if (m_IsPaused || Pausing::PauseManager::GetInstance().IsPaused()) return;
    m_AnimationTime += Time::Delta() * m_TimeScale;
    // With an offset of 20 and a time scale of 1 it is 20 away after about 1.57 seconds and back
    // in the middle after 3.14.
    float offset = std::sin(m_AnimationTime) * m_HoverOffset;
    bool isVertical = m_HoverDirection == eDirection::Vertical;
    GetTransform().SetLocalPosition(m_InitialPosition +
                                    (isVertical ? Vector3{0, offset} : Vector3{offset, 0}));
}

}  // namespace Vexly::Gameplay
