/*
 * Checks how a screen's width and height are sorted into an aspect name and a ratio text, and how
 * numbers are rounded or cut to two decimals.
 */
#include <gtest/gtest.h>

#include "engine/device/Screen.h"
#include "network/utilities/MathExtensions.h"
#include "network/utilities/VexlyNetworkHardwareSettings.h"

namespace Vexly::VexlyNetwork {
namespace {

using Settings = Hub::Utilities::VexlyNetworkHardwareSettings;

TEST(VexlyNetworkHardwareSettingsTest, ScreensAreSortedByTheirShape) {
    struct {
        int width, height;
        const char *aspect, *ratio;
    } cases[] = {
        {1920, 1080, "_16x9", "16:9"},  {1080, 1920, "_9x16", "16:9"}, {2400, 1080, "_2x1", "Others"},
        {2280, 1080, "_2x1", "19:9"},   {2048, 1536, "_4x3", "4:3"},   {1280, 800, "_4x3", "16:10"},
        {1000, 1000, "_4x3", "Others"}, {1080, 2160, "_1x2", "2:1"},
    };
    // The aspect keeps the orientation and the ratio doesn't: 1080 by 1920 is _9x16, yet still
    // 16:9.
    for (const auto& screen : cases) {
        Engine::Screen::Width = screen.width;
        Engine::Screen::Height = screen.height;
        EXPECT_EQ(Engine::NameOf(Settings::GetPlayerAspect()), screen.aspect) << screen.width;
        EXPECT_EQ(Settings::GetAspectRatio(), screen.ratio) << screen.width;
    }
    // The size is shared state, so without this later tests would find the last case's 1080 by
    // 2160.
    Engine::Screen::Width = 1024;
    Engine::Screen::Height = 768;
}

TEST(MathExtensionsTest, AHalfCentGoesAwayFromZero) {
    // 2.125 is exact in binary and so a true half: 212.5 hundredths become 213.
    EXPECT_EQ(Extensions::TruncateToTwoDecimals(2.125f), 2.13f);
    EXPECT_EQ(Extensions::TruncateToTwoDecimals(-2.125f), -2.13f);
    EXPECT_EQ(Extensions::TruncateToTwoDecimals(2.3f), 2.3f);
    EXPECT_EQ(Extensions::TruncateTwoDecimalsNoRounding(2.349f), 2.34f);
    // The float nearest to 2.3 lies slightly below it, so cutting its exact value would give 2.29.
    EXPECT_EQ(Extensions::TruncateTwoDecimalsNoRounding(2.3f), 2.3f);
}

}  // namespace
}  // namespace Vexly::VexlyNetwork
