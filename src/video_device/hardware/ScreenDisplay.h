#pragma once

#include "core/services/IHardwareService.h"

namespace Vexly::Hardware {

/// The screen that the game is shown on.
class ScreenDisplay : public IDisplay {
public:
    float GetPhysicalSize() const override;
    float GetDensityScale() const override;
    bool IsPortrait() const override;
    std::vector<Engine::Rect> GetCutouts() const override;
};

}  // namespace Vexly::Hardware
