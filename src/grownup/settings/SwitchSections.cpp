/*
 * Ties a switch to a preference through LoadState and SaveState, and hides the advertisement row
 * while its service is absent or forbids the choice.
 */
#include "grownup/settings/SwitchSections.h"

#include "core/services/CoreServices.h"

#include "grownup/settings/IAdvertisementSwitch.h"

namespace Vexly::Settings::Views::Sections {

void ToggleSwitchSection::Fields(Engine::FieldVisitor& f) {
    SettingsSection::Fields(f);
    f("_toggleSwitch", _toggleSwitch);
}

void ToggleSwitchSection::OnCreated() {
    if (!_toggleSwitch) return;
    // Set before subscribing, so that showing the saved state doesn't save it again.
    _toggleSwitch->SetOn(LoadState());
    _toggleSwitch->ValueChanged.Add(this, &ToggleSwitchSection::SaveState);
}

bool AdvertisementsSection::IsSectionEnabled() const {
    auto advertisements = Core::CoreServices::Get<IAdvertisementSwitch>();
    return SettingsSection::IsSectionEnabled() && advertisements && advertisements->CanToggleAdvertisement();
}

}  // namespace Vexly::Settings::Views::Sections
