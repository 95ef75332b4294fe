#pragma once

#include "engine/content/Resources.h"
#include "engine/device/ExitPass.h"
#include "flow_ui/effects/VUIButtonEffect.h"
#include "grownup/settings/SettingsSection.h"

namespace Vexly::Settings::ButtonEffects {

using Configurations::SettingsConfiguration;
using Configurations::SettingsUrlType;

/// Leads to the internet, for which it needs a connection and a grown-up.
class AgeGateButtonEffect : public UI::VUIButtonEffect, public ISettingsConfigurable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnButtonReleased(IVUIButton& button) override;
    /// May name another action, or do without the gate.
    void OnConfigurationUpdated(const VexlyUIConfiguration& configuration) override;
    void SetConfiguration(SettingsConfiguration& configuration) override;

    const std::string& GetAgeGateFlowAction() const { return _ageGateFlowAction; }

protected:
    /// Says why when they aren't.
    virtual bool ArePreconditionsSatisfied() const;
    virtual void OnAgeGateCancellation() {}
    virtual void OnAgeGateFailure() {}
    virtual void OnAgeGateSuccess(const Engine::ExitPass& pass) = 0;
    const SettingsConfiguration* GetConfiguration() const { return _configuration.Get(); }

private:
    friend class ESRBButtonEffect;

    std::string _ageGateFlowAction = "GO_TO_AGE_GATE";
    Engine::Ref<SettingsConfiguration> _configuration;
    /// Says below the question that the game will be left.
    bool _showLeavingAgeGate = true;
    /// Only scenes and documents may do without.
    bool _useAgeGate = true;
};

/// Opens a link of the configuration, in the browser or over the game.
class OpenUrlButtonEffect : public AgeGateButtonEffect {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OpenUrl(const Engine::ExitPass& pass) const;

protected:
    void OnAgeGateSuccess(const Engine::ExitPass& pass) override { OpenUrl(pass); }
    virtual std::string GetUrl() const;
    /// Lets subclasses change the script that runs in the opened page.
    virtual std::string ProcessJavascript(const std::string& source) const { return source; }

private:
    void OpenNativeWebView(const std::string& url, const Engine::ExitPass& pass) const;

    SettingsUrlType _urlType = SettingsUrlType::None;
    bool _useNativeWebView = false;
    std::shared_ptr<Engine::TextAsset> _javascriptSource;
};

/// Opens the page of a document or, as long as it has none, shows its text, which needs neither a connection
/// nor a gate.
class UrlAltPopupButtonEffect : public OpenUrlButtonEffect {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnButtonReleased(IVUIButton& button) override;
    void OpenAlternatePopup() const;

protected:
    using Getter = std::string (SettingsConfiguration::*)() const;
    UrlAltPopupButtonEffect(Getter title, Getter text) : _title(title), _text(text) {}

private:
    Getter _title;
    Getter _text;
    /// Else it stands there like the message of any dialog.
    bool _isMessageTextScrollable = true;
};

class PrivacyPolicyButtonEffect : public UrlAltPopupButtonEffect {
public:
    PrivacyPolicyButtonEffect()
        : UrlAltPopupButtonEffect(&SettingsConfiguration::GetPrivacyPolicyTitle,
                                  &SettingsConfiguration::GetPrivacyPolicy) {}
};
class UserAgreementButtonEffect : public UrlAltPopupButtonEffect {
public:
    UserAgreementButtonEffect()
        : UrlAltPopupButtonEffect(&SettingsConfiguration::GetUserAgreementTitle,
                                  &SettingsConfiguration::GetUserAgreement) {}
};
/// Fills the device into the page's form.
class HelpAndFaqOpenUrlButtonEffect : public UrlAltPopupButtonEffect {
public:
    HelpAndFaqOpenUrlButtonEffect()
        : UrlAltPopupButtonEffect(&SettingsConfiguration::GetHelpAndFaqTitle,
                                  &SettingsConfiguration::GetHelpAndFaq) {}

protected:
    std::string ProcessJavascript(const std::string& source) const override;
};

/// The page of the body that rates the game, as the configuration has it.
class ESRBButtonEffect final : public OpenUrlButtonEffect {
public:
    void OnCreated() override;
    void OnButtonReleased(IVUIButton& button) override;

protected:
    std::string GetUrl() const override;
};

/// The store's page of the game.
class RateThisAppButtonEffect : public AgeGateButtonEffect {
protected:
    void OnAgeGateSuccess(const Engine::ExitPass& pass) override;
};

/// Its page is gone; scenes may still have the button.
class MoreAppsButtonEffect : public AgeGateButtonEffect {
protected:
    void OnAgeGateSuccess(const Engine::ExitPass& pass) override;
};

}  // namespace Vexly::Settings::ButtonEffects
