/*
 * Button effects that open web pages and report presses. A press first passes the connectivity
 * check, then, if wanted, the age gate; both ways end in OpenURL, which needs an exit pass. The
 * logo's effect fills in the page and the gate setting from the configuration before it joins the
 * same path.
 */
#include "grownup/legal/LegalButtonEffects.h"

#include "core/services/UngatedExits.h"
#include "flow_ui/dialogs/SystemDialogs.h"
#include "grownup/gate/AgeGateBuilder.h"
#include "grownup/legal/LegalPopupTelemetry.h"
#include "grownup/legal/LegalRequirementsManager.h"
#include "video_device/webviews/NativeWebViewManager.h"

namespace Vexly::Legal {

void OpenLinkButtonEffect::Fields(Engine::FieldVisitor& f) {
    VUIButtonEffect::Fields(f);
    f("_text", _text);
    f("_url", _url);
    f("_useAgeGate", _useAgeGate);
}

void OpenLinkButtonEffect::OnButtonPressed(IVUIButton&) {
    Flow::Prompts::NetworkReachabilityDialog::EvaluateConnectivity([this] { Open(); }, {});
}

void OpenLinkButtonEffect::Open() {
    if (!_useAgeGate) return OpenURL(Core::UngatedExits::GetPass());
    AgeGates::AgeGateBuilder gate;
    // The gate hands its pass straight to OpenURL, so the page opens only once a pass is given.
    gate.PassGiven.Add(this, &OpenLinkButtonEffect::OpenURL);
    gate.ShowAgeGate();
}

void OpenLinkButtonEffect::OpenURL(const Engine::ExitPass& pass) {
    // Logged here and not on the press, so a press that gets no pass leaves no link event.
    LogTelemetry();
    WebViews::NativeWebViewManager::GetInstance().OpenNativeWebView(_url, pass);
}

void OpenLinkButtonEffect::LogTelemetry() {
    LegalPopupTelemetry::LogEvent("Link", {{"Link", _text ? _text->GetValue() : ""}});
}

void LegalESRBButtonEffect::OnButtonPressed(IVUIButton& button) {
    const auto* configuration = LegalRequirementsManager::GetConfiguration();
    if (!configuration || !configuration->GetEsrbLogo().CanTap) return;
    // Copied at each press, so a configuration that was loaded again counts at once.
    _url = configuration->GetEsrbLogo().Url;
    _useAgeGate = configuration->GetEsrbLogo().UseAgeGate;
    OpenLinkButtonEffect::OnButtonPressed(button);
}

void LegalESRBButtonEffect::LogTelemetry() {
    LegalPopupTelemetry::LogEvent("Logo", {{"Logo", "ESRB"}});
}

void TelemetryEventButtonEffect::OnButtonReleased(IVUIButton&) {
    LegalPopupTelemetry::LogEvent(LegalPopupTelemetry::Events::ConfirmPressed);
}

}  // namespace Vexly::Legal
