/*
 * Hands the camera on the same object to the TouchManager in the first frame and takes it back on
 * destruction, both only if AddToTouchManager is set.
 */
#include "toolkit/cameras/CameraSetup.h"

#include "engine/drawing/Camera.h"
#include "engine/objects/SceneObject.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Cameras {

using TouchInput::TouchManager;

void CameraSetup::Fields(Engine::FieldVisitor& f) {
    f("AddToTouchManager", AddToTouchManager);
}

void CameraSetup::OnFirstFrame() {
    auto* camera = GetObject().Get<Engine::Camera>();
    if (AddToTouchManager && camera) TouchManager::GetInstance().AddCamera(*camera);
}

void CameraSetup::OnDestroyed() {
    auto* camera = GetObject().Get<Engine::Camera>();
    // Asked before GetInstance, so that teardown doesn't call on a touch manager that is gone.
    if (AddToTouchManager && camera && !TouchManager::IsInstanceNull())
        TouchManager::GetInstance().RemoveCamera(*camera);
}

}  // namespace Vexly::Cameras
