#pragma once

#include "engine/drawing/Camera.h"
#include "game/animals/GameEnums.h"
#include "game/globe/AnimalMarkerManager.h"
#include "game/globe/GlobeController.h"

namespace Vexly::Gameplay {

/// Moves the camera that films the globe, an object of the name "GlobeCamera", between its views: the whole
/// globe, one animal close up, and a wide one. Whoever waits for it listens before asking:
///     GlobeCameraManager::m_OnZoomFinished.Add(this, &Payoff::OnZoomFinished);
class GlobeCameraManager : public Engine::Component {
public:
    enum class eZoomLevel { ZOOMED_OUT, ZOOMED_IN, FINAL_PAYOFF };

    /// Between two views of the same width it comes early and more than once; listeners leave with the first.
    static inline Engine::Event<> m_OnZoomFinished;

    static GlobeCameraManager& GetInstance() { return *s_instance; }
    static bool IsInstanceNull() { return !s_instance; }

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    /// The animal, unless NONE, comes to the middle of the view, and the others fade away.
    void ChangeCameraZoomLevel(eZoomLevel zoomLevel, bool immediately, eAnimal focusAnimal);
    void ChangeCameraZoomLevel(int zoomLevel) {
        ChangeCameraZoomLevel(static_cast<eZoomLevel>(zoomLevel), false, eAnimal::NONE);
    }
    eZoomLevel GetCurrentZoomLevel() const { return m_CurrentZoomLevel; }
    Engine::Camera* GetGlobeCamera() const { return m_GlobeCamera.Get(); }
    /// The animal that the camera is close to; none while it shows the whole globe.
    AnimalMarker* GetFocusTarget() const { return m_FocusTarget.Get(); }

private:
    struct sZoomLevelInfo {
        Engine::Vector3 m_Position;
        /// The camera's angles, or the point that it looks at when it has no animal to look at.
        Engine::Vector3 m_Rotation;
        int m_FOV;
        float m_BillboardScale;
    };
    static const sZoomLevelInfo m_ZoomInfos[];

    const sZoomLevelInfo& GetZoomInfo() const { return m_ZoomInfos[static_cast<int>(m_CurrentZoomLevel)]; }
    void Focus(eAnimal animal, float duration);
    void SetBillboardScaleMultiplier(float multiplier);
    void UpdateCameraOrientation(float share);
    static void ZoomFinish() { m_OnZoomFinished(); }

    static inline Engine::Ref<GlobeCameraManager> s_instance;

    Engine::Ref<AnimalMarkerManager> m_AnimalMarkerManager;
    Engine::Ref<GlobeController> m_GlobeController;
    Engine::Ref<Engine::Camera> m_GlobeCamera;
    eZoomLevel m_CurrentZoomLevel = eZoomLevel::ZOOMED_OUT;
    Engine::Ref<AnimalMarker> m_FocusTarget;
    Engine::Vector3 m_InitialCameraPosition;
    float m_StartFOV = 0;
};

}  // namespace Vexly::Gameplay
