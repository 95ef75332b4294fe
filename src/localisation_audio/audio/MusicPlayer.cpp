/*
 * Plays music on two sources, so that one piece can fade in while the other fades out, and UI
 * music on a third. PlayMusic either cross-fades or starts the piece at once, and
 * _presentMusicSource tells which source has the newest piece. Each kind of fade has a slot with
 * its routine and its data, which other methods ask before they touch a volume. RememberPlace
 * notes how far a piece has come, so that playing it by path goes on from there.
 * CreateMusicSources has to run before anything else here.
 */
#include "localisation_audio/audio/MusicPlayer.h"

#include <utility>

#include "engine/objects/SceneObject.h"

namespace Vexly::Audio {

using Engine::AudioSource;
using enum AudioFade::Direction;

void MusicPlayer::CreateMusicSources() {
    auto& parent = Engine::SceneObject::Create("MusicSources", &_owner.GetObject());
    auto create = [&](const char* name) -> AudioSource& {
        return Engine::SceneObject::Create(name, &parent).Add<AudioSource>();
    };
    _musicSource1 = create("Music1");
    _musicSource2 = create("Music2");
    _presentMusicSource = _musicSource1;
    _uiMusicSource = create("UIMusic");
    _uiMusicSource->SetLooping(true);
    ApplyMusicVolume();
}

void MusicPlayer::ApplyMusicVolume() {
    float volume = _levels.IsMusicMuted ? 0 : GetWantedVolume();
    for (const Source& source : {_musicSource1, _musicSource2, _uiMusicSource}) source->SetVolume(volume);
}

void MusicPlayer::ResetMusicVolume() {
    if (_levels.IsMusicMuted) return;
    _musicSource1->SetVolume(_levels.MusicVolume);
    _musicSource2->SetVolume(_levels.MusicVolume);
    _uiMusicSource->SetVolume(_levels.UIMusicVolume);
}

// The slot's earlier routine stops first, so a slot never runs two fades. The slot keeps a copy of
// the fade, made before it is moved from, for later questions about what is fading and where it
// ends.
void MusicPlayer::StartFade(FadeSlot& slot, AudioFade fade) {
    slot.routine.Stop();
    slot.fade = fade;
    slot.routine = _owner.Start(PlayFade(std::move(fade), &_levels, &AudioLevels::IsMusicMuted));
}

// Starts from the present volume, so cutting into a fade-in makes no jump.
void MusicPlayer::FadeOut(FadeSlot& slot, AudioSource& source) {
    StartFade(slot, {source, source.GetVolume(), 0, Out});
}

void MusicPlayer::PlayMusic(const Clip& clip, bool crossFade, std::optional<float> volume, bool playOneShot,
                            int timeSamples) {
    // A piece that is already playing goes on untouched, and a new volume is not applied to it.
    if (!clip || IsMusicPlaying(clip)) return;
    float wanted = volume.value_or(_levels.MusicVolume);
    _customMusicVolume.reset();
    // Only a volume unlike the usual one is remembered: with MusicVolume at 0.8, a wanted 0.5 is
    // kept and a wanted 0.8 is not.
    if (wanted != _levels.MusicVolume) _customMusicVolume = wanted;
    if (crossFade && !_isMusicPaused && !_levels.IsMusicMuted)
        CrossFadeMusic(clip, wanted, playOneShot, timeSamples);
    else
        StartMusic(clip, wanted, playOneShot, timeSamples);
}

void MusicPlayer::PlayMusic(std::string_view path, bool crossFade, std::optional<float> volume) {
    // It may be the one that has just ended, and begins anew.
    RememberPlace();
    // A piece without a remembered place gets 0 and starts at its beginning.
    if (Clip clip = FindMusic(path)) PlayMusic(clip, crossFade, volume, false, _places[clip->GetName()]);
}

void MusicPlayer::RememberPlace() {
    const AudioSource& present = GetPlayingMusicSource();
    if (Clip clip = present.GetClip()) _places[clip->GetName()] = present.GetTimeSamples();
}

bool MusicPlayer::IsMusicPlaying(const Clip& clip) const {
    // A piece that fades away may begin anew.
    auto isPlaying = [&](const AudioSource& source) {
        return source.IsPlaying() && source.GetClip() == clip && !_musicFadeOut.IsFading(source, Out);
    };
    return isPlaying(*_musicSource1) || isPlaying(*_musicSource2);
}

void MusicPlayer::StartMusic(const Clip& clip, float volume, bool playOneShot, int timeSamples) {
    // Ends both fades and empties both sources, so none of the former music can reach the piece
    // set up below on the first source.
    StopMusic(false);
    _presentMusicSource = _musicSource1;
    // While muted the source keeps its silent volume.
    if (!_levels.IsMusicMuted) _musicSource1->SetVolume(volume);
    _musicSource1->SetClip(clip);
    _musicSource1->SetTimeSamples(timeSamples);
    if (playOneShot)
        _musicSource1->PlayOneShot(clip);
    else
        _musicSource1->Play();
    // What begins in a pause is heard after it.
    if (_isMusicPaused) _musicSource1->Pause();
}

// With both sources playing, the present one counts as last and the other, still fading out, is
// cut off and reused. If Music1 fades out under Music2, the new piece goes to Music1 and Music2
// starts to fade.
void MusicPlayer::CrossFadeMusic(const Clip& clip, float volume, bool playOneShot, int timeSamples) {
    bool isFirstBusy =
        _musicSource1->IsPlaying() && (_presentMusicSource == _musicSource1 || !_musicSource2->IsPlaying());
    AudioSource& next = isFirstBusy ? *_musicSource2 : *_musicSource1;
    AudioSource& last = isFirstBusy ? *_musicSource1 : *_musicSource2;
    // Has to come before the clips change, since it reads both the name and the position from a
    // source.
    RememberPlace();
    if (last.IsPlaying())
        FadeOut(_musicFadeOut, last);
    else
        last.SetClip(nullptr);
    _presentMusicSource = next;
    next.Stop();
    next.SetClip(clip);
    next.SetTimeSamples(timeSamples);
    // Taking over this slot also ends a fade-in still running on the last source, which would work
    // against its fade-out.
    StartFade(_musicFadeIn, {next, 0, volume, playOneShot ? InOnce : In});
}

// Turns seconds into samples: 2.5 seconds at a rate of 44100 is sample 110250.
void MusicPlayer::PlayMusicAtTime(std::string_view path, float time) {
    if (Clip clip = FindMusic(path))
        PlayMusic(clip, false, 1.0f, false, static_cast<int>(static_cast<float>(clip->GetRate()) * time));
}

void MusicPlayer::PlayMusicInSync(const Clip& clip, bool crossFade) {
    // Read before PlayMusic, which may stop the source or give it another clip.
    float time = IsPlayingMusic() ? GetPlayingMusicSource().GetTime() : 0;
    PlayMusic(clip, crossFade);
    for (const Source& source : GetMusicSources()) {
        Clip held = source->GetClip();
        // A time beyond the end isn't set: at 42 seconds, a piece of 30 seconds is left where it
        // is.
        if (held && time <= held->GetLength()) source->SetTime(time);
    }
}

void MusicPlayer::PlayMusic() {
    if (!_isMusicPaused) return;
    _isMusicPaused = false;
    _musicSource1->Resume();
    _musicSource2->Resume();
}

// The flag also tells StartMusic to pause what it starts and PlayMusic not to cross-fade. UI music
// plays on.
void MusicPlayer::PauseMusic() {
    _musicSource1->Pause();
    _musicSource2->Pause();
    _isMusicPaused = true;
}

void MusicPlayer::StopMusic(bool fadeOut) {
    // Both fades end first, or they would go on changing sources that are being emptied.
    _musicFadeIn.routine.Stop();
    _musicFadeOut.routine.Stop();
    RememberPlace();
    AudioSource& last = GetPlayingMusicSource();
    // Muted or ended music has nothing to fade and is stopped at once.
    bool fades = fadeOut && !_levels.IsMusicMuted && last.IsPlaying();
    for (const Source& source : GetMusicSources()) {
        // The fading source keeps its clip; the other is cut off in any case.
        if (fades && source == &last) continue;
        source->Stop();
        source->SetClip(nullptr);
    }
    if (fades) FadeOut(_musicFadeOut, last);
}

void MusicPlayer::SetMusicAsLooping(bool loop) {
    _musicSource1->SetLooping(loop);
    _musicSource2->SetLooping(loop);
}

// Refuses while muted, which would be undone by a new volume, and while the playing music fades
// out, which would be disturbed by it.
bool MusicPlayer::CanSetMusicVolume() const {
    return !_levels.IsMusicMuted && !_musicFadeOut.IsFading(GetPlayingMusicSource(), Out);
}

void MusicPlayer::SetMusicVolume(float volume) {
    if (CanSetMusicVolume()) GetPlayingMusicSource().SetVolume(volume);
}

void MusicPlayer::FadeMusicVolume(float initialVolume, float fadeVolume) {
    // In a pause the final volume is set at once, without a fade.
    if (_isMusicPaused) return SetMusicVolume(fadeVolume);
    if (CanSetMusicVolume())
        StartFade(_musicFadeIn, {GetPlayingMusicSource(), initialVolume, fadeVolume, In});
}

bool MusicPlayer::IsPlayingMusic() const {
    return _musicSource1->IsPlaying() || _musicSource2->IsPlaying();
}

// Gives the volume the music is meant to have and ends a fade-in on the way to it. A fade from 0
// to 0.8 caught at 0.3 returns 0.8, while the source stays at 0.3 for the caller to go on from.
float MusicPlayer::SettleMusicVolume() {
    if (!CanSetMusicVolume()) return GetWantedVolume();
    AudioSource& source = GetPlayingMusicSource();
    if (!_musicFadeIn.IsFading(source, In)) return source.GetVolume();
    _musicFadeIn.routine.Stop();
    return _musicFadeIn.fade.EndVolume;
}

std::string MusicPlayer::GetPlayingMusicClipName() const {
    Clip clip = GetPlayingMusicClip();
    return clip ? clip->GetName() : "";
}

void MusicPlayer::PlayUIMusic(const Clip& clip, bool fadeIn) {
    if (!clip) return;
    Clip present = _uiMusicSource->GetClip();
    bool isPresent = present && present->GetName() == clip->GetName();
    // The same piece, compared by name, just goes on. If it is fading out it is started anew below
    // instead.
    if (isPresent && !_uiMusicFade.IsFading(*_uiMusicSource, Out)) return PlayUIMusic();
    // An old fade-out would otherwise silence the new clip.
    _uiMusicFade.routine.Stop();
    _uiMusicSource->SetClip(clip);
    if (fadeIn && !_levels.IsMusicMuted)
        return StartFade(_uiMusicFade, {_uiMusicSource, 0, _levels.UIMusicVolume, In});
    // An earlier fade has left it silent.
    SetUIMusicVolume(_levels.UIMusicVolume);
    _uiMusicSource->Play();
}

void MusicPlayer::PlayUIMusic() {
    // A playing source is left alone, as playing it again could restart it.
    if (!_uiMusicSource->IsPlaying()) _uiMusicSource->Play();
}

void MusicPlayer::SetUIMusicVolume(float volume) {
    if (!_levels.IsMusicMuted) _uiMusicSource->SetVolume(volume);
}

void MusicPlayer::StopUIMusic(bool fadeOut) {
    if (fadeOut) return FadeOut(_uiMusicFade, *_uiMusicSource);
    // Stopped before the source, so that no fade goes on after the clip is taken away.
    _uiMusicFade.routine.Stop();
    _uiMusicSource->Stop();
    _uiMusicSource->SetClip(nullptr);
}

}  // namespace Vexly::Audio
