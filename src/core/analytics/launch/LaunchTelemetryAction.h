#pragma once

#include "core/initialization/ScriptableAction.h"
#include "engine/base/Event.h"

namespace Vexly::Initialization::Launch::Analytics {

/// Tells the telemetry services who plays, and that the game was launched. Content lists it among the actions
/// that end the start-up.
class LaunchTelemetryAction : public ScriptableAction {
public:
    /// The maker's network adds what it knows of the player, and logs the installation and the launch.
    static inline Engine::Event<> Launched;

    void Invoke() override;
    /// What the grown-ups have chosen; false before they have.
    static bool IsAdvertisementHelperEnabled();
};

}  // namespace Vexly::Initialization::Launch::Analytics
