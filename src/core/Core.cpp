/*
 * Ties the framework core to the engine. One function hands the core's types to the type registry,
 * grouped by area; the other attaches handlers to the events of the first scene, some for while it
 * loads and some for when it is there. Neither creates a component itself: the registry and the
 * events do their part later.
 */
#include "core/Core.h"

#include "core/analytics/AnalyticsInitializer.h"
#include "core/analytics/launch/CloudStorageDebugButtons.h"
#include "core/analytics/launch/LaunchAndroidAction.h"
#include "core/analytics/launch/LaunchTelemetryAction.h"
#include "core/configurations/ConfigurationsInitializer.h"
#include "core/debugging/DisplayDebugButtons.h"
#include "core/debugging/FPSDisplay.h"
#include "core/debugging/ShowFPS.h"
#include "core/initialization/AppInitializer.h"
#include "core/initialization/InitializationInitializer.h"
#include "core/initialization/InitializationSceneLoader.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/ntp/ValidatedTime.h"
#include "core/ntp/ValidatedTimeDebugGUI.h"
#include "core/patterns/Context.h"
#include "core/patterns/SceneNodePoolTest.h"
#include "core/pausing/AnimationPauseHandler.h"
#include "core/projects/DeploymentSettings.h"
#include "core/projects/ProjectMetadata.h"
#include "core/projects/UniqueProjectIdentifier.h"
#include "core/saving/SavingInitializer.h"
#include "core/utilities/EditorOnly.h"
#include "core/utilities/RendererRatioToUV.h"
#include "core/utilities/ShaderSwitcher.h"
#include "core/utilities/UpdateRunner.h"
#include "engine/content/FirstScene.h"
#include "engine/objects/Types.h"

namespace Vexly::Core {

using namespace Initialization;

// A new component or settings type of the core belongs in the group of its area. An initializer
// and the settings class that it takes as its template argument are both listed, since each is a
// type of its own to the registry.
void RegisterCoreTypes() {
    Engine::Types::Register<Patterns::States::Context, Patterns::Observer::SubjectObserver>();
    Engine::Types::Register<Patterns::Pooling::SceneNodePool, Patterns::Pooling::SceneNodePoolTest>();
    Engine::Types::Register<AppInitializer, InitializationScreen, InitializationInitializer,
                            InitializationSettings, FrameworkSettings>();
    Engine::Types::Register<Projects::ProjectMetadata, Projects::UniqueProjectIdentifier,
                            Projects::DeploymentSettings>();
    Engine::Types::Register<Debugging::DisplayDebugButtons, Debugging::FPSDisplay, Debugging::ShowFPS>();
    Engine::Types::Register<Utilities::EditorOnly, Utilities::RendererRatioToUV, Utilities::ShaderSwitcher>();
    Engine::Types::Register<Saving::SaveManager, Saving::Initialization::SavingInitializer,
                            Networking::VexlyInternetReachability>();
    Engine::Types::Register<Configurations::Initialization::ConfigurationsInitializer,
                            Configurations::Initialization::ConfigurationsSettings>();
    Engine::Types::Register<Ntp::ValidatedTime, Ntp::ValidatedTimeDebugGUI>();
    // The initializer reads its AnalyticsSettings when its module starts, so the pair is
    // registered together. The launch actions and debug buttons come from other namespaces but
    // belong to the same area.
    Engine::Types::Register<Analytics::Initialization::AnalyticsInitializer,
                            Analytics::Initialization::AnalyticsSettings,
                            Launch::Analytics::LaunchTelemetryAction, Launch::Android::LaunchAndroidAction,
                            Launch::Debugging::CloudStorageDebugButtons>();
}

// Nothing here checks for an earlier call: a second one would add the same handlers again.
void RegisterCoreHooks() {
    // These two hang on Loading, so pausing and the update runner are set up before the handlers
    // of Loaded go on to the start scene.
    Engine::FirstScene::Loading.Add(Pausing::AnimationPauseHandler::Initialize);
    Engine::FirstScene::Loading.Add(Utilities::UpdateRunner::CreateInstance);
    Engine::FirstScene::Loaded.Add(InitializationSceneLoader::LoadStartScene);
    // Telemetry takes the dates of its first launch and installation events from ValidatedTime, so
    // its instance is asked for early, next to the start scene.
    Engine::FirstScene::Loaded.Add(Ntp::ValidatedTime::PrewarmInstance);
}

}  // namespace Vexly::Core
