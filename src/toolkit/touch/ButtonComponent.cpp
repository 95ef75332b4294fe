/*
 * Turns the moves and the end of claimed fingers into calls on the IButton. Whether a finger is on
 * the button is read from the hits that the TouchManager stored for it. The manager renews them
 * before each move but not before an end, which is judged by the last move or the beginning.
 */
#include "toolkit/touch/ButtonComponent.h"

#include <algorithm>
#include <ranges>

#include "toolkit/touch/TouchManager.h"

namespace Vexly::TouchInput::Components {

bool ButtonComponent::IsOnButton(int fingerId) const {
    // The button may have been hidden since.
    if (!GetOwner()->IsActiveInScene()) return false;
    return std::ranges::any_of(TouchManager::GetInstance().GetRaycastHitsList(fingerId),
                               [&](const TouchHit& hit) { return hit.IsOn(GetOwner()); });
}

void ButtonComponent::FingerMove(const TouchEvent& evt) {
    auto handler = GetTouchHandler();
    // With a threshold of 10, a finger that came down at x=100 is cancelled on reaching x=110.
    if (CancelThreshold > 0 && Distance(FingerBeginPosition, evt.Position) >= CancelThreshold)
        handler->CancelAllTouches();
    // Whoever hears of the cancelling may destroy the button.
    if (!handler->HasOwner()) return;
    // A cancel just above has emptied ClaimedTouches, so OnButtonUp then follows OnButtonCancel.
    if (std::ranges::any_of(handler->ClaimedTouches | std::views::keys,
                            [&](int finger) { return IsOnButton(finger); }))
        _button.OnButtonDown();
    else
        _button.OnButtonUp();
}

void ButtonComponent::FingerEnd(const TouchEvent& evt) {
    // The ending finger is still among the claims, as TellHolders erases it only after this call.
    for (int finger : GetTouchHandler()->ClaimedTouches | std::views::keys) {
        // Another finger still holds the button down.
        if (finger != evt.FingerId && IsOnButton(finger)) return;
    }
    if (IsOnButton(evt.FingerId))
        _button.OnButtonFire();
    else
        _button.OnButtonCancel();
}

}  // namespace Vexly::TouchInput::Components
