#pragma once

#include "flow_ui/effects/ButtonEffects.h"
#include "grownup/settings/SettingsSection.h"

namespace Vexly::Settings::Views {

/// The title, and the button that leads back to the game.
class SettingsHeader : public Engine::Component,
                       public ISettingsConfigurable,
                       public UI::Interfaces::IVUIStylable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void SetStyle(UI::Styles::VUIStyleResource* style) override;
    void SetConfiguration(Configurations::SettingsConfiguration& configuration) override;

private:
    Engine::Ref<UI::VUIImage> _background;
    Engine::Ref<UI::VUIText> _titleText;
    std::string _landscapeLocalizationKey = "SETTINGS_TITLE_LABEL";
    std::string _portraitLocalizationKey = "SETTINGS_TITLE_LABEL_PORTRAIT";
    Engine::Ref<UI::ButtonEffects::FlowButtonEffect> _homeButtonFlowEffect;
};

/// The version and the number of the build; "dev" when one is unknown.
class SettingsVersionText : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("_text", _text); }
    void OnCreated() override;
    static std::string GetAppVersion();

private:
    Engine::Ref<UI::VUIText> _text;
};

/// Only there on the maker's own test devices.
class InternalDeviceText : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("_text", _text); }
    void OnCreated() override;
    /// Empty on all other devices.
    static std::string GetDeviceInfo();
    static bool IsDeviceAuthenticated();

private:
    Engine::Ref<UI::VUIText> _text;
};

/// In scenes from before the screen kept clear of notches by itself. It only takes itself away.
class SettingsNotchDodger : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f.Accept("_layoutGroup"); }
    void OnCreated() override { Engine::Destroy(*this); }
};

/// The rating's mark, as long as the configuration shows it.
class ESRBTag : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("_tag", _tag); }
    void OnCreated() override;

private:
    void UpdateTag();
    void OnConfigurationUpdated(Vexly::Configurations::DynamicConfiguration&) { UpdateTag(); }

    Engine::Ref<Engine::Rectangle> _tag;
};

}  // namespace Vexly::Settings::Views
