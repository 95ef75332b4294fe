/*
 * Readies the pack service and then leads to the initial scene. OnCreated makes the service
 * reachable through CoreServices, and Preload, begun in the first frame, waits for the packs.
 * Whether the view's own scene is the active one decides which of the two opens the initial scene.
 */
#include "online/packs/PreloadView.h"

#include "core/services/CoreServices.h"
#include "engine/content/Resources.h"
#include "engine/content/SceneLoader.h"

namespace Vexly::AssetDelivery {

using Configuration::PreloadSettings;

std::string PreloadSettings::GetInitialScene() {
    // A missing asset and an empty name both lead to the usual scene.
    const auto* settings = Engine::Resources::Load<PreloadSettings>(ResourcePath);
    return settings && !settings->_initialScene.empty() ? settings->_initialScene : UsualScene;
}

namespace Views {

bool PreloadView::IsAddedToAnotherScene() const {
    return GetObject().GetScene() != &Engine::Scenes::GetActive();
}

void PreloadView::OnCreated() {
    // The service must outlast this scene, which the single load in Preload replaces.
    Engine::Scenes::KeepAcrossScenes(m_AssetDeliveryService->GetObject());
    Core::CoreServices::Set<Services::IAssetDeliveryService>(*m_AssetDeliveryService);
    // Developers begin in any scene, which needs all modules from its first frame on.
    const std::string initialScene = PreloadSettings::GetInitialScene();
    if (IsAddedToAnotherScene() && !Engine::Scenes::Find(initialScene))
        Engine::SceneLoader::Load(initialScene, Engine::LoadMode::Additive);
}

void PreloadView::OnFirstFrame() {
    Start(Preload());
}

Engine::Routine PreloadView::Preload() {
    auto packs = m_AssetDeliveryService->DownloadAssetPacks();
    co_await std::move(packs);
    // Beside another active scene, OnCreated has already seen to the initial scene, and a single
    // load would close the scene the developer is in.
    if (!IsAddedToAnotherScene())
        Engine::SceneLoader::LoadAsync(PreloadSettings::GetInitialScene(), Engine::LoadMode::Single);
}

}  // namespace Views

}  // namespace Vexly::AssetDelivery
