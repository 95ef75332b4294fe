/*
 * Manages the life of the one audio manager and joins the channels it inherits into common
 * operations for volume, muting, pausing and stopping. The constructor hands the same Levels to
 * the four channels, so they share what is set here. GetInstance finds or makes the manager,
 * TakeOver gives it its sources, and Leave marks it as gone for the rest of the run. When the
 * program loses focus, the running channels are paused and the way to resume them is remembered
 * until focus returns.
 */
#include "localisation_audio/audio/AudioManager.h"

#include <utility>

#include "core/debugging/Devevid.h"
#include "core/pausing/PauseManager.h"
#include "engine/base/Vector.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Audio {

using Engine::SceneObject;

AudioManager::AudioManager()
    : BackgroundMusicPlayer(*this, Levels),
      SoundEffects(*this, Levels),
      LoopingEffects(*this, Levels),
      Narrator(*this, Levels) {}

AudioManager* AudioManager::GetInstance() {
    if (s_goneFrom) return nullptr;
    if (!s_instance) {
        SceneObject* object = Engine::FindObject("AudioManager");
        if (!object) object = &SceneObject::Create("AudioManager");
        // Adding the component may run OnCreated, which takes over by itself. The check below then
        // keeps the sources from being made twice.
        AudioManager& manager = object->GetOrAdd<AudioManager>();
        // One that a scene has placed may be asked for before it wakes.
        if (!s_instance) manager.TakeOver();
    }
    return s_instance.Get();
}

void AudioManager::OnCreated() {
    // A second manager in a scene stays idle: without TakeOver it has no sources, and OnDestroyed
    // knows it by that.
    if (!s_instance && !s_goneFrom) TakeOver();
}

void AudioManager::TakeOver() {
    // Claimed before PostAwake is raised, so that its subscribers get this manager from
    // GetInstance.
    s_instance = this;
    CreateMusicSources();
    CreateVOSFXSource();
    CreateUISFXSource();
    _narratorSource = GetObject().Add<Engine::AudioSource>();
    _videoSource = GetObject().Add<Engine::AudioSource>();
    if (!GetObject().GetParent()) Engine::Scenes::KeepAcrossScenes(GetObject());
    PostAwake();
}

void AudioManager::OnAppQuit() {
    if (s_instance != this) return;
    Leave();
    RemoveAllLoopingSFX();
}

void AudioManager::OnDestroyed() {
    // Looks at a source, not at s_instance, which OnAppQuit may have cleared already; the teardown
    // below still has to run then.
    bool wasInUse = _narratorSource != nullptr;
    if (!wasInUse) return;
    PreDestroy();
    StopVOSFX();
    StopRoutines();
    RemoveAllLoopingSFX();
    Leave();
    PostDestroy();
}

void AudioManager::Leave() {
    // As long as the kept scene exists, this reference makes GetInstance return null, so late
    // calls can't bring the manager back. It empties with the scene, and a new run can make a
    // manager again.
    s_goneFrom = Engine::Scenes::FindKept();
    s_instance = nullptr;
}

void AudioManager::StoreMusicVolume(float volume) {
    // A volume out of range is ignored, whereas SetVOSFXVolume clamps it: 1.5 changes nothing here
    // but becomes 1 there.
    if (volume >= 0 && volume <= 1) Levels.MusicVolume = volume;
}

void AudioManager::SetSFXVolume(float volume) {
    if (volume >= 0 && volume <= 1) Levels.SFXVolume = volume;
}

void AudioManager::SetVOSFXVolume(float volume) {
    Levels.VOSFXVolume = Engine::Clamp01(volume);
}

void AudioManager::ResetVolume() {
    ResetMusicVolume();
    if (!Levels.IsSFXMuted) {
        SetPresentVOSFXVolume(Levels.VOSFXVolume);
        SetSFXVolumes(Levels.SFXVolume, Levels.SFXVolume);
    }
    _narratorSource->SetVolume(Levels.SFXVolume);
    _videoSource->SetVolume(Levels.MusicVolume);
}

void AudioManager::SetFadeTime(float seconds) {
    if (seconds > 0) Levels.FadeTime = seconds;
}

void AudioManager::SetMusicMuted(bool isMuted) {
    // The exchange stores the new state before ApplyMusicVolume runs, and an unchanged state
    // leaves the volume alone.
    if (std::exchange(Levels.IsMusicMuted, isMuted) != isMuted) ApplyMusicVolume();
}

void AudioManager::MuteMusic(bool mute) {
    if (mute == IsMusicMuted()) return;
    SetMusicMuted(mute);
    OnMusicStatusChanged(mute);
}

void AudioManager::SetSFXMuted(bool isMuted) {
    if (std::exchange(Levels.IsSFXMuted, isMuted) == isMuted) return;
    SetPresentVOSFXVolume(isMuted ? 0 : Levels.VOSFXVolume);
    SetSFXVolumes(isMuted ? 0 : Levels.SFXVolume, isMuted ? 0 : 1);
    ApplyLoopingSFXVolume();
}

void AudioManager::MuteSFX(bool mute) {
    if (mute == IsSFXMuted()) return;
    SetSFXMuted(mute);
    OnSFXStatusChanged(mute);
}

void AudioManager::OnAppFocused(bool isFocused) {
    if (s_instance != this || !ShouldHandleFocusChange) return;
    using Pausing::PauseManager;
    bool isGamePaused = !PauseManager::IsInstanceNull() && PauseManager::GetInstance().IsPaused();
    // If the game is paused already, losing focus pauses nothing and remembers nothing, so the
    // return of focus doesn't undo the game's own pause.
    if (isFocused)
        ResumeAfterFocusLoss();
    else if (!isGamePaused)
        PauseForFocusLoss();
    ApplicationFocusChanged(isFocused);
}

void AudioManager::PauseForFocusLoss() {
    // The states are read while the array is built, before the first channel is paused, so pausing
    // one can't change the answer for another. For UI music, not playing counts as paused;
    // otherwise silent UI music would start when focus returns.
    struct {
        bool isPaused;
        std::function<void()> pause;
        std::function<void()> resume;
    } const channels[] = {
        {IsLoopingSFXPaused(), [this] { PauseAllLoopingSFX(); }, [this] { ResumeAllLoopingSFX(); }},
        {IsMusicPaused(), [this] { PauseMusic(); }, [this] { PlayMusic(); }},
        {IsSFXPaused(), [this] { PauseSFX(); }, [this] { ResumeSFX(); }},
        {!IsPlayingUIMusic(), [this] { PauseUIMusic(); }, [this] { PlayUIMusic(); }},
        {IsUISFXPaused(), [this] { PauseUISFX(); }, [this] { ResumeUISFX(); }},
        {IsVOSFXPaused(), [this] { PauseVOSFX(); }, [this] { ResumeVOSFX(); }},
    };
    for (const auto& channel : channels) {
        // What somebody else has paused stays so when the program comes back.
        if (channel.isPaused) continue;
        channel.pause();
        _pausedByFocusLoss.push_back(channel.resume);
    }
}

void AudioManager::ResumeAfterFocusLoss() {
    // The list is emptied before the functions run, so a second return of focus doesn't resume the
    // same channels again.
    for (const auto& resume : std::exchange(_pausedByFocusLoss, {})) resume();
}

void AudioManager::PauseAll() {
    PauseAllLoopingSFX();
    PauseMusic();
    PauseUIMusic();
    PauseAllSFX(true);
}

void AudioManager::ResumeAll() {
    ResumeAllLoopingSFX();
    PlayMusic();
    PlayUIMusic();
    PauseAllSFX(false);
}

void AudioManager::PauseAllSFX(bool isPaused) {
    if (isPaused) {
        PauseSFX();
        PauseUISFX();
        PauseVOSFX();
    } else {
        ResumeSFX();
        ResumeVOSFX();
        ResumeUISFX();
    }
}

void AudioManager::StopAllAudio() {
    StopAllLoopingSFX();
    StopSFX();
    StopMusic(false);
    StopUIMusic(false);
}

void AudioManager::PlaySFXWithMusicDucking(const Clip& clip, float duckedVolume,
                                           float volumeChangePerSecond) {
    if (!clip) return Debugging::Devevid::LogWarning("AudioManager", "Requested to play null clip!");
    // The duration of the ducking is the clip's length, which is why a null clip has to be turned
    // away first.
    DuckMusic(duckedVolume, clip->GetLength(), volumeChangePerSecond);
    PlaySFX(clip);
}

void AudioManager::PlayVideoSource(const Clip& clip, bool looping) {
    _videoSource->Stop();
    _videoSource->SetClip(clip);
    _videoSource->SetLooping(looping);
    _videoSource->Play();
}

}  // namespace Vexly::Audio
