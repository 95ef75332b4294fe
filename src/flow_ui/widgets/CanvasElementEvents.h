#pragma once

#include "engine/base/Event.h"
#include "engine/canvas/CanvasUpdates.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::UI::Utilities {

/// Tells when the canvas has laid its object out: once after it was enabled, and after each forced rebuild.
class CanvasElementEvents : public Engine::Component, public Engine::CanvasElement {
public:
    Engine::Event<> LayoutCompleted;
    /// Raised at each stage of the canvas's layout pass.
    Engine::Event<> Rebuilt;

    void OnEnabled() override { Engine::CanvasUpdates::Register(*this); }
    void OnDisabled() override { Engine::CanvasUpdates::Unregister(*this); }

    /// Lays the object out at once.
    void ForceRebuild();

    void Rebuild(Engine::CanvasStage) override { Rebuilt(); }
    void LayoutComplete() override { LayoutCompleted(); }
};

}  // namespace Vexly::UI::Utilities
