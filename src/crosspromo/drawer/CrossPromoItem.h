#pragma once

#include "crosspromo/apps/AppPictures.h"
#include "crosspromo/apps/IconResolution.h"
#include "crosspromo/gate/ExitGate.h"
#include "engine/drawing/MeshRenderer.h"
#include "grownup/rating/RateThisAppManager.h"
#include "network/distribution/AppDistributor.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::CrossPromo {

/// One picture on its way from the network.
struct CrossPromoImageData {
    enum class eDownloadResult { NONE, SUCCESS, ERROR };

    eDownloadResult Result = eDownloadResult::NONE;
    std::string Url;
    std::string Filename;
    std::shared_ptr<Engine::Texture> Image = std::make_shared<Engine::Texture>(0, 0);
    bool IsDownloading = false;
    bool IsQueued = false;
};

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

    void OpenProductPage(VexlyNetwork::Distribution::eStoreLoading loadType,
                         const Engine::ExitPass& pass) const;

    static int GetScreenScale() { return VexlyNetwork::Hub::IconResolution::GetScreenScale(); }
    /// How large icons should be, in pixels.
    static Engine::Vector3 GetButtonResolution();
    /// In lower case; none when the store doesn't say.
    static std::optional<std::string> GetStoreRegionCode() {
        return Ratings::RateThisAppManager::GetStoreRegionCode();
    }

private:
    void OnButtonFired();
    void TellTap(const std::string& iconPath) const;
    void AskGrownUp(const std::string& iconPath);
    void OnAgeGateClosed(const std::optional<Engine::ExitPass>& pass);

    Engine::Ref<UI::Components::UIButton> m_Button;
    Engine::Ref<Engine::MeshRenderer> m_Image;
    Engine::Ref<Engine::MeshRenderer> m_Highlight;
    std::string m_App;
    Picture m_Icon;
    std::unique_ptr<VexlyNetwork::Hub::ExitGate> m_AgeGate;
};

}  // namespace Vexly::CrossPromo
