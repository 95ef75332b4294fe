/*
 * Speaks lines on a single audio source: an accepted line first goes through StopVOSFX, which
 * clears the last one and raises VOSFXComplete. A catalogued clip is also held here while a
 * routine watches for its end. CreateVOSFXSource has to come first, as the other methods use the
 * source unchecked.
 */
#include "localisation_audio/audio/Narrator.h"

#include "engine/base/Try.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Audio {

void Narrator::CreateVOSFXSource() {
    _vosfxSource = _owner.GetObject().Add<Engine::AudioSource>();
    _vosfxSource->SetVolume(_levels.VOSFXVolume);
}

std::unique_ptr<CataloguedAudioClip> Narrator::FindCataloguedVO(std::string_view path, bool isLocalized) {
    auto clip = std::make_unique<CataloguedAudioClip>();
    for (const std::string& key : GetClipPaths(DefaultVOPath, path, isLocalized)) {
        // The first key that loads wins; if none does, the clip comes back without audio and
        // PlayVOSFX turns it away.
        if (clip->Load(key)) break;
    }
    return clip;
}

void Narrator::PlayVOSFX(std::string_view path) {
    if (!CanSpeak()) return;
    if (UseCataloguedVO)
        PlayVOSFX(FindCataloguedVO(path, UseLocalizedVO));
    else
        PlayVOSFX(FindVO(path, UseLocalizedVO));
}

void Narrator::PlayVOSFX(const Clip& clip, float volumeShare) {
    if (!clip || !CanSpeak()) return;
    StopVOSFX();
    _vosfxSource->SetClip(clip);
    _vosfxSource->SetVolume(_levels.VOSFXVolume * volumeShare);
    _vosfxSource->Play();
}

void Narrator::PlayVOSFX(std::unique_ptr<CataloguedAudioClip> clip) {
    if (!clip || !clip->GetAudio() || !CanSpeak()) return;
    PlayVOSFX(clip->GetAudio());
    // Kept only after the call above, because the StopVOSFX inside it clears this field and stops
    // the routine that watched the last line.
    _cataloguedVOSFX = std::move(clip);
    _vosfxUpdate = {_owner, StopVOSFXWhenOver()};
}

// The pause flag is part of the wait, so that a paused line isn't taken for one that is over.
Engine::Routine Narrator::StopVOSFXWhenOver() {
    while (_isPausedVOSFX || IsVOSFXPlaying()) co_await Engine::NextFrame{};
    StopVOSFX();
}

void Narrator::StopVOSFX() {
    _vosfxUpdate.Stop();
    _cataloguedVOSFX = nullptr;
    _vosfxSource->Stop();
    _vosfxSource->SetClip(nullptr);
    // The next line doesn't depend on whoever waited for this one.
    Engine::Try("Whoever listens to the narrator", [this] { VOSFXComplete(); });
}

void Narrator::PauseVOSFX() {
    if (_isPausedVOSFX) return;
    _isPausedVOSFX = true;
    _vosfxSource->Pause();
}

void Narrator::ResumeVOSFX() {
    if (_isPausedVOSFX) _vosfxSource->Resume();
    _isPausedVOSFX = false;
}

void Narrator::SetVOEnabled(bool isEnabled) {
    if (isEnabled == _isVOEnabled) return;
    _isVOEnabled = isEnabled;
    _vosfxSource->SetVolume(isEnabled ? _levels.VOSFXVolume : 0);
}

void Narrator::EnableVO(bool enable) {
    if (enable == _isVOEnabled) return;
    SetVOEnabled(enable);
    if (!enable && IsVOSFXPlaying()) StopVOSFX();
}

}  // namespace Vexly::Audio
