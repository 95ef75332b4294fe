/*
 * Takes the frame's touches from Engine::Input and brings them to the registered handlers. A
 * finger that comes down is offered to the objects under it in order, until a handler that
 * swallows touches claims it; its moves and its end then go to the handlers that hold it. Handlers
 * that have claimed a finger are listed as active, and a removed one stays listed until the
 * frame's touches are done. Delegates may add, remove or cancel handlers while they are told, so
 * the loops that call them run over copies.
 */
#include "toolkit/touch/TouchManager.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "core/debugging/Devevid.h"
#include "engine/canvas/EventSystem.h"
#include "engine/drawing/Camera.h"

namespace Vexly::TouchInput {

using Debugging::Devevid;

namespace {

bool Contains(const std::vector<TouchManager::Handler>& handlers, const TouchManager::Handler& handler) {
    return std::ranges::find(handlers, handler) != handlers.end();
}

}  // namespace

void TouchManager::Initialize() {
    SingletonComponent::Initialize();
    // Cameras that were added before this are left as the only ones.
    if (Engine::Camera* main = Engine::Camera::GetMain(); main && _cameras.empty()) AddCamera(*main);
}

const TouchManager::Handler* TouchManager::FindHandler(const Engine::SceneObject& owner) const {
    auto place = std::ranges::find(_touchHandlers, &owner, [](const auto& r) { return r.owner.Get(); });
    return place == _touchHandlers.end() ? nullptr : &place->handler;
}

bool TouchManager::IsRegistered(const Handler& handler) const {
    return std::ranges::find(_touchHandlers, handler, &Registration::handler) != _touchHandlers.end();
}

void TouchManager::AddTouchHandler(const Handler& handler) {
    Engine::SceneObject* owner = handler->Delegate ? handler->Delegate->GetOwner() : nullptr;
    if (!owner) return;
    // An object has one handler at most, as FindHandler would only find the first of two.
    if (IsRegistered(handler) || FindHandler(*owner)) {
        Devevid::LogWarningFormat(DevevidTag, "{0} was not added as it was already registered.",
                                  {handler->ToString()});
        return;
    }
    // One that comes back in the frame in which it was removed begins anew.
    if (std::erase(_activeTouchHandlersToRemove, handler) > 0) Drop(handler);
    _touchHandlers.push_back({owner, handler});
}

void TouchManager::RemoveTouchHandler(const Handler& handler) {
    std::erase_if(_touchHandlers, [&](const Registration& r) { return r.handler == handler; });
    std::erase(_allowedTouchHandlers, handler);
    // The handler stays active until UpdateTouchInput drops it, and Drop clears its claims without
    // a cancel. The second check keeps it from being noted twice.
    if (Contains(_activeTouchHandlers, handler) && !Contains(_activeTouchHandlersToRemove, handler))
        _activeTouchHandlersToRemove.push_back(handler);
}

void TouchManager::Drop(const Handler& handler) {
    if (std::erase(_activeTouchHandlers, handler) > 0) handler->ClaimedTouches.clear();
}

void TouchManager::AddToAllowableTouches(const std::vector<Handler>& handlers) {
    for (const Handler& handler : handlers) {
        if (!Contains(_allowedTouchHandlers, handler)) _allowedTouchHandlers.push_back(handler);
    }
}

void TouchManager::RemoveFromAllowableTouches(const std::vector<Handler>& handlers) {
    for (const Handler& handler : handlers) std::erase(_allowedTouchHandlers, handler);
}

void TouchManager::CancelAllTouches() {
    // Goes by registration, so a handler that was removed in this frame hears of no cancel.
    for (const auto& [owner, handler] : std::vector(_touchHandlers)) handler->CancelAllTouches();
}

void TouchManager::SetIsHandlingTouches(bool isHandlingTouches) {
    // OnFrame passes nothing on while touches aren't handled, so fingers that are held now would
    // never hear of their end.
    if (_isHandlingTouches && !isHandlingTouches) CancelAllTouches();
    _isHandlingTouches = isHandlingTouches;
}

void TouchManager::OnFrame() {
    if (IsHandlingTouches()) UpdateTouchInput();
}

void TouchManager::UpdateTouchInput(const std::function<TouchEvent(const TouchEvent&)>& transform) {
    auto touches = Engine::Input::GetTouches();
    // A negative maximum counts as 0, as it would turn into a huge number in std::size_t.
    auto count = static_cast<std::size_t>(std::max(_maxTouchesCount, 0));
    for (TouchEvent& touch : touches | std::views::take(count)) {
        const bool isMeant =
            IsTouchWithinCameraBounds(touch.Position) && !Engine::EventSystem::HasJustClosed();
        // Only a beginning is turned into a cancel. A finger that is already held may leave the
        // cameras' areas, and its holders still hear of its moves and its end.
        if (touch.Phase == TouchPhase::Began && !isMeant) touch.Phase = TouchPhase::Cancelled;
        HandleTouchEvent(transform ? transform(touch) : touch);
    }
    for (const Handler& handler : std::exchange(_activeTouchHandlersToRemove, {})) Drop(handler);
}

void TouchManager::HandleTouchEvent(const TouchEvent& evt) {
    Raise(evt);
    if (evt.Phase == TouchPhase::Began) {
        // The end of the finger that had this number before is missed while the manager is disabled.
        TouchEvent missedEnd = evt;
        missedEnd.Phase = TouchPhase::Cancelled;
        // A handler that still held finger 0 from before would otherwise be passed over in Offer
        // when the new finger 0 comes down.
        TellHolders(missedEnd);
        OfferToObjects(evt);
    } else if (evt.Phase != TouchPhase::Stationary) {
        TellHolders(evt);
    }
}

void TouchManager::Raise(const TouchEvent& evt) {
    // A listener's error is logged here, so that the handlers still get the event.
    try {
        if (evt.Phase == TouchPhase::Began) OnTouchBegan(evt);
        if (evt.Phase == TouchPhase::Moved) OnTouchMoved(evt);
        if (evt.Phase == TouchPhase::Ended) OnTouchEnded(evt);
    } catch (const std::exception& error) {
        Devevid::LogException(DevevidTag, error);
    }
}

void TouchManager::OfferToObjects(const TouchEvent& evt) {
    // Stored before the first offer, so that a delegate can already ask for this finger's hits.
    // The loop has its own copy, as the stored list may change meanwhile.
    const std::vector<TouchHit> hits = _previousTouchHits[evt.FingerId] = GetTouchHits(evt);
    for (const TouchHit& hit : hits) {
        const Handler* found =
            hit.ColliderTransform ? FindHandler(hit.ColliderTransform->GetObject()) : nullptr;
        // The pointer leads into _touchHandlers, which a delegate may change during the offer, so
        // Offer gets a copy of the handler.
        if (found && Offer(evt, Handler(*found))) return;
    }
}

bool TouchManager::Offer(const TouchEvent& evt, const Handler& handler) {
    // An empty list restricts nobody, so everybody is allowed again once its last handler has been
    // removed.
    if (!_allowedTouchHandlers.empty() && !Contains(_allowedTouchHandlers, handler)) return false;
    if (handler->ClaimedTouches.contains(evt.FingerId) || !handler->TouchBegan(evt)) return false;
    // A tap may have ended what was tapped.
    if (IsRegistered(handler)) {
        handler->ClaimedTouches[evt.FingerId] = evt;
        // It may be listed already, because of another finger or because CancelAllTouches emptied
        // its claims and left the list as it was.
        if (!Contains(_activeTouchHandlers, handler)) _activeTouchHandlers.push_back(handler);
        // A press may have led to another screen, and nobody hears of this finger's end then.
        if (!IsHandlingTouches()) handler->CancelAllTouches();
    }
    // Holds for a handler that was removed during TouchBegan, too: a tap that destroys its object
    // doesn't reach what lies behind.
    return handler->SwallowsTouches;
}

void TouchManager::TellHolders(const TouchEvent& evt) {
    // The handler that became active last hears of the event first.
    for (const Handler& handler : std::vector(_activeTouchHandlers) | std::views::reverse) {
        // Checked only when its turn comes, as a handler told before may have cancelled this one's
        // claims.
        if (!handler->ClaimedTouches.contains(evt.FingerId)) continue;
        if (evt.Phase == TouchPhase::Moved) {
            // Anew for each holder, as the one before may have moved things.
            _previousTouchHits[evt.FingerId] = GetTouchHits(evt);
            handler->TouchMoved(evt);
            continue;
        }
        // Held until it has ended, but no longer when it is cancelled, as with CancelAllTouches.
        if (evt.Phase == TouchPhase::Ended) handler->TouchEnded(evt);
        handler->ClaimedTouches.erase(evt.FingerId);
        if (evt.Phase == TouchPhase::Cancelled) handler->TouchCanceled(evt);
        // With other fingers still held it stays active, so that their events go on reaching it.
        if (handler->ClaimedTouches.empty()) std::erase(_activeTouchHandlers, handler);
    }
}

}  // namespace Vexly::TouchInput
