#pragma once

#include <functional>
#include <memory>
#include <string>

#include "core/patterns/SingletonComponent.h"
#include "engine/sound/AudioClip.h"

namespace Vexly::Gameplay {

/// What the game needs of sound beyond the audio manager.
class CustomAudioManager : public Patterns::Singleton::SingletonComponent<CustomAudioManager> {
public:
    using Clip = std::shared_ptr<Engine::AudioClip>;
    using Action = std::function<void()>;

    /// Calls back when the effect has ended. The next one takes the place of one that still plays, whose
    /// callback is forgotten.
    void PlaySFXWithCallback(const Clip& clip, Action onPlayed);
    /// As if the effect had just ended.
    void OnSFXFinishedPlayingWithCallback();
    /// For an effect that sounds together with the narrator's words, and steps back for them.
    static void PlaySFXUnderVoice(const Clip& clip);
    /// Of a WAV file. The clip arrives in a later frame; none when there is no such sound.
    void LoadAudioClipFromURL(const std::string& url, std::function<void(const Clip&)> onComplete);
    /// Of a narrator's line, in seconds; -1 when it is missing.
    static float FindVOLength(const std::string& path);
    static void StopAllLoopingSFX();

    void OnFrame() override;

private:
    Action m_SFXPlayedCallback;
    Clip m_SFXPlayingWithCallback;
    bool m_TriggerCallbackAfterNextSFX = false;
};

}  // namespace Vexly::Gameplay
