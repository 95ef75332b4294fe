/*
 * Runs the landing page from loading to closing. Loading starts the timed event, asks for the
 * drawer under the page's location name and starts the music; after that OnFrame fades the white
 * sheet away. While the drawer is missing or has no controller, EnableDrawer waits for
 * ConfigurationUpdated and is tried again from there. Losing and gaining focus hides and shows the
 * drawer, and closing ends the timing, drops a wait that is still open and disables the drawer. A
 * page that is to be skipped does none of the loading work and sends the flow's next action once
 * it has opened.
 */
#include "crosspromo/drawer/CrossPromoView.h"

#include <cmath>

#include "core/analytics/VexlyTelemetry.h"
#include "crosspromo/drawer/CrossPromoInitializer.h"
#include "crosspromo/telemetry/DrawerUserActivity.h"
#include "engine/base/Time.h"
#include "flow_ui/flow/FlowManager.h"
#include "grownup/gate/AgeGateTelemetry.h"
#include "localisation_audio/audio/AudioManager.h"
#include "network/distribution/AppDistributor.h"
#include "network/service/VexlyNetworkService.h"

namespace Vexly::CrossPromo {

using Analytics::VexlyTelemetry;
using VexlyNetwork::Hub::DrawerUserActivity;

namespace {

constexpr const char* LocationName = "LandingPage";
constexpr const char* TimedEventName = "CrossPromo.CrossPromoScene.TimeSpent";

/// Doesn't make a drawer when there is none.
CrossPromoDrawer* FindDrawer() {
    return CrossPromoDrawer::IsInstanceNull() ? nullptr : &CrossPromoDrawer::GetInstance();
}

// Leaves the audio as it is when the settings, the audio manager or the name of the track is
// missing.
void PlayCrossPromoMusic() {
    auto* framework = Initialization::FrameworkSettings::GetInstance();
    auto* settings = framework ? framework->Get<CrossPromoSettings>() : nullptr;
    auto* audio = Audio::AudioManager::GetInstance();
    if (!settings || !audio || settings->CrossPromoSceneMusic.empty()) return;
    audio->PlayMusic(settings->CrossPromoSceneMusic, true, 1);
    audio->SetMusicAsLooping(true);
}

}  // namespace

void CrossPromoView::Fields(Engine::FieldVisitor& f) {
    View::Fields(f);
    f("m_Friends", m_Friends);
    f("m_CenterContinueButton", m_CenterContinueButton);
    f("m_WhiteScreenRenderer", m_WhiteScreenRenderer);
}

void CrossPromoView::OnCreated() {
    View::OnCreated();
    // Without a drawer the duration stays 0, and the first call of OnFrame that finds the sheet
    // active ends the fade.
    if (auto* drawer = FindDrawer()) m_FadeDuration = drawer->GetConfiguration().CrossPromoSceneFadeInTime;
    DrawerUserActivity::AddTelemetry(DrawerUserActivity::Keys::EntryPoint, LocationName);
    auto tellContinued = [] { VexlyTelemetry::LogEvent("CrossPromo.CrossPromoScene.ContinueButtonPressed"); };
    if (m_CenterContinueButton) m_CenterContinueButton->ButtonFiredResponse.Add(tellContinued, this);
}

// With no drawer the answer is no, so the page is shown and waits for one. It is worked out afresh
// on loading and on opening.
bool CrossPromoView::ShouldSkipLandingPage() {
    auto* drawer = FindDrawer();
    return drawer && (drawer->GetConfiguration().SkipLandingPage || drawer->ShouldSkipLocation(LocationName));
}

void CrossPromoView::OnViewLoaded(const Engine::TablePtr& parameters) {
    View::OnViewLoaded(parameters);
    if (ShouldSkipLandingPage()) return;
    VexlyTelemetry::StartTimedEvent(TimedEventName);
    VexlyTelemetry::LogEvent("CrossPromo.CrossPromoScene.Impressions");
    EnableDrawer();
    PlayCrossPromoMusic();
}

/// A drawer that the server hasn't described yet would be taken away at once.
void CrossPromoView::EnableDrawer() {
    auto* drawer = FindDrawer();
    if (!drawer || !drawer->GetController())
        return CrossPromoDrawer::ConfigurationUpdated.AddOnce(this, &CrossPromoView::OnConfigurationUpdated);
    // The friends are moved before the drawer is enabled, so it doesn't come up over them.
    KeepClearOf(*drawer);
    drawer->Enable(LocationName);
}

void CrossPromoView::KeepClearOf(const CrossPromoDrawer& drawer) const {
    auto location = drawer.GetConfiguration().FindLocation(LocationName);
    if (!m_Friends || !location || location->TrayOrientation != eScreenPosition::TOP) return;
    Engine::Transform& friends = m_Friends->GetTransform();
    const Engine::Vector3 place = friends.GetLocalPosition();
    // The sign is forced, not flipped: a y of 120 becomes -120, and -120 stays, so a second call
    // does no harm.
    friends.SetLocalPosition({place.x, -std::abs(place.y), place.z});
}

void CrossPromoView::OnConfigurationUpdated(CrossPromoConfiguration&) {
    // Must come before EnableDrawer, which subscribes again while there is still no controller.
    // The other way round, this would drop the new wait.
    CrossPromoDrawer::ConfigurationUpdated.Remove(this, &CrossPromoView::OnConfigurationUpdated);
    EnableDrawer();
}

void CrossPromoView::OnViewOpened() {
    View::OnViewOpened();
    if (ShouldSkipLandingPage()) TriggerLandingPageNextAction();
}

void CrossPromoView::OnFocusLost() {
    View::OnFocusLost();
    if (auto* drawer = FindDrawer()) drawer->SetVisible(false);
}

void CrossPromoView::OnFocusGain() {
    View::OnFocusGain();
    if (auto* drawer = FindDrawer()) drawer->SetVisible(true);
}

void CrossPromoView::TriggerLandingPageNextAction() {
    Flow::FlowManager::GetInstance().TriggerAction("NEXT_ACTION");
}

void CrossPromoView::OnFrame() {
    if (!m_WhiteScreenRenderer || !m_WhiteScreenRenderer->GetObject().IsActive()) return;
    m_FadeTimer += Engine::Time::Delta();
    const bool isOver = m_FadeTimer >= m_FadeDuration;
    Engine::Material& white = *m_WhiteScreenRenderer->GetMaterial();
    Engine::Color color = white.GetColor();
    // With a duration of 0.5 and a timer of 0.125 the alpha is 0.75. A duration of 0 always counts
    // as over, so it is never divided by.
    color.a = isOver ? 0 : 1 - m_FadeTimer / m_FadeDuration;
    white.SetColor(color);
    // Switching the object off also ends the work here, as the check at the top then returns on
    // every later frame.
    m_WhiteScreenRenderer->GetObject().SetActive(!isOver);
}

void CrossPromoView::OnAppPaused(bool isPaused) {
    if (!isPaused) return;
    auto* store = VexlyNetwork::Services::VexlyNetworkService::GetDistributor();
    // The reason is noted before the next action is sent, since that may close the page and with
    // it the activity it belongs to.
    DrawerUserActivity::AddTelemetry(DrawerUserActivity::Keys::CloseReason,
                                     store && store->IsStoreViewActive() ? "PromptOpen" : "CloseApp");
    TriggerLandingPageNextAction();
}

void CrossPromoView::OnViewClosed() {
    View::OnViewClosed();
    VexlyTelemetry::EndTimedEvent(TimedEventName);
    DrawerUserActivity::CloseVNLandingPage();
    AgeGates::AgeGateTelemetry::ClearAgeGateTelemetry();
    // Otherwise a configuration that comes late would enable the drawer for a page that has
    // closed.
    CrossPromoDrawer::ConfigurationUpdated.Remove(this, &CrossPromoView::OnConfigurationUpdated);
    if (auto* drawer = FindDrawer()) drawer->Disable();
}

}  // namespace Vexly::CrossPromo
