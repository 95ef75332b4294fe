/*
 * Offers one toggle for each supported language and keeps toggles and game language in step.
 * Initialize() builds the buttons from the localisation service. A chosen toggle sets the locale
 * through SpeakFromNowOn(), and a locale changed elsewhere comes back through LocaleUpdated to
 * SetActiveButton().
 */
#include "grownup/settings/LanguageSection.h"

#include "core/services/CoreServices.h"
#include "localisation_audio/voiceovers/VoiceoverManager.h"

namespace Vexly::Settings::Views::Sections {

using Localization::Services::ILocalizationService;

namespace {

void SpeakFromNowOn(const Localization::Locales::Locale& locale) {
    auto service = Core::CoreServices::Get<ILocalizationService>();
    // Also breaks the circle: switching on the button of the current locale can report a toggle
    // change, which leads back here and must not set the locale again.
    if (!service || service->GetLocale() == locale) return;
    service->SetLocale(locale);
    service->SetPreferredLocale(locale);
}

}  // namespace

void LanguageSection::Fields(Engine::FieldVisitor& f) {
    SettingsSection::Fields(f);
    f("_toggleGroup", _toggleGroup);
    f("_toggleObjectTemplate", _toggleObjectTemplate);
}

// Subscribes here and not in Initialize(), which is written to run again and would add the
// handlers each time.
void LanguageSection::OnCreated() {
    if (_toggleGroup) _toggleGroup->ActiveToggleChanged.Add(this, &LanguageSection::OnActiveToggleChanged);
    if (auto service = Core::CoreServices::Get<ILocalizationService>())
        service->LocaleUpdated.Add(this, &LanguageSection::SetActiveButton);
}

void LanguageSection::Initialize(SettingsConfiguration&) {
    // The list is emptied before the old buttons go, so a handler called during the removal finds
    // none of them in _buttons.
    for (const auto& button : std::exchange(_buttons, {})) {
        if (!button) continue;
        if (_toggleGroup) _toggleGroup->RemoveToggle(button.Get());
        Engine::Destroy(button->GetObject());
    }
    auto service = Core::CoreServices::Get<ILocalizationService>();
    if (!service || !_toggleObjectTemplate) return;
    const auto& locales = service->GetSupportedLocales();
    for (const Locale& locale : locales) {
        auto isSameLanguage = [&](const Locale& other) {
            return other.GetLanguage() == locale.GetLanguage();
        };
        // The count includes the locale itself, hence more than 1. With en-GB, en-US and fr-FR,
        // English counts 2 and both names are qualified, while French counts 1 and stays plain.
        bool isQualified = std::ranges::count_if(locales, isSameLanguage) > 1;
        CreateButton(locale, Languages::LanguageData::GetEndonym(locale, isQualified));
    }
    // Has to follow the loop, since it looks for the button among those created.
    if (service->GetLocale()) SetActiveButton(*service->GetLocale());
}

// Needs _toggleObjectTemplate, which Initialize() has checked. The locale is set before the button
// joins the group, because OnActiveToggleChanged() takes no language from a button without one.
void LanguageSection::CreateButton(const Locale& locale, const std::string& name) {
    Engine::SceneObject* parent = _toggleGroup ? &_toggleGroup->GetObject() : nullptr;
    LanguageToggleButton& button = Engine::Instantiate(*_toggleObjectTemplate, parent);
    button.SetName(locale.GetID());
    button.SetLocale(locale, name);
    button.SetGroup(_toggleGroup.Get());
    if (_toggleGroup) _toggleGroup->AddToggle(&button);
    _buttons.emplace_back(button);
}

// When no button has this locale, the toggles stay as they are.
void LanguageSection::SetActiveButton(const Locale& locale) {
    for (const auto& button : _buttons) {
        if (button && button->GetLocale() == locale) return button->SetOn(true);
    }
}

void LanguageSection::OnActiveToggleChanged(Engine::CanvasToggle* toggle) {
    // Gives null for no toggle as well as for one of another kind; the language then stays, but
    // the cache is still cleared.
    auto* button = dynamic_cast<LanguageToggleButton*>(toggle);
    if (button && button->GetLocale()) SpeakFromNowOn(*button->GetLocale());
    using Audio::Voiceovers::VoiceoverManager;
    // What it has loaded is in the language from before.
    if (!VoiceoverManager::IsInstanceNull()) VoiceoverManager::GetInstance().ClearCached();
}

}  // namespace Vexly::Settings::Views::Sections
