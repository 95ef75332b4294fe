#pragma once

#include <algorithm>

#include "engine/objects/Fields.h"
#include "engine/objects/SettingsAsset.h"

namespace Vexly::Cameras {

/// The side of the screen that the cameras' picture always fills.
enum class CameraDimension { Width, Height };
constexpr auto EnumNames(CameraDimension) {
    return std::to_array<Engine::EnumName<CameraDimension>>(
        {{CameraDimension::Width, "Width"}, {CameraDimension::Height, "Height"}});
}

/// Which screens the game is made for. Others get bars beside the picture.
class CameraAspect : public Engine::SettingsAsset {
public:
    static constexpr float DefaultCameraWidth = 768;

    void Fields(Engine::FieldVisitor& f) override {
        f("_changeOrthographicSize", _changeOrthographicSize);
        f("_screenSizeTallest", _screenSizeTallest);
        f("_screenSizeWidest", _screenSizeWidest);
        f("_fitTo", _fitTo);
        f("_fixedCameraWidth", _fixedCameraWidth);
    }

    bool ChangeOrthographicSize() const { return _changeOrthographicSize; }
    CameraDimension GetFitTo() const { return _fitTo; }
    /// How much of the world the picture shows from left to right.
    float GetFixedCameraWidth() const { return _fixedCameraWidth; }
    /// The smallest and the largest width by height.
    std::pair<float, float> Get() const {
        return std::minmax(
            {_screenSizeTallest.x / _screenSizeTallest.y, _screenSizeWidest.x / _screenSizeWidest.y});
    }

private:
    bool _changeOrthographicSize = true;
    Engine::Vector2 _screenSizeTallest{1, 1};
    Engine::Vector2 _screenSizeWidest{1, 1};
    CameraDimension _fitTo = CameraDimension::Width;
    float _fixedCameraWidth = DefaultCameraWidth;
};

}  // namespace Vexly::Cameras
