/*
 * Stores the configuration for a row, colours it from the style, and shows or hides its container
 * by the answer of IsSectionEnabled.
 */
#include "grownup/settings/SettingsSection.h"

namespace Vexly::Settings::Views::Sections {

void SettingsSection::Fields(Engine::FieldVisitor& f) {
    VUIExpandableSection::Fields(f);
    f("Background", _background);
    f("Label", _label);
    f("SectionContainer", _sectionContainer);
    f("SectionId", _sectionId);
}

void SettingsSection::SetStyle(UI::Styles::VUIStyleResource* style) {
    if (!style) return;
    if (_background) _background->SetColor(Engine::Color(style->NeutralColor));
    if (_label) _label->SetColor(style->ButtonTextColors.Normal);
}

void SettingsSection::SetConfiguration(SettingsConfiguration& configuration) {
    // Stored before the check, because IsSectionEnabled reads _configuration. An enabled row is
    // only filled here, not shown; UpdateEnabledStatus does that.
    _configuration = configuration;
    IsSectionEnabled() ? Initialize(configuration) : SetSectionActive(false);
}

void SettingsSection::SetSectionActive(bool isActive) {
    if (_sectionContainer) _sectionContainer->GetObject().SetActive(isActive);
}

}  // namespace Vexly::Settings::Views::Sections
