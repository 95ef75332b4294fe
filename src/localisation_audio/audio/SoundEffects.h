#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Component.h"
#include "engine/sound/AudioSource.h"
#include "localisation_audio/audio/AudioLevels.h"
#include "localisation_audio/audio/ClipLookup.h"

namespace Vexly::Audio {

/// The audio manager's short sounds. At most ten play at a time; one more takes the place of the oldest. None
/// start while they are paused.
class SoundEffects {
public:
    static constexpr std::string_view DefaultSFXPath = "Audio/SFX/";

    void PlaySFX(std::string_view path, bool localized = false, float delay = 0, float volume = 1);
    /// One effect at a time can wait for its delay; the next one replaces it.
    void PlaySFX(const Clip& clip, float delay = 0, std::optional<float> volume = {});
    void PlaySFXAtVolume(const Clip& clip, float volume) { PlaySFX(clip, 0, volume); }
    void PlayRandomSFX(const std::vector<Clip>& clips);
    void PlayRandomSFX(const std::vector<std::string>& paths, bool localized = false, float delay = 0);
    bool IsSFXPlaying(const Clip& clip) const;
    void StopSFX();
    void StopSFX(const Clip& clip);
    void PauseSFX();
    void ResumeSFX();
    void PlaySFX() { ResumeSFX(); }

    static Clip LoadSFXClip(std::string_view path, bool isLocalized = false) {
        return FindClip(DefaultSFXPath, path, isLocalized);
    }
    static Clip FindSFX(std::string_view path) { return LoadSFXClip(path); }

    /// Sounds of buttons and the like. They play one over another, also while other effects are paused.
    void PlayUISFX(const Clip& clip, bool playOneShot = true);
    void PlayUISFX(std::string_view path) { PlayUISFX(FindSFX(path)); }
    bool IsUISFXPlaying() const { return _uisfxSource->IsPlaying(); }
    void StopUISFX();
    void PauseUISFX();
    void ResumeUISFX();

protected:
    SoundEffects(Engine::Component& owner, const AudioLevels& levels) : _owner(owner), _levels(levels) {}

    void CreateUISFXSource();
    void SetSFXVolumes(float effects, float uiEffects);
    bool IsSFXPaused() const { return _isPausedSFX; }
    bool IsUISFXPaused() const { return _isPausedUISFX; }

private:
    static constexpr int MaxSources = 10;

    void PlaySFXOnAudioSource(const Clip& clip, float volume);
    Engine::AudioSource& TakeSource();
    Engine::Routine PlaySFXWithDelay(Clip clip, float delay, float volume);

    Engine::Component& _owner;
    const AudioLevels& _levels;

    std::vector<Engine::Ref<Engine::AudioSource>> _sfxSources;
    int _currentSFXSource = -1;
    Engine::RoutineHandle _delayedSFX;
    Clip _delayedClip;
    bool _isPausedSFX = false;

    Engine::Ref<Engine::AudioSource> _uisfxSource;
    bool _isPausedUISFX = false;
};

}  // namespace Vexly::Audio
