/*
 * Declares the starting switches for sound and the module initializer that applies them. The
 * settings take their values through the field visitor and offer them read-only; the initializer
 * hands them to the audio manager.
 */
#pragma once

#include "core/initialization/ModuleInitializer.h"

namespace Vexly::Audio::Initialization {

class AudioSettings : public Vexly::Initialization::ModuleSettings {
public:
    void Fields(Engine::FieldVisitor& f) override;

    bool IsMusicEnabled() const { return _isMusicEnabled; }
    bool IsSoundEffectsEnabled() const { return _isSoundEffectsEnabled; }
    bool IsVoiceoversEnabled() const { return _isVoiceoversEnabled; }
    bool IsVoiceoverLocalized() const { return _isVoiceoverLocalized; }
    bool IsVoiceOverCatalogued() const { return _isVoiceOverCatalogued; }

private:
    // Where the asset sets nothing else, all kinds of sound are on and voice-overs are localized,
    // but they don't come from the catalogue.
    bool _isMusicEnabled = true;
    bool _isSoundEffectsEnabled = true;
    bool _isVoiceoversEnabled = true;
    bool _isVoiceoverLocalized = true;
    bool _isVoiceOverCatalogued = false;
};

/// Brings up the audio manager.
class AudioInitializer : public Vexly::Initialization::ModuleInitializer<AudioSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override;
};

}  // namespace Vexly::Audio::Initialization
