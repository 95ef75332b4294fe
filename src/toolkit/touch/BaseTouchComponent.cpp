#include "toolkit/touch/BaseTouchComponent.h"

#include "toolkit/touch/TouchManager.h"

namespace Vexly::TouchInput::Components {

BaseTouchComponent::BaseTouchComponent(Engine::Component& owner) : _owner(owner.GetObject()) {
    _touchHandler->Delegate = this;
}

BaseTouchComponent::~BaseTouchComponent() {
    UnregisterTouchComponent();
    _touchHandler->Delegate = nullptr;
    _touchHandler->ClaimedTouches.clear();
}

void BaseTouchComponent::RegisterTouchComponent(TouchPriority priority) {
    _touchHandler->Priority = priority;
    if (!TouchManager::IsInstanceNull()) TouchManager::GetInstance().AddTouchHandler(_touchHandler);
}

void BaseTouchComponent::UnregisterTouchComponent() {
    if (!TouchManager::IsInstanceNull()) TouchManager::GetInstance().RemoveTouchHandler(_touchHandler);
}

void BaseTouchComponent::ThrowMissing(const Engine::Component& owner, const std::string& interfaceName) {
    throw Engine::ArgumentError("The owner of this touch component has to implement " + interfaceName + ": " +
                                owner.GetName() + " (" + owner.GetType().name + ")");
}

}  // namespace Vexly::TouchInput::Components
