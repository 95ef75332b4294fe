/*
 * Ties a component's object to the TouchManager through a shared TouchHandler whose delegate
 * points back here. The constructor sets that pointer, and registration hands the handler to the
 * manager. The destructor unregisters it first and then cuts the pointer, because the manager may
 * hold on to the handler for longer than this object lives.
 */
#include "toolkit/touch/BaseTouchComponent.h"

#include "core/debugging/Devevid.h"
#include "engine/base/MainThread.h"
#include "engine/objects/PlaceName.h"
#include "engine/physics/Collider.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::TouchInput::Components {

BaseTouchComponent::BaseTouchComponent(Engine::Component& owner) : _owner(owner.GetObject()) {
    _touchHandler->Delegate = this;
}

BaseTouchComponent::~BaseTouchComponent() {
    UnregisterTouchComponent();
    _touchHandler->Delegate = nullptr;
    // A removed handler can stay in the manager's active list until the frame's touches are done;
    // without claims TellHolders passes over it.
    _touchHandler->ClaimedTouches.clear();
}

void BaseTouchComponent::RegisterTouchComponent(TouchPriority priority) {
    _touchHandler->Priority = priority;
    if (TouchManager::IsInstanceNull()) return;
    TouchManager::GetInstance().AddTouchHandler(_touchHandler);
    // Whatever else makes the object ready may still add one in this frame.
    Engine::MainThread::Post([owner = _owner] {
        // The closure captures the object and not this component, which may be gone when it runs.
        if (owner && !owner->Get<Engine::Collider>())
            Debugging::Devevid::LogWarning(
                "BaseTouchComponent",
                Engine::GetPlaceName(*owner) + ": no finger can reach it without a collider");
    });
}

void BaseTouchComponent::UnregisterTouchComponent() {
    if (!TouchManager::IsInstanceNull()) TouchManager::GetInstance().RemoveTouchHandler(_touchHandler);
}

void BaseTouchComponent::ThrowMissing(const Engine::Component& owner, const std::string& interfaceName) {
    throw Engine::ArgumentError("The owner of this touch component has to implement " + interfaceName + ": " +
                                owner.GetName() + " (" + owner.GetType().name + ")");
}

}  // namespace Vexly::TouchInput::Components
