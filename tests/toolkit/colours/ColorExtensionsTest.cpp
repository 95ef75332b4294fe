/*
 * Checks colour conversion, changes of lightness and the reading of colours from text. Channels
 * are compared with a small tolerance, as the way through HSL rounds.
 */
#include "toolkit/colours/ColorExtensions.h"

#include "engine/Fixture.h"
#include "toolkit/colours/HSLColor.h"

namespace Vexly::Colors {
namespace {

using Engine::Color;
using Engine::Color32;

void ExpectNear(Color color, Color expected) {
    EXPECT_NEAR(color.r, expected.r, 1e-5f);
    EXPECT_NEAR(color.g, expected.g, 1e-5f);
    EXPECT_NEAR(color.b, expected.b, 1e-5f);
    EXPECT_NEAR(color.a, expected.a, 1e-5f);
}

TEST(HSLColorTest, EveryColourSurvivesTheWayThereAndBack) {
    for (Color color : {Color{1, 0, 0.5f}, Color{0.2f, 0.9f, 0.3f, 0.5f}, Color{0.1f, 0.2f, 0.9f},
                        Color{0.4f, 0.4f, 0.4f}, Color{1, 1, 0.9f}})
        ExpectNear(HSLColor::FromRGBA(color).ToRGBA(), color);
    // Red is largest, so the hue is 60 * (0 - 0.5) = -30, which wraps to 330.
    EXPECT_FLOAT_EQ(HSLColor::FromRGBA({1, 0, 0.5f}).GetH(), 330);
}

TEST(ColorExtensionsTest, ChangesTheLightnessAlone) {
    // Pure red has a lightness of 0.5; darkening halves it to 0.25, lightening raises it to 0.75,
    // and alpha stays.
    ExpectNear(Darken(Color{1, 0, 0, 0.3f}, 0.5f), {0.5f, 0, 0, 0.3f});
    ExpectNear(Lighten(Color{1, 0, 0, 0.3f}, 0.5f), {1, 0.5f, 0.5f, 0.3f});
    ExpectNear(Darken(Color{1, 0, 0}, 7), {0, 0, 0});
    EXPECT_EQ(Darken(Color32{255, 0, 0}, 0.5f), Color32(127, 0, 0)) << "cut, not rounded";
}

TEST(ColorExtensionsTest, ReadsColoursThatWereWrittenAsText) {
    Engine::LogRecorder logged;
    ExpectNear(Parse("RGBA(1.000, 0.500, 0.000, 1.000)"), {1, 0.5f, 0, 1});
    // The name before the bracket may be missing, and values outside 0 to 1 are kept.
    ExpectNear(Parse("( 2,-1 , 1e-1, 0)"), {2, -1, 0.1f, 0});
    EXPECT_TRUE(logged.Problems.empty());
    for (const char* text :
         {"", "(", "1,0,0,1", "RGBA(1, 0, 0)", "RGBA(1, 0, 0, 1, 1)", "RGBA(red, 0, 0, 1)"})
        EXPECT_EQ(Parse(text), Color::White) << text;
    // One problem for each text; index 2 is the one without brackets.
    EXPECT_EQ(logged.Problems.size(), 6u);
    EXPECT_EQ(logged.Problems[2], "Invalid color from parsing: 1,0,0,1 returning white instead.");
}

}  // namespace
}  // namespace Vexly::Colors
