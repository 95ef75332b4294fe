/*
 * Finds a voiceover clip in the bundle of the active language or of a fallback. FindClip takes the
 * bundle settings from the framework settings, FindBundle returns the first bundle that exists,
 * and the clip is loaded from that one by name. Without settings or a bundle there is no clip.
 */
#include "localisation_audio/voiceovers/AssetBundleVoiceover.h"

#include "core/initialization/FrameworkSettings.h"
#include "core/utilities/PlatformDirectoryResolver.h"
#include "engine/content/AssetCatalogue.h"
#include "engine/device/Application.h"
#include "localisation_audio/localisation/ILocalizationService.h"
#include "localisation_audio/voiceovers/VoiceoversSettings.h"

namespace Vexly::Audio::Voiceovers::Assets {

using Localization::Services::ILocalizationService;

namespace {

/// The one for the player's language, else for what stands in for it. Downloaded ones come first.
std::optional<Engine::AssetBundle> FindBundle(const Initialization::AssetBundleSettings& settings) {
    using namespace Platforms;
    constexpr std::string_view platform =
        PlatformDirectoryResolver::GetPlatformName(RuntimePlatform::Android);
    for (const std::string& locale : ILocalizationService::GetActiveFallbackIDs()) {
        // A base name "voices", locale "pt-BR" and extension "bundle" give "voices.pt-BR.bundle".
        std::string name = settings.BaseFileName + "." + locale;
        if (!settings.FileExtension.empty()) name += "." + settings.FileExtension;
        // The folders are the inner loop, so language counts before place: a shipped bundle for
        // pt-BR is taken before a downloaded one for its fallback.
        for (const Engine::Path& root :
             {Engine::Application::DataFolder, Engine::Application::AssetsFolder}) {
            Engine::AssetBundle bundle(root / settings.RelativePath / platform / name);
            if (bundle.Exists()) return bundle;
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
    // The cast isn't checked; it relies on the type asked for in Load.
    return std::static_pointer_cast<Engine::AudioClip>(
        bundle->Load(typeid(Engine::AudioClip), GetClipName()));
}

}  // namespace Vexly::Audio::Voiceovers::Assets
