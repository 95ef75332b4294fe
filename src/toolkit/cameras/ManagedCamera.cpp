/*
 * Registers the camera on the same object under CameraName when created, with the screen fit
 * applied, and removes it when destroyed.
 */
#include "toolkit/cameras/ManagedCamera.h"

#include <algorithm>

#include "engine/objects/SceneObject.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Cameras {

void ManagedCamera::Fields(Engine::FieldVisitor& f) {
    f("CameraName", CameraName);
}

void ManagedCamera::OnCreated() {
    if (auto* camera = GetObject().Get<Engine::Camera>())
        CameraManager::GetInstance().RegisterCamera(CameraName, *camera, true);
}

void ManagedCamera::OnDestroyed() {
    // GetInstance would make a new manager here if the old one had already gone.
    if (CameraManager::IsInstanceNull()) return;
    CameraManager& manager = CameraManager::GetInstance();
    auto keys = manager.GetRegisteredKeys();
    // Looked up first because the manager's operator throws for an unknown name.
    bool isKnown = std::ranges::find(keys, CameraName) != keys.end();
    // Another camera may have been first with this name.
    if (isKnown && manager[CameraName] == GetObject().Get<Engine::Camera>())
        manager.UnregisterCamera(CameraName);
}

}  // namespace Vexly::Cameras
