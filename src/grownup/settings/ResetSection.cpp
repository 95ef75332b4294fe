/*
 * Leads from the reset button to the confirmation prompt of the shared reset handler.
 */
#include "grownup/settings/ResetSection.h"

namespace Vexly::Settings::Views::Sections {

void ResetSection::Fields(Engine::FieldVisitor& f) {
    SettingsSection::Fields(f);
    f("_resetButton", _resetButton);
}

void ResetSection::OnCreated() {
    if (_resetButton) _resetButton->Released.Add(this, &ResetSection::OnResetButtonReleased);
}

void ResetSection::OnResetButtonReleased(UI::Interfaces::IVUIButton&) {
    // Checked at each press, because the handler is static and may be unset by then.
    if (SettingsConfiguration::ResetHandler) SettingsConfiguration::ResetHandler->ShowConfirmationPrompt();
}

}  // namespace Vexly::Settings::Views::Sections
