/*
 * Saves the player's preferences and applies them to the audio and advertisement services. The
 * audio setters can apply a value without saving it, which Load uses for what it has just read.
 * Load first moves values from old keys, and runs again after a cloud read to apply what came with
 * it.
 */
#include "grownup/settings/UserPreferences.h"

#include "core/services/CoreServices.h"
#include "engine/device/Preferences.h"
#include "grownup/settings/IAdvertisementSwitch.h"
#include "localisation_audio/audio/AudioManager.h"
#include "localisation_audio/voiceovers/VoiceoverManager.h"

namespace Vexly::Settings::Configurations {

using Audio::AudioManager;

void UserPreferences::Delete(const std::string& key) {
    Saving::SaveManager::GetInstance().Remove(key);
    PreferenceDeleted(key);
}

void UserPreferences::SetMusicEnabled(bool isEnabled, bool saveState) {
    if (saveState) Save(MusicEnabledKey, isEnabled);
    // The manager takes the opposite value, muted rather than enabled. Without a manager the
    // choice is still saved, for a later Load to apply.
    if (auto* audio = AudioManager::GetInstance()) audio->MuteMusic(!isEnabled);
}

void UserPreferences::SetSoundEffectsEnabled(bool areEnabled, bool saveState) {
    if (saveState) Save(SoundEffectsEnabledKey, areEnabled);
    if (auto* audio = AudioManager::GetInstance()) audio->MuteSFX(!areEnabled);
}

void UserPreferences::SetVoiceoversEnabled(bool areEnabled, bool saveState) {
    if (saveState) Save(VoiceoversEnabledKey, areEnabled);
    if (auto* audio = AudioManager::GetInstance()) audio->EnableVO(areEnabled);
    // Set even without an audio manager, as the voiceover manager keeps a switch of its own.
    Audio::Voiceovers::VoiceoverManager::GetInstance().IsAudioEnabled = areEnabled;
}

void UserPreferences::SetAdvertisementsEnabled(bool areEnabled) {
    Save("AdvertisementPromoKey", areEnabled);
    if (auto advertisements = Core::CoreServices::Get<IAdvertisementSwitch>())
        advertisements->SetAdvertisementsEnabled(areEnabled);
}

namespace {

/// Older versions of the game used other keys.
void MoveLegacyValue(const char* from, const std::string& to, bool defaultValue) {
    // Save refuses an empty key, so without this check the value would be deleted without having
    // been copied.
    if (!Engine::Preferences::Has(from) || to.empty()) return;
    UserPreferences::Save(to, UserPreferences::Load(from, defaultValue));
    UserPreferences::Delete(from);
}

}  // namespace

void UserPreferences::Load() {
    // Moved first, so that the reads below already find the old choices under the new keys.
    MoveLegacyValue("isCellDataEnabled", MobileDataEnabledKey, false);
    MoveLegacyValue("isMusicOn", MusicEnabledKey, true);
    MoveLegacyValue("isSFXOn", SoundEffectsEnabledKey, true);
    MoveLegacyValue("isVOSFXOn", VoiceoversEnabledKey, true);
    SetAdvertisementsEnabled(AreAdvertisementsEnabled());
    SetMusicEnabled(IsMusicEnabled(), false);
    SetSoundEffectsEnabled(AreSoundEffectsEnabled(), false);
    SetVoiceoversEnabled(AreVoiceoversEnabled(), false);
}

}  // namespace Vexly::Settings::Configurations
