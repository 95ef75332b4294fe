#include "core/Core.h"

#include "core/initialization/AppInitializer.h"
#include "core/initialization/InitializationInitializer.h"
#include "core/initialization/InitializationSceneLoader.h"
#include "core/patterns/Context.h"
#include "core/projects/ProjectMetadata.h"
#include "core/projects/UniqueProjectIdentifier.h"
#include "core/utilities/UpdateRunner.h"
#include "engine/content/FirstScene.h"
#include "engine/objects/Types.h"

namespace Vexly::Core {

using namespace Initialization;

void RegisterCoreTypes() {
    Engine::Types::Register<Patterns::States::Context, Patterns::Observer::SubjectObserver>();
    Engine::Types::Register<AppInitializer, InitializationScreen, InitializationInitializer,
                            InitializationSettings, FrameworkSettings>();
    Engine::Types::Register<Projects::ProjectMetadata, Projects::UniqueProjectIdentifier>();
}

void RegisterCoreHooks() {
    Engine::FirstScene::Loading.Add(Utilities::UpdateRunner::CreateInstance);
    Engine::FirstScene::Loaded.Add(InitializationSceneLoader::LoadStartScene);
}

}  // namespace Vexly::Core
