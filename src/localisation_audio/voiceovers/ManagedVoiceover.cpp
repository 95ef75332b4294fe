/*
 * Plays the clip of one resource through a source and passes what happens on to its listeners.
 * FindClip has to come before Play, because the end is scheduled from the length it stored. Pause
 * takes that end away, and Resume works it out again from where the source stands.
 */
#include "localisation_audio/voiceovers/ManagedVoiceover.h"

#include <limits>

#include "engine/base/Try.h"
#include "engine/sound/Mixer.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Audio::Voiceovers {

ManagedVoiceover::ManagedVoiceover(std::shared_ptr<Assets::VoiceoverResource> copy,
                                   const std::string& localeOverride)
    : _resource(std::move(copy)) {
    _resource->LocaleOverride = localeOverride;
}

bool ManagedVoiceover::FindClip() {
    Clip clip = _resource->GetAudioClip();
    _playbackDuration = clip ? clip->GetLength() : 0;
    return clip != nullptr;
}

void ManagedVoiceover::Play() {
    if (!Source) return;
    bool isEnabled = AudioManager::IsInstanceNull() || AudioManager::GetInstance()->IsVOEnabled();
    Source->Stop();
    Source->SetClip(_resource->GetAudioClip());
    // When voice-overs are switched off the source still runs, without sound, so ends and
    // callbacks come at their usual time.
    Source->SetVolume(isEnabled ? 1 : 0);
    Source->PlayAt(Engine::Mixer::GetTime() + 1.0 / Engine::Mixer::Rate);
    ScheduleEnd();
}

// A source at 2 s in a clip of 5 s is ended 3 s from now.
void ManagedVoiceover::ScheduleEnd() {
    // A source of the caller's own may loop.
    Source->EndAt(Engine::Mixer::GetTime() + double{_playbackDuration} - double{Source->GetTime()});
}

void ManagedVoiceover::Stop() {
    if (Source) Source->Stop();
}

void ManagedVoiceover::Pause() {
    if (!Source) return;
    Source->Pause();
    // The end set by Play would otherwise pass during the pause.
    Source->EndAt(std::numeric_limits<double>::max());
    Tell(&VoiceoverCallbacks::OnPause);
}

void ManagedVoiceover::Resume() {
    if (!Source) return;
    Source->Resume();
    ScheduleEnd();
    Tell(&VoiceoverCallbacks::OnResume);
}

void ManagedVoiceover::SetListener(VoiceoverCallbacks callbacks) {
    // Copied first, as the next line moves the callbacks away.
    _onIgnore = callbacks.OnIgnore;
    _listeners = {std::make_shared<const VoiceoverCallbacks>(std::move(callbacks))};
}

void ManagedVoiceover::OnStarted() {
    Tell(&VoiceoverCallbacks::OnStart);
    _resource->OnStarted();
}

void ManagedVoiceover::OnEnded() {
    Tell(&VoiceoverCallbacks::OnEnd);
    _resource->OnEnded();
}

void ManagedVoiceover::Tell(VoiceoverCallbacks::Callback VoiceoverCallbacks::*callback) {
    // Goes through a copy, since a callback may add or remove listeners.
    for (const Listener& listener : std::vector(_listeners)) Call((*listener).*callback);
}

void ManagedVoiceover::Call(const VoiceoverCallbacks::Callback& callback) {
    if (callback) Engine::Try("Whoever listens to a voice-over", [&] { callback(_resource.get()); });
}

}  // namespace Vexly::Audio::Voiceovers
