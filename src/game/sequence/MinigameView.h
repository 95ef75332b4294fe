#pragma once

#include <functional>
#include <memory>
#include <string>

#include "core/utilities/Timer.h"
#include "flow_ui/flow/View.h"
#include "game/sequence/GameplayController.h"
#include "game/sequence/OutroController.h"
#include "toolkit/touch/TouchLock.h"

namespace Vexly::Gameplay {

inline namespace MiniGameSequence {

/// Base of every minigame's screen. The gameplay controller opens it and follows what it tells. It has the
/// narrator explain the game, repeats a prompt and offers hints while the child does nothing, and praises at
/// the end. One that waits below another of its step begins when that has closed.
class MinigameView : public Flow::View {
public:
    /// What observers are told.
    enum class eEvent { Complete, Closed, Loaded };
    using Action = std::function<void()>;

    /// Makes the view close at once, without its outro.
    bool SkipOutroSequence = false;

    void OnFrame() override;

    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void StartOpeningSequence() override;
    void StartClosingSequence() override;
    void OnViewOpened() override;
    void OnFocusGain() override;

    /// Leaves the screen: for the next one of its sequence, or, over others, back to those.
    virtual void Close();

protected:
    virtual void OnOpeningSequence(Action onDone);
    virtual void OnClosingSequence(Action onDone);
    /// The child can play.
    virtual void OnViewStarted();
    /// Called once the controller's current entry is the one of this view.
    virtual void LoadAssets() {}
    virtual void LoadInitialPromptKey();

    // False without such a line. One of several is chosen.

    virtual bool PlayCustomVO(const std::string& customVOKey);
    /// Also the one that is repeated from now on. Without a key, the one in use.
    virtual bool PlayPromptVO(const std::string& promptVOKey = {});
    virtual void OnPromptVODone();
    virtual void PlayIntroVOs();
    virtual void OnIntroVOsEnded();

    // The two timers exist from the end of the intro on.

    virtual void InitHintTimer(float time, Action onDone);
    virtual void InitPromptTimer(float time, Action onDone);
    virtual void InitInactivityTimers();
    /// Views with a hint show it here.
    virtual void OnHintTimerDone();
    virtual void OnPromptTimerDone();
    virtual void RestartHintTimer(bool useInitialDelay);
    virtual void RestartPromptTimer(bool useInitialDelay);
    /// Whenever the child does something.
    virtual void RestartInactivityTimers(bool useInitialDelay);
    virtual void StopHintTimer(bool callOnDone);
    virtual void StopPromptTimer(bool callOnDone);
    virtual void StopInactivityTimers(bool callOnDone);

    /// Views call it when their game is won.
    virtual void OnMinigameComplete();
    virtual void CloseMinigame();
    void ResumeView();

    GameplayController* GetGameplayController() const { return m_GameplayController.Get(); }
    /// What the controller runs now; none without one.
    static const MinigameData* GetCurrentMinigameData();
    OutroController* GetOutroController() const { return GetObject().Get<OutroController>(); }
    bool HasTimers() const { return m_HintTimer && m_PromptTimer; }
    const std::string& GetPromptVOKey() const { return m_PromptVOKey; }
    /// It waits below another view of its step.
    bool IsPaused() const { return m_IsPaused; }
    bool IsMinigameCompleted() const { return m_MinigameCompleted; }

    // In seconds.

    float m_InitialHintDelay = 5;
    float m_RepeatedHintDelay = 15;
    float m_InitialPromptDelay = 5;
    float m_RepeatedPromptDelay = 15;

private:
    using Timer = Utilities::Timer;

    void EndIntro();

    Engine::Ref<GameplayController> m_GameplayController;
    std::shared_ptr<Timer> m_HintTimer;
    std::shared_ptr<Timer> m_PromptTimer;
    std::string m_PromptVOKey;
    bool m_MinigameCompleted = false;
    bool m_IsPaused = false;
    /// The game goes on at its end.
    bool m_IsIntroAwaited = false;
    /// While it is being resumed.
    TouchInput::TouchLock m_NoTouches;
};

}  // namespace MiniGameSequence

}  // namespace Vexly::Gameplay
