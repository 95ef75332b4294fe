/*
 * Takes a tap on the button through the parental gate to the flow action that opens the settings.
 * OnButtonFire() decides whether the tap counts and whether a gate is needed, and
 * OnAgeGateClosed() acts on the result.
 */
#include "grownup/settings/InfoMenuButton.h"

#include "core/services/CoreServices.h"
#include "flow_ui/dialogs/DialogBuilder.h"
#include "grownup/gate/AgeGateBuilder.h"
#include "grownup/settings/IAdvertisementSwitch.h"
#include "grownup/settings/SettingsInitializer.h"

namespace Vexly::Settings::Views {

using AgeGates::AgeGateChallengeResult;
using Initialization::SettingsInitializer;

void InfoMenuButton::Fields(Engine::FieldVisitor& f) {
    UIButton::Fields(f);
    f("_ageGateChallengeType", _ageGateChallengeType);
    f("_showLeavingAgeGate", _showLeavingAgeGate);
    f("_isMoreAppsNotOpened", _isMoreAppsNotOpened);
    // Registered by name, next to the fields, so that they can be reached from outside the code.
    f.Operation("OnMoreAppsTapped", this, &InfoMenuButton::OnMoreAppsTapped);
    f.Operation("OnMoreAppsClosed", this, &InfoMenuButton::OnMoreAppsClosed);
}

void InfoMenuButton::OnButtonFire() {
    UIButton::OnButtonFire();
    auto advertisements = Core::CoreServices::Get<IAdvertisementSwitch>();
    // Without an advertisement service only the other games can hold the button back.
    if (!_isMoreAppsNotOpened || (advertisements && advertisements->IsAttemptingToShowAd())) return;
    const auto* configuration = SettingsInitializer::GetConfiguration();
    // Only a configuration that says so skips the gate; when there is none yet, the gate is shown.
    // Skipping reports a success to the same handler, so both ways end alike.
    if (configuration && !configuration->ShouldUseAgeGate())
        return OnAgeGateClosed(AgeGateChallengeResult::Success);
    AgeGates::AgeGateBuilder gate;
    gate.ChallengeType = _ageGateChallengeType;
    gate.ShowLeavingAgeGate = _showLeavingAgeGate;
    gate.Closed.Add(this, &InfoMenuButton::OnAgeGateClosed);
    gate.ShowAgeGate();
}

void InfoMenuButton::OnAgeGateClosed(AgeGateChallengeResult result) {
    // Any other result leaves the player where they were.
    if (result == AgeGateChallengeResult::Success) Flow::Prompts::DialogBuilder::TriggerFlowAction(ActionKey);
}

}  // namespace Vexly::Settings::Views
