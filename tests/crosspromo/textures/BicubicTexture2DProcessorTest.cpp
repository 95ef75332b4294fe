/*
 * Checks that a picture of 4x2 becomes one of 8x8, with colours mixed where its unset left half
 * meets the painted right half.
 */
#include "crosspromo/textures/BicubicTexture2DProcessor.h"

#include <gtest/gtest.h>

#include "engine/base/Errors.h"

namespace Vexly::CrossPromo::Textures {
namespace {

using Engine::Color32;

TEST(BicubicTexture2DProcessorTest, APictureGetsAnotherSizeAndSoftEdges) {
    Engine::Texture picture(4, 2);
    for (int x : {2, 3}) {
        for (int y : {0, 1}) picture.SetPixel(x, y, {200, 100, 0});
    }
    BicubicTexture2DProcessor processor;
    // Without a Size even a good picture is refused.
    EXPECT_THROW(processor.Process(&picture), Engine::ArgumentError);
    EXPECT_THROW(processor.Process(nullptr), Engine::ArgumentNullError);
    processor.Size = {8, 8};
    auto result = processor.Process(&picture);
    EXPECT_EQ(result->GetWidth(), 8);
    EXPECT_EQ(result->GetHeight(), 8);
    EXPECT_EQ(result->GetPixel(0, 0), picture.GetPixel(0, 0));
    EXPECT_EQ(result->GetPixel(7, 7), Color32(200, 100, 0));
    // Three quarters of the full colour remain: 200, 100 and 255 become 150, 75 and 191, cut from
    // 191.25.
    EXPECT_EQ(result->GetPixel(4, 0), Color32(150, 75, 0, 191)) << "half of the neighbours' mean";
}

}  // namespace
}  // namespace Vexly::CrossPromo::Textures
