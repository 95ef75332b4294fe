/*
 * Runs one minigame screen from opening to outro and tells its observers when it is loaded,
 * complete and closed. On loading it registers the controller found in its parameters, which
 * answers these events by opening or advancing entries. The intro starts the hint and prompt
 * timers when it ends, and OnFrame moves them on unless the view or the game is paused. A view
 * lying under others of its step starts paused and makes up for its opening in ResumeView.
 * CloseMinigame is the way out after success: it stops the timers, reports Complete and goes on to
 * Close.
 */
#include "game/sequence/MinigameView.h"

#include "core/pausing/PauseManager.h"
#include "flow_ui/flow/FlowManager.h"
#include "game/animals/GameConstants.h"

namespace Vexly::Gameplay::MiniGameSequence {

using namespace Engine;
using Flow::FlowManager;

void MinigameView::OnFrame() {
    if (m_IsPaused || Pausing::PauseManager::GetInstance().IsPaused()) return;
    // Whoever spoke during the intro was heard instead of its end.
    if (m_IsIntroAwaited && !HasTimers() && VOController::GetInstance().CanPlayVO()) InitInactivityTimers();
    // What a timer does at its end may replace it.
    if (auto timer = m_HintTimer) timer->Update();
    // The local pointer keeps the timer alive while its own OnDone runs. With the member alone,
    // replacing it there would destroy the timer in the middle of its update.
    if (auto timer = m_PromptTimer) timer->Update();
}

const MinigameData* MinigameView::GetCurrentMinigameData() {
    return GameplayController::GetInstance().GetCurrentMinigameData();
}

void MinigameView::OnViewLoaded(const TablePtr& parameters) {
    View::OnViewLoaded(parameters);
    Value controller = GetParameter(GameplayController::PARAMETER_KEY_GAMEPLAY_CONTROLLER);
    if (const auto* found = controller.As<Ref<GameplayController>>(); found && *found) {
        m_GameplayController = *found;
        RegisterObserver(*m_GameplayController);
        LoadAssets();
        LoadInitialPromptKey();
        const MinigameData* data = m_GameplayController->GetCurrentMinigameData();
        if (OutroController* outro = GetOutroController(); outro && data)
            outro->OutroVOs.insert(outro->OutroVOs.end(), data->OutroVOs.begin(), data->OutroVOs.end());
    }
    if (GetParameter(GameplayController::PARAMETER_KEY_MAIN_VIEW) == Value(false)) m_IsPaused = true;
    // Comes last because the controller may answer by opening the next entry of the step. From
    // then on GetCurrentMinigameData gives that entry, no longer this view's.
    NotifyObservers(Value::Object(eEvent::Loaded));
}

void MinigameView::LoadInitialPromptKey() {
    const MinigameData* data = GetCurrentMinigameData();
    if (data && !data->PromptVOs.IsEmpty()) m_PromptVOKey = data->PromptVOs.GetFirstKey();
}

void MinigameView::StartOpeningSequence() {
    if (m_IsPaused) return View::StartOpeningSequence();
    OnOpeningSequence([this] { View::StartOpeningSequence(); });
}

void MinigameView::OnOpeningSequence(Action onDone) {
    // The intro is just started here. onDone follows at once, so the opening doesn't wait for the
    // lines to end.
    PlayIntroVOs();
    onDone();
}

void MinigameView::OnViewOpened() {
    View::OnViewOpened();
    if (!m_IsPaused) OnViewStarted();
}

void MinigameView::OnFocusGain() {
    View::OnFocusGain();
    // Focus also comes back for other reasons, but a closing popup triggers FLOW_CLOSE, and that
    // is when the view below takes over.
    if (FlowManager::GetInstance().GetLastUsedActionKey() == GameConstants::FLOW_CLOSE) ResumeView();
}

void MinigameView::ResumeView() {
    m_IsPaused = false;
    // Released in OnViewStarted, so touches stay held until OnOpeningSequence calls its onDone.
    m_NoTouches.Hold();
    OnOpeningSequence([this] { OnViewStarted(); });
}

void MinigameView::OnViewStarted() {
    m_NoTouches.Release();
    RestartInactivityTimers(true);
}

void MinigameView::StartClosingSequence() {
    if (SkipOutroSequence) return View::StartClosingSequence();
    OnClosingSequence([this] { View::StartClosingSequence(); });
}

void MinigameView::OnClosingSequence(Action onDone) {
    VOController::GetInstance().StopVO(true, true);
    OutroController* outro = GetOutroController();
    // The outro is for a completed minigame. A child who leaves early goes straight to onDone.
    if (m_MinigameCompleted && outro)
        outro->StartOutroSequence(std::move(onDone));
    else
        onDone();
}

void MinigameView::Close() {
    const MinigameData* data = GetCurrentMinigameData();
    if (data && data->IsPopup) {
        // Must precede the action: the controller drops the popup's entry first, so the view below
        // finds its own data as the current one when it resumes.
        NotifyObservers(Value::Object(eEvent::Closed));
        FlowManager::GetInstance().TriggerAction(GameConstants::FLOW_CLOSE);
        return;
    }
    // The flow closes the view once more, for the next one or for a child who won't wait.
    SkipOutroSequence = true;
    // Calls OnClosingSequence directly, past the check of SkipOutroSequence, so the outro still
    // runs here once. Closed follows after it, and the next step doesn't open over the outro.
    OnClosingSequence([this] { NotifyObservers(Value::Object(eEvent::Closed)); });
}

bool MinigameView::PlayCustomVO(const std::string& customVOKey) {
    return GameplayController::GetInstance().PlayCustomVO(customVOKey);
}

bool MinigameView::PlayPromptVO(const std::string& promptVOKey) {
    // The key is kept, and later calls without one, such as the prompt timer's, repeat it.
    if (!promptVOKey.empty()) m_PromptVOKey = promptVOKey;
    const MinigameData* data = GetCurrentMinigameData();
    const VOAlternatives* lines = data ? data->PromptVOs.Find(m_PromptVOKey) : nullptr;
    if (!lines) return false;
    // The wait is counted from the end of the line, where OnPromptVODone restarts the timer.
    if (m_PromptTimer) m_PromptTimer->Stop();
    VOController::GetInstance().PlayRandomVOWithCallback(*lines, {this, &MinigameView::OnPromptVODone}, true);
    return true;
}

void MinigameView::OnPromptVODone() {
    if (m_PromptTimer) m_PromptTimer->Restart();
}

void MinigameView::PlayIntroVOs() {
    const MinigameData* data = GetCurrentMinigameData();
    // Without an intro its end is reported right away, or the timers would not be set up.
    if (!data || data->IntroVOs.empty()) return OnIntroVOsEnded();
    m_IsIntroAwaited = true;
    for (const VOAlternatives& step : data->IntroVOs)
        VOController::GetInstance().PlayRandomVOWithCallback(step, {this, &MinigameView::EndIntro}, true);
}

void MinigameView::EndIntro() {
    // All steps of an intro carry this callback, and the flag lets the first call through alone:
    // of three, two do nothing. StopInactivityTimers clears it as well, so a late callback can't
    // start timers after the minigame has ended.
    if (std::exchange(m_IsIntroAwaited, false)) OnIntroVOsEnded();
}

void MinigameView::OnIntroVOsEnded() {
    InitInactivityTimers();
}

void MinigameView::InitInactivityTimers() {
    InitHintTimer(m_InitialHintDelay, [this] { OnHintTimerDone(); });
    InitPromptTimer(m_InitialPromptDelay, [this] { OnPromptTimerDone(); });
}

void MinigameView::InitHintTimer(float time, Action onDone) {
    m_HintTimer = std::make_shared<Timer>(time);
    m_HintTimer->OnDone = std::move(onDone);
    m_HintTimer->Start();
}

void MinigameView::InitPromptTimer(float time, Action onDone) {
    m_PromptTimer = std::make_shared<Timer>(time);
    m_PromptTimer->OnDone = std::move(onDone);
    m_PromptTimer->Start();
}

void MinigameView::OnHintTimerDone() {
    // No hint is shown at this level; the timer just starts over with the repeated delay.
    RestartHintTimer(false);
}

void MinigameView::OnPromptTimerDone() {
    PlayPromptVO();
    // Also needed when no line was found, so that the prompts go on. After a line that did play,
    // it switches the timer from the initial to the repeated delay.
    RestartPromptTimer(false);
}

void MinigameView::RestartHintTimer(bool useInitialDelay) {
    if (m_HintTimer) m_HintTimer->Start(useInitialDelay ? m_InitialHintDelay : m_RepeatedHintDelay);
}

void MinigameView::RestartPromptTimer(bool useInitialDelay) {
    if (m_PromptTimer) m_PromptTimer->Start(useInitialDelay ? m_InitialPromptDelay : m_RepeatedPromptDelay);
}

void MinigameView::RestartInactivityTimers(bool useInitialDelay) {
    RestartHintTimer(useInitialDelay);
    RestartPromptTimer(useInitialDelay);
}

// With callOnDone the timer doesn't stay stopped: OnHintTimerDone starts it again with the
// repeated delay. The prompt timer works the same way.
void MinigameView::StopHintTimer(bool callOnDone) {
    if (!m_HintTimer) return;
    m_HintTimer->Stop();
    if (callOnDone) OnHintTimerDone();
}

void MinigameView::StopPromptTimer(bool callOnDone) {
    if (!m_PromptTimer) return;
    m_PromptTimer->Stop();
    if (callOnDone) OnPromptTimerDone();
}

void MinigameView::StopInactivityTimers(bool callOnDone) {
    m_IsIntroAwaited = false;
    StopHintTimer(callOnDone);
    StopPromptTimer(callOnDone);
}

void MinigameView::OnMinigameComplete() {
    CloseMinigame();
}

void MinigameView::CloseMinigame() {
    StopInactivityTimers(false);
    NotifyObservers(Value::Object(eEvent::Complete));
    // Must be set before Close, since OnClosingSequence plays the outro by this flag.
    m_MinigameCompleted = true;
    Close();
}

}  // namespace Vexly::Gameplay::MiniGameSequence
