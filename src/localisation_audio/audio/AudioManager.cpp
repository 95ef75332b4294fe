#include "localisation_audio/audio/AudioManager.h"

#include <utility>

#include "core/pausing/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/base/Vector.h"
#include "engine/content/Resources.h"
#include "engine/objects/SceneObject.h"
#include "localisation_audio/audio/ClipPaths.h"

namespace Vexly::Audio {

using Engine::AudioSource;
using Engine::SceneObject;

AudioManager* AudioManager::GetInstance() {
    if (s_goneFrom) return nullptr;
    if (!s_instance) {
        SceneObject* object = Engine::FindObject("AudioManager");
        if (!object) object = &SceneObject::Create("AudioManager");
        AudioManager& manager = object->GetOrAdd<AudioManager>();
        // One that a scene has placed may be asked for before it wakes.
        if (!s_instance) manager.TakeOver();
    }
    return s_instance.Get();
}

void AudioManager::OnCreated() {
    if (!s_instance && !s_goneFrom) TakeOver();
}

void AudioManager::TakeOver() {
    s_instance = this;
    CreateMusicSources();
    _vosfxSource = AddSource(_vosfxVolume);
    _uisfxSource = AddSource(_sfxVolume);
    _narratorSource = AddSource(_sfxVolume);
    _videoSource = AddSource(_videoVolume);
    if (!GetObject().GetParent()) Engine::Scenes::KeepAcrossScenes(GetObject());
    PostAwake();
}

void AudioManager::CreateMusicSources() {
    SceneObject& parent = SceneObject::Create("MusicSources", &GetObject());
    auto create = [&](const char* name) {
        return Source(SceneObject::Create(name, &parent).Add<AudioSource>());
    };
    _musicSource1 = create("Music1");
    _musicSource2 = create("Music2");
    _uiMusicSource = create("UIMusic");
    _uiMusicSource->SetLooping(true);
    ApplyMusicVolume();
}

AudioManager::Source AudioManager::AddSource(float volume) {
    auto& source = GetObject().Add<AudioSource>();
    source.SetVolume(volume);
    return source;
}

void AudioManager::OnAppQuit() {
    if (s_instance != this) return;
    Leave();
    RemoveAllLoopingSFX();
}

void AudioManager::OnDestroyed() {
    bool wasInUse = _musicSource1 != nullptr;
    if (!wasInUse) return;
    PreDestroy();
    StopVOSFX();
    StopRoutines();
    RemoveAllLoopingSFX();
    Leave();
    PostDestroy();
}

void AudioManager::Leave() {
    s_goneFrom = Engine::Scenes::FindKept();
    s_instance = nullptr;
}

Clip AudioManager::FindClip(std::string_view folder, std::string_view path, bool isLocalized) {
    if (path.empty()) return nullptr;
    for (const std::string& candidate : GetClipPaths(folder, path, isLocalized)) {
        if (Clip clip = Engine::Resources::Load<Engine::AudioClip>(candidate)) return clip;
    }
    return nullptr;
}

void AudioManager::StoreMusicVolume(float volume) {
    if (volume < 0 || volume > 1) return;
    _musicVolume = _videoVolume = volume;
}

void AudioManager::SetSFXVolume(float volume) {
    if (volume >= 0 && volume <= 1) _sfxVolume = volume;
}

void AudioManager::SetVOSFXVolume(float volume) {
    _vosfxVolume = Engine::Clamp01(volume);
}

void AudioManager::SetFadeTime(float seconds) {
    if (seconds > 0) _fadeTime = seconds;
}

void AudioManager::ResetVolume() {
    if (!_isMusicMuted) {
        _musicSource1->SetVolume(_musicVolume);
        _musicSource2->SetVolume(_musicVolume);
        _uiMusicSource->SetVolume(_uiMusicVolume);
    }
    if (!_isSFXMuted) {
        _vosfxSource->SetVolume(_vosfxVolume);
        _uisfxSource->SetVolume(_sfxVolume);
        for (const Source& source : _sfxSources) source->SetVolume(_sfxVolume);
    }
    _narratorSource->SetVolume(_sfxVolume);
    _videoVolume = _musicVolume;
}

void AudioManager::SetMusicMuted(bool isMuted) {
    if (isMuted == _isMusicMuted) return;
    _isMusicMuted = isMuted;
    ApplyMusicVolume();
}

void AudioManager::ApplyMusicVolume() {
    float volume = _isMusicMuted ? 0 : _customMusicVolume.value_or(_musicVolume);
    for (const Source& source : {_musicSource1, _musicSource2, _uiMusicSource}) source->SetVolume(volume);
}

void AudioManager::MuteMusic(bool mute) {
    if (mute == _isMusicMuted) return;
    SetMusicMuted(mute);
    OnMusicStatusChanged(mute);
}

void AudioManager::SetSFXMuted(bool isMuted) {
    if (isMuted == _isSFXMuted) return;
    _isSFXMuted = isMuted;
    _vosfxSource->SetVolume(isMuted ? 0 : _vosfxVolume);
    _uisfxSource->SetVolume(isMuted ? 0 : 1);
    for (const Source& source : _sfxSources) source->SetVolume(isMuted ? 0 : _sfxVolume);
    for (const auto& [tag, effect] : _loopingSfXs) isMuted ? effect.Mute() : effect.RestoreVolume();
}

void AudioManager::MuteSFX(bool mute) {
    if (mute == _isSFXMuted) return;
    SetSFXMuted(mute);
    OnSFXStatusChanged(mute);
}

void AudioManager::OnAppFocused(bool isFocused) {
    if (s_instance != this || !ShouldHandleFocusChange) return;
    bool isGamePaused =
        !Pausing::PauseManager::IsInstanceNull() && Pausing::PauseManager::GetInstance().IsPaused();
    if (isFocused)
        ResumeAfterFocusLoss();
    else if (!isGamePaused)
        PauseForFocusLoss();
    ApplicationFocusChanged(isFocused);
}

void AudioManager::PauseForFocusLoss() {
    // What somebody else has paused stays so when the program comes back.
    auto pause = [this](bool isSilent, void (AudioManager::*pauseIt)(), void (AudioManager::*resumeIt)()) {
        if (isSilent) return;
        (this->*pauseIt)();
        _pausedByFocusLoss.push_back(resumeIt);
    };
    pause(_isPausedLoopingSFX, &AudioManager::PauseAllLoopingSFX, &AudioManager::ResumeAllLoopingSFX);
    pause(_isMusicPaused, &AudioManager::PauseMusic, &AudioManager::PlayMusic);
    pause(_isPausedSFX, &AudioManager::PauseSFX, &AudioManager::ResumeSFX);
    pause(!_uiMusicSource->IsPlaying(), &AudioManager::PauseUIMusic, &AudioManager::PlayUIMusic);
    pause(_isPausedUISFX, &AudioManager::PauseUISFX, &AudioManager::ResumeUISFX);
    pause(_isPausedVOSFX, &AudioManager::PauseVOSFX, &AudioManager::ResumeVOSFX);
}

void AudioManager::ResumeAfterFocusLoss() {
    for (auto resume : std::exchange(_pausedByFocusLoss, {})) (this->*resume)();
}

void AudioManager::PauseAll() {
    PauseAllLoopingSFX();
    PauseMusic();
    PauseSFX();
    PauseUIMusic();
    PauseUISFX();
    PauseVOSFX();
}

void AudioManager::ResumeAll() {
    ResumeAllLoopingSFX();
    PlayMusic();
    ResumeSFX();
    PlayUIMusic();
    ResumeUISFX();
    ResumeVOSFX();
}

void AudioManager::StopAllAudio() {
    StopAllLoopingSFX();
    StopSFX();
    StopMusic(false);
    StopUIMusic(false);
}

void AudioManager::PlayVideoSource(const Clip& clip, bool looping) {
    _videoSource->Stop();
    _videoSource->SetClip(clip);
    _videoSource->SetLooping(looping);
    _videoSource->Play();
}

Engine::Routine AudioManager::Fade(AudioFade fade) {
    if (!fade.Source || !fade.Source->GetClip()) co_return;
    SetFadedVolume(fade, fade.InitialVolume);
    if (fade.Way == AudioFade::Direction::In) fade.Source->Play();
    if (fade.Way == AudioFade::Direction::InOnce) fade.Source->PlayOneShot(fade.Source->GetClip());

    float time = Engine::Time::Delta();
    for (; time < _fadeTime && fade.Source; time += Engine::Time::Delta()) {
        SetFadedVolume(fade, Engine::Mix(fade.InitialVolume, fade.EndVolume, time / _fadeTime));
        co_await Engine::NextFrame{};
    }

    SetFadedVolume(fade, fade.EndVolume);
    _loopingSFXSteppers.erase(fade.Tag);
    if (fade.Way != AudioFade::Direction::Out || !fade.Source) co_return;
    fade.Source->Stop();
    fade.Source->SetClip(nullptr);
    RemoveLoopingSFX(fade.Tag);
}

void AudioManager::SetFadedVolume(const AudioFade& fade, float volume) {
    bool isMuted = fade.Tag.empty() ? _isMusicMuted : _isSFXMuted;
    if (fade.Source) fade.Source->SetVolume(isMuted ? 0 : volume);
}

void AudioManager::StartFade(AudioFadeSlot& slot, AudioFade fade) {
    slot.Running.Stop();
    slot.Fade = fade;
    slot.Running = Start(Fade(std::move(fade)));
}

}  // namespace Vexly::Audio
