#include "grownup/legal/LegalButtonEffects.h"

#include "flow_ui/dialogs/SystemDialogs.h"
#include "grownup/gate/AgeGateBuilder.h"
#include "grownup/legal/LegalPopupTelemetry.h"
#include "grownup/legal/LegalRequirementsManager.h"
#include "video_device/webviews/NativeWebViewManager.h"

namespace Vexly::Legal {

using AgeGates::AgeGateChallengeResult;

void OpenLinkButtonEffect::Fields(Engine::FieldVisitor& f) {
    VUIButtonEffect::Fields(f);
    f("_text", _text);
    f("_url", Url);
    f("_useAgeGate", UseAgeGate);
}

void OpenLinkButtonEffect::OnButtonPressed(IVUIButton&) {
    Flow::Prompts::NetworkReachabilityDialog::EvaluateConnectivity([this] { Open(); }, {});
}

void OpenLinkButtonEffect::Open() {
    if (!UseAgeGate) return OpenURL();
    AgeGates::AgeGateBuilder gate;
    gate.Closed.Add(this, &OpenLinkButtonEffect::OnGateClosed);
    gate.ShowAgeGate();
}

void OpenLinkButtonEffect::OnGateClosed(AgeGateChallengeResult result) {
    if (result == AgeGateChallengeResult::Success) OpenURL();
}

void OpenLinkButtonEffect::OpenURL() {
    LogTelemetry();
    WebViews::NativeWebViewManager::GetInstance().OpenNativeWebView(Url);
}

void OpenLinkButtonEffect::LogTelemetry() {
    LegalPopupTelemetry::LogEvent("Link", {{"Link", _text ? _text->GetValue() : ""}});
}

void LegalESRBButtonEffect::OnButtonPressed(IVUIButton& button) {
    const auto* configuration = LegalRequirementsManager::GetConfiguration();
    if (!configuration || !configuration->GetEsrbLogo().CanTap) return;
    Url = configuration->GetEsrbLogo().Url;
    UseAgeGate = configuration->GetEsrbLogo().UseAgeGate;
    OpenLinkButtonEffect::OnButtonPressed(button);
}

void LegalESRBButtonEffect::LogTelemetry() {
    LegalPopupTelemetry::LogEvent("Logo", {{"Logo", "ESRB"}});
}

void TelemetryEventButtonEffect::OnButtonReleased(IVUIButton&) {
    LegalPopupTelemetry::LogEvent(LegalPopupTelemetry::Events::ConfirmPressed);
}

}  // namespace Vexly::Legal
