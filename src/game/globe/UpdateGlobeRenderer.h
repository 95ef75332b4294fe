#pragma once

#include "engine/drawing/Camera.h"

namespace Vexly::Gameplay {

/// Keeps the painted map in the player's files. It sits on a flat copy of the map, which a camera of its own
/// takes a picture of.
class UpdateGlobeRenderer : public Engine::Component {
public:
    static UpdateGlobeRenderer* GetInstance() { return s_instance.Get(); }

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    /// In this frame, once everything is drawn.
    static void TakePicture();

private:
    static inline Engine::Ref<UpdateGlobeRenderer> s_instance;

    Engine::Ref<Engine::SceneObject> m_Globe;
    /// Active only while it takes a picture.
    Engine::Ref<Engine::SceneObject> GlobePicCamera;
};

/// Saves what the camera beside it has drawn, and switches itself off.
class newUpdateGlobeRenderer : public Engine::Component, public Engine::CameraListener {
public:
    void OnCameraRendered(Engine::Camera& camera) override;
};

}  // namespace Vexly::Gameplay
