#pragma once

#include "flow_ui/widgets/VUIToggleGroup.h"
#include "grownup/settings/Languages.h"
#include "grownup/settings/SettingsSection.h"

namespace Vexly::Settings::Views::Sections {

/// Lets the player choose among the game's languages. The screen and the narrator follow at once.
class LanguageSection : public SettingsSection {
public:
    using LanguageToggleButton = Languages::LanguageToggleButton;
    using Locale = Localization::Locales::Locale;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

protected:
    void Initialize(SettingsConfiguration& configuration) override;

private:
    void CreateButton(const Locale& locale, const std::string& name);
    void SetActiveButton(const Locale& locale);
    void OnActiveToggleChanged(Engine::CanvasToggle* toggle);

    /// The buttons stand below it.
    Engine::Ref<UI::VUIToggleGroup> _toggleGroup;
    Engine::Ref<LanguageToggleButton> _toggleObjectTemplate;
    std::vector<Engine::Ref<LanguageToggleButton>> _buttons;
};

}  // namespace Vexly::Settings::Views::Sections
