#include "video_device/hardware/ScreenDisplay.h"

#include <cmath>

#include "engine/device/Screen.h"

namespace Vexly::Hardware {

namespace Screen = Engine::Screen;

float ScreenDisplay::GetPhysicalSize() const {
    if (Screen::Dpi <= 0) return 0;
    Engine::Vector2 size{static_cast<float>(Screen::Width), static_cast<float>(Screen::Height)};
    return std::trunc(size.Length()) / Screen::Dpi;
}

float ScreenDisplay::GetDensityScale() const {
    if (Screen::Dpi >= 400) return 3;
    if (Screen::Dpi >= 326) return 2;
    return Screen::Dpi > 163 ? 0 : 1;
}

bool ScreenDisplay::IsPortrait() const {
    return Screen::GetAspect() < 1;
}

std::vector<Engine::Rect> ScreenDisplay::GetCutouts() const {
    auto width = static_cast<float>(Screen::Width);
    auto height = static_cast<float>(Screen::Height);
    Engine::Rect safe = Screen::GetSafeArea();
    Engine::Rect cutout{safe.x, height / 2, width - safe.width, height - safe.height};
    if (IsPortrait()) cutout.x = width / 2, cutout.y = safe.y;
    return {cutout};
}

}  // namespace Vexly::Hardware
