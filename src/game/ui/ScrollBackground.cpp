/*
 * Moves every piece along x each frame, by speed times frame time, and wraps it.
 */
#include "game/ui/ScrollBackground.h"

#include "engine/base/Time.h"

namespace Vexly::Gameplay {

void ScrollBackground::Fields(Engine::FieldVisitor& f) {
    f("m_scrollSpeed", _scrollSpeed);
    f("m_Backgrounds", _backgrounds);
    f("m_InitialPosition", _initialPosition);
    f("m_CutoffPosition", _cutoffPosition);
}

void ScrollBackground::OnFrame() {
    for (const auto& piece : _backgrounds) {
        Engine::Vector3 place = piece->GetTransform().GetPosition();
        place.x += _scrollSpeed * Engine::Time::Delta();
        // Only x changes. With the lines at 10 and -10, a piece that gets to 10.3 starts again at
        // exactly -10.
        if (place.x >= _cutoffPosition->GetPosition().x) place.x = _initialPosition->GetPosition().x;
        piece->GetTransform().SetPosition(place);
    }
}

}  // namespace Vexly::Gameplay
