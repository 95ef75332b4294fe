#pragma once

#include "core/patterns/SingletonComponent.h"
#include "localisation_audio/voiceovers/VoiceoverList.h"

namespace Vexly::Audio::Voiceovers {

/// Says one thing at a time. A request waits for its delay; then it starts, or, while something else is being
/// said, interrupts that, waits for its end or is ignored, as its resource wants it.
///     VoiceoverManager::GetInstance().Play(hello, {.OnEnd = [](auto*) { … }});
class VoiceoverManager : public Patterns::Singleton::SingletonComponent<VoiceoverManager> {
public:
    using VoiceoverResource = Assets::VoiceoverResource;

    /// Of every request, before its own callbacks.
    static inline Engine::Event<ManagedVoiceover&> VoiceoverStarted;
    static inline Engine::Event<ManagedVoiceover&> VoiceoverEnded;
    /// The last of those that had to wait has its turn.
    Engine::Event<> OnQueueEmpty;

    /// Without audio every request is reported as started and, a frame later, as ended. What is being said
    /// ends in the same way, but is heard to its end.
    bool IsAudioEnabled = true;

    /// Speaks through the narrator's source unless another is given. An equal request that still waits for
    /// its delay makes this one void; only for a collection it takes over the new callbacks.
    void Play(VoiceoverResource* resource, VoiceoverCallbacks callbacks = {},
              Engine::AudioSource* source = nullptr, const std::string& localeOverride = {});

    bool IsPlaying() const;
    bool IsPaused() const { return _isPaused; }
    void Pause();
    void Resume();

    /// Everything; only the end of what is being said is reported.
    void Stop();
    void StopCurrent() { StopCurrent(Ending::Stopped); }

    // These report nothing of what they end. They mean all requests of an equal resource.

    void Stop(VoiceoverResource* resource);
    void Cancel(const VoiceoverResource& resource) {
        CancelDelayed(resource);
        CancelQueued(resource);
    }
    void CancelDelayed(const VoiceoverResource& resource) { _pending.Remove(resource); }
    void CancelQueued(const VoiceoverResource& resource) { _queued.Remove(resource); }
    void ClearDelayed() { _pending.clear(); }
    void ClearQueued() { _queued.clear(); }

    /// Random sets remember what they have said, until they are cleared or the scene changes.
    void ClearCached() { _cached.clear(); }
    void ClearSpecificVOFromCache(const VoiceoverResource& resource) {
        std::erase_if(_cached, [&](const auto& known) { return known->Equals(resource); });
    }
    /// Nothing is said or remembered any more, and nothing is reported.
    void UnloadAllVoiceovers(bool unloadUnusedAssets = false);

    /// Listens also to the request that says this clip. Without one OnEnd is called at once, with none.
    void AddCallback(std::string_view clipName, ManagedVoiceover::Listener listener);
    void RemoveCallback(std::string_view clipName, const ManagedVoiceover::Listener& listener);
    void ClearCallbacks(VoiceoverResource* resource);

    void OnFrame() override;
    void OnAppFocused(bool isFocused) override { PauseForPlatform(!isFocused); }
    void OnAppPaused(bool isPaused) override { PauseForPlatform(isPaused); }

protected:
    void Initialize() override;

private:
    using Voiceover = std::shared_ptr<ManagedVoiceover>;
    enum class Ending { Over, Stopped, Interrupted };

    std::shared_ptr<VoiceoverResource> TakeCopy(const VoiceoverResource& resource);
    Voiceover FindByClip(std::string_view clipName) const;
    void ClearCallbacksOf(const std::string& clipName);

    void EndFinished(float elapsed);
    void EndDisablePeriods(float elapsed);
    void ProcessPending(float elapsed);

    void Process(const Voiceover& voiceover);
    void FindTurn(const Voiceover& voiceover);
    void Start(const Voiceover& voiceover);
    void Interrupt(const Voiceover& voiceover);
    void Ignore(const Voiceover& voiceover, Ending ending);
    void OnStarted(const Voiceover& voiceover);
    void Disable(const Voiceover& voiceover);
    void End(Voiceover voiceover, Ending ending);
    void StopCurrent(Ending ending);
    void ProcessQueue();
    void PauseForPlatform(bool isPaused);

    Engine::Ref<Engine::AudioSource> _defaultSource;
    Engine::Ref<Engine::Scene> _scene;

    VoiceoverList _pending;
    VoiceoverList _queued;
    VoiceoverList _active;
    Voiceover _current;
    /// Said a short while ago: equal requests are ignored.
    VoiceoverList _disabled;
    std::vector<std::shared_ptr<VoiceoverResource>> _cached;
    bool _hasQueued = false;

    bool _isPaused = false;
    bool _isPausedByPlatform = false;
    /// By the mixer's clock.
    double _time = 0;
    float _postPlaybackDelay = 0;
};

}  // namespace Vexly::Audio::Voiceovers
