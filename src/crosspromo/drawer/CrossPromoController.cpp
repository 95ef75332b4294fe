/*
 * Runs the drawer's tray: decides when it is hidden, closed behind its handle or open, and fills
 * it with icons. Initialize must come before Enable, which reads the configuration; Enable picks a
 * place, and EvaluateStartState its first state. A new state is stored in ChangeState, which leads
 * to Show or Hide, while Open and Close wrap it with telemetry. A finished download loads the
 * configuration again and updates the items, and an active tray then follows its content.
 */
#include "crosspromo/drawer/CrossPromoController.h"

#include <algorithm>
#include <cmath>

#include "ads/helper/AdvertisementHelper.h"
#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "core/networking/VexlyInternetReachability.h"
#include "crosspromo/apps/AppIcons.h"
#include "crosspromo/drawer/CrossPromoDrawer.h"
#include "crosspromo/drawer/CrossPromoUI.h"
#include "crosspromo/telemetry/DrawerUserActivity.h"
#include "engine/base/Time.h"
#include "grownup/gate/AgeGateTelemetry.h"
#include "online/downloads/ContentProvider.h"

namespace Vexly::CrossPromo {

using Analytics::VexlyTelemetry;
using Debugging::Devevid;
using Downloads::Requests::ContentProvider;
using Networking::VexlyInternetReachability;
using VexlyNetwork::Hub::DrawerUserActivity;
using Keys = DrawerUserActivity::Keys;

namespace {

constexpr const char* Tag = "CrossPromoDrawer";
constexpr const char* UnknownLocation =
    "Location '{0}' was triggered to be Enabled but that location was not found in the CrossPromo.json";
constexpr const char* EnabledTwice =
    "Location '{0}' has already been Enabled and another Enable on this location was attempted. Make sure to "
    "call Disable() before trying to Enable another location.";
constexpr const char* StillEnabled =
    "Location '{0}' has already been Enabled and an Enable on location {1} was attempted. Calling Disable() "
    "on Location '{0}'. Make sure to Disable a location before Enabling another.";
/// Idle seconds between two scrolls.
constexpr float ScrollTimeout = 3;

}  // namespace

void CrossPromoController::Fields(Engine::FieldVisitor& f) {
    f("m_ScrollItemController", m_ScrollItemController);
    f("m_ScrollSpeed", m_ScrollSpeed);
    f("m_ScrollTouchController", m_ScrollTouchController);
}

void CrossPromoController::OnCreated() {
    m_UI = GetObject().Get<CrossPromoUI>();
    m_ScrollItemController->SetScrollVelocity(m_ScrollSpeed);
    m_InitialScrollItemPadding = m_ScrollItemController->FixedPadding;
    m_UI->VisibilityChanged.Add(this, &CrossPromoController::OnVisibilityChanged);
    m_UI->TrayScaleChange.Add(this, &CrossPromoController::OnTrayScaleChange);
    m_UI->TrayButtonFired.Add(this, &CrossPromoController::OnTrayButtonFired);
    m_UI->HideButtonFired.Add(this, &CrossPromoController::OnHideButtonFired);
    m_Items.ButtonFired.Add(this, &CrossPromoController::OnIconItemFired);
    // From here on events can arrive before Initialize, which is why DownloadTextures allows for a
    // missing configuration.
    VexlyInternetReachability::GetInstance().ReachabilityChanged.Add(
        this, &CrossPromoController::OnInternetReachabilityChanged);
}

void CrossPromoController::Initialize(CrossPromoConfiguration& configuration) {
    m_Configuration = configuration;
    ContentProvider::RequiresCachedAssetCleanup();
    m_UI->Configure(configuration);
    Advertising::Helpers::AdvertisementHelper::SwitchedOn.AddOnce(this,
                                                                  &CrossPromoController::DownloadTextures);
    DownloadTextures();
}

void CrossPromoController::Enable(const std::string& name) {
    auto location = m_Configuration->FindLocation(name);
    if (!location) return Devevid::LogErrorFormat(Tag, UnknownLocation, {name});
    if (m_CurrentLocation && name == m_CurrentLocationName)
        return Devevid::LogErrorFormat(Tag, EnabledTwice, {name});
    if (m_CurrentLocation) {
        Devevid::LogWarningFormat(Tag, StillEnabled, {m_CurrentLocationName, name});
        CrossPromoDrawer::GetInstance().Disable();
    } else if (!location->Enabled) {
        return CrossPromoDrawer::GetInstance().Disable();
    }
    m_CurrentLocation = std::move(location);
    m_CurrentLocationName = name;
    m_UI->SetToAnchor(m_CurrentLocation->TrayOrientation);
    // The place is current by now, even if its limit for this run is used up. The count rises
    // before the network test, so an attempt made offline counts too.
    if (!m_CurrentLocation->TrayIsAvailable()) return;
    ++m_CurrentLocation->CurrentCountTrayWasAvailable;
    if (!VexlyInternetReachability::GetInstance().IsInternetReachable()) return;
    m_PauseAutoOpen = false;
    EvaluateStartState();
}

// With TrayHiddenUntilCount 2, TrayClosedUntilCount 3 and TrayOpenFrequency 2, a count of 1 hides
// tray and handle, 2 leaves the handle, and 3 and 5 open the tray, as 0 % 2 and 2 % 2 are 0.
// Hiding is tested first, so it wins where the two limits overlap.
void CrossPromoController::EvaluateStartState() {
    CrossPromoLocation& location = *m_CurrentLocation;
    const int count = CrossPromoDrawer::GetCount(location.FrequencyCountType);
    const int countSinceClosed = count - location.TrayClosedUntilCount;
    if (count < location.TrayHiddenUntilCount) {
        ChangeState(eState::HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON);
    } else if (countSinceClosed < 0) {
        ChangeState(eState::HIDE_WITH_TRAY_BUTTON);
    } else if (location.TrayCanStartOpen() && location.TrayOpenFrequency != 0 &&
               countSinceClosed % location.TrayOpenFrequency == 0) {
        // The frequency was tested for 0 before the remainder was taken, which would otherwise
        // divide by 0. Counting here lets TrayCanStartOpen refuse once MaxCountOpen is reached.
        ++location.CurrentCountTrayStartedOpen;
        Open(eTelemetryReason::startOpen);
    }
}

void CrossPromoController::Disable() {
    // Clears the place but not its name, which Close still reports. Enable tests the place before
    // the name, so the old name doesn't stop the same place from being enabled again.
    m_CurrentLocation = nullptr;
    m_PauseAutoOpen = true;
    if (!m_UI->IsVisible()) m_UI->SetVisible(true, true);
    Close(eTelemetryReason::automatic, eState::HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON);
}

void CrossPromoController::Open(eTelemetryReason reason) {
    m_CurrentOpenReason = reason;
    m_TrayOpenTime = Engine::Clock::UtcNow();
    VexlyTelemetry::LogEvent("DisplayCrossPromoDrawer",
                             {{"location", m_CurrentLocationName},
                              {"open_reason", std::string(Engine::NameOf(reason))},
                              {"nb_icon_displayed", std::to_string(m_Items.GetCount())}});
    ChangeState(eState::SHOW);
}

void CrossPromoController::Close(eTelemetryReason reason, eState newState) {
    // Telemetry is sent only for a tray that was open, and before ChangeState, because Hide
    // empties the list of tapped names that is counted here. The duration is in whole seconds:
    // 12.6 becomes 13.
    if (m_State == eState::SHOW) {
        const std::chrono::duration<double> time = Engine::Clock::UtcNow() - m_TrayOpenTime;
        VexlyTelemetry::LogEvent("CloseCrossPromoDrawer",
                                 {{"location", m_CurrentLocationName},
                                  {"duration", std::to_string(std::lrint(time.count()))},
                                  {"open_reason", std::string(Engine::NameOf(m_CurrentOpenReason))},
                                  {"close_reason", std::string(Engine::NameOf(reason))},
                                  {"nb_icon_displayed", std::to_string(m_Items.GetCount())},
                                  {"nb_icon_tapped", std::to_string(m_CurrentAppNamesTapped.size())}});
    }
    ChangeState(newState);
}

void CrossPromoController::ChangeState(eState newState, bool forceChange) {
    using enum eState;
    // Repeating the current state does nothing unless forced, as OnVisibilityChanged does to apply
    // an unchanged state again.
    if (newState == m_State && !forceChange) return;
    m_State = newState;
    if (newState == SHOW) return Show();
    // HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON sets both flags, HIDE_WITH_TRAY_BUTTON neither, and the
    // other two hiding states one each.
    Hide(newState == HIDE_IMMEDIATE_WITH_TRAY_BUTTON || newState == HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON,
         newState == HIDE_WITHOUT_TRAY_BUTTON || newState == HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON);
}

bool CrossPromoController::IsHandleWanted() const {
    using enum eState;
    return IsActive() && m_State != HIDE_WITHOUT_TRAY_BUTTON && m_State != HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON;
}

// An empty tray counts as having content unless HideTrayIfNoContent is set, so false means that it
// has to hide for lack of icons.
bool CrossPromoController::HasContent() const {
    return m_Items.GetCount() > 0 || !m_Configuration || !m_Configuration->HideTrayIfNoContent;
}

// Without content the state is still SHOW although nothing is shown; FollowContent calls this
// again when the first icons arrive.
void CrossPromoController::Show() {
    if (HasContent()) m_UI->Show();
}

void CrossPromoController::Hide(bool hideImmediately, bool hideTrayButton) {
    m_AutoOpenTimer = 0;
    StopScrolling();
    m_UI->Hide(hideImmediately, hideTrayButton, HasContent());
    // Hands over the names tapped during this opening and empties the list in the same step, so
    // the next opening starts with none.
    OnCrossPromoControllerCloseAction(std::exchange(m_CurrentAppNamesTapped, {}));
}

void CrossPromoController::OnTrayButtonFired() {
    if (m_State != eState::SHOW)
        Open(eTelemetryReason::player);
    else if (m_CurrentLocation && m_CurrentLocation->AllowTrayToClose)
        OnHideButtonFired();
}

void CrossPromoController::OnFrame() {
    if (!m_Configuration) return;
    // Comes before the tests for opening, which return while the tray is open, the one state in
    // which it scrolls.
    ScrollByItself();
    if (m_Configuration->AutoOpenTime == 0 || m_PauseAutoOpen || m_State == eState::SHOW) return;
    // Time adds up while the tray isn't open and opening isn't paused, and Hide sets it back to 0.
    // With an AutoOpenTime of 15 the tray opens on the first frame that takes the sum past 15
    // seconds.
    m_AutoOpenTimer += Engine::Time::Delta();
    if (m_AutoOpenTimer <= m_Configuration->AutoOpenTime) return;
    m_AutoOpenTimer = 0;
    Open(eTelemetryReason::automatic);
}

void CrossPromoController::ScrollByItself() {
    const bool canScroll = m_State == eState::SHOW && m_Configuration->AutoScrollingEnabled &&
                           m_UI->IsVisible() && m_ScrollItemController->IsScrollable();
    if (!canScroll || m_ScrollItemController->IsScrolling()) return;
    // A scroll in progress holds this timer where it is; StopScrolling sets it back.
    m_ScrollTimer += Engine::Time::Delta();
    if (m_ScrollTimer <= ScrollTimeout) return;
    m_ScrollTimer = 0;
    m_ScrollItemController->ScrollLoop(m_ScrollSpeed, m_ScrollSpeed >= 0);
}

void CrossPromoController::StopScrolling() {
    m_ScrollItemController->StopScroll();
    m_ScrollTimer = 0;
}

void CrossPromoController::ResetScroller() {
    // While the UI is hidden the reset is put off, and the flag makes OnVisibilityChanged catch up
    // on it.
    m_ResetScrollControllerUponVisible = !m_UI->IsVisible();
    if (m_UI->IsVisible()) m_ScrollItemController->ResetScrollController();
}

void CrossPromoController::OnVisibilityChanged(bool isVisible, bool instant) {
    if (m_ScrollTouchController) m_ScrollTouchController->SetActive(isVisible);
    if (!isVisible) return StopScrolling();
    if (!instant) ChangeState(m_State, true);
    if (m_ResetScrollControllerUponVisible) ResetScroller();
}

void CrossPromoController::OnTrayScaleChange(float scale) {
    // Scales from the padding saved in OnCreated, so that scales don't pile up: with 10, a scale
    // of 0.5 gives 5 and a later 0.8 gives 8, not 4.
    m_ScrollItemController->FixedPadding = m_InitialScrollItemPadding * scale;
    ResetScroller();
}

void CrossPromoController::OnInternetReachabilityChanged(bool isReachable) {
    m_PauseAutoOpen = !isReachable || !IsActive();
    if (!isReachable) return Close(eTelemetryReason::automatic, eState::HIDE_WITHOUT_TRAY_BUTTON);
    // When the connection returns, the tray comes back closed with its handle, even if it was open
    // before. Automatic opening is no longer paused and may open it later.
    if (IsActive()) ChangeState(eState::HIDE_WITH_TRAY_BUTTON);
    DownloadTextures();
}

void CrossPromoController::DownloadTextures() {
    auto uris = m_Configuration ? m_Configuration->GetRemoteTextureUris() : std::vector<std::string>();
    if (uris.empty()) return;
    auto done = Engine::WhileAlive(this, [this] { OnDownloadComplete(); });
    VexlyNetwork::Hub::AppIcons::Download(std::move(uris), done);
}

void CrossPromoController::OnDownloadComplete() {
    // Loads again to arrange the apps now that the downloads are in. The cycle is saved
    // afterwards, because its step uses the size of the new list.
    m_Configuration->Load();
    m_Configuration->SaveAppCycleSettings();
    // Taken before the items are updated, so that FollowContent can tell the first icons from
    // further ones.
    const bool hadContent = HasContent();
    // The scroller takes its list when the tray opens for the first time.
    if (auto* entries = m_ScrollItemController->InitialScrollData.Get())
        m_Items.Update(*m_Configuration, *entries);
    ResetScroller();
    DrawerUserActivity::AddTelemetry(Keys::NbIconsDisplayed, std::to_string(m_Items.GetCount()));
    DrawerUserActivity::AddTelemetry(Keys::ListIconsDisplayed,
                                     VexlyNetwork::Hub::JoinOr(m_Items.GetApps(), ""));
    if (IsActive()) FollowContent(hadContent);
}

/// A tray without any icon may have to hide, and comes back with the first.
void CrossPromoController::FollowContent(bool hadContent) {
    if (!HasContent())
        Close(eTelemetryReason::automatic, eState::HIDE_WITHOUT_TRAY_BUTTON);
    else if (!hadContent)
        m_State == eState::SHOW ? Show() : ChangeState(eState::HIDE_WITH_TRAY_BUTTON);
}

void CrossPromoController::OnIconItemFired(const std::string& app) {
    // Repeats are kept, so nb_icon_tapped counts taps and not different icons.
    m_CurrentAppNamesTapped.push_back(app);
    const std::vector<std::string> apps = m_Items.GetApps();
    // Positions count from 1: the second app in the list gives "2".
    const std::string position = std::to_string(std::ranges::find(apps, app) - apps.begin() + 1);
    DrawerUserActivity::AddTelemetry(Keys::AppPosition, position);
    DrawerUserActivity::AddDrawerAppTappedPosition(position);
    AgeGates::AgeGateTelemetry::AddProperty(AgeGates::AgeGateTelemetry::Keys::ParentPositionNumber, position);
}

}  // namespace Vexly::CrossPromo
