/*
 * Switches the camera known as "MainCamera" off when the object is created and on again when it is
 * destroyed.
 */
#include "game/menu/GameScene.h"

#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Gameplay {

namespace {

void SetMainCameraEnabled(bool isEnabled) {
    if (Engine::Camera* camera = Cameras::CameraManager::GetInstance()["MainCamera"])
        camera->SetEnabled(isEnabled);
}

}  // namespace

void GameScene::OnCreated() {
    SetMainCameraEnabled(false);
}

void GameScene::OnDestroyed() {
    // The manager may be gone before this object, so it is asked for only while it exists.
    if (!Cameras::CameraManager::IsInstanceNull()) SetMainCameraEnabled(true);
}

}  // namespace Vexly::Gameplay
