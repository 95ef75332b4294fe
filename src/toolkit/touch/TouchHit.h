#pragma once

#include <string>

#include "engine/objects/Transform.h"
#include "toolkit/touch/TouchPriority.h"

namespace Vexly::TouchInput {

/// One object under one finger.
struct TouchHit {
    /// Of the collider's object; none once that is destroyed.
    Engine::Ref<Engine::Transform> ColliderTransform;
    /// From the camera.
    float Distance = 0;
    int FingerId = 0;
    /// Of the object's handler when the hit was found.
    TouchPriority Priority = TouchPriority::Lowest;

    /// "[sTouchHit: CT=Play, D=15, FId=0]"
    std::string ToString() const;
    bool IsOn(const Engine::SceneObject* object) const {
        return ColliderTransform && &ColliderTransform->GetObject() == object;
    }
};

}  // namespace Vexly::TouchInput
