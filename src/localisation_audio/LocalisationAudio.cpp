/*
 * Connects the localisation and audio layer to the engine through two functions. One enters the
 * layer's components and settings assets in the type registry, grouped by area. The other installs
 * the translator and ties further work to the loading of the first scene, so it has to run before
 * that scene starts to load, or its handlers come too late.
 */
#include "localisation_audio/LocalisationAudio.h"

#include "engine/content/FirstScene.h"
#include "engine/device/Application.h"
#include "engine/objects/Types.h"
#include "localisation_audio/audio/AudioInitializer.h"
#include "localisation_audio/audio/AudioManager.h"
#include "localisation_audio/audio/AudioManagerPauseHandler.h"
#include "localisation_audio/audio/AudioRouteListener.h"
#include "localisation_audio/audio/SimulatedStereoAudio.h"
#include "localisation_audio/catalog_assets/CataloguedSettingsAsset.h"
#include "localisation_audio/catalog_assets/SyncCatalogAssets.h"
#include "localisation_audio/localisation/DeviceTexts.h"
#include "localisation_audio/localisation/LocalePlugins.h"
#include "localisation_audio/localisation/LocaleTelemetry.h"
#include "localisation_audio/localisation/LocalizationInitializer.h"
#include "localisation_audio/localisation/StoreLocalization.h"
#include "localisation_audio/voiceovers/AssetBundleVoiceover.h"
#include "localisation_audio/voiceovers/CataloguedVoiceover.h"
#include "localisation_audio/voiceovers/RandomVoiceover.h"
#include "localisation_audio/voiceovers/Voiceover.h"
#include "localisation_audio/voiceovers/VoiceoverSequence.h"
#include "localisation_audio/voiceovers/VoiceoversInitializer.h"

namespace Vexly::LocalisationAudio {

// A new component or settings asset of this layer belongs in one of these lists; content can't be
// matched to a class that isn't registered.
void RegisterLocalisationAudioTypes() {
    Engine::Types::Register<Localization::Initialization::LocalizationInitializer,
                            Localization::Initialization::LocalizationSettings>();
    Engine::Types::Register<Audio::AudioManager, Audio::AudioManagerPauseHandler,
                            Audio::Initialization::AudioInitializer, Audio::Initialization::AudioSettings,
                            Audio::Interop::AudioRouteListener, Audio::SimulatedStereoAudio>();
    Engine::Types::Register<Engine::AssetCatalogue, CatalogAssets::CataloguedSettingsAsset>();
    namespace Voiceovers = Audio::Voiceovers;
    Engine::Types::Register<Voiceovers::VoiceoverManager, Voiceovers::Initialization::VoiceoversInitializer,
                            Voiceovers::Initialization::VoiceoversSettings>();
    Engine::Types::Register<Voiceovers::Assets::Voiceover, Voiceovers::Assets::CataloguedVoiceover,
                            Voiceovers::Assets::AssetBundleVoiceover, Voiceovers::Assets::RandomVoiceover,
                            Voiceovers::Assets::VoiceoverSequence>();
}

void RegisterLocalisationAudioHooks() {
    Localization::Interop::AddLocalePlugins();
    Localization::ConnectTelemetry();
    // Assigned, not added like the handlers below: the application holds one translator, and a
    // later assignment would replace this one.
    Engine::Application::Translate = Localization::Translate;
    // Store texts are refreshed while the scene is still loading, whereas the catalogue sync
    // starts only when the scene is there.
    Engine::FirstScene::Loading.Add(Purchasing::Localization::StoreLocalization::Refresh);
    Engine::FirstScene::Loaded.Add(CatalogAssets::SyncCatalogAssets::Init);
}

}  // namespace Vexly::LocalisationAudio
