/*
 * Finds a voice-over's clip for the active locale and keeps it until the locale changes or Release
 * is called. A subclass supplies FindClip, which may use FindInFolders, and ReleaseClip, which
 * runs before another clip is looked for. A search that found nothing is not kept and runs again
 * at the next call.
 */
#include "localisation_audio/voiceovers/ClipVoiceover.h"

#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::Audio::Voiceovers::Assets {

using Localization::Services::ILocalizationService;

void ClipVoiceover::Fields(Engine::FieldVisitor& f) {
    VoiceoverResource::Fields(f);
    f("_audioClipName", AudioClipName);
}

Clip ClipVoiceover::GetAudioClip() {
    std::string localeID = ILocalizationService::GetActiveLocaleID();
    if (_clip && localeID == _localeID) return _clip;
    Release();
    _localeID = std::move(localeID);
    return _clip = FindClip();
}

void ClipVoiceover::Release() {
    if (!_clip) return;
    _clip = nullptr;
    ReleaseClip();
}

Clip ClipVoiceover::FindInFolders(
    bool isLocalized,
    const std::function<Clip(const std::string& path, const std::string& locale)>& load) const {
    const std::string folder = "Audio/VO/";
    std::vector<std::string> locales;
    if (isLocalized) locales = ILocalizationService::GetActiveFallbackIDs();
    if (isLocalized && !LocaleOverride.empty()) locales.insert(locales.begin(), LocaleOverride);
    // With the override fr, the fallbacks de and en and the clip name Hi, it tries fr/Hi, de/Hi,
    // en/Hi and then Hi in the folder itself.
    for (const std::string& locale : locales) {
        if (Clip clip = load(folder + locale + "/" + GetClipName(), locale)) return clip;
    }
    return load(folder + GetClipName(), "");
}

}  // namespace Vexly::Audio::Voiceovers::Assets
