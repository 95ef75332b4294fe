#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/sound/AudioSource.h"
#include "localisation_audio/voiceovers/VoiceoverCallbacks.h"
#include "localisation_audio/voiceovers/VoiceoverResource.h"

namespace Vexly::Audio::Voiceovers {

/// One voice-over on its way through the manager, which decides when it does what.
class ManagedVoiceover {
public:
    using Listener = std::shared_ptr<const VoiceoverCallbacks>;

    /// The copy may be shared with other requests.
    ManagedVoiceover(std::shared_ptr<Assets::VoiceoverResource> copy, const std::string& localeOverride);

    Assets::VoiceoverResource& GetResource() const { return *_resource; }

    Engine::Ref<Engine::AudioSource> Source;
    bool IsPlaying() const { return Source && Source->IsPlaying(); }

    // By the mixer's clock, in seconds.
    float DelayTime = 0;
    float DisableTime = 0;
    float PlaybackTime = 0;
    void ResetTimes() { DelayTime = DisableTime = PlaybackTime = 0; }

    /// False when there is nothing to hear.
    bool FindClip();
    /// Of the clip that was found last.
    float GetPlaybackDuration() const { return _playbackDuration; }

    void Play();
    void Stop();
    void Pause();
    void Resume();

    /// Replaces all other listeners.
    void SetListener(VoiceoverCallbacks callbacks);
    void AddListener(Listener listener) { _listeners.push_back(std::move(listener)); }
    void RemoveListener(const Listener& listener) { std::erase(_listeners, listener); }
    /// OnIgnore stays: it answers the request itself.
    void ClearListeners() { _listeners.clear(); }

    void OnStarted();
    void OnEnded();
    void OnInterrupted() { Tell(&VoiceoverCallbacks::OnInterrupt); }
    void OnIgnored() { Call(_onIgnore); }

private:
    void Tell(VoiceoverCallbacks::Callback VoiceoverCallbacks::*callback);
    void Call(const VoiceoverCallbacks::Callback& callback);
    void ScheduleEnd();

    std::shared_ptr<Assets::VoiceoverResource> _resource;
    float _playbackDuration = 0;
    std::vector<Listener> _listeners;
    VoiceoverCallbacks::Callback _onIgnore;
};

}  // namespace Vexly::Audio::Voiceovers
