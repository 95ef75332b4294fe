#pragma once

#include "grownup/gate/AgeGateTypes.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Settings::Views {

/// Leads from the game to the grown-ups' settings, by its action, behind the parental gate.
class InfoMenuButton : public UI::Components::UIButton {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnButtonFire() override;

    // While the maker's other games are on the screen the button does nothing.

    void OnMoreAppsTapped() { _isMoreAppsNotOpened = false; }
    void OnMoreAppsClosed() { _isMoreAppsNotOpened = true; }

private:
    void OnAgeGateClosed(AgeGates::AgeGateChallengeResult result);

    AgeGates::AgeGateChallengeType _ageGateChallengeType = AgeGates::AgeGateChallengeType::Default;
    bool _showLeavingAgeGate = true;
    bool _isMoreAppsNotOpened = true;
};

}  // namespace Vexly::Settings::Views
