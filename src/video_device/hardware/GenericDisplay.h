#pragma once

#include "core/services/IHardwareService.h"

namespace Vexly::Hardware {

/// The screen that the game is shown on.
class GenericDisplay : public IDisplay {
public:
    float GetAspectRatio() const override { return Engine::Screen::GetAspect(); }
    Engine::Vector2 GetResolution() const override;
    float GetPhysicalSize() const override;
    float GetDensityDpi() const override { return Engine::Screen::Dpi; }
    float GetDensityScale() const override;
    Engine::ScreenOrientation GetOrientation() const override { return Engine::Screen::GetOrientation(); }
    bool IsLandscape() const override { return !IsPortrait(); }
    bool IsPortrait() const override { return GetAspectRatio() < 1; }
    Engine::Rect GetSafeArea() const override { return Engine::Screen::GetSafeArea(); }
    std::vector<Engine::Rect> GetCutouts() const override;
};

}  // namespace Vexly::Hardware
