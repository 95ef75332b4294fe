#pragma once

#include "crosspromo/apps/AppPictures.h"
#include "crosspromo/gate/ExitGate.h"
#include "engine/drawing/MeshRenderer.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::CrossPromo {

/// An app in the drawer. A tap leads to its page in the store, as a rule behind a gate for grown-ups.
class CrossPromoItem : public Engine::Component {
public:
    using Picture = VexlyNetwork::Hub::AppPictures::Picture;

    /// With the app's code.
    Engine::Event<const std::string&> ButtonFired;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    UI::Components::UIButton& GetButton() const { return *m_Button; }
    void SetApp(std::string appCode) { m_App = std::move(appCode); }
    /// None leaves what there is.
    void SetTextures(const Picture& icon, const Picture& mask, const Picture& highlight);

private:
    void OnButtonFired();
    void TellTap(const std::string& iconPath) const;
    void AskGrownUp(const std::string& iconPath);
    void OnAgeGateClosed(VexlyNetwork::Hub::ExitGate::Result result);
    void OpenProductPage() const;

    Engine::Ref<UI::Components::UIButton> m_Button;
    Engine::Ref<Engine::MeshRenderer> m_Image;
    Engine::Ref<Engine::MeshRenderer> m_Highlight;
    std::string m_App;
    Picture m_Icon;
    std::unique_ptr<VexlyNetwork::Hub::ExitGate> m_AgeGate;
};

}  // namespace Vexly::CrossPromo
