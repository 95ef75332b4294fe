#pragma once

#include "localisation_audio/localisation/ILocalizationService.h"
#include "touch_ui/buttons/ToggleButtonGroup.h"
#include "touch_ui/panels/UIPanel.h"

/// Friends that greet the player in any language.
namespace LocalesSample {

using Vexly::Localization::Services::ILocalizationService;

/// Shows the texts once the program knows the player's language, and lets the player choose another one.
class LanguageChoice : public Vexly::Patterns::Observer::Observer {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override { Start(WaitForLocale()); }
    void OnNotify(Vexly::Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

private:
    Engine::Routine WaitForLocale();
    /// Logs where texts are looked for, and what a price looks like.
    void Report(const ILocalizationService::Locale& locale);

    Engine::Ref<Engine::SceneObject> _texts;
    Engine::Ref<Vexly::UI::Components::UIButton> _button;
    Engine::Ref<Vexly::UI::Components::UIPanel> _panel;
    /// In the order of the buttons' ids.
    std::vector<std::string> _locales;
};

void Register();

}  // namespace LocalesSample
