#pragma once

#include "flow_ui/widgets/VUIButton.h"
#include "grownup/settings/SettingsSection.h"

namespace Vexly::Settings::Views::Sections {

/// Offers to begin the game anew, when the game can do that.
class ResetSection : public SettingsSection {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    bool IsSectionEnabled() const override {
        return SettingsSection::IsSectionEnabled() && SettingsConfiguration::ResetHandler;
    }

private:
    void OnResetButtonReleased(UI::Interfaces::IVUIButton& button);

    Engine::Ref<UI::VUIButton> _resetButton;
};

}  // namespace Vexly::Settings::Views::Sections
