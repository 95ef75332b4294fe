#pragma once

#include "engine/objects/Component.h"

namespace Vexly::Analytics::Debugging {

/// Buttons by which developers tell things of the game by hand.
class GuiTelemetryTest : public Engine::Component {
public:
    void OnDrawGui() override;

private:
    void StartContext() const;

    bool _enableTelemetry = true;
};

}  // namespace Vexly::Analytics::Debugging
