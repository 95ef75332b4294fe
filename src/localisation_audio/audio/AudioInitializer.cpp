/*
 * Carries the audio settings over to the audio manager when the module starts. The asset says what
 * is enabled, so music and effects are inverted into mute flags, while the voice-over choices pass
 * unchanged. Success is reported last, when the manager is fully set up.
 */
#include "localisation_audio/audio/AudioInitializer.h"

#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"
#include "localisation_audio/audio/AudioManager.h"
#include "localisation_audio/audio/AudioManagerPauseHandler.h"

namespace Vexly::Audio::Initialization {

void AudioSettings::Fields(Engine::FieldVisitor& f) {
    ModuleSettings::Fields(f);
    f("_isMusicEnabled", _isMusicEnabled);
    f("_isSoundEffectsEnabled", _isSoundEffectsEnabled);
    f("_isVoiceoversEnabled", _isVoiceoversEnabled);
    f("_isVoiceoverLocalized", _isVoiceoverLocalized);
    f("_isVoiceOverCatalogued", _isVoiceOverCatalogued);
}

void AudioInitializer::InitializeModule() {
    AudioManager* manager = AudioManager::GetInstance();
    if (!manager) Fail("The audio manager is gone.");
    // The setters are used instead of MuteMusic and MuteSFX, so applying the settings raises no
    // status event.
    manager->SetMusicMuted(!Settings->IsMusicEnabled());
    manager->SetSFXMuted(!Settings->IsSoundEffectsEnabled());
    manager->SetVOEnabled(Settings->IsVoiceoversEnabled());
    manager->UseLocalizedVO = Settings->IsVoiceoverLocalized();
    manager->UseCataloguedVO = Settings->IsVoiceOverCatalogued();
    manager->GetObject().GetOrAdd<AudioManagerPauseHandler>();
    OnSuccess();
}

bool AudioInitializer::IsModuleInitialized() {
    // Asks IsInstanceNull because GetInstance would make the manager just to answer the question.
    return !AudioManager::IsInstanceNull();
}

}  // namespace Vexly::Audio::Initialization
