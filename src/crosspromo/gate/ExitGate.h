#pragma once

#include "grownup/gate/AgeGateBuilder.h"
#include "online/downloads/DurationTracker.h"
#include "toolkit/touch/TouchHandler.h"

namespace Vexly::VexlyNetwork::Hub {

/// The gate before an app's page. What it asks, and of which app, is said to its builder before. While it is
/// open, fingers reach nothing behind it.
class ExitGate : public Engine::Tracked {
public:
    using Result = AgeGates::AgeGateChallengeResult;

    AgeGates::AgeGateBuilder Builder;

    ~ExitGate() override;
    /// The way out is open once the result is a success. `onClosed` may destroy the gate.
    void Show(const std::function<void(Result)>& onClosed);
    /// As if the player had cancelled. A gate that has closed stays as it is.
    void Close();

private:
    void OnClosed(Result result);
    void KeepFingersOut();
    void LetFingersIn() const;

    /// The only one who may be touched meanwhile.
    std::shared_ptr<TouchInput::TouchHandler> _nobody = std::make_shared<TouchInput::TouchHandler>();
    Downloads::Requests::DurationTracker _durationTracker;
    bool _isOpen = false;
};

}  // namespace Vexly::VexlyNetwork::Hub
