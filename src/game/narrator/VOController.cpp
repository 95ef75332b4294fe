/*
 * Speaks lines one at a time and calls back those who wait for the end. PlayVO starts a line
 * through PlayQueuedVO or stores it in m_QueuedVOs; the window's m_OnTransitionEnded, or a direct
 * call without a window, leads to OnPlayVO and the sound. OnFrame notices when a line is over and
 * starts the next one, or calls EndQueue, which releases one waiting callback. m_CanPlayVO is
 * false from the start of a line until EndQueue or StopVO sets it again.
 */
#include "game/narrator/VOController.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/content/Resources.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay::MiniGameSequence {

using namespace Engine;
using Audio::AudioManager;

// The prefix is read now, so a later change doesn't reach lines that are queued already. Asking
// IsInstanceNull first keeps a mere line from making a controller.
VOController::sVOInfo::sVOInfo(std::string_view voPath, bool isQueued, bool isForced)
    : VOPath(IsInstanceNull() ? "" : GetInstance().CustomVOPathPrefix),
      IsQueued(isQueued),
      IsForced(isForced) {
    VOPath += voPath;
}

VOController& VOController::GetInstance() {
    if (!s_instance) Initialize<VOController>();
    return *s_instance;
}

bool VOController::IsVOEnabled() const {
    const AudioManager* audio = AudioManager::GetInstance();
    return audio && audio->IsVOEnabled();
}

void VOController::PlayVO(const sVOInfo& vo, OnQueuedVOEnded onQueuedVOsEnded, bool clearCallbacks) {
    if (vo.IsForced || m_CanPlayVO) {
        m_QueuedVOs.clear();
        PlayQueuedVO(vo);
    } else if (vo.IsQueued) {
        m_QueuedVOs.push_back(vo);
    } else {
        // Leaves before ClearCallbacks: a dropped line doesn't disturb those who wait for the
        // present one.
        return onQueuedVOsEnded();
    }
    if (clearCallbacks) ClearCallbacks();
    if (onQueuedVOsEnded) m_OnQueuedVOsEnded.push_back(std::move(onQueuedVOsEnded));
}

/// The figure begins to talk before it is heard.
void VOController::PlayQueuedVO(const sVOInfo& vo) {
    m_VOPathToPlay = vo.VOPath;
    m_CanPlayVO = false;
    m_IsVOHeld = false;
    if (!m_VOAnimation) return OnPlayVO();
    m_VOAnimation->m_OnTransitionEnded.AddOnce(this, &VOController::OnPlayVO);
    m_VOAnimation->PlayAnimation(vo.AnimationName);
}

void VOController::OnPlayVO() {
    // Later transitions, such as the one back to rest, must not speak the line again.
    if (m_VOAnimation) m_VOAnimation->m_OnTransitionEnded.Remove(this, &VOController::OnPlayVO);
    if (m_VOPathToPlay.empty()) return;
    m_IsVOPlaying = true;
    // A line that begins during a pause is marked, and OnFrame starts it again when the pause is
    // over.
    m_IsVOHeld = IsVOPaused();
    if (IsVOEnabled()) AudioManager::GetInstance()->PlayVOSFX(m_VOPathToPlay);
}

/// By whatever has taken the focus. A line that nobody hears isn't over.
bool VOController::IsVOPaused() {
    const AudioManager* audio = AudioManager::GetInstance();
    return audio && audio->IsVOSFXPaused();
}

void VOController::OnFrame() {
    if (m_GameIsInBackground || m_CanPlayVO || IsVOPaused()) return;
    if (std::exchange(m_IsVOHeld, false)) return OnPlayVO();
    const AudioManager* audio = AudioManager::GetInstance();
    if (audio && audio->IsVOSFXPlaying()) return;
    // The line hasn't begun yet, so the silence isn't its end.
    if (m_VOAnimation && m_VOAnimation->IsTransiting()) return;
    m_IsVOPlaying = false;
    if (m_QueuedVOs.empty()) return EndQueue();
    // Counted only between queued lines. With frames of 0.03 seconds, 0.1 falls to 0.07, 0.04,
    // 0.01 and -0.02, so the next line starts on the fifth frame.
    if (m_Delay > 0) {
        m_Delay -= Time::Delta();
        return;
    }
    // Copied, because pop_front destroys the entry.
    sVOInfo next = m_QueuedVOs.front();
    m_QueuedVOs.pop_front();
    m_Delay = DELAY_BETWEEN_VOS;
    PlayQueuedVO(next);
}

void VOController::EndQueue() {
    RestWindow();
    // Set before the callback, so that a line it plays starts at once. With two callbacks waiting,
    // only the first runs now; the second stays for the next end, and m_OnAllVOEnded isn't raised
    // while it does.
    m_CanPlayVO = true;
    TakeNextCallback()();
    TellWhenAllEnded();
}

VOController::OnQueuedVOEnded VOController::TakeNextCallback() {
    OnQueuedVOEnded callback = GetNextQueuedVOCallback();
    // Removed before it runs, so a callback that adds another doesn't lose it.
    if (!m_OnQueuedVOsEnded.empty()) m_OnQueuedVOsEnded.pop_front();
    return callback;
}

void VOController::TellWhenAllEnded() const {
    if (m_OnQueuedVOsEnded.empty()) m_OnAllVOEnded();
}

void VOController::RestWindow() const {
    if (m_IsActive && m_VOAnimation) m_VOAnimation->StopAnimation();
}

void VOController::StopVO(bool ignoreCallbacks, bool clearCallbacks) {
    m_QueuedVOs.clear();
    m_CanPlayVO = true;
    m_IsVOPlaying = false;
    // RestWindow can raise m_OnTransitionEnded while OnPlayVO still listens; the empty path makes
    // it return without a sound.
    m_VOPathToPlay.clear();
    if (!AudioManager::IsInstanceNull()) AudioManager::GetInstance()->StopVOSFX();
    RestWindow();
    // Taken before ClearCallbacks: StopVO(false, true) runs the first callback and forgets the
    // rest.
    OnQueuedVOEnded next = ignoreCallbacks ? OnQueuedVOEnded() : TakeNextCallback();
    if (clearCallbacks) ClearCallbacks();
    next();
    TellWhenAllEnded();
}

void VOController::ClearCallbacks() {
    m_OnQueuedVOsEnded.clear();
    // Destroys the old Tracked, and with it the callbacks that WhileWaiting handed out.
    m_Waiting.emplace();
}

void VOController::CreateWindow(bool forceOpen) {
    if (forceOpen) m_StayHidden = false;
    if (m_StayHidden || m_IsActive || !IsVOEnabled()) return;
    if (m_VOAnimation) {
        m_VOAnimation->m_OnHidingEnded.Remove(this, &VOController::OnHidingEnded);
    } else if (const auto* original = Resources::Load<SceneObject>(WINDOW_PATH)) {
        SceneObject& window = Instantiate(*original);
        window.SetParent(&GetObject());
        m_VOAnimation = window.Get<VOAnimation>();
    }
    if (!m_VOAnimation) return;
    // Set, like the listener, before Display, which finishes within the call when there is no
    // figure.
    m_IsActive = true;
    m_VOAnimation->m_OnDisplayingEnded.AddOnce(this, &VOController::OnDisplayingEnded);
    m_VOAnimation->Display();
}

void VOController::RemoveWindow(bool useHideTransition, bool stayHidden) {
    m_StayHidden = stayHidden;
    // Comes before m_IsActive is cleared, as RestWindow only acts on an active window.
    StopVO(false, true);
    m_IsActive = false;
    if (!m_VOAnimation) return OnHidingEnded();
    m_VOAnimation->m_OnDisplayingEnded.Remove(this, &VOController::OnDisplayingEnded);
    // Added before Hide, which may end within the call.
    m_VOAnimation->m_OnHidingEnded.AddOnce(this, &VOController::OnHidingEnded);
    m_VOAnimation->Hide(useHideTransition, true);
}

void VOController::OnDisplayingEnded() {
    if (m_VOAnimation) m_VOAnimation->m_OnDisplayingEnded.Remove(this, &VOController::OnDisplayingEnded);
}

void VOController::OnHidingEnded() {
    if (m_VOAnimation) m_VOAnimation->m_OnHidingEnded.Remove(this, &VOController::OnHidingEnded);
}

}  // namespace Vexly::Gameplay::MiniGameSequence
