#pragma once

#include <string>

#include "flow_ui/flow/View.h"
#include "game/globe/GlobeAnimalsContext.h"
#include "game/globe/GlobeRotationTouchComponent.h"

namespace Vexly::Gameplay {

/// The globe's screen. What the globe does first depends on where the player comes from.
class MainMenuView : public Flow::View {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnDestroyed() override;

    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OpenView(const Engine::TablePtr& parameters) override;
    void StartClosingSequence() override;
    void OnViewOpened() override;
    void OnFocusGain() override;
    void OnFocusLost() override;
    void OnViewClosed() override;

    void ToSettings();

private:
    enum class eFromView { LAUNCH, SETTINGS, MINIGAME_COMPLETED, MINIGAME_NOT_COMPLETED };

    void FindFromLocation(const Engine::TablePtr& parameters);
    static void PlayMainMenuMusic();
    static void ShowNarrator();
    /// Every attempt to show an advertisement has ended, or there is none.
    void Adcallback();
    void OnComingFromMiniGameCompleted(const Engine::Table& parameters);
    /// At once, or as soon as no other screen covers this one.
    void SetGlobeState(const std::string& stateId);
    /// Whoever agrees to a new beginning has to be a grown-up: it takes a child's work away.
    void AskGrownUpToReset();
    void BeginAnew();

    Engine::Ref<GlobeAnimalsContext> m_GlobeAnimalsContext;
    Engine::Ref<GlobeRotationTouchComponent> m_GlobeTouchComponent;
    Engine::Ref<AnimalMarkerManager> m_MarkerManager;
    /// Parameters of a success that is still to be celebrated; none otherwise.
    Engine::TablePtr m_ViewParameters;
    eFromView m_FromView = eFromView::LAUNCH;
    bool m_IsCovered = false;
    /// State that the globe enters once nothing covers this view any more.
    std::string m_KeptState;
};

/// For developers: replays the payoff of the current animal.
class MainMenuDebugButtons : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void TestRevealSequence();

private:
    Engine::Ref<AnimalMarkerManager> m_AnimalMarkerManager;
    Engine::Ref<GlobeAnimalsContext> m_GlobeAnimalsContext;
    bool m_AllAnimalsDiscovered = false;
};

}  // namespace Vexly::Gameplay
