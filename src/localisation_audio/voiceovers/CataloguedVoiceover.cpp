/*
 * Loads a voiceover clip from the asset catalogue, by language if it is localized. FindInFolders
 * supplies the paths to try, and the path that worked is kept so that ReleaseClip can give back
 * the same asset.
 */
#include "localisation_audio/voiceovers/CataloguedVoiceover.h"

#include "core/debugging/Devevid.h"
#include "engine/base/Errors.h"
#include "localisation_audio/catalog_assets/SyncCatalogAssets.h"

namespace Vexly::Audio::Voiceovers::Assets {

using CatalogAssets::SyncCatalogAssets;

void CataloguedVoiceover::Fields(Engine::FieldVisitor& f) {
    ClipVoiceover::Fields(f);
    f("_isLocalized", IsLocalized);
}

bool CataloguedVoiceover::Equals(const VoiceoverResource& other) const {
    // The cast holds only for another CataloguedVoiceover, so the base comparison must stay in
    // front.
    return ClipVoiceover::Equals(other) &&
           IsLocalized == static_cast<const CataloguedVoiceover&>(other).IsLocalized;
}

Clip CataloguedVoiceover::FindClip() {
    return FindInFolders(IsLocalized, [this](const std::string& path, const std::string& locale) -> Clip {
        try {
            Clip clip = SyncCatalogAssets::LoadAsset<Engine::AudioClip>(path);
            // Reached only when loading didn't throw, so a failed path is never remembered.
            _audioClipPath = path;
            return clip;
        } catch (const Engine::Error&) {
            Debugging::Devevid::Log(
                "CataloguedVoiceover",
                "Voiceover " + GetClipName() + " not found" +
                    (locale.empty() ? "." : " for locale " + locale + ", checking fallbacks"));
            // Null reports this path as a miss instead of letting the error end the search.
            return nullptr;
        }
    });
}

void CataloguedVoiceover::ReleaseClip() {
    SyncCatalogAssets::Release(_audioClipPath);
}

}  // namespace Vexly::Audio::Voiceovers::Assets
