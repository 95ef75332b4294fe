#include "localisation_audio/voiceovers/AssetBundleVoiceover.h"

#include "core/initialization/FrameworkSettings.h"
#include "engine/device/Application.h"
#include "engine/sound/SoundFiles.h"
#include "localisation_audio/audio/PlayerLocale.h"
#include "localisation_audio/voiceovers/VoiceoversSettings.h"

namespace Vexly::Audio::Voiceovers::Assets {

namespace {

/// The one for the player's language, else for what stands in for it. Downloaded ones come first.
std::optional<Engine::Path> FindBundle(const Initialization::AssetBundleSettings& settings) {
    for (const std::string& locale : GetFallbackLocaleIdentifiers()) {
        std::string name = settings.BaseFileName + "." + locale;
        if (!settings.FileExtension.empty()) name += "." + settings.FileExtension;
        for (const Engine::Path& root :
             {Engine::Application::DataFolder, Engine::Application::AssetsFolder}) {
            Engine::Path bundle = root / settings.RelativePath / "Android" / name;
            if (std::filesystem::is_directory(bundle)) return bundle;
        }
    }
    return {};
}

}  // namespace

Clip AssetBundleVoiceover::FindClip() {
    auto* framework = Vexly::Initialization::FrameworkSettings::GetInstance();
    auto* settings = framework ? framework->Get<Initialization::VoiceoversSettings>() : nullptr;
    auto bundle = settings ? FindBundle(settings->GetAssetBundleSettings()) : std::nullopt;
    if (!bundle) return nullptr;
    for (const char* ending : {".wav", ".ogg", ".mp3"}) {
        auto file = Engine::Files::Inside(*bundle, GetClipName() + ending);
        if (file && Engine::Files::Exists(*file)) return Engine::ReadSoundFile(*file);
    }
    return nullptr;
}

}  // namespace Vexly::Audio::Voiceovers::Assets
