#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/pausing/StoppableStepper.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/objects/Scene.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"
#include "localisation_audio/audio/AudioFade.h"
#include "localisation_audio/audio/CataloguedAudioClip.h"
#include "localisation_audio/audio/LoopingSFX.h"

namespace Vexly::Audio {

using Clip = std::shared_ptr<Engine::AudioClip>;

/// Everything that the game lets sound, and the one place to mute or pause it. Sounds are given as clips or
/// by path; those that aren't there play nothing.
///     if (AudioManager* audio = AudioManager::GetInstance()) audio->PlaySFX("Pop");
class AudioManager : public Engine::Component {
public:
    static constexpr std::string_view DefaultSFXPath = "Audio/SFX/";
    static constexpr std::string_view DefaultVOPath = "Audio/VO/";
    static constexpr std::string_view DefaultMusicPath = "Audio/Music/";

    /// Made on first use. None once it was destroyed or the program quits: in that run it never comes back.
    static AudioManager* GetInstance();
    /// Never makes one.
    static bool IsInstanceNull() { return s_goneFrom || !s_instance; }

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

    float GetMusicVolume() const { return _musicVolume; }
    /// Music's and videos' own; SetMusicVolume only turns the piece that plays.
    void StoreMusicVolume(float volume);
    float GetSFXVolume() const { return _sfxVolume; }
    void SetSFXVolume(float volume);
    float GetVOSFXVolume() const { return _vosfxVolume; }
    void SetVOSFXVolume(float volume);
    void ResetVolume();

    bool IsMusicMuted() const { return _isMusicMuted; }
    /// Tells nobody; MuteMusic does.
    void SetMusicMuted(bool isMuted);
    void MuteMusic(bool mute = true);
    /// Looping effects and the narrator's present line count as effects.
    bool IsSFXMuted() const { return _isSFXMuted; }
    void SetSFXMuted(bool isMuted);
    void MuteSFX(bool mute = true);

    void PauseAll();
    void ResumeAll();
    /// Music and effects; the narrator, videos and the sounds of buttons go on.
    void StopAllAudio();

    /// How long every fade takes, in seconds.
    float GetFadeTime() const { return _fadeTime; }
    void SetFadeTime(float seconds);
    void ResetFadeTime() { _fadeTime = DefaultFadeTime; }

    // Music. A new piece starts at its beginning; the one that plays already goes on undisturbed.

    void PlayMusic(const Clip& clip, bool crossFade = true, std::optional<float> volume = {},
                   bool playOneShot = false, int timeSamples = 0);
    void PlayMusic(const Clip& clip, float volume) { PlayMusic(clip, true, volume); }
    void PlayMusic(std::string_view path, bool crossFade = true, std::optional<float> volume = {}) {
        PlayMusic(FindMusic(path), crossFade, volume);
    }
    void PlayMusic(std::string_view path, float volume) { PlayMusic(path, true, volume); }
    /// At full volume, from so many seconds on.
    void PlayMusicAtTime(std::string_view path, float time);
    /// Takes over at the place where the present piece stands.
    void PlayMusicInSync(const Clip& clip, bool crossFade);
    /// Resumes it after PauseMusic, or starts what came while it was paused.
    void PlayMusic();
    void PauseMusic();
    void StopMusic(bool fadeOut = true);
    bool IsMusicPaused() const { return _isMusicPaused; }
    void SetMusicAsLooping(bool loop);
    void SetMusicVolume(float volume);
    /// Starts the piece again.
    void FadeMusicVolume(float initialVolume, float fadeVolume);
    bool IsPlayingMusic() const;
    Clip GetPlayingMusicClip() const { return GetPlayingMusicSource().GetClip(); }
    std::string GetPlayingMusicClipName() const;

    /// Loops beside all other music.
    void PlayUIMusic(const Clip& clip, bool fadeIn = true);
    void PlayUIMusic(std::string_view path, bool fadeIn = true) { PlayUIMusic(FindMusic(path), fadeIn); }
    /// Resumes it.
    void PlayUIMusic();
    void SetUIMusicVolume(float volume);
    void PauseUIMusic() { _uiMusicSource->Pause(); }
    void StopUIMusic(bool fadeOut = true);

    // Background music: texts are numbers in any usual form, else a FormatError.

    void PlayBackgroundMusic(std::string_view name) { PlayBackgroundMusic(name, BackgroundMusicVolume, 0); }
    void PlayBackgroundMusic(std::string_view name, std::string_view volumeShare);
    /// A share that isn't above 0 and at most 1 doesn't count.
    void PlayBackgroundMusic(std::string_view name, float volume, float volumeShare);
    /// Back to this piece if another one has taken its place.
    void ResetBackgroundMusic(std::string_view name);
    /// One piece once, then the other.
    void PlayTwoBackgroundMusic(const std::string& once, const std::string& loop);
    void PlayTwoBackgroundMusic(const std::string& once, const std::string& loop, std::string_view onceVolume,
                                std::string_view loopVolume);
    void PlayTwoBackgroundMusicPercentAdjust(const std::string& once, const std::string& loop,
                                             std::string_view onceShare, std::string_view loopShare);
    void PlayBackgroundMusicOnce(std::string_view name);

    void PlaySFXWithMusicDucking(const Clip& clip, float duckedVolume, float volumeChangePerSecond = 2);
    /// Lowers the music for so many seconds, the ways down and up included.
    void DuckMusic(float duckedVolume, float duckingInterval, float volumeChangePerSecond);
    void CancelMusicDuckingStepper();

    // Effects. At most ten sound at a time; one more takes the place of the oldest. None start while they are
    // paused.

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
    /// With the sounds of buttons and the narrator.
    void PauseAllSFX(bool isPaused);
    static Clip LoadSFXClip(std::string_view path, bool isLocalized = false) {
        return FindClip(DefaultSFXPath, path, isLocalized);
    }
    static Clip FindSFX(std::string_view path) { return LoadSFXClip(path); }

    /// Sounds of buttons and the like, also while effects are paused.
    void PlayUISFX(const Clip& clip, bool playOneShot = true);
    void PlayUISFX(std::string_view path) { PlayUISFX(FindSFX(path)); }
    bool IsUISFXPlaying() const { return _uisfxSource->IsPlaying(); }
    void StopUISFX();
    void PauseUISFX();
    void ResumeUISFX();

    // Looping effects, each under a tag. With a fade there is no sound before or after the loop.

    void PlayLoopingSFX(const std::string& tag, const Clip& beginClip, const Clip& loopClip,
                        const Clip& endClip, float volume, bool fadeIn);
    void PlayLoopingSFX(const std::string& tag, const Clip& loopClip, float volume, bool fadeIn = true) {
        PlayLoopingSFX(tag, nullptr, loopClip, nullptr, volume, fadeIn);
    }
    void PlayLoopingSFX(const std::string& tag, std::string_view path, float volume, bool fadeIn = true) {
        PlayLoopingSFX(tag, FindSFX(path), volume, fadeIn);
    }
    void PlayLoopingSFX(const std::string& tag, std::string_view beginPath, std::string_view loopPath,
                        std::string_view endPath, float volume = 1, bool fadeIn = false) {
        PlayLoopingSFX(tag, FindSFX(beginPath), FindSFX(loopPath), FindSFX(endPath), volume, fadeIn);
    }
    void StopLoopingSFX(const std::string& tag, bool fadeOut);
    void RemoveLoopingSFX(const std::string& tag);
    void StopAllLoopingSFX() { RemoveAllLoopingSFX(); }
    void RemoveAllLoopingSFX();
    /// Until its last sound has ended, and also while it is paused.
    bool IsLoopingSFXPlaying(const std::string& tag) const { return _loopingSfXs.contains(tag); }
    void PauseLoopingSFX(const std::string& tag);
    void ResumeLoopingSFX(const std::string& tag);
    void PauseAllLoopingSFX();
    void ResumeAllLoopingSFX();
    void PlayAllLoopingSFX() { ResumeAllLoopingSFX(); }

    // The narrator speaks one line at a time; a new one interrupts the last. None start while the narrator is
    // paused or disabled.

    /// Lines are looked for in the player's language first.
    bool UseLocalizedVO = false;
    /// Lines given by path come from the asset catalogue.
    bool UseCataloguedVO = false;
    /// Whenever a line was stopped, or ended by itself in the catalogued mode.
    Engine::Event<> VOSFXComplete;

    void PlayVOSFX(std::string_view path);
    void PlayVOSFX(const Clip& clip, float volumeShare = 1);
    void PlayVOSFX(std::unique_ptr<CataloguedAudioClip> clip);
    void StopVOSFX();
    bool IsVOSFXPlaying() const { return _vosfxSource->IsPlaying(); }
    void PauseVOSFX();
    void ResumeVOSFX();
    bool IsVOSFXPaused() const { return _isPausedVOSFX; }
    bool IsVOEnabled() const { return _isVOEnabled; }
    /// Lets the present line go on, unheard; EnableVO stops it.
    void SetVOEnabled(bool isEnabled);
    void EnableVO(bool enable = true);
    static Clip FindVO(std::string_view path, bool isLocalized = false) {
        return FindClip(DefaultVOPath, path, isLocalized);
    }
    /// Never none, but it may hold no clip.
    static std::unique_ptr<CataloguedAudioClip> FindCataloguedVO(std::string_view path, bool isLocalized);

    // Sources that others play on.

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
    using Source = Engine::Ref<Engine::AudioSource>;

    static constexpr float DefaultFadeTime = 1;
    static constexpr float BackgroundMusicVolume = 1;
    static constexpr int MaxSFXSources = 10;

    static Clip FindClip(std::string_view folder, std::string_view path, bool isLocalized);

    void TakeOver();
    void CreateMusicSources();
    Source AddSource(float volume);
    void Leave();

    void PauseForFocusLoss();
    void ResumeAfterFocusLoss();

    Engine::Routine Fade(AudioFade fade);
    void SetFadedVolume(const AudioFade& fade, float volume);
    void StartFade(AudioFadeSlot& slot, AudioFade fade);

    static Clip FindMusic(std::string_view path) { return FindClip(DefaultMusicPath, path, false); }
    Engine::AudioSource& GetPlayingMusicSource() const;
    bool IsMusicPlaying(const Clip& clip) const;
    void StartMusic(const Clip& clip, float volume, bool playOneShot, int timeSamples);
    void CrossFadeMusic(const Clip& clip, float volume, bool playOneShot, int timeSamples);
    void ApplyMusicVolume();

    void StartTwoPartMusic(const std::string& once, const std::string& loop, float onceVolume,
                           float loopVolume);
    Engine::Routine PlayTwoPartMusic(std::string once, std::string loop, float onceVolume, float loopVolume);
    Engine::Routine Duck(float initialVolume, float duckedVolume, float transitionTime, float duckedTime);

    void PlaySFXOnAudioSource(const Clip& clip, float volume);
    Engine::AudioSource& TakeSFXSource();
    Engine::Routine PlaySFXWithDelay(Clip clip, float delay, float volume);

    Source AddLoopSource(const Clip& clip, float volume, bool isLooping);
    void RestartLoopingSFX(const std::string& tag, float volume, bool fadeIn);
    void StartLoopingSFX(const std::string& tag, float volume, bool fadeIn);
    void StartLoopingSFXStepper(const std::string& tag, Engine::Routine routine, bool isFadeOut);
    void StopLoopingSFXStepper(const std::string& tag);
    Engine::Routine RemoveLoopingSFXWhenOver(std::string tag);

    bool CanNarrate() const { return !_isPausedVOSFX && _isVOEnabled; }
    Engine::Routine StopVOSFXWhenOver();

    static inline Engine::Ref<AudioManager> s_instance;
    /// The scene that it was kept in. It ends with the run.
    static inline Engine::Ref<Engine::Scene> s_goneFrom;

    float _musicVolume = 1;
    float _uiMusicVolume = 1;
    float _videoVolume = 1;
    float _sfxVolume = 1;
    float _vosfxVolume = 1;
    float _fadeTime = DefaultFadeTime;
    bool _isMusicMuted = false;
    bool _isSFXMuted = false;
    bool _isVOEnabled = true;
    /// What goes on when the program comes to the front again.
    std::vector<void (AudioManager::*)()> _pausedByFocusLoss;

    Source _musicSource1;
    Source _musicSource2;
    Source _uiMusicSource;
    AudioFadeSlot _musicFadeIn;
    AudioFadeSlot _musicFadeOut;
    AudioFadeSlot _uiMusicFadeIn;
    AudioFadeSlot _uiMusicFadeOut;
    /// Of the present piece, if it isn't the usual one.
    std::optional<float> _customMusicVolume;
    bool _isMusicPaused = false;
    /// A piece came while music was paused.
    bool _isMusicWaiting = false;
    Engine::RoutineHandle _backgroundMusic;
    Engine::RoutineHandle _ducking;
    float _unduckedVolume = 1;

    std::vector<Source> _sfxSources;
    int _currentSFXSource = -1;
    Engine::RoutineHandle _delayedSFX;
    bool _isPausedSFX = false;
    Source _uisfxSource;
    bool _isPausedUISFX = false;

    /// What happens to a looping effect over time: a fade, or waiting for its last sound to end.
    struct LoopStepper {
        Types::Steppers::StoppableStepper stepper;
        bool isFadeOut;
    };
    std::map<std::string, LoopingSFX> _loopingSfXs;
    std::map<std::string, LoopStepper> _loopingSFXSteppers;
    bool _isPausedLoopingSFX = false;

    Source _vosfxSource;
    bool _isPausedVOSFX = false;
    std::unique_ptr<CataloguedAudioClip> _cataloguedVOSFX;
    Types::Steppers::StoppableStepper _vosfxUpdate;

    Source _narratorSource;
    Source _videoSource;
};

}  // namespace Vexly::Audio
