/*
 * Copies the audio switch from the settings to the voice-over manager and reports success at once.
 * The module counts as initialized as soon as the manager's instance exists, which asking for it
 * here brings about.
 */
#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "localisation_audio/voiceovers/VoiceoverManager.h"
#include "localisation_audio/voiceovers/VoiceoversSettings.h"

namespace Vexly::Audio::Voiceovers::Initialization {

/// Brings up the voice-over manager.
class VoiceoversInitializer : public Vexly::Initialization::ModuleInitializer<VoiceoversSettings> {
protected:
    void InitializeModule() override {
        VoiceoverManager::GetInstance().IsAudioEnabled = Settings->IsAudioEnabled();
        OnSuccess();
    }
    bool IsModuleInitialized() override { return !VoiceoverManager::IsInstanceNull(); }
};

}  // namespace Vexly::Audio::Voiceovers::Initialization
