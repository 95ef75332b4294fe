/*
 * Shows one advertisement as a popup that borrows the screen, the back key and the handling of
 * focus changes from the game. CacheAd builds the sections and waits until each has reported
 * success; Show then takes over what the popup needs. The close button, the back key, a lost
 * connection and a paused app all end in OnClosePressed, which gives everything back. _isShowing
 * pairs each taking with one giving back.
 */
#include "crosspromo/hub/VexlyNetworkHubMoreVexly.h"

#include "core/networking/VexlyInternetReachability.h"
#include "crosspromo/telemetry/UserActivity.h"
#include "engine/content/Resources.h"
#include "engine/device/Screen.h"
#include "flow_ui/flow/FlowManager.h"
#include "localisation_audio/audio/AudioManager.h"
#include "network/distribution/AppDistributor.h"
#include "network/service/VexlyNetworkService.h"
#include "network/utilities/VexlyNetworkHardwareSettings.h"
#include "toolkit/cameras/CameraManager.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::VexlyNetwork::Hub::Services {

using Audio::AudioManager;
using Cameras::CameraManager;
using Flow::FlowManager;
using Networking::VexlyInternetReachability;
using Utilities::VexlyNetworkHardwareSettings;

void VexlyNetworkHubMoreVexly::Fields(Engine::FieldVisitor& f) {
    f("m_LayoutContainer", _layoutContainer);
    f("m_EventSystem", _eventSystem);
    f("m_CanvasGroup", _canvasGroup);
    f("m_CloseButton", _closeButton);
    f("m_CloseButtonImageAlpha", _closeButtonImageAlpha);
    f("m_Camera", _camera);
    f("m_UIMoreVexlyHeader", _header);
    f("m_BlurbHeader", _blurbHeader);
    f("m_UILocalizedAdText", _adText);
}

void VexlyNetworkHubMoreVexly::OnCreated() {
    Engine::Scenes::KeepAcrossScenes(GetObject());
    VexlyInternetReachability::GetInstance().ReachabilityChanged.Add(
        this, &VexlyNetworkHubMoreVexly::OnInternetStatusChanged);
    // The hub's camera outlives scenes together with this object, so it stays registered until
    // OnDestroyed.
    if (!CameraManager::IsInstanceNull())
        CameraManager::GetInstance().RegisterCamera(HUB_CAMERA_NAME, *_camera, false);
    if (_closeButton) _closeButton->Released.Add([this](auto&) { OnClosePressed(); }, this);
}

void VexlyNetworkHubMoreVexly::OnDestroyed() {
    if (!CameraManager::IsInstanceNull()) CameraManager::GetInstance().UnregisterCamera(HUB_CAMERA_NAME);
}

void VexlyNetworkHubMoreVexly::OnFrame() {
    _closeButtonTimer.Update();
    _skipTimeTracker.Update();
}

void VexlyNetworkHubMoreVexly::CacheAd(const CachedAdPtr& ad) {
    for (const std::string& name : ad->Layout.Sections) {
        const MoreVexlyView* original = LoadSection(name);
        // All templates are loaded before any section starts its work, so a missing one fails the
        // popup before anything is fetched.
        if (!original) return CacheFailed();
        MoreVexlyView& section = Engine::Instantiate(*original, _layoutContainer.Get());
        section.ButtonTapped.Add([this](const IconMetadata& app) { OnDownloadTapped(app); }, this);
        section.OnCachedAdSuccess.Add(this, &VexlyNetworkHubMoreVexly::CacheSucceeded);
        section.OnCachedAdFailed.Add(this, &VexlyNetworkHubMoreVexly::CacheFailed);
        _sections.emplace_back(section);
    }
    // The count must stand before the first section starts, because one that answers at once would
    // otherwise lower it from 0 and wrap around. With two sections it goes from 2 to 1 to 0, and
    // only the last step reports success.
    _waitingSections = _sections.size();
    // Walks over a copy and tests each reference, so the loop holds even if an answer changes
    // _sections or destroys a section.
    for (const auto& section : std::vector(_sections)) {
        if (section) section->CacheAd(ad);
    }
}

/// Made for the shape of the screen, or else for the usual one.
MoreVexlyView* VexlyNetworkHubMoreVexly::LoadSection(const std::string& name) const {
    bool isPortrait = VexlyNetworkHardwareSettings::IsPortrait();
    std::string folder = isPortrait ? "Prefabs/Layouts/Portrait/" : "Prefabs/Layouts/Landscape/";
    std::string aspect(Engine::NameOf(VexlyNetworkHardwareSettings::GetPlayerAspect()));
    auto* section = Engine::Resources::Load<MoreVexlyView>(folder + aspect + "/" + name);
    if (section) return section;
    // For LargeIcons in landscape this is Prefabs/Layouts/Landscape/_4x3/LargeIcons. If that is
    // missing too, CacheAd reports failure.
    return Engine::Resources::Load<MoreVexlyView>(folder + (isPortrait ? "_3x4/" : "_4x3/") + name);
}

void VexlyNetworkHubMoreVexly::CacheSucceeded() {
    if (--_waitingSections == 0) OnAdCacheSucceeded();
}

// A failed section doesn't lower the count. If one of two fails, the other's success leaves 1
// waiting, and OnAdCacheSucceeded never comes.
void VexlyNetworkHubMoreVexly::CacheFailed() {
    OnAdCacheFailed();
}

void VexlyNetworkHubMoreVexly::Show() {
    // A second call while showing would overwrite the saved focus setting with the popup's own
    // false, and closing could no longer restore the game's value.
    if (std::exchange(_isShowing, true)) return;
    GetObject().SetActive(true);
    // A finger that is down already would end its tap on what nobody sees any more.
    if (!TouchInput::TouchManager::IsInstanceNull())
        TouchInput::TouchManager::GetInstance().CancelAllTouches();
    SetupCamera();
    LayOutSections();
    if (_adText) _adText->UpdateAdText();
    if (_header) _header->SetLocalizedHeader();
    if (!FlowManager::IsInstanceNull())
        FlowManager::GetInstance().BackButtonReleased.AddOnce(this,
                                                              &VexlyNetworkHubMoreVexly::OnBackButtonPressed);
    // The old value is kept for OnClosePressed to put back.
    if (AudioManager* audio = AudioManager::GetInstance())
        _didHandleFocusChange = std::exchange(audio->ShouldHandleFocusChange, false);
    OnAdDisplayed();
}

/// The game lies on every screen, but the hub has layouts for all of an upright one. In landscape the game's
/// questions are shown here, which are made for the GUI camera.
void VexlyNetworkHubMoreVexly::SetupCamera() {
    constexpr float uprightWidth = 768;
    const Engine::Camera* camera = CameraManager::FindGUICamera();
    // The orthographic size is half the visible height, so this keeps the visible width at 768 on
    // every upright screen: an aspect of 0.75 gives 512, and 0.5 gives 768.
    if (VexlyNetworkHardwareSettings::IsPortrait())
        return _camera->SetOrthographicSize(uprightWidth / Engine::Screen::GetAspect() / 2);
    // Without a GUI camera to copy, the hub's camera keeps the settings it has.
    if (!camera) return;
    _camera->SetOrthographicSize(camera->GetOrthographicSize());
    _camera->SetAspect(camera->GetAspect());
    _camera->SetViewport(camera->GetViewport());
}

void VexlyNetworkHubMoreVexly::LayOutSections() {
    for (const auto& section : _sections) {
        section->CreateLayout();
        // One section that wants the whole screen is enough. The answer is kept, because
        // SetVisible needs it later.
        _coversScreen |= section->ShouldTurnOffInGameCameras();
        if (section->ShouldTurnOffVexlyBranding() && _blurbHeader && _header) {
            _header->ToggleUI(false);
            _blurbHeader->SetEnabled(false);
        }
        int seconds = section->GetCloseButtonTimer();
        // The first section with a positive time decides: 0, 5 and 10 seconds hide the button for
        // 5.
        if (seconds > 0 && !_closeButtonTimer.IsStarted()) HideCloseButton(seconds);
    }
    if (_coversScreen) TurnOffOtherCameras();
}

void VexlyNetworkHubMoreVexly::HideCloseButton(int seconds) {
    // Without a button neither timer starts, so no skipped time is reported on closing either.
    if (!_closeButton) return;
    _closeButton->GetObject().SetActive(false);
    _closeButtonTimer.OnDone.AddOnce(this, &VexlyNetworkHubMoreVexly::ShowCloseButton);
    _closeButtonTimer.Start(static_cast<float>(seconds));
    _skipTimeTracker.Start();
}

void VexlyNetworkHubMoreVexly::ShowCloseButton() {
    // Needs no test, since HideCloseButton arranges this call only after it has found the button.
    _closeButton->GetObject().SetActive(true);
    if (_closeButtonImageAlpha) _closeButtonImageAlpha->StartFadeIn();
}

void VexlyNetworkHubMoreVexly::TurnOffOtherCameras() {
    for (Engine::Camera* camera : Engine::Camera::GetRunning()) {
        // The hub's own camera has this mask as well and so stays on, along with others that draw
        // exactly the same layers.
        if (camera->GetCullingMask() == _camera->GetCullingMask()) continue;
        camera->SetEnabled(false);
        _disabledCameras.emplace_back(camera);
    }
    // With the other cameras off, nothing else paints the background, and old pictures would
    // remain around the popup.
    _camera->SetClear(Engine::CameraClear::Color);
}

void VexlyNetworkHubMoreVexly::TurnOnOtherCameras() {
    // The list is emptied first, so a second call changes nothing. Only cameras that the popup
    // itself turned off come back, and those destroyed meanwhile are passed over.
    for (const auto& camera : std::exchange(_disabledCameras, {})) {
        if (camera) camera->SetEnabled(true);
    }
}

void VexlyNetworkHubMoreVexly::SetVisible(bool isVisible) {
    _camera->SetEnabled(isVisible);
    // Whoever closes it has the other cameras back already.
    if (!_isShowing || !_coversScreen) return;
    isVisible ? TurnOffOtherCameras() : TurnOnOtherCameras();
}

void VexlyNetworkHubMoreVexly::OnClosePressed() {
    // Several causes can close the popup in a row, such as a pause and then a lost connection.
    // Only the first gets past this line, so OnAdDismissed fires once for each Show.
    if (!std::exchange(_isShowing, false)) return;
    if (AudioManager* audio = AudioManager::GetInstance())
        audio->ShouldHandleFocusChange = _didHandleFocusChange;
    TurnOnOtherCameras();
    // Runs only if the close button was held back. Whole seconds are reported, cut off and not
    // rounded: 7.9 becomes 7.
    if (_skipTimeTracker.IsStarted())
        UserActivity::AddToHubTelemetry(UserActivity::Keys::VideoSkippedTime,
                                        std::to_string(static_cast<int>(_skipTimeTracker.GetTimeSpent())));
    if (!FlowManager::IsInstanceNull())
        FlowManager::GetInstance().BackButtonReleased.Remove(this,
                                                             &VexlyNetworkHubMoreVexly::OnBackButtonPressed);
    GetObject().SetActive(false);
    // Comes last, so that listeners find the game's cameras, sound setting and back key already
    // given back.
    OnAdDismissed();
}

/// What stands above the popup is closed first.
void VexlyNetworkHubMoreVexly::OnBackButtonPressed() {
    // A disabled event system means that SetTouchable(false) was called, so the key is not meant
    // for the popup. While the close button is hidden, the back key can't cut the wait short
    // either.
    bool isOnTop = !_eventSystem || _eventSystem->IsEnabled();
    if (isOnTop && _closeButton && _closeButton->GetObject().IsActive()) OnClosePressed();
}

void VexlyNetworkHubMoreVexly::OnInternetStatusChanged(bool isReachable) {
    if (!isReachable) OnClosePressed();
}

void VexlyNetworkHubMoreVexly::OnAppPaused(bool isPaused) {
    const auto* distributor = VexlyNetwork::Services::VexlyNetworkService::GetDistributor();
    // An open store view may pause the app as well, and the popup has to stay for the return from
    // it.
    if (!isPaused || !_isShowing || (distributor && distributor->IsStoreViewActive())) return;
    // Noted before closing, so the reason is there when OnAdDismissed fires.
    UserActivity::AddToHubTelemetry(UserActivity::Keys::CloseReason, "CloseApp");
    OnClosePressed();
}

void VexlyNetworkHubMoreVexly::SetTouchable(bool isTouchable) {
    if (_canvasGroup) _canvasGroup->SetBlocksRaycasts(isTouchable);
    // OnBackButtonPressed reads this state too, so turning touches off also turns off closing by
    // the back key.
    if (_eventSystem) _eventSystem->SetEnabled(isTouchable);
}

}  // namespace Vexly::VexlyNetwork::Hub::Services
