#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "core/patterns/SingletonComponent.h"
#include "engine/physics/Physics.h"
#include "toolkit/touch/TouchHandler.h"
#include "toolkit/touch/TouchHit.h"
#include "toolkit/touch/TouchLock.h"

namespace Engine {
class Camera;
}

namespace Vexly::TouchInput {

/// Offers every new touch to the objects under the finger, the first by priority and then the nearest.
/// Whoever claims it hears of the finger until that leaves the screen, wherever it goes.
class TouchManager : public Patterns::Singleton::SingletonComponent<TouchManager> {
public:
    using Handler = std::shared_ptr<TouchHandler>;
    static constexpr std::string_view DevevidTag = "VEXLY_TOUCH_INPUT";

    // Every finger, before any handler hears of it.
    Engine::Event<const TouchEvent&> OnTouchBegan;
    Engine::Event<const TouchEvent&> OnTouchMoved;
    Engine::Event<const TouchEvent&> OnTouchEnded;

    /// An object has one handler; a second one is refused with a logged warning.
    void AddTouchHandler(const Handler& handler);
    /// What the handler still holds is forgotten at the end of the frame.
    void RemoveTouchHandler(const Handler& handler);

    /// While there are any, nobody else can claim new touches.
    void AddToAllowableTouches(const std::vector<Handler>& handlers);
    void RemoveFromAllowableTouches(const std::vector<Handler>& handlers);
    void ClearAllowableTouches() { _allowedTouchHandlers.clear(); }

    void CancelAllTouches();
    /// Neither switched off nor locked.
    bool IsHandlingTouches() const { return _isHandlingTouches && !TouchLock::IsAnyInForce(); }
    /// Switching it off cancels all touches. Whoever wants them back at some time holds a TouchLock instead.
    void SetIsHandlingTouches(bool isHandlingTouches);
    /// How many fingers count at once.
    int GetMaxTouchesCount() const { return _maxTouchesCount; }
    void SetMaxTouchesCount(int count) { _maxTouchesCount = count; }

    void AddCamera(Engine::Camera& camera);
    bool HasCamera(const Engine::Camera& camera) const;
    void RemoveCamera(Engine::Camera& camera);

    /// What lay under the finger when it last came down or moved, in the order in which it is offered
    /// touches. A finger that never came down is a KeyNotFoundError.
    const std::vector<TouchHit>& GetRaycastHitsList(int fingerId) const;
    std::vector<TouchHit> GetTouchHits(const TouchEvent& evt) const;
    bool IsTouchWithinCameraBounds(Engine::Vector2 position) const;

    /// One frame's touches, each changed first by `transform`.
    void UpdateTouchInput(const std::function<TouchEvent(const TouchEvent&)>& transform = {});
    void HandleTouchEvent(const TouchEvent& evt);

    void OnFrame() override;

protected:
    void Initialize() override;

private:
    struct Registration {
        Engine::Ref<Engine::SceneObject> owner;
        Handler handler;
    };

    const Handler* FindHandler(const Engine::SceneObject& owner) const;
    bool IsRegistered(const Handler& handler) const;
    /// Takes the handler out of the active ones, and its fingers from it.
    void Drop(const Handler& handler);

    void Raise(const TouchEvent& evt);
    void OfferToObjects(const TouchEvent& evt);
    /// True when nobody else is to be offered the touch.
    bool Offer(const TouchEvent& evt, const Handler& handler);
    void TellHolders(const TouchEvent& evt);

    void CollectHits(const TouchEvent& evt, const Engine::Camera& camera, std::vector<TouchHit>& hits) const;
    void AddHit(const TouchEvent& evt, const Engine::Collider& collider, float distance,
                std::vector<TouchHit>& hits) const;

    std::vector<Registration> _touchHandlers;
    /// Those that hold a finger, or held one that was cancelled.
    std::vector<Handler> _activeTouchHandlers;
    std::vector<Handler> _activeTouchHandlersToRemove;
    std::vector<Handler> _allowedTouchHandlers;
    std::vector<Engine::Ref<Engine::Camera>> _cameras;
    std::map<int, std::vector<TouchHit>> _previousTouchHits;
    int _maxTouchesCount = 5;
    bool _isHandlingTouches = true;
};

}  // namespace Vexly::TouchInput
