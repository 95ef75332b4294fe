/*
 * Checks a style resource against what can be computed from its primary colour, and how a list of
 * platform masks deals with a platform that occurs twice. The first test loads the shipped style,
 * generates the colours anew in a copy and compares the two.
 */
#include "engine/Fixture.h"
#include "flow_ui/FlowUi.h"
#include "flow_ui/widgets/Stylers.h"

namespace Vexly::UI::Styles {

using Engine::Color;

class StyleTest : public Engine::WorldTest {
protected:
    // Goes through four states with four channels each by pointers to members. The tolerance of
    // 0.002 just covers the rounding of a channel to 8 bits, half of 1/255. FadeDuration isn't
    // compared.
    static void ExpectSame(const ColorBlock& a, const ColorBlock& b) {
        for (auto state :
             {&ColorBlock::Normal, &ColorBlock::Highlighted, &ColorBlock::Pressed, &ColorBlock::Disabled}) {
            for (auto channel : {&Color::r, &Color::g, &Color::b, &Color::a})
                EXPECT_NEAR(a.*state.*channel, b.*state.*channel, 0.002f);
        }
    }
};

TEST_F(StyleTest, TheDefaultStyleFollowsFromItsPrimaryColour) {
    FlowUi::RegisterFlowUiTypes();
    Engine::Resources::SetRoot("content");
    auto* shipped = Engine::Resources::Load<VUIStyleResource>("UI/Styles/DefaultStyle");
    ASSERT_TRUE(shipped);
    // Generating overwrites colours, so it happens in a copy and the loaded style stays as the
    // measure. The copy is owned by style, and generated only refers to it.
    auto style = Engine::CopyOf(*shipped);
    auto& generated = static_cast<VUIStyleResource&>(*style);
    generated.GenerateColorSchemeFromPrimaryColor();
    ExpectSame(shipped->ButtonColors, generated.ButtonColors);
    ExpectSame(shipped->ButtonTextColors, generated.ButtonTextColors);
    ExpectSame(shipped->ToggleButtonColors, generated.ToggleButtonColors);
    ExpectSame(shipped->ToggleButtonTextColors, generated.ToggleButtonTextColors);
    ExpectSame(shipped->ToggleSwitchColors, generated.ToggleSwitchColors);
    EXPECT_EQ(shipped->GrayscaleColors, generated.GrayscaleColors);
    EXPECT_EQ(shipped->BackgroundColor, generated.BackgroundColor);
    EXPECT_EQ(shipped->TextColor, generated.TextColor);
    ASSERT_TRUE(shipped->GetGrayscaleMaterial());
    EXPECT_EQ(shipped->GetGrayscaleMaterial()->GetColor(VUIStyleResource::PropertyNames::GrayscaleBaseColor),
              Color(shipped->PrimaryColor));
}

TEST_F(StyleTest, ARepeatedPlatformIsKeptUnderAnotherNumber) {
    PlatformStyleMaskDictionary masks;
    masks.KeyValuePairList = {{RuntimePlatform::Android, VUIStyleMask::Text},
                              {RuntimePlatform::Android, VUIStyleMask::Background}};
    masks.OnLoaded();
    // The first entry keeps its platform and wins over the fallback None. The second isn't dropped
    // but can be found under 12.
    EXPECT_EQ(masks.GetActive(VUIStyleMask::None), VUIStyleMask::Text);
    EXPECT_EQ(masks.Get(static_cast<RuntimePlatform>(12)), VUIStyleMask::Background);
}

}  // namespace Vexly::UI::Styles
