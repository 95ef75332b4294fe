/*
 * Plays voice-over lines one at a time on _vosfxSource, from a path or a clip. A new line stops
 * the one before it. A catalogued clip is held in _cataloguedVOSFX while it is in use, and a
 * routine waits for the line to end and then releases it.
 */
#include "localisation_audio/audio/AudioManager.h"
#include "localisation_audio/audio/ClipPaths.h"

namespace Vexly::Audio {

std::unique_ptr<CataloguedAudioClip> AudioManager::FindCataloguedVO(std::string_view path, bool isLocalized) {
    auto clip = std::make_unique<CataloguedAudioClip>();
    for (const std::string& key : GetClipPaths(DefaultVOPath, path, isLocalized)) {
        // The first path that loads wins. The result is never null, even if none loads, so its
        // audio has to be checked before use.
        if (clip->Load(key)) break;
    }
    return clip;
}

void AudioManager::PlayVOSFX(std::string_view path) {
    if (!CanNarrate()) return;
    if (UseCataloguedVO)
        PlayVOSFX(FindCataloguedVO(path, UseLocalizedVO));
    else
        PlayVOSFX(FindVO(path, UseLocalizedVO));
}

void AudioManager::PlayVOSFX(const Clip& clip, float volumeShare) {
    if (!clip || !CanNarrate()) return;
    StopVOSFX();
    _vosfxSource->SetClip(clip);
    _vosfxSource->SetVolume(_vosfxVolume * volumeShare);
    _vosfxSource->Play();
}

void AudioManager::PlayVOSFX(std::unique_ptr<CataloguedAudioClip> clip) {
    if (!clip || !clip->GetAudio() || !CanNarrate()) return;
    // Played before it is stored, because this call runs StopVOSFX, which clears _cataloguedVOSFX
    // and would drop the new clip at once.
    PlayVOSFX(clip->GetAudio());
    _cataloguedVOSFX = std::move(clip);
    _vosfxUpdate = {*this, StopVOSFXWhenOver()};
}

// The pause flag is checked as well, so that a paused line isn't taken for a finished one.
Engine::Routine AudioManager::StopVOSFXWhenOver() {
    while (_isPausedVOSFX || IsVOSFXPlaying()) co_await Engine::NextFrame{};
    StopVOSFX();
}

void AudioManager::StopVOSFX() {
    _vosfxUpdate.Stop();
    _cataloguedVOSFX = nullptr;
    _vosfxSource->Stop();
    _vosfxSource->SetClip(nullptr);
    // Raised at every stop, even if no line was playing, and so also just before a new line
    // starts.
    VOSFXComplete();
}

void AudioManager::PauseVOSFX() {
    if (_isPausedVOSFX) return;
    _isPausedVOSFX = true;
    _vosfxSource->Pause();
}

void AudioManager::ResumeVOSFX() {
    if (_isPausedVOSFX) _vosfxSource->Resume();
    _isPausedVOSFX = false;
}

void AudioManager::SetVOEnabled(bool isEnabled) {
    if (isEnabled == _isVOEnabled) return;
    _isVOEnabled = isEnabled;
    _vosfxSource->SetVolume(isEnabled ? _vosfxVolume : 0);
}

void AudioManager::EnableVO(bool enable) {
    if (enable == _isVOEnabled) return;
    SetVOEnabled(enable);
    // SetVOEnabled only silences the present line; here it is ended too, which raises
    // VOSFXComplete.
    if (!enable && IsVOSFXPlaying()) StopVOSFX();
}

}  // namespace Vexly::Audio
