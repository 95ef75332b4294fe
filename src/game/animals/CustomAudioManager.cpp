/*
 * Adds to AudioManager an effect with a callback, a quieter effect under the voice, and the
 * loading of sound files off the main path. The end of an effect is found by asking in OnFrame,
 * not by a signal from the player.
 */
#include "game/animals/CustomAudioManager.h"

#include "engine/base/Workers.h"
#include "engine/sound/SoundFiles.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;

void CustomAudioManager::PlaySFXWithCallback(const Clip& clip, Action onPlayed) {
    m_SFXPlayingWithCallback = clip;
    m_SFXPlayedCallback = std::move(onPlayed);
    m_TriggerCallbackAfterNextSFX = true;
    AudioManager::PlayEffect(clip);
}

void CustomAudioManager::OnFrame() {
    if (!m_TriggerCallbackAfterNextSFX) return;
    AudioManager* audio = AudioManager::GetInstance();
    // A missing audio manager counts as the end, so the callback is not left waiting.
    if (!audio || !audio->IsSFXPlaying(m_SFXPlayingWithCallback)) OnSFXFinishedPlayingWithCallback();
}

void CustomAudioManager::OnSFXFinishedPlayingWithCallback() {
    m_SFXPlayingWithCallback = nullptr;
    // All state is cleared before the callback runs, because the callback may start the next
    // effect with PlaySFXWithCallback.
    m_TriggerCallbackAfterNextSFX = false;
    if (Action onPlayed = std::exchange(m_SFXPlayedCallback, {})) onPlayed();
}

void CustomAudioManager::PlaySFXUnderVoice(const Clip& clip) {
    constexpr float shareUnderVoice = 0.35f;
    if (AudioManager* audio = AudioManager::GetInstance())
        audio->PlaySFXAtVolume(clip, audio->GetSFXVolume() * (audio->IsVOEnabled() ? shareUnderVoice : 1));
}

void CustomAudioManager::LoadAudioClipFromURL(const std::string& url,
                                              std::function<void(const Clip&)> onComplete) {
    constexpr std::string_view LocalFile = "file://";
    auto clip = std::make_shared<Clip>();
    auto read = [clip, path = Path(url.starts_with(LocalFile) ? url.substr(LocalFile.size()) : "")] {
        try {
            *clip = ReadSoundFile(path);
        } catch (const std::exception&) {
            // An unreadable file leaves the clip empty, which tells the caller.
        }
    };
    // Both functions share the clip's holder, so it outlives this call and carries the result from
    // the reading to the callback.
    Workers::Run(read, [clip, onComplete = std::move(onComplete)] {
        if (onComplete) onComplete(*clip);
    });
}

float CustomAudioManager::FindVOLength(const std::string& path) {
    Clip clip = AudioManager::FindVO(path);
    return clip ? clip->GetLength() : -1;
}

void CustomAudioManager::StopAllLoopingSFX() {
    // Asks IsInstanceNull first, so nothing is done when there is no audio manager.
    if (!AudioManager::IsInstanceNull()) AudioManager::GetInstance()->StopAllLoopingSFX();
}

}  // namespace Vexly::Gameplay
