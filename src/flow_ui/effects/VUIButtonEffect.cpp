/*
 * Connects an effect with the button on its own object and with the toolkit's configuration. The
 * button's events are followed only while the effect is enabled, but the configuration from
 * creation on.
 */
#include "flow_ui/effects/VUIButtonEffect.h"

namespace Vexly::UI {

using Initialization::VUIInitializer;

void VUIButtonEffect::OnCreated() {
    _button = GetObject().Get<IVUIButton>();
    VUIInitializer::ConfigurationUpdated.Add(this, &VUIButtonEffect::OnConfigurationUpdated);
    // A configuration that was loaded earlier raises no event for a late subscriber, so the
    // current one is handed over directly.
    if (const auto* configuration = VUIInitializer::GetConfiguration())
        OnConfigurationUpdated(*configuration);
}

void VUIButtonEffect::OnEnabled() {
    if (!_button) return;
    _button->Deselected.Add(this, &VUIButtonEffect::OnButtonDeselected);
    _button->Pressed.Add(this, &VUIButtonEffect::OnButtonPressed);
    _button->Released.Add(this, &VUIButtonEffect::OnButtonReleased);
    _button->Selected.Add(this, &VUIButtonEffect::OnButtonSelected);
}

void VUIButtonEffect::OnDisabled() {
    if (!_button) return;
    _button->Deselected.Remove(this, &VUIButtonEffect::OnButtonDeselected);
    _button->Pressed.Remove(this, &VUIButtonEffect::OnButtonPressed);
    _button->Released.Remove(this, &VUIButtonEffect::OnButtonReleased);
    _button->Selected.Remove(this, &VUIButtonEffect::OnButtonSelected);
}

}  // namespace Vexly::UI
