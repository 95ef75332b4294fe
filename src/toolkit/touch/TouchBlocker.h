#pragma once

#include "engine/objects/Fields.h"
#include "toolkit/touch/BlockingComponent.h"

namespace Vexly::TouchInput::Components {

/// Makes its object's collider a shield for everything with a lower priority.
class TouchBlocker : public Engine::Component {
public:
    TouchPriority Priority = TouchPriority::Interface6;

    void Fields(Engine::FieldVisitor& f) override { f("Priority", Priority); }
    void OnFirstFrame() override {
        _blockingComponent = std::make_unique<BlockingComponent>(*this);
        _blockingComponent->RegisterTouchComponent(Priority);
    }
    void OnDestroyed() override { _blockingComponent = nullptr; }

private:
    std::unique_ptr<BlockingComponent> _blockingComponent;
};

}  // namespace Vexly::TouchInput::Components
