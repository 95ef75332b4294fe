/*
 * Draws canvases and reads pixels back to check stacking, masks, tints and the fitting of text. At
 * turns a place on the canvas into a pixel and returns its colour. Changes show up only in the
 * next drawn frame, so a Play stands between each change and the reading.
 */
#include "engine/canvas/CanvasFixture.h"
#include "engine/canvas/CanvasMask.h"
#include "engine/canvas/CanvasText.h"

namespace Engine {

class CanvasDrawingTest : public CanvasTest {
protected:
    static Color32 At(Vector2 place) {
        Vector2 pixel = OnScreen(place);
        return ScreenAt(static_cast<int>(pixel.x), static_cast<int>(pixel.y));
    }
};

TEST_F(CanvasDrawingTest, TheLastSiblingLiesOnTopWhereverItStands) {
    CanvasImage& first = AddImage(Root(), {}, {20, 20}, Red);
    // Nearer to the viewer than its sibling, which must not count within one canvas.
    first.GetTransform().SetLocalPosition({0, 0, -5});
    CanvasImage& last = AddImage(Root(), {}, {10, 10}, Green);
    Play(1);
    EXPECT_EQ(At({}), Green);
    last.GetObject().SetSiblingIndex(0);
    Play(1);
    EXPECT_EQ(At({}), Red);

    auto& nearer = SceneObject::Create("Nearer").Add<UICanvas>();
    nearer.GetTransform().SetLocalPosition({0, 0, -1});
    AddImage(nearer.GetObject(), {}, {4, 4}, Blue);
    // Between canvases depth decides: even as the later sibling this one stays behind the canvas
    // at -1.
    Canvas->GetObject().SetSiblingIndex(100);
    Play(1);
    EXPECT_EQ(At({}), Blue);
    EXPECT_EQ(At({8, 0}), Red);
}

TEST_F(CanvasDrawingTest, MasksCutWhatStandsBelowThem) {
    Rectangle& window = AddBox(Root(), {}, {20, 20});
    window.GetObject().Add<CanvasRectMask>();
    // Its shape is a disc of radius 10 that itself isn't seen.
    auto picture = std::make_shared<Texture>(64, 64);
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x)
            picture->SetPixel(
                x, y,
                {255, 255, 255, std::hypot(x - 31.5f, y - 31.5f) < 32 ? std::uint8_t{255} : std::uint8_t{0}});
    }
    CanvasImage& shape = AddImage(window.GetObject(), {5, 0}, {20, 20}, Red);
    shape.SetSprite(std::make_shared<Sprite>(picture));
    shape.GetObject().Add<CanvasMask>();
    shape.SetEnabled(false);
    AddImage(shape.GetObject(), {}, {60, 60}, Green);
    AddImage(Root(), {28, 28}, {4, 4}, Blue);
    Play(1);
    // The window covers x from -10 to 10 and the disc from -5 to 15. The place (-3, 8) is in the
    // window but about 11.3 from the disc's centre, and (12, 0) is in the disc but past the
    // window's edge.
    EXPECT_EQ(At({5, 0}), Green);
    EXPECT_EQ(At({-3, 0}), Green);
    EXPECT_EQ(At({-3, 8}), Black) << "outside the disc";
    EXPECT_EQ(At({12, 0}), Black) << "outside the window";
    EXPECT_EQ(At({28, 28}), Blue) << "what comes later is whole";
    // The disc moves along as a child: the window now reaches 15 and the disc 20, so 12 lies in
    // both.
    window.SetOffset({5, 0});
    Play(1);
    EXPECT_EQ(At({12, 0}), Green);
}

TEST_F(CanvasDrawingTest, ATintFadesOverTheColour) {
    CanvasImage& image = AddImage(Root(), {}, {20, 20}, {200, 200, 200});
    Play(1);
    image.CrossFadeColor({0, 1, 0, 1}, 0.5f);
    Play(15);
    Color32 halfway = At({});
    // 15 frames are 0.25 s, half of the fade, so red is at 200 * 0.5. One frame changes it by
    // about 6.7, and the tolerance of 8 allows for one more or less.
    EXPECT_NEAR(halfway.r, 100, 8);
    EXPECT_EQ(halfway.g, 200);
    Play(20);
    EXPECT_EQ(At({}), (Color32{0, 200, 0}));
}

TEST_F(CanvasDrawingTest, TextFitsItsRectangle) {
    auto& text = AddBox(Root(), {}, {60, 30}).GetObject().Add<CanvasText>();
    FontData font;
    font.FontSize = 10;
    text.SetFontData(font);
    text.SetText("Lions and owls sleep");
    auto starts = text.FindLineStarts();
    ASSERT_GE(starts.size(), 2u);
    // A line starts at the beginning of the text or right after a space, so no word is split.
    for (std::size_t start : starts) EXPECT_TRUE(start == 0 || text.GetText()[start - 1] == ' ') << start;

    font.BestFit = true;
    font.MinSize = 2;
    font.MaxSize = 100;
    text.SetFontData(font);
    Vector3 seen = text.GetMesh()->GetBounds().Size();
    EXPECT_LE(seen.x, 60);
    EXPECT_LE(seen.y, 30);
    // Filling over half of the height rules out a size that fits merely by being tiny.
    EXPECT_GT(seen.y, 15);
}

}  // namespace Engine
