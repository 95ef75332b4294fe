#pragma once

#include "ads/services/AdStatusListener.h"
#include "flow_ui/flow/View.h"

namespace Vexly::Advertising::Views {

/// A screen for one advertisement. It goes on when that is over, or doesn't come in time.
class AdvertisementIntroView : public Flow::View {
public:
    static constexpr const char* LOCATION_NAME = "IntroVideo";

    void Fields(Engine::FieldVisitor& f) override;
    void OnViewOpened() override;
    void OnFrame() override;
    /// Then only the end of the advertisement leads on.
    void StopTimer() { m_TimeoutTimer.Stop(); }
    void GoToNextSceneClose() { GoToNextScene(); }

protected:
    virtual void OnInterstitialClick() { StopTimer(); }
    /// Once for each opening, when the flow has time.
    virtual void GoToNextScene();

private:
    void OnPreloadResult(bool success, const std::string& location);
    void OnAdStatusReceived(Services::AdStatusListener& adService);
    Engine::Routine TriggerAction();

    Vexly::Utilities::Timer m_TimeoutTimer;
    std::string m_ActionKey;
    bool m_IsGoingOn = false;
};

}  // namespace Vexly::Advertising::Views
