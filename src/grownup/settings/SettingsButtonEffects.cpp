/*
 * Carries out what a settings button does when it is released. AgeGateButtonEffect fixes the
 * order: check the connection, show the age gate if it is in use, then call OnAgeGateSuccess with
 * an exit pass. Subclasses fill in that last step, and those that open links get their address
 * from the virtual GetUrl. Two kinds step in before this path begins: the document buttons show a
 * text while they have no address, and the ESRB button sets the gate flag from its logo.
 */
#include "grownup/settings/SettingsButtonEffects.h"

#include "core/debugging/Devevid.h"
#include "core/services/CoreServices.h"
#include "core/services/IPlatformService.h"
#include "core/services/UngatedExits.h"
#include "engine/device/DeviceInfo.h"
#include "flow_ui/dialogs/DialogBuilder.h"
#include "flow_ui/dialogs/SystemDialogs.h"
#include "grownup/gate/AgeGateBuilder.h"
#include "grownup/rating/RateThisAppManager.h"
#include "grownup/settings/SettingsInitializer.h"
#include "video_device/webviews/NativeWebViewManager.h"

namespace Vexly::Settings::ButtonEffects {

using Flow::Prompts::DialogBuilder;
using Flow::Prompts::NetworkReachabilityDialog;
using WebViews::NativeWebViewManager;
using WebViews::NativeWebViewOption;

namespace {

/// For a text in single quotes, in a script that may stand in a page.
std::string EscapeForScript(const std::string& text) {
    std::string escaped;
    for (char c : text) {
        // A raw line break isn't allowed within a quoted script string, so it is written as a
        // backslash and a letter.
        if (c == '\n' || c == '\r') {
            escaped += c == '\n' ? "\\n" : "\\r";
            continue;
        }
        // "</script>" becomes "<\/script>", which doesn't end the script in a page, while the
        // string keeps its value.
        if (c == '\\' || c == '\'' || (c == '/' && escaped.ends_with('<'))) escaped += '\\';
        escaped += c;
    }
    return escaped;
}

// Goes to the initializer's configuration, not to the effect's own, so it doesn't depend on
// SetConfiguration having run. Without a configuration a default-constructed logo answers.
ExternalLogo GetESRBLogo() {
    const auto* configuration = Initialization::SettingsInitializer::GetConfiguration();
    return configuration ? configuration->GetESRBLogo() : ExternalLogo();
}

}  // namespace

void AgeGateButtonEffect::Fields(Engine::FieldVisitor& f) {
    VUIButtonEffect::Fields(f);
    // Only the name is passed here, as no member belongs to it.
    f.Accept("_challengeType");
    f("_showLeavingAgeGate", _showLeavingAgeGate);
    f("_useAgeGate", _useAgeGate);
}

bool AgeGateButtonEffect::ArePreconditionsSatisfied() const {
    return NetworkReachabilityDialog::EvaluateConnectivity({}, {});
}

void AgeGateButtonEffect::OnButtonReleased(IVUIButton&) {
    if (!ArePreconditionsSatisfied()) return;
    // OnAgeGateSuccess can't be called without a pass, so the way around the gate takes one from
    // UngatedExits.
    if (!_useAgeGate) return OnAgeGateSuccess(Core::UngatedExits::GetPass());
    AgeGates::AgeGateBuilder gate;
    gate.ShowLeavingAgeGate = _showLeavingAgeGate;
    gate.Cancelled.Add(this, &AgeGateButtonEffect::OnAgeGateCancellation);
    gate.Failed.Add(this, &AgeGateButtonEffect::OnAgeGateFailure);
    gate.PassGiven.Add(this, &AgeGateButtonEffect::OnAgeGateSuccess);
    gate.ShowAgeGate();
}

void AgeGateButtonEffect::OnConfigurationUpdated(const VexlyUIConfiguration& configuration) {
    const auto& all = configuration.GetButtonEffectsSettings();
    auto own = all.find(ConfigID);
    // An effect without an entry of its own keeps its settings, and an entry with an empty action
    // keeps the earlier action.
    if (own == all.end()) return;
    if (!own->second.GetFlowAction().empty()) _ageGateFlowAction = own->second.GetFlowAction();
    own->second.UseAgeGate(_useAgeGate);
}

void AgeGateButtonEffect::SetConfiguration(SettingsConfiguration& configuration) {
    _configuration = configuration;
    // Overwrites the action, so one set by OnConfigurationUpdated lasts only if that call comes
    // after this one.
    _ageGateFlowAction = configuration.GetAgeGateFlowAction();
}

void OpenUrlButtonEffect::Fields(Engine::FieldVisitor& f) {
    AgeGateButtonEffect::Fields(f);
    f("_urlType", _urlType);
    f("_useNativeWebView", _useNativeWebView);
    f("_javascriptSource", _javascriptSource);
}

std::string OpenUrlButtonEffect::GetUrl() const {
    return GetConfiguration() ? GetConfiguration()->GetUrl(_urlType) : "";
}

void OpenUrlButtonEffect::OpenUrl(const Engine::ExitPass& pass) const {
    std::string url = GetUrl();
    if (url.empty()) return;
    if (_useNativeWebView) return OpenNativeWebView(url, pass);
    if (auto platform = Core::CoreServices::Get<Platforms::IPlatformService>())
        platform->GetUriHandler().Open(url, pass);
}

void OpenUrlButtonEffect::OpenNativeWebView(const std::string& url, const Engine::ExitPass& pass) const {
    std::vector<NativeWebViewOption> options;
    // ProcessJavascript runs only when the button has a script with text; a subclass can change
    // that script but can't bring one by itself.
    if (_javascriptSource && !_javascriptSource->text.empty())
        options.push_back(NativeWebViewOption::Javascript(ProcessJavascript(_javascriptSource->text)));
    NativeWebViewManager::GetInstance().OpenNativeWebView(url, pass, options);
}

void UrlAltPopupButtonEffect::Fields(Engine::FieldVisitor& f) {
    OpenUrlButtonEffect::Fields(f);
    f("IsMessageTextScrollable", _isMessageTextScrollable);
}

void UrlAltPopupButtonEffect::OnButtonReleased(IVUIButton& button) {
    // Decided before the base class checks the connection, which is why the text opens offline.
    // The address is asked for at each press, so one that a later configuration brings takes over.
    GetUrl().empty() ? OpenAlternatePopup() : OpenUrlButtonEffect::OnButtonReleased(button);
}

void UrlAltPopupButtonEffect::OpenAlternatePopup() const {
    if (!GetConfiguration()) return;
    DialogBuilder dialog;
    // A dialog with room to read.
    dialog.FlowAction = "GO_TO_DOCUMENT";
    // The subclass's constructor chose these getters: for PrivacyPolicyButtonEffect this calls
    // GetPrivacyPolicyTitle.
    dialog.TitleText = (GetConfiguration()->*_title)();
    (_isMessageTextScrollable ? dialog.ScrollMessageText : dialog.MessageText) =
        (GetConfiguration()->*_text)();
    dialog.ShowDialog();
}

std::string HelpAndFaqOpenUrlButtonEffect::ProcessJavascript(const std::string& source) const {
    namespace DeviceInfo = Engine::DeviceInfo;
    // With the system "OS 1" and the model "A" the script begins with var vexlyFormData='OS 1\nA';
    // and the variable then holds two lines. It stands before the source so that the source can
    // read it.
    return "var vexlyFormData='" + EscapeForScript(DeviceInfo::GetOperatingSystem()) + "\\n" +
           EscapeForScript(DeviceInfo::Model) + "';\n" + source;
}

void ESRBButtonEffect::OnCreated() {
    OpenUrlButtonEffect::OnCreated();
    // Visibility is settled here, at creation, while CanTap and the address are read again at each
    // press.
    GetObject().SetActive(GetESRBLogo().Show);
}

void ESRBButtonEffect::OnButtonReleased(IVUIButton& button) {
    ExternalLogo logo = GetESRBLogo();
    if (!logo.CanTap) return;
    // Must be set before the base method reads it; the value from the scene gives way to the
    // logo's at each press.
    _useAgeGate = logo.UseAgeGate;
    OpenUrlButtonEffect::OnButtonReleased(button);
}

std::string ESRBButtonEffect::GetUrl() const {
    // The address comes with the logo, so _urlType has no say for this button.
    return GetESRBLogo().Url;
}

void RateThisAppButtonEffect::OnAgeGateSuccess(const Engine::ExitPass& pass) {
    Ratings::RateThisAppManager::GetInstance().HandleRateItPressed(pass);
}

void MoreAppsButtonEffect::OnAgeGateSuccess(const Engine::ExitPass&) {
    Debugging::Devevid::LogException(
        "VexlySettings", "MoreApps is no longer supported. Vexly Network code should be invoked here!");
}

}  // namespace Vexly::Settings::ButtonEffects
