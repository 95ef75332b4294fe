#pragma once

#include <optional>

#include "engine/drawing/Camera.h"
#include "toolkit/cameras/CameraAspect.h"

namespace Vexly::Cameras {

/// Fits cameras to the screen, with bars where it is taller or wider than the game supports.
class CameraSizeCalculator {
public:
    static constexpr std::string_view CameraAspectPath = "Prefabs/Cameras/CameraAspect";

    void CalculateAspect();
    /// Without settings the camera stays as it is.
    void ApplyAspect(Engine::Camera& camera) const;

private:
    /// Bars above and below.
    void Letterbox(float screenRatio);
    /// Bars at the sides.
    void Pillarbox(float screenRatio);

    Engine::Ref<CameraAspect> _aspectLimits;
    std::optional<float> _orthographicSize;
    float _aspectRatio = 1;
    Engine::Rect _viewport{0, 0, 1, 1};
};

}  // namespace Vexly::Cameras
