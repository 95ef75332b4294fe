#pragma once

#include "core/debugging/Devevid.h"
#include "core/saving/SaveManager.h"

namespace Vexly::Settings::Configurations {

/// What the player wants to hear and see. Every change is saved and takes effect at once.
class UserPreferences {
public:
    static inline Engine::Event<const std::string&, const Engine::Value&> PreferenceLoaded;
    static inline Engine::Event<const std::string&, const Engine::Value&> PreferenceSaved;
    static inline Engine::Event<const std::string&> PreferenceDeleted;

    // Where they are saved. The settings' configuration may name other places.

    static inline std::string MobileDataEnabledKey = "MobileDataEnabled";
    static inline std::string MusicEnabledKey = "MusicEnabled";
    static inline std::string SoundEffectsEnabledKey = "SoundEffectsEnabled";
    static inline std::string VoiceoversEnabledKey = "VoiceoversEnabled";

    /// Applies what is saved, also by older versions of the game.
    static void Load();

    static bool IsMusicEnabled() { return Load(MusicEnabledKey, true); }
    static void SetMusicEnabled(bool isEnabled, bool saveState = true);
    static bool AreSoundEffectsEnabled() { return Load(SoundEffectsEnabledKey, true); }
    static void SetSoundEffectsEnabled(bool areEnabled, bool saveState = true);
    /// Whether the narrator speaks.
    static bool AreVoiceoversEnabled() { return Load(VoiceoversEnabledKey, true); }
    static void SetVoiceoversEnabled(bool areEnabled, bool saveState = true);
    static bool IsMobileDataEnabled() { return Load(MobileDataEnabledKey, false); }
    static void SetMobileDataEnabled(bool isEnabled) { Save(MobileDataEnabledKey, isEnabled); }
    static bool AreAdvertisementsEnabled() { return Load("AdvertisementPromoKey", true); }
    static void SetAdvertisementsEnabled(bool areEnabled);

    /// T is a bool, int, float or text.
    template <class T>
    static T Load(const std::string& key, T defaultValue) {
        T value = Saving::SaveManager::GetInstance().Load(key, defaultValue);
        PreferenceLoaded(key, value);
        return value;
    }
    template <class T>
    static void Save(const std::string& key, const T& value) {
        if (key.empty()) return Debugging::Devevid::LogError("VexlySettings", "Key is null or empty.");
        Saving::SaveManager::GetInstance().Save(key, value);
        PreferenceSaved(key, value);
    }
    static void Delete(const std::string& key);
};

}  // namespace Vexly::Settings::Configurations
