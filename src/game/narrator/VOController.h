#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Random.h"
#include "engine/objects/Scene.h"
#include "game/narrator/VOAnimation.h"

namespace Vexly::Gameplay {

inline namespace MiniGameSequence {

/// The one voice of the game. It speaks one line at a time, while the narrator's window shows somebody
/// talking, and keeps later lines waiting:
///     VOController::GetInstance().PlayVO(VOData::ANIMALS_REPLAY, {this, &MainMenu::OnReplayOffered});
class VOController : public Engine::Component {
public:
    /// A line, and what happens when the narrator is busy: it plays at once in place of everything (forced),
    /// waits for its turn (queued), or is dropped.
    struct sVOInfo {
        std::string VOPath;
        /// Of the window; empty for its usual way of talking.
        std::string AnimationName = {};
        bool IsQueued = true;
        bool IsForced = false;
        /// In seconds, for whoever repeats the line.
        float PromptTime = 0;

        /// A path that stands for itself and the narrator's present prefix.
        sVOInfo(std::string_view voPath, bool isQueued, bool isForced);
    };

    /// What happens once the narrator has nothing more to say. An operation dies with its object.
    class OnQueuedVOEnded : public Engine::Event<> {
    public:
        OnQueuedVOEnded() = default;
        template <class T, class Base>
        OnQueuedVOEnded(T* target, void (Base::*operation)()) {
            Add(target, operation);
        }
        template <class F>
        requires std::is_invocable_v<F> OnQueuedVOEnded(F function, const Engine::Tracked* owner = nullptr) {
            Add(std::function<void()>(std::move(function)), owner);
        }
    };

    /// In seconds.
    static constexpr float DELAY_BETWEEN_VOS = 0.1f;
    static constexpr const char* WINDOW_PATH = "Prefabs/VOController/VOAnimation";

    /// Raised when nobody waits for the end any more.
    static inline Engine::Event<> m_OnAllVOEnded;

    static VOController& GetInstance();
    /// Never makes one.
    static bool IsInstanceNull() { return !s_instance; }
    /// Takes the place of an earlier one.
    template <class T>
    static void Initialize() {
        auto& object = Engine::SceneObject::Create("VOController");
        Engine::Scenes::KeepAcrossScenes(object);
        s_instance = object.Add<T>();
    }

    /// Nobody speaks, and nothing waits.
    bool CanPlayVO() const { return m_CanPlayVO; }
    bool IsVOPlaying() const { return m_IsVOPlaying; }
    bool IsVOEnabled() const;
    const std::deque<sVOInfo>& GetQueuedVOs() const { return m_QueuedVOs; }
    /// The one that is called next; empty without any.
    OnQueuedVOEnded GetNextQueuedVOCallback() const {
        return m_OnQueuedVOsEnded.empty() ? OnQueuedVOEnded() : m_OnQueuedVOsEnded.front();
    }

    /// Those who waited before are forgotten with `clearCallbacks`. The callback of a line that is dropped
    /// runs at once.
    virtual void PlayVO(const sVOInfo& vo, OnQueuedVOEnded onQueuedVOsEnded = {}, bool clearCallbacks = true);
    /// One of a list of lines; nothing for an empty list.
    template <class Lines>
    void PlayRandomVO(const Lines& lines) {
        PlayRandomVOWithCallback(lines, {}, true);
    }
    template <class Lines>
    void PlayRandomVOWithCallback(const Lines& lines, OnQueuedVOEnded onQueuedVOsEnded, bool clearCallbacks) {
        if (std::size(lines) > 0)
            PlayVO(lines[Engine::Random::Index(std::size(lines))], std::move(onQueuedVOsEnded),
                   clearCallbacks);
    }
    /// Silence. The next callback runs unless they are ignored.
    void StopVO(bool ignoreCallbacks, bool clearCallbacks);
    void ClearCallbacks();
    /// For whoever calls somebody back in the narrator's place: until those who wait are forgotten.
    OnQueuedVOEnded WhileWaiting(OnQueuedVOEnded callback) const {
        return Engine::WhileAlive(&*m_Waiting, std::move(callback));
    }

    /// Shows the narrator, unless they are to stay hidden or are disabled.
    void CreateWindow(bool forceOpen);
    /// Silences and hides the narrator, who then comes only when forced.
    void RemoveWindow(bool useHideTransition, bool stayHidden);

    void OnFrame() override;
    void OnAppPaused(bool isPaused) override { m_GameIsInBackground = isPaused; }

    /// Stands before the path of every line that is made from now on.
    std::string CustomVOPathPrefix;

protected:
    virtual void OnDisplayingEnded();
    virtual void OnHidingEnded();
    VOAnimation* GetVOAnimation() const { return m_VOAnimation.Get(); }
    void SetActive(bool isActive) { m_IsActive = isActive; }
    /// The window is shown on the narrator's behalf.
    bool IsWindowActive() const { return m_IsActive; }

private:
    void PlayQueuedVO(const sVOInfo& vo);
    void OnPlayVO();
    static bool IsVOPaused();
    void EndQueue();
    OnQueuedVOEnded TakeNextCallback();
    void TellWhenAllEnded() const;
    void RestWindow() const;

    static inline Engine::Ref<VOController> s_instance;

    float m_Delay = DELAY_BETWEEN_VOS;
    Engine::Ref<VOAnimation> m_VOAnimation;
    bool m_IsActive = false;
    std::deque<OnQueuedVOEnded> m_OnQueuedVOsEnded;
    std::optional<Engine::Tracked> m_Waiting{std::in_place};
    std::deque<sVOInfo> m_QueuedVOs;
    bool m_CanPlayVO = true;
    bool m_IsVOPlaying = false;
    std::string m_VOPathToPlay;
    /// Its time came while the voice was paused.
    bool m_IsVOHeld = false;
    bool m_StayHidden = false;
    bool m_GameIsInBackground = false;
};

}  // namespace MiniGameSequence

}  // namespace Vexly::Gameplay
