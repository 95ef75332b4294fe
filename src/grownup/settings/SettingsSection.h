#pragma once

#include "core/configurations/IConfigurable.h"
#include "flow_ui/sections/VUIExpandableSection.h"
#include "grownup/settings/SettingsConfiguration.h"

namespace Vexly::Settings {

/// Gets the configuration when the screen is loaded, and whenever there is a newer one.
using ISettingsConfigurable = Vexly::Configurations::IConfigurable<Configurations::SettingsConfiguration>;

}  // namespace Vexly::Settings

namespace Vexly::Settings::Views::Sections {

/// A row of the settings, which the configuration may hide by its id.
class SettingsSection : public UI::VUIExpandableSection,
                        public ISettingsConfigurable,
                        public UI::Interfaces::IVUIStylable {
public:
    using SettingsConfiguration = Configurations::SettingsConfiguration;

    void Fields(Engine::FieldVisitor& f) override;
    void SetStyle(UI::Styles::VUIStyleResource* style) override;
    /// May hide the row at once. It appears again with UpdateEnabledStatus.
    void SetConfiguration(SettingsConfiguration& configuration) override;
    void UpdateEnabledStatus() { SetSectionActive(IsSectionEnabled()); }

    virtual bool IsSectionEnabled() const {
        return _configuration && _configuration->IsSectionEnabled(_sectionId);
    }

protected:
    /// With every configuration that doesn't hide the row.
    virtual void Initialize(SettingsConfiguration& /*configuration*/) {}
    SettingsConfiguration* GetConfiguration() const { return _configuration.Get(); }

private:
    void SetSectionActive(bool isActive);

    Engine::Ref<UI::VUIImage> _background;
    Engine::Ref<UI::VUIText> _label;
    Engine::Ref<Engine::Rectangle> _sectionContainer;
    std::string _sectionId;
    Engine::Ref<SettingsConfiguration> _configuration;
};

}  // namespace Vexly::Settings::Views::Sections
