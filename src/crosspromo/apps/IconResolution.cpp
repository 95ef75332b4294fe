#include "crosspromo/apps/IconResolution.h"

#include "core/services/IHardwareService.h"

namespace Vexly::VexlyNetwork::Hub {

int IconResolution::GetScreenScale() {
    constexpr float defaultDpi = 132;
    return Engine::Screen::Dpi > 0 ? static_cast<int>(Engine::Screen::Dpi / defaultDpi) : 1;
}

Engine::Vector3 IconResolution::Get(int standardImageResolution) {
    constexpr int step = 128;
    const auto size = static_cast<float>(GetScreenScale() * (standardImageResolution / step) * step);
    return {size, size, 1};
}

bool IconResolution::IsRunning2x() {
    auto display = Hardware::IDisplay::GetFirst();
    return display && display->GetDensityScale() >= 2 && display->GetDensityScale() < 3;
}

}  // namespace Vexly::VexlyNetwork::Hub
