#pragma once

#include "engine/objects/Component.h"

namespace Vexly::Cameras {

/// Lets fingers reach what the camera beside it shows.
class CameraSetup : public Engine::Component {
public:
    bool AddToTouchManager = false;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnDestroyed() override;
};

}  // namespace Vexly::Cameras
