/*
 * Checks how the legal screens size their parts. One test builds a box for a wide and for a tall
 * screen and measures what the height scaler did to it. The other fills a text box with a short
 * and a long text, has the underline resize itself after each, and compares the line's length with
 * the text's preferred width.
 */
#include "grownup/legal/LegalLayout.h"

#include "engine/canvas/CanvasFixture.h"
#include "engine/device/Screen.h"
#include "flow_ui/FieldSetter.h"

namespace Vexly::Legal::UI {

using Engine::Rectangle;
using Engine::Ref;
using Engine::SetField;
using Engine::Vector2;

class LegalLayoutTest : public Engine::CanvasTest {};

TEST_F(LegalLayoutTest, AnUprightScreenMakesItHigher) {
    // The upright case keeps the proportion of the screen: 300 * 1920 / 1080 = 533.33.
    for (auto [width, height, size] :
         {std::tuple(1920, 1080, Vector2{40, 300}), {1080, 1920, {0, 533.33f}}}) {
        Engine::Screen::Width = width;
        Engine::Screen::Height = height;
        Rectangle& box = AddBox(Root(), {}, {40, 300});
        box.GetObject().Add<AspectRatioHeightScaler>();
        EXPECT_NEAR(Distance(box.GetExtraSize(), size), 0, 0.01f) << width;
    }
    // The screen's size is shared state that outlives the test, so it is set again at the end.
    Engine::Screen::Width = Engine::Screen::Height = 64;
}

TEST_F(LegalLayoutTest, ALineIsALittleWiderThanItsTextButNotThanTheRow) {
    auto& text = AddBox(Root(), {}, {60, 10}).GetObject().Add<Vexly::UI::VUIText>();
    auto& line = Engine::SceneObject::Create("Line", &text.GetObject()).Add<Engine::LineRenderer>();
    auto& underline = text.GetObject().Add<UnderlineResizer>();
    SetField(underline, "_text", Ref(text));
    SetField(underline, "_underlineRenderer", Ref(line));
    Engine::FontData font = text.GetFontData();
    font.FontSize = 10;
    text.SetFontData(font);
    for (const char* written : {"Hi", "Everything that grown-ups want to know"}) {
        text.SetValue(written);
        underline.Resize();
        float width = line.GetPositions()[1].x - line.GetPositions()[0].x;
        // The line gets 15 percent more than the text needs, but at most the 60 units of the box.
        float needed = text.GetPreferredSize(Engine::Axis::Horizontal) * 1.15f;
        EXPECT_NEAR(width, std::min(needed, 60.0f), 0.01f) << written;
    }
}

}  // namespace Vexly::Legal::UI
