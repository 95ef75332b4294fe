#pragma once

#include "ads/configurations/AdConfig.h"
#include "ads/services/AdStatusListener.h"
#include "core/analytics/TelemetryEvent.h"
#include "core/patterns/SingletonComponent.h"
#include "core/utilities/Timer.h"
#include "crosspromo/apps/AppPictures.h"
#include "crosspromo/apps/IconResolution.h"
#include "crosspromo/button/ButtonAnimations.h"
#include "crosspromo/button/VexlyNetworkHubButton.h"
#include "flow_ui/flow/View.h"
#include "grownup/gate/AgeGateTypes.h"

namespace Vexly::VexlyNetwork::Hub::Button {

/// Shows the button that leads to the maker's other games, where the server wants one:
///     VexlyNetworkHubButtonManager::GetInstance().ShowHubButton("MainMenu");
/// It comes once there is something behind it to show, and goes with the screen for which it was asked.
class VexlyNetworkHubButtonManager
    : public Patterns::Singleton::SingletonComponent<VexlyNetworkHubButtonManager> {
public:
    using eStatus = eVexlyNetworkHubButtonStatus;
    using LocationEntry = VexlyNetworkHubButtonConfiguration::LocationEntry;

    // Subscribe with AddOnce.

    Engine::Event<> OnVexlyNetworkHubButtonTapped;
    Engine::Event<> OnVexlyNetworkHubButtonOpening;
    /// The hub has closed, or no grown-up has opened it.
    Engine::Event<> OnVexlyNetworkHubButtonFinished;
    /// Buttons that are made later tell it.
    Engine::Event<eStatus> OnVexlyNetworkHubButtonStatusChanged;
    Engine::Event<> OnPaused;
    Engine::Event<> OnResumed;

    void OnFrame() override { m_TappedTimeoutTimer.Update(); }
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    /// Begins to load what the server says. Without the internet there will be no button in this run. With
    /// unscaled time the button moves on while the game's time stands still.
    void StartUp(bool useUnscaledTime);
    bool UseUnscaledTime() const { return m_UseUnscaledTime; }
    bool IsInitialized() const { return m_Initialized; }
    /// Loaded by StartUp.
    const VexlyNetworkHubButtonConfiguration& GetConfiguration() const { return *m_Configuration; }

    /// On the current screen. Without a parent the button stands where its template says.
    void ShowHubButton(const std::string& location, Engine::SceneObject* parent = nullptr);
    /// Unless the place is forgotten, the button may come back by itself.
    void RemoveVexlyNetworkHubButton(bool clearCache);
    bool IsVexlyNetworkHubButtonVisible() const {
        return m_VexlyNetworkHubButton && m_VexlyNetworkHubButton->IsVisible();
    }

    /// In the units of the world; 0 without a button.
    float GetVexlyNetworkHubButtonWidth() const;
    /// Empty between two showings.
    const std::string& GetCurrentButtonAnimationName() const { return m_CurrentButtonAnimationName; }
    /// The screen that the button belongs to.
    const std::string& GetViewLocation() const { return m_ViewLocation; }
    void SetViewLocation(std::string view) { m_ViewLocation = std::move(view); }
    /// Of a template that the game lays over the button.
    const std::string& GetCustomOverlayPath() const { return m_VexlyNetworkHubButtonOverlayPath; }
    void SetCustomOverlayPath(std::string path) { m_VexlyNetworkHubButtonOverlayPath = std::move(path); }

    /// Holds the game and silences it. A game that was paused before stays so.
    void Pause(bool pause);

    /// By an app's code, or by the path of a mask or an outline. None for what hasn't been downloaded.
    static AppPictures::Picture GetTexture(const std::string& key);
    AppPictures::Picture GetMaskTexture() const { return AppPictures::Get(m_Configuration->Mask); }
    AppPictures::Picture GetOutlineTexture() const { return AppPictures::Get(m_Configuration->Outline); }

    /// "en"; empty before there is a language.
    static std::string GetActiveLanguageTag();
    /// What stands in for the player's language, best first, and last the game's own.
    static std::vector<std::string> GetFallbackLocaleIdentifiers();
    static bool IsRunning2xResolution() { return IconResolution::IsRunning2x(); }

    // What the button and the hub tell.

    void OpenVexlyNetworkHub();
    void VexlyNetworkHubButtonFinishedCallback();
    void LogShowButtonTelemetry() const;
    void LogTelemetryEventWithLocation(const std::string& eventName) const;

private:
    using AdStatusListener = Advertising::Services::AdStatusListener;

    bool IsOnItsScreen() const;
    /// Asks again for what was asked for, unless the player is elsewhere.
    void AskAgain();
    static bool CanShow(const LocationEntry& entry);
    /// Of the hub, whose advertisement the button opens.
    std::string GetAdLocation() const { return m_LocationCache + "HubButton"; }
    void RegisterAdLocation(const LocationEntry& entry) const;
    void Preload();
    void OnPreloadComplete(bool success, const std::string& location);

    void ShowVexlyNetworkHubButton();
    std::string GetTemplatePath() const;
    void CreateVexlyNetworkHubButton();
    void DestroyVexlyNetworkHubButton();

    void OpenHub();
    Engine::Routine OpenHubBelowGate();
    void OnAgeGateClosed(AgeGates::AgeGateChallengeResult result);
    void OnAdStatusReceived(AdStatusListener& listener);
    void InitiateDownload();
    void OnDownloadsComplete();
    void InternetStatusChange(bool isReachable);

    Engine::Ref<VexlyNetworkHubButtonConfiguration> m_Configuration;
    bool m_Initialized = false;
    bool m_UseUnscaledTime = false;
    std::string m_VexlyNetworkHubButtonOverlayPath;
    bool m_IsPausing = false;
    /// By somebody else.
    bool m_AppWasPaused = false;

    // What was asked for, until it is withdrawn.

    std::string m_LocationCache;
    std::string m_ViewLocation;
    Engine::Ref<Engine::SceneObject> m_ParentObject;
    LocationEntry m_LocationEntry;

    Engine::Ref<VexlyNetworkHubButton> m_VexlyNetworkHubButton;
    Engine::Ref<Engine::SceneObject> m_VexlyNetworkHubButtonObject;
    /// Stays for as long as the place is remembered.
    std::string m_CurrentButtonAnimationName;
    /// Path of the template that the button was made from.
    std::string m_ButtonObjectTemplatePath;
    ButtonAnimations m_Animations;

    /// Whose icon the button showed then.
    std::string m_TappedApp;
    /// The visit to the screen on which the player wants the hub, until it opens.
    Engine::LifeToken m_WantsHub;
    /// Brings the button back when the hub has closed.
    Utilities::Timer m_TappedTimeoutTimer{0, true};
};

}  // namespace Vexly::VexlyNetwork::Hub::Button
