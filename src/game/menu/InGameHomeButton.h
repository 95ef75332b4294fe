#pragma once

#include "core/utilities/Timer.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Gameplay {

/// Leads from a minigame back to the main menu, as the device's back key does some seconds after the start.
class InGameHomeButton : public UI::Components::UIButton {
public:
    void OnCreated() override;
    void OnFrame() override;
    void OnButtonFire() override;
    /// A disabled one can't be seen.
    void SetEnabled(bool isEnabled) override;

private:
    bool CanQuitByKey() const;

    Utilities::Timer m_CanExitTimer{3};
};

}  // namespace Vexly::Gameplay
