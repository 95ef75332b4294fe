#pragma once

#include <optional>

#include "grownup/gate/AgeGateBuilder.h"
#include "online/downloads/DurationTracker.h"
#include "toolkit/touch/TouchHandler.h"

namespace Vexly::VexlyNetwork::Hub {

/// The gate before an app's page. What it asks, and of which app, is said to its builder before. While it is
/// open, fingers reach nothing behind it.
class ExitGate : public Engine::Tracked {
public:
    AgeGates::AgeGateBuilder Builder;

    ~ExitGate() override;
    /// Without a pass the way out stays closed. `onClosed` may destroy the gate.
    void Show(const std::function<void(std::optional<Engine::ExitPass>)>& onClosed);
    /// As if the player had cancelled. A gate that has closed stays as it is.
    void Close();

private:
    using Result = AgeGates::AgeGateChallengeResult;

    void OnClosed(Result result);
    void KeepFingersOut();
    void LetFingersIn() const;

    /// The only one who may be touched meanwhile.
    std::shared_ptr<TouchInput::TouchHandler> _nobody = std::make_shared<TouchInput::TouchHandler>();
    Downloads::Requests::DurationTracker _durationTracker;
    std::optional<Engine::ExitPass> _pass;
    bool _isOpen = false;
};

}  // namespace Vexly::VexlyNetwork::Hub
