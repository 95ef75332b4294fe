#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace Vexly::Cameras {

/// Puts the camera beside it under the CameraManager's care.
class ManagedCamera : public Engine::Component {
public:
    std::string CameraName;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnDestroyed() override;
};

}  // namespace Vexly::Cameras
