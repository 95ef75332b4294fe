#pragma once

#include "engine/device/ExitPass.h"
#include "flow_ui/effects/VUIButtonEffect.h"
#include "flow_ui/widgets/VUIText.h"

namespace Vexly::Legal {

/// Opens a page over the game, behind a gate if that is wanted. Only scenes and the notice's document say
/// which page, and whether it has a gate.
class OpenLinkButtonEffect : public Vexly::UI::VUIButtonEffect {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnButtonPressed(IVUIButton& button) override;

    void OpenURL(const Engine::ExitPass& pass);
    virtual void LogTelemetry();

private:
    friend class LegalLink;
    friend class LegalESRBButtonEffect;
    void Open();

    Engine::Ref<Vexly::UI::VUIText> _text;
    std::string _url;
    bool _useAgeGate = false;
};

/// Leads to the page of the body that rated the game, as the configuration says.
/// The settings have one of their own.
class LegalESRBButtonEffect : public OpenLinkButtonEffect {
public:
    void OnButtonPressed(IVUIButton& button) override;
    void LogTelemetry() override;
};

class TelemetryEventButtonEffect : public Vexly::UI::VUIButtonEffect {
public:
    void OnButtonReleased(IVUIButton& button) override;
};

}  // namespace Vexly::Legal
