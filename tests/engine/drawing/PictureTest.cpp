/*
 * Checks that the changes between two pictures are gathered into few rectangles that cover every
 * new part without filling the space between distant ones.
 */
#include "engine/drawing/Picture.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(PictureTest, ManySmallChangesLeaveTheRestOfThePictureAlone) {
    Picture before;
    Picture now;
    for (int i = 0; i < 20; ++i) {
        // Ten in each of two far corners.
        const int x = (i % 2) * 900 + i * 4;
        before.push_back({static_cast<std::uint64_t>(i), {x, x, x + 10, x + 10}});
        now.push_back({static_cast<std::uint64_t>(100 + i), {x + 2, x, x + 12, x + 10}});
    }
    long area = 0;
    const auto changes = FindChanges(before, now);
    for (const PixelRect& change : changes) area += change.Area();
    // One rectangle around each corner is 84 x 82, together 13776. A single one around both would
    // be far above 20000.
    EXPECT_LE(changes.size(), 6u);
    EXPECT_LT(area, 20000);
    for (const PicturePart& part : now) {
        EXPECT_TRUE(std::ranges::any_of(changes, [&](const PixelRect& change) {
            // A part counts as covered only if one rectangle holds all of its 100 pixels.
            return part.place.Inside(change).Area() == part.place.Area();
        }));
    }
}

}  // namespace
}  // namespace Engine
