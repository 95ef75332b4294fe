/*
 * Stands between the TouchManager and a delegate: it decides whether a new finger may be offered
 * at all, passes events on and logs the exceptions that come back. ClaimedTouches is shared with
 * the manager, which fills it after TouchBegan has returned true. LetGo empties it and cancels
 * what was held.
 */
#include "toolkit/touch/TouchHandler.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "core/debugging/Devevid.h"
#include "engine/culture/Format.h"
#include "engine/objects/Transform.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::TouchInput {

namespace {

/// Whether a new finger is the only one, or takes over from one that leaves in the same frame.
bool IsSingleTouch() {
    const auto& touches = Engine::Input::GetTouches();
    if (touches.size() != 2) return touches.size() < 2;
    // One touch that began beside one that is over gives true. Two that began together make the
    // first count 2 and give false.
    return std::ranges::count(touches, TouchPhase::Began, &TouchEvent::Phase) == 1 &&
           std::ranges::count_if(touches, &TouchEvent::IsOver) == 1;
}

}  // namespace

bool TouchHandler::TouchBegan(const TouchEvent& evt) {
    if (!IsEnabled) return false;
    if (!HandleMultipleTouch && !IsSingleTouch()) return false;
    // The older fingers are cancelled before the delegate hears of the new one, so that one press
    // is over when the next begins.
    if (HandleMultipleTouch && ShouldCancelPreviousTouches) CancelPreviousTouches(evt);
    try {
        return HasOwner() && Delegate->FingerBegin(evt);
    } catch (const std::exception& error) {
        Debugging::Devevid::LogException(TouchManager::DevevidTag, error);
        return false;
    }
}

std::string TouchHandler::ToString() const {
    const Engine::SceneObject* owner = HasOwner() ? Delegate->GetOwner() : nullptr;
    const float none = std::numeric_limits<float>::quiet_NaN();
    return Engine::Format("[TouchHandler: priority={0}, owner={1}, depth={2}]",
                          {std::string(Engine::NameOf(Priority)), owner ? owner->GetName() : "NULL",
                           owner ? owner->GetTransform().GetPosition().z : none});
}

void TouchHandler::Tell(void (ITouchHandler::*operation)(const TouchEvent&), const TouchEvent& evt) {
    try {
        // Asked for each event, as whoever heard of the one before may have destroyed the owner.
        if (HasOwner()) (Delegate->*operation)(evt);
    } catch (const std::exception& error) {
        Debugging::Devevid::LogException(TouchManager::DevevidTag, error);
    }
}

void TouchHandler::LetGo(std::optional<int> fingerThatGoesOn) {
    // Nothing is held any more when they are told: whoever hears of it may cancel all touches, too.
    for (auto& [finger, evt] : std::exchange(ClaimedTouches, {})) {
        // This finger loses its claim as well but hears of no cancel. An empty optional equals no
        // finger, so CancelAllTouches skips none.
        if (finger == fingerThatGoesOn) continue;
        // The stored event is the one with which the finger came down, so the delegate gets that
        // position and not the latest.
        evt.Phase = TouchPhase::Cancelled;
        TouchCanceled(evt);
    }
}

}  // namespace Vexly::TouchInput
