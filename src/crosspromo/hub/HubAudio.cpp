/*
 * Silences the game for an advertisement and brings back what it silenced. Pause sets a flag for
 * each group it stops, and Resume restarts the flagged groups and clears the flags. These are
 * static, so the whole program shares one set.
 */
#include "crosspromo/hub/HubAudio.h"

#include <utility>

#include "localisation_audio/audio/AudioManager.h"
#include "localisation_audio/voiceovers/VoiceoverManager.h"

namespace Vexly::VexlyNetwork::Hub {

using Audio::AudioManager;
using Audio::Voiceovers::VoiceoverManager;

void HubAudio::Pause(Advertising::AdConfig::AdType adType) {
    auto& narrator = VoiceoverManager::GetInstance();
    // A narrator who is already paused isn't flagged, so Resume leaves him to whoever paused him.
    // A second Pause doesn't clear a flag set by the first.
    if (!narrator.IsPaused()) {
        narrator.Pause();
        s_isNarratorPaused = true;
    }
    AudioManager* audio = AudioManager::GetInstance();
    if (adType == Advertising::AdConfig::AdType::Interstitial || !audio) return;
    if (!audio->IsMusicMuted()) {
        audio->PauseUIMusic();
        audio->PauseMusic();
        s_isMusicPaused = true;
    }
    if (!audio->IsSFXMuted()) {
        audio->PauseVOSFX();
        audio->PauseAllLoopingSFX();
        s_areEffectsPaused = true;
    }
}

void HubAudio::Resume() {
    AudioManager* audio = AudioManager::GetInstance();
    // The flag is cleared even when there is no audio manager, and a second Resume does nothing.
    if (std::exchange(s_isMusicPaused, false) && audio) {
        audio->PlayMusic();
        audio->PlayUIMusic();
    }
    if (std::exchange(s_areEffectsPaused, false) && audio) {
        audio->ResumeVOSFX();
        audio->ResumeAllLoopingSFX();
    }
    if (std::exchange(s_isNarratorPaused, false)) VoiceoverManager::GetInstance().Resume();
}

void HubAudio::LetGateSpeak(bool canSpeak) {
    AudioManager* audio = AudioManager::GetInstance();
    // Effects that weren't paused here need no lifting. The flag stays set, so Resume still brings
    // back the looping effects, which remain silent during the gate.
    if (!s_areEffectsPaused || !audio) return;
    canSpeak ? audio->ResumeVOSFX() : audio->PauseVOSFX();
}

}  // namespace Vexly::VexlyNetwork::Hub
