/*
 * Describes the screen by its long side over its short one, so that turning the device changes
 * only the answer of IsPortrait. GetPlayerAspect sorts any ratio into a few layouts by thresholds,
 * while GetAspectRatio names only the ratios in its table.
 */
#include "network/utilities/VexlyNetworkHardwareSettings.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "network/utilities/MathExtensions.h"

namespace Vexly::VexlyNetwork::Hub::Utilities {

namespace {

// The ratios are cut to two decimals, not rounded: 16:9 is 1.777 and stands here as 1.77. A new
// row has to follow this or it is never found.
constexpr struct {
    float ratio;
    const char* name;
} AspectRatios[] = {{2.11f, "19:9"},   {2, "2:1"},      {1.77f, "16:9"},
                    {1.72f, "160:93"}, {1.6f, "16:10"}, {1.33f, "4:3"}};

/// The screen's long side divided by its short one.
float GetRatio() {
    auto [shorter, longer] = std::minmax({Engine::Screen::Width, Engine::Screen::Height});
    return static_cast<float>(longer) / static_cast<float>(shorter);
}

}  // namespace

bool VexlyNetworkHardwareSettings::IsPortrait() {
    // A square screen counts as landscape.
    return Engine::Screen::Width < Engine::Screen::Height;
}

VexlyNetworkHardwareSettings::ePlayerAspect VexlyNetworkHardwareSettings::GetPlayerAspect() {
    using enum ePlayerAspect;
    float ratio = GetRatio();
    bool isPortrait = IsPortrait();
    // Tested from the longest shape down: 2340 by 1080 is 2.16 and gives _2x1, 1920 by 1080 gives
    // _16x9, and 1.6 falls through to _4x3.
    if (ratio >= 2) return isPortrait ? _1x2 : _2x1;
    if (ratio >= 1.77f) return isPortrait ? _9x16 : _16x9;
    return isPortrait ? _3x4 : _4x3;
}

std::string VexlyNetworkHardwareSettings::GetAspectRatio() {
    float ratio = Extensions::TruncateTwoDecimalsNoRounding(GetRatio());
    // Comparing floats exactly works here because 177 divided by 100 gives the same float as the
    // literal 1.77f.
    auto row = std::ranges::find(AspectRatios, ratio, [](const auto& known) { return known.ratio; });
    return row == std::end(AspectRatios) ? "Others" : row->name;
}

}  // namespace Vexly::VexlyNetwork::Hub::Utilities
