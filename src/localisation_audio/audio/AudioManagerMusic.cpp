/*
 * Plays background music on two sources and UI music on a third. A cross-fade brings in the new
 * piece on one background source while the other fades out; a plain start stops both and uses the
 * first. A piece asked for during a pause is only loaded, and _isMusicWaiting tells PlayMusic()
 * without a clip to start it later. Fade-ins and fade-outs are kept apart, so that a piece can
 * come while another goes.
 */
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Audio {

using Engine::AudioSource;
using enum AudioFade::Direction;

void AudioManager::PlayMusic(const Clip& clip, bool crossFade, std::optional<float> volume, bool playOneShot,
                             int timeSamples) {
    if (!clip || IsMusicPlaying(clip)) return;
    float wanted = volume.value_or(_musicVolume);
    _customMusicVolume.reset();
    // Only a volume that differs from the general one is kept as custom. With _musicVolume at 0.8,
    // a request for 0.5 is kept, while 0.8 or no volume at all leaves it unset.
    if (wanted != _musicVolume) _customMusicVolume = wanted;
    // Paused or muted music takes the plain way, since StartMusic can hold a piece back and leaves
    // the volume of a muted source alone.
    if (crossFade && !_isMusicPaused && !_isMusicMuted)
        CrossFadeMusic(clip, wanted, playOneShot, timeSamples);
    else
        StartMusic(clip, wanted, playOneShot, timeSamples);
}

bool AudioManager::IsMusicPlaying(const Clip& clip) const {
    // A piece that fades away may begin anew.
    auto isPlaying = [&](const AudioSource& source) {
        return source.IsPlaying() && source.GetClip() == clip && !_musicFadeOut.IsFading(source);
    };
    return isPlaying(*_musicSource1) || isPlaying(*_musicSource2);
}

void AudioManager::StartMusic(const Clip& clip, float volume, bool playOneShot, int timeSamples) {
    // Has to come first: it clears both clips and _isMusicWaiting, which are set anew below.
    StopMusic(false);
    if (!_isMusicMuted) _musicSource1->SetVolume(volume);
    _musicSource1->SetClip(clip);
    _musicSource1->SetTimeSamples(timeSamples);
    _isMusicWaiting = _isMusicPaused;
    if (_isMusicPaused) return;
    if (playOneShot)
        _musicSource1->PlayOneShot(clip);
    else
        _musicSource1->Play();
}

void AudioManager::CrossFadeMusic(const Clip& clip, float volume, bool playOneShot, int timeSamples) {
    // The first source gives way only if it plays alone; otherwise it takes the new piece. With A
    // on the first, B goes to the second. If C comes while both still sound, A is cut off for C
    // and B fades out.
    bool isFirstBusy = _musicSource1->IsPlaying() && !_musicSource2->IsPlaying();
    AudioSource& next = isFirstBusy ? *_musicSource2 : *_musicSource1;
    AudioSource& last = isFirstBusy ? *_musicSource1 : *_musicSource2;
    if (last.IsPlaying())
        StartFade(_musicFadeOut, {last, last.GetVolume(), 0, Out, {}});
    else
        last.SetClip(nullptr);
    next.Stop();
    next.SetClip(clip);
    next.SetTimeSamples(timeSamples);
    StartFade(_musicFadeIn, {next, 0, volume, playOneShot ? InOnce : In, {}});
}

void AudioManager::PlayMusicAtTime(std::string_view path, float time) {
    // The start is given in samples: at a rate of 44100, 1.5 seconds become sample 66150.
    if (Clip clip = FindMusic(path))
        PlayMusic(clip, false, 1.0f, false, static_cast<int>(static_cast<float>(clip->GetRate()) * time));
}

void AudioManager::PlayMusicInSync(const Clip& clip, bool crossFade) {
    float time = 0;
    // The time is read before PlayMusic changes the sources. The first source is asked last, so
    // its time counts if both play.
    for (const Source& source : {_musicSource2, _musicSource1}) {
        if (source->IsPlaying()) time = source->GetTime();
    }
    PlayMusic(clip, crossFade);
    for (const Source& source : {_musicSource1, _musicSource2}) {
        Clip held = source->GetClip();
        // A clip shorter than the time reached is left where it is: at 50 seconds, one of 40
        // seconds isn't moved.
        if (held && time <= held->GetLength()) source->SetTime(time);
    }
}

void AudioManager::PlayMusic() {
    if (!_isMusicPaused) return;
    _isMusicPaused = false;
    _musicSource1->Resume();
    _musicSource2->Resume();
    // A waiting piece has never been started, so resuming isn't enough and it needs Play. The flag
    // is cleared with it, so that the next resume doesn't start the piece over.
    if (std::exchange(_isMusicWaiting, false)) _musicSource1->Play();
}

void AudioManager::PauseMusic() {
    _musicSource1->Pause();
    _musicSource2->Pause();
    _isMusicPaused = true;
}

void AudioManager::StopMusic(bool fadeOut) {
    _isMusicWaiting = false;
    // Fades end before the sources are touched, or they would go on changing volumes that no
    // longer belong to their piece.
    _musicFadeIn.Running.Stop();
    _musicFadeOut.Running.Stop();
    AudioSource& last = GetPlayingMusicSource();
    bool fades = fadeOut && !_isMusicMuted && last.IsPlaying();
    for (const Source& source : {_musicSource1, _musicSource2}) {
        // The source that is to fade is spared here; the fade stops and empties it at its end. If
        // both play, that is the second, and the first is cut off.
        if (fades && source == &last) continue;
        source->Stop();
        source->SetClip(nullptr);
    }
    if (fades) StartFade(_musicFadeOut, {last, last.GetVolume(), 0, Out, {}});
}

void AudioManager::SetMusicAsLooping(bool loop) {
    _musicSource1->SetLooping(loop);
    _musicSource2->SetLooping(loop);
}

void AudioManager::SetMusicVolume(float volume) {
    if (!_isMusicMuted) GetPlayingMusicSource().SetVolume(volume);
}

void AudioManager::FadeMusicVolume(float initialVolume, float fadeVolume) {
    if (!_isMusicMuted) StartFade(_musicFadeIn, {GetPlayingMusicSource(), initialVolume, fadeVolume, In, {}});
}

bool AudioManager::IsPlayingMusic() const {
    return _musicSource1->IsPlaying() || _musicSource2->IsPlaying();
}

AudioSource& AudioManager::GetPlayingMusicSource() const {
    // The second source wins if both play, and the first stands in if neither does, so callers get
    // a source even in silence.
    return _musicSource2->IsPlaying() ? *_musicSource2 : *_musicSource1;
}

std::string AudioManager::GetPlayingMusicClipName() const {
    Clip clip = GetPlayingMusicClip();
    return clip ? clip->GetName() : "";
}

void AudioManager::PlayUIMusic(const Clip& clip, bool fadeIn) {
    if (!clip) return;
    Clip present = _uiMusicSource->GetClip();
    // Read before the fade is stopped, as the answer would be lost afterwards.
    bool isFadingAway = _uiMusicFadeOut.Running.IsRunning();
    _uiMusicFadeOut.Running.Stop();
    // Pieces are compared by name. The same piece just goes on, unless it was fading away; then it
    // is set up anew below.
    if (present && present->GetName() == clip->GetName() && !isFadingAway) return PlayUIMusic();
    _uiMusicSource->SetClip(clip);
    if (fadeIn && !_isMusicMuted)
        StartFade(_uiMusicFadeIn, {_uiMusicSource, 0, _uiMusicVolume, In, {}});
    else
        _uiMusicSource->Play();
}

void AudioManager::PlayUIMusic() {
    if (!_uiMusicSource->IsPlaying()) _uiMusicSource->Play();
}

void AudioManager::SetUIMusicVolume(float volume) {
    if (!_isMusicMuted) _uiMusicSource->SetVolume(volume);
}

void AudioManager::StopUIMusic(bool fadeOut) {
    if (fadeOut) return StartFade(_uiMusicFadeOut, {_uiMusicSource, _uiMusicSource->GetVolume(), 0, Out, {}});
    _uiMusicSource->Stop();
    _uiMusicSource->SetClip(nullptr);
}

}  // namespace Vexly::Audio
