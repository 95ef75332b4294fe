/*
 * Shows one advertisement between two screens. Opening the view starts a timer and a preload; a
 * successful preload shows the advertisement, and its display or pause stops the timer. A failure,
 * the timer's end or the end of the advertisement leads to GoToNextScene, which unsubscribes and
 * triggers the action from the content.
 */
#include "ads/views/AdvertisementIntroView.h"

#include "ads/helper/AdvertisementHelper.h"
#include "ads/services/AdvertisementStatusHandler.h"
#include "flow_ui/flow/FlowManager.h"

namespace Vexly::Advertising::Views {

using Flow::FlowManager;
using Helpers::AdvertisementHelper;
using Services::AdStatusListener;
using Services::AdvertisementStatusHandler;

void AdvertisementIntroView::Fields(Engine::FieldVisitor& f) {
    View::Fields(f);
    f("m_ActionKey", m_ActionKey);
}

void AdvertisementIntroView::OnViewOpened() {
    View::OnViewOpened();
    m_IsGoingOn = false;
    if (!AdvertisementHelper::CanShowAdvertisement(LOCATION_NAME, false)) return GoToNextScene();
    AdvertisementStatusHandler::RegisterAdvertisementCallbacks(this,
                                                               &AdvertisementIntroView::OnAdStatusReceived);
    // Handlers and timer are ready before the preload starts, because its result can arrive within
    // that call.
    AdvertisementHelper::OnPreloadResult.AddOnce(this, &AdvertisementIntroView::OnPreloadResult);
    m_TimeoutTimer.SetHandlingPauseManager(true);
    m_TimeoutTimer.OnDone = [this] { GoToNextScene(); };
    m_TimeoutTimer.Start(static_cast<float>(AdvertisementHelper::IntroAdvertisementTimeOutTime()));
    AdvertisementHelper::PreloadAdvertisement(LOCATION_NAME);
}

void AdvertisementIntroView::OnFrame() {
    m_TimeoutTimer.Update();
}

// A failure for another location is ignored, and the timer runs on.
void AdvertisementIntroView::OnPreloadResult(bool success, const std::string& location) {
    if (success)
        AdvertisementHelper::ShowAdvertisement(LOCATION_NAME);
    else if (location == LOCATION_NAME)
        GoToNextScene();
}

void AdvertisementIntroView::OnAdStatusReceived(AdStatusListener& adService) {
    using enum Services::AdvertisementServiceStatus;
    switch (adService.GetStatus()) {
        case AdDisplayed:
            return StopTimer();
        case AdPaused:
            return OnInterstitialClick();
        case AdClosedByUser:
        case AdDismissed:
            return GoToNextScene();
        case AdDisplayFailed:
            // Another location's failed display doesn't end this screen.
            if (adService.GetAdInfo().LastShownLocation == LOCATION_NAME) GoToNextScene();
            return;
        default:
            return;
    }
}

void AdvertisementIntroView::GoToNextScene() {
    // Several endings can arrive, such as a timeout and then a failure; only the first gets past
    // this line until the view opens again.
    if (std::exchange(m_IsGoingOn, true)) return;
    StopTimer();
    // A preload that finishes late must not show its advertisement over the next screen.
    AdvertisementHelper::OnPreloadResult.Remove(this, &AdvertisementIntroView::OnPreloadResult);
    AdvertisementStatusHandler::UnRegisterAdvertisementCallbacks(this,
                                                                 &AdvertisementIntroView::OnAdStatusReceived);
    Start(TriggerAction());
}

Engine::Routine AdvertisementIntroView::TriggerAction() {
    while (FlowManager::GetInstance().IsBusy()) co_await Engine::NextFrame{};
    FlowManager::GetInstance().TriggerAction(m_ActionKey);
}

}  // namespace Vexly::Advertising::Views
