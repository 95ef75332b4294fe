/*
 * Moves the globe's camera from one zoom level to another, either at once or with tweens, and
 * resizes the billboards along with it. A change records where the camera is, sets the focus and
 * then heads for the row of the new level. A change in the middle of another replaces it and goes
 * on from the place reached so far.
 */
#include "game/globe/GlobeCameraManager.h"

#include <algorithm>

#include "engine/frame/Tween.h"
#include "engine/objects/Scene.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

constexpr const char* GLOBE_CAMERA_NAME = "GlobeCamera";
/// The camera has turned to its aim before it arrives.
constexpr float CAMERA_ROTATE_AHEAD_FACTOR = 1.25f;
// Shared by the camera, the billboard scale and the focus on an animal, so that they run over the
// same time.
constexpr float CAMERA_TRANSITION_TIME = 1;

// Turns from the current rotation, not from the one at the start of the zoom, so the steps add up:
// two calls with a share of 0.5 leave a quarter of the angle. A share of 1 lands on the target.
void SmoothLookAt(Transform& camera, Vector3 lookAt, float share) {
    Quaternion target = Quaternion::LookAlong(lookAt - camera.GetPosition());
    camera.SetRotation(Slerp(camera.GetRotation(), target, share));
}

}  // namespace

const GlobeCameraManager::sZoomLevelInfo GlobeCameraManager::m_ZoomInfos[] = {
    {{0, 0, -2160}, {0, 0, 0}, 30, 2},
    {{0, -816, -783}, {284, 0, 0}, 10, 1},
    {{0, 0, -2750}, {0, 0, 0}, 30, 2},
};

void GlobeCameraManager::Fields(FieldVisitor& f) {
    f("m_AnimalMarkerManager", m_AnimalMarkerManager);
    f("m_GlobeController", m_GlobeController);
    // The function is overloaded, and the cast picks the version that takes an int.
    f.Operation("ChangeCameraZoomLevel", this,
                static_cast<void (GlobeCameraManager::*)(int)>(&GlobeCameraManager::ChangeCameraZoomLevel));
}

void GlobeCameraManager::OnCreated() {
    s_instance = this;
    auto cameras = FindComponents<Camera>();
    auto isGlobeCamera = [](const Camera* camera) {
        return camera->IsEnabled() && camera->GetName() == GLOBE_CAMERA_NAME;
    };
    // If no enabled camera has this name, m_GlobeCamera stays empty and zoom requests finish at
    // once without moving anything.
    if (auto place = std::ranges::find_if(cameras, isGlobeCamera); place != cameras.end())
        m_GlobeCamera = *place;
}

void GlobeCameraManager::Focus(eAnimal animal, float duration) {
    // Cleared first, so that the early returns leave no earlier animal for the camera to follow.
    m_FocusTarget = nullptr;
    if (!m_AnimalMarkerManager) return;
    if (animal == eAnimal::NONE) return m_AnimalMarkerManager->UnfocusAnimals(duration);
    m_AnimalMarkerManager->FocusAnimal(animal, duration);
    m_FocusTarget = m_AnimalMarkerManager->GetAnimalMarker(animal);
}

void GlobeCameraManager::ChangeCameraZoomLevel(eZoomLevel zoomLevel, bool immediately, eAnimal focusAnimal) {
    // Still reports the end, because callers may be waiting for it. The focus animal is ignored in
    // this case.
    if (zoomLevel == m_CurrentZoomLevel || !m_GlobeCamera) return ZoomFinish();
    SceneObject& camera = m_GlobeCamera->GetObject();
    m_InitialCameraPosition = camera.GetTransform().GetPosition();
    m_StartFOV = m_GlobeCamera->GetFieldOfView();
    m_CurrentZoomLevel = zoomLevel;
    // Tweens of an unfinished zoom would go on writing to the same camera.
    Tweens::Kill(camera);
    Focus(focusAnimal, immediately ? 0 : CAMERA_TRANSITION_TIME);

    const sZoomLevelInfo& info = GetZoomInfo();
    if (immediately) {
        camera.GetTransform().SetLocalPosition(info.m_Position);
        camera.GetTransform().SetLocalEuler(info.m_Rotation);
        m_GlobeCamera->SetFieldOfView(static_cast<float>(info.m_FOV));
        SetBillboardScaleMultiplier(info.m_BillboardScale);
        return ZoomFinish();
    }
    Tweens::Value(camera, 0, 1, CAMERA_TRANSITION_TIME, [this](float share) {
        UpdateCameraOrientation(share);
    }).SetEase(Ease::InOutQuad);
    // The 0 without a controller has no effect, as the setter then does nothing.
    float scale = m_GlobeController ? m_GlobeController->GetBillboardScaleMultiplier() : 0;
    Tweens::Value(camera, scale, info.m_BillboardScale, CAMERA_TRANSITION_TIME, [this](float multiplier) {
        SetBillboardScaleMultiplier(multiplier);
    }).SetEase(Ease::InOutQuad);
}

void GlobeCameraManager::SetBillboardScaleMultiplier(float multiplier) {
    if (m_GlobeController) m_GlobeController->SetBillboardScaleMultiplier(multiplier);
}

void GlobeCameraManager::UpdateCameraOrientation(float share) {
    const sZoomLevelInfo& info = GetZoomInfo();
    // Looked up again at each step, so the aim follows the animal while the globe is still
    // turning.
    const auto* sprite = m_FocusTarget ? m_FocusTarget->GetSprite() : nullptr;
    Vector3 target = sprite ? sprite->GetTransform().GetPosition() : info.m_Rotation;
    Transform& camera = m_GlobeCamera->GetTransform();
    // The point looked at moves from the world's origin to the target and gets there early: a
    // share of 0.4 puts it halfway, and from 0.8 on it stays on the target.
    SmoothLookAt(camera, target * std::min(share * CAMERA_ROTATE_AHEAD_FACTOR, 1.0f), share);
    camera.SetPosition(Mix(m_InitialCameraPosition, info.m_Position, share));
    auto fieldOfView = static_cast<float>(info.m_FOV);
    m_GlobeCamera->SetFieldOfView(Mix(m_StartFOV, fieldOfView, share));
    if (m_GlobeCamera->GetFieldOfView() == fieldOfView) ZoomFinish();
}

}  // namespace Vexly::Gameplay
