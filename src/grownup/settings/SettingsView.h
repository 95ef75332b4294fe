#pragma once

#include "flow_ui/dialogs/VUIView.h"
#include "grownup/settings/SettingsSection.h"

namespace Vexly::Settings::Views {

/// The grown-ups' screen. Only its own camera draws while it is open.
class SettingsView : public Flow::VUIView {
public:
    using SettingsConfiguration = Configurations::SettingsConfiguration;

    void Fields(Engine::FieldVisitor& f) override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OnViewOpened() override;
    void OnFocusGain() override;
    void OnViewClosed() override;

private:
    void AddCustomButton(const Engine::SceneObject& original);
    void SetUpNavigation();
    void OnConfigurationUpdated(SettingsConfiguration& configuration);
    void UpdateEnabledSections();

    /// Its children are the rows, named "Row00", "Row01" and so on.
    Engine::Ref<Engine::SceneObject> _content;
};

}  // namespace Vexly::Settings::Views
