/*
 * Finds the AudioManager on its own scene object once, then passes each pause and resume on to
 * effects, looping effects and VO; without a manager both handlers do nothing, and UI effects
 * aren't touched.
 */
#include "localisation_audio/audio/AudioManagerPauseHandler.h"

#include "engine/objects/SceneObject.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Audio {

void AudioManagerPauseHandler::OnCreated() {
    _audioManager = GetObject().Get<AudioManager>();
}

void AudioManagerPauseHandler::OnPaused() {
    if (!_audioManager) return;
    _audioManager->PauseSFX();
    _audioManager->PauseAllLoopingSFX();
    _audioManager->PauseVOSFX();
}

void AudioManagerPauseHandler::OnResumed() {
    if (!_audioManager) return;
    _audioManager->ResumeSFX();
    _audioManager->ResumeAllLoopingSFX();
    _audioManager->ResumeVOSFX();
}

}  // namespace Vexly::Audio
