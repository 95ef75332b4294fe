/*
 * Holds one catalogue clip at a time. Load gives back the previous clip first, and Unload releases
 * by _path, which is stored only once loading hasn't thrown, so it names the clip that is held.
 */
#include "localisation_audio/audio/CataloguedAudioClip.h"

#include "core/debugging/Devevid.h"
#include "engine/base/Errors.h"
#include "localisation_audio/catalog_assets/SyncCatalogAssets.h"

namespace Vexly::Audio {

using CatalogAssets::SyncCatalogAssets;

bool CataloguedAudioClip::Load(const std::string& path) {
    Unload();
    try {
        _audio = SyncCatalogAssets::LoadAsset<Engine::AudioClip>(path);
        _path = path;
    } catch (const Engine::Error&) {
        Debugging::Devevid::LogFormat("CataloguedVoiceover", "Voiceover {0} not found", {path});
    }
    return _audio != nullptr;
}

void CataloguedAudioClip::Unload() {
    if (!_audio) return;
    _audio = nullptr;
    SyncCatalogAssets::Release(_path);
}

}  // namespace Vexly::Audio
