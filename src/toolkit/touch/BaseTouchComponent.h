#pragma once

#include <memory>
#include <string>

#include "engine/objects/SceneObject.h"
#include "toolkit/touch/TouchHandler.h"

namespace Vexly::TouchInput::Components {

/// Brings the touches of a component's object to that component. The component owns it, lets the object carry
/// a collider, and registers it when it is ready for touches.
class BaseTouchComponent : public ITouchHandler {
public:
    explicit BaseTouchComponent(Engine::Component& owner);
    virtual ~BaseTouchComponent();
    BaseTouchComponent(const BaseTouchComponent&) = delete;
    BaseTouchComponent& operator=(const BaseTouchComponent&) = delete;

    Engine::SceneObject* GetOwner() const override { return _owner.Get(); }
    const std::shared_ptr<TouchHandler>& GetTouchHandler() const { return _touchHandler; }

    /// Without a TouchManager it only notes the priority, and has to be called again when there is one.
    void RegisterTouchComponent(TouchPriority priority = TouchPriority::Lowest);
    void UnregisterTouchComponent();

protected:
    /// The owner as the interface that a kind of touch component speaks to, or an ArgumentError.
    template <class Interface>
    static Interface& Require(Engine::Component& owner, const std::string& interfaceName) {
        if (auto* found = dynamic_cast<Interface*>(&owner)) return *found;
        ThrowMissing(owner, interfaceName);
    }

private:
    [[noreturn]] static void ThrowMissing(const Engine::Component& owner, const std::string& interfaceName);

    Engine::Ref<Engine::SceneObject> _owner;
    std::shared_ptr<TouchHandler> _touchHandler = std::make_shared<TouchHandler>();
};

}  // namespace Vexly::TouchInput::Components
