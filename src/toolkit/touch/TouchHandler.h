#pragma once

#include <map>
#include <optional>
#include <string>

#include "toolkit/touch/TouchEvent.h"
#include "toolkit/touch/TouchPriority.h"

namespace Engine {
class SceneObject;
}

namespace Vexly::TouchInput {

/// Hears of the fingers that a TouchHandler is offered and holds.
class ITouchHandler {
public:
    /// True claims the touch.
    virtual bool FingerBegin(const TouchEvent& evt) = 0;
    virtual void FingerCancel(const TouchEvent& evt) = 0;
    virtual void FingerEnd(const TouchEvent& evt) = 0;
    virtual void FingerMove(const TouchEvent& evt) = 0;
    /// The object that is touched.
    virtual Engine::SceneObject* GetOwner() const = 0;

protected:
    ~ITouchHandler() = default;
};

/// How one object takes touches, and which fingers it holds. Errors of the delegate are logged here, as every
/// finger's end has to reach everybody.
class TouchHandler {
public:
    /// Once it has claimed a touch, nobody behind it is offered that touch.
    bool SwallowsTouches = false;
    /// Switched off, it refuses new touches and keeps those that it holds.
    bool IsEnabled = true;
    /// None once it is destroyed.
    ITouchHandler* Delegate = nullptr;
    /// May claim a touch while other fingers are on the screen.
    bool HandleMultipleTouch = false;
    /// With several touches at once: a new one takes the place of all others.
    bool ShouldCancelPreviousTouches = false;
    TouchPriority Priority = TouchPriority::Lowest;
    /// Each finger that it holds, with the event with which that came down.
    std::map<int, TouchEvent> ClaimedTouches;

    /// False once what is touched, or its touch component, has been destroyed. Nobody hears of touches then.
    bool HasOwner() const { return Delegate && Delegate->GetOwner(); }

    /// Whether it wants the touch.
    bool TouchBegan(const TouchEvent& evt);
    void TouchMoved(const TouchEvent& evt) { Tell(&ITouchHandler::FingerMove, evt); }
    void TouchEnded(const TouchEvent& evt) { Tell(&ITouchHandler::FingerEnd, evt); }
    void TouchCanceled(const TouchEvent& evt) { Tell(&ITouchHandler::FingerCancel, evt); }

    /// Lets go of all fingers, and cancels them unless it is the current one.
    void CancelPreviousTouches(const TouchEvent& currentTouch) { LetGo(currentTouch.FingerId); }
    void CancelAllTouches() { LetGo({}); }

    /// "[TouchHandler: priority=Lowest, owner=Play, depth=20]"
    std::string ToString() const;

private:
    void Tell(void (ITouchHandler::*operation)(const TouchEvent&), const TouchEvent& evt);
    void LetGo(std::optional<int> fingerThatGoesOn);
};

}  // namespace Vexly::TouchInput
