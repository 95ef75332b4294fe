#pragma once

#include "engine/objects/Scene.h"
#include "localisation_audio/audio/BackgroundMusicPlayer.h"
#include "localisation_audio/audio/LoopingEffects.h"
#include "localisation_audio/audio/Narrator.h"
#include "localisation_audio/audio/SoundEffects.h"

namespace Vexly::Audio {

/// Held apart so that the channels, which read them, are made after them.
struct AudioLevelsHolder {
    AudioLevels Levels;
};

/// Everything that the game lets sound, and the one place to mute or pause it. Its bases are the channels.
/// Sounds are given as clips or by path; those that aren't there play nothing.
///     AudioManager::PlayEffect("Pop");
///     if (AudioManager* audio = AudioManager::GetInstance()) audio->PlayMusic("Evening");
class AudioManager : public Engine::Component,
                     private AudioLevelsHolder,
                     public BackgroundMusicPlayer,
                     public SoundEffects,
                     public LoopingEffects,
                     public Narrator {
public:
    AudioManager();

    /// Made on first use. None once it was destroyed or the program quits: in that run it never comes back.
    static AudioManager* GetInstance();
    /// Never makes one.
    static bool IsInstanceNull() { return s_goneFrom || !s_instance; }
    /// Plays an effect, a clip or a path, as long as the program runs. Most objects want no more of sound.
    template <class Effect>
    static void PlayEffect(const Effect& effect) {
        if (AudioManager* audio = GetInstance()) audio->PlaySFX(effect);
    }

    /// The game calls this when it starts.
    void Initialize() { UseLocalizedVO = true; }

    /// With the new state of muting. Subscribe with AddOnce.
    Engine::Event<bool> OnMusicStatusChanged;
    Engine::Event<bool> OnSFXStatusChanged;
    Engine::Event<bool> ApplicationFocusChanged;
    Engine::Event<> PostAwake;
    Engine::Event<> PreDestroy;
    Engine::Event<> PostDestroy;

    /// Everything is silent while the program is in the background.
    bool ShouldHandleFocusChange = true;

    // Volumes from 0 to 1. They count from the next sound on; ResetVolume applies them at once.

    float GetMusicVolume() const { return Levels.MusicVolume; }
    /// Sets the volume for pieces to come; SetMusicVolume changes only the one that plays.
    void StoreMusicVolume(float volume);
    float GetSFXVolume() const { return Levels.SFXVolume; }
    void SetSFXVolume(float volume);
    float GetVOSFXVolume() const { return Levels.VOSFXVolume; }
    void SetVOSFXVolume(float volume);
    void ResetVolume();

    /// How long every fade takes, in seconds.
    float GetFadeTime() const { return Levels.FadeTime; }
    void SetFadeTime(float seconds);
    void ResetFadeTime() { Levels.FadeTime = AudioLevels::DefaultFadeTime; }

    bool IsMusicMuted() const { return Levels.IsMusicMuted; }
    /// Raises no event, unlike MuteMusic.
    void SetMusicMuted(bool isMuted);
    void MuteMusic(bool mute = true);
    /// Looping effects and the narrator's present line count as effects.
    bool IsSFXMuted() const { return Levels.IsSFXMuted; }
    void SetSFXMuted(bool isMuted);
    void MuteSFX(bool mute = true);

    void PauseAll();
    void ResumeAll();
    /// Effects, the sounds of buttons, and the narrator.
    void PauseAllSFX(bool isPaused);
    /// Music and effects; the narrator, videos and the sounds of buttons go on.
    void StopAllAudio();

    void PlaySFXWithMusicDucking(const Clip& clip, float duckedVolume, float volumeChangePerSecond = 2);

    /// For scheduled voice-overs.
    Engine::AudioSource& GetNarratorAudioSource() const { return *_narratorSource; }
    Engine::AudioSource& GetVideoAudioSource() const { return *_videoSource; }
    void PlayVideoSource(const Clip& clip, bool looping = false);
    void StopVideoSource() { _videoSource->Stop(); }
    void PauseVideoSource() { _videoSource->Pause(); }
    void ResumeVideoSource() { _videoSource->Resume(); }

    void OnCreated() override;
    void OnAppFocused(bool isFocused) override;
    void OnAppQuit() override;
    void OnDestroyed() override;

private:
    void TakeOver();
    void Leave();
    void PauseForFocusLoss();
    void ResumeAfterFocusLoss();

    static inline Engine::Ref<AudioManager> s_instance;
    /// The scene that it was kept in. It ends with the run.
    static inline Engine::Ref<Engine::Scene> s_goneFrom;

    Engine::Ref<Engine::AudioSource> _narratorSource;
    Engine::Ref<Engine::AudioSource> _videoSource;
    /// What goes on when the program comes to the front again.
    std::vector<std::function<void()>> _pausedByFocusLoss;
};

}  // namespace Vexly::Audio
