/*
 * Runs the game's start in a fixed order: locale, cameras and sound, then the reset handler and
 * the controllers, then the animals' data. Last, it asks the cloud for progress made elsewhere;
 * the answer arrives through a callback.
 */
#include "game/menu/AnimalsInitializer.h"

#include "core/debugging/Devevid.h"
#include "core/saving/ICloudSaving.h"
#include "core/services/CoreServices.h"
#include "game/animals/AnimalDataManager.h"
#include "game/animals/Telemetry.h"
#include "game/menu/GenericFunctions.h"
#include "game/menu/LocaleUpdateInitializer.h"
#include "game/narrator/CustomVOController.h"
#include "game/sequence/CustomGameplayController.h"
#include "grownup/settings/SettingsConfiguration.h"
#include "localisation_audio/audio/AudioManager.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Gameplay {

using Settings::Configurations::ResetHandler;
using Settings::Configurations::SettingsConfiguration;

namespace {

/// The player may be further on another device than the globe here shows.
void ShowProgressFromElsewhere() {
    auto cloud = Core::CoreServices::Get<Saving::Cloud::ICloudSaving>();
    if (!cloud) return;
    // The count is copied before the read, to be compared when it completes: 3 before and 5 after
    // calls ProgressionReset, 3 and 3 does nothing.
    cloud->ReadComplete([before = AnimalData::NumberOfAnimalsCompleted()] {
        if (AnimalData::NumberOfAnimalsCompleted() != before) GenericFunctions::ProgressionReset();
    });
}

}  // namespace

void AnimalsInitializer::InitializeGame() {
    UpdatingUtility::LocaleUpdateInitializer::SetLocaleUponVersionUpdate();
    Cameras::CameraManager::Init();
    if (auto* audio = Audio::AudioManager::GetInstance()) audio->Initialize();
    // The settings get the reset as a handler, so they can trigger it without knowing the game's
    // own functions.
    SettingsConfiguration::ResetHandler = std::make_shared<ResetHandler>(GenericFunctions::ResetProgression);
    Telemetry::Timer_Game_Timer_Start();
    GameplayController::Initialize<CustomGameplayController>();
    // Must come before the calls to GetInstance below, so that they work on the game's own
    // narrator.
    VOController::Initialize<CustomVOController>();
    // The narrator is ready before the first word.
    VOController::GetInstance().CreateWindow(false);
    VOController::GetInstance().RemoveWindow(false, false);
    AnimalDataManager::GetInstance().LoadAnimalData();
    // Takes its count at this moment, so it belongs after the steps that load local data.
    ShowProgressFromElsewhere();
    Debugging::Devevid::Log("AnimalsInitializer", "The game is set up");
}

}  // namespace Vexly::Gameplay
