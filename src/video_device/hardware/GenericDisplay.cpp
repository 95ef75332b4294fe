#include "video_device/hardware/GenericDisplay.h"

#include <cmath>

namespace Vexly::Hardware {

Engine::Vector2 GenericDisplay::GetResolution() const {
    return {static_cast<float>(Engine::Screen::Width), static_cast<float>(Engine::Screen::Height)};
}

float GenericDisplay::GetPhysicalSize() const {
    return GetDensityDpi() > 0 ? std::trunc(GetResolution().Length()) / GetDensityDpi() : 0;
}

float GenericDisplay::GetDensityScale() const {
    if (GetDensityDpi() >= 400) return 3;
    if (GetDensityDpi() >= 326) return 2;
    // Layouts know only the two classes above; everything below is alike to them.
    return GetDensityDpi() > 163 ? 0 : 1;
}

std::vector<Engine::Rect> GenericDisplay::GetCutouts() const {
    const Engine::Vector2 size = GetResolution();
    const Engine::Rect safe = GetSafeArea();
    Engine::Rect cutout{safe.x, size.y / 2, size.x - safe.width, size.y - safe.height};
    if (IsPortrait()) cutout.x = size.x / 2, cutout.y = safe.y;
    return {cutout};
}

}  // namespace Vexly::Hardware
