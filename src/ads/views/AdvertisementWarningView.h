#pragma once

#include "ads/configurations/AdvertisementAdConfig.h"
#include "engine/content/SceneLoader.h"
#include "flow_ui/flow/View.h"
#include "grownup/gate/AgeGateTypes.h"

namespace Vexly::Advertising::Views {

/// Comes before screens with advertisements: tells grown-ups of them or asks how old the player is, if the
/// configuration wants that, and goes on.
class AdvertisementWarningView : public Flow::View {
public:
    using WarningAction = Configurations::AdvertisementAdConfig::eWarningViewAction;

    static constexpr const char* PASSED_AGEGATE_KEY = "PASSED_ADVERTISEMENT_AGEGATE";

    /// Subscribe with AddOnce.
    static inline Engine::Event<> OnDidPassAdWarningView;

    void Fields(Engine::FieldVisitor& f) override;
    void OnViewOpened() override;

protected:
    virtual void ShowAdvertisementMessageBox(WarningAction action);
    virtual void TriggerNextSceneFlowAction();

private:
    void ShowAdvertisementAgeGate();
    void OnAgeGateSucceeded();
    void OnAgeGateClosed(AgeGates::AgeGateChallengeResult result);

    std::string m_NextSceneActionKey = "GO_TO_MAIN_MENU";
    Engine::LoadMode m_SceneLoadingMode = Engine::LoadMode::Additive;
    std::string m_DialogMessageKey = "AGEGATE_DISABLE_ADS";
};

}  // namespace Vexly::Advertising::Views
