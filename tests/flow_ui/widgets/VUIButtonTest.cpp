/*
 * Taps, drags and keys a button and compares the events with a string of letters, then checks when
 * its graphic takes on the state colours and how a drag threshold in inches becomes pixels.
 * Controls, event letters and the event system come from WidgetTest. Fade durations are zero, so a
 * tint can be read right after the call that sets it.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/device/Screen.h"
#include "flow_ui/widgets/WidgetFixture.h"

namespace Vexly::UI {

using Engine::Color;
using Engine::ColorBlock;

class VUIButtonTest : public WidgetTest {};

TEST_F(VUIButtonTest, ATapReleasesOnce) {
    VUIButton& button = AddControl<VUIButton>();
    Tap();
    EXPECT_EQ(TakeHeard(), "SPRD");
    // Slipping further than the threshold leaves it to the click.
    PressAt({-9, 0});
    // The button is 20 wide, so -9 and 9 are both on it although the way between them is 18. The
    // release must be heard once, neither lost nor doubled.
    MoveTo({9, 0});
    ReleaseAt({9, 0});
    EXPECT_EQ(TakeHeard(), "SPRD");
    PressAt({});
    // At 25 the pointer has left the button, which ends at 10. The press is over without an R, but
    // the deselection still comes.
    MoveTo({25, 0});
    ReleaseAt({25, 0});
    EXPECT_EQ(TakeHeard(), "SPD");
    Events->SetSelected(&button.GetObject());
    PressKey(Engine::Key::Submit);
    EXPECT_EQ(TakeHeard(), "SR");
}

TEST_F(VUIButtonTest, WithoutPermissionItIsSilentAndLooksLikeIt) {
    VUIButton& button = AddControl<VUIButton>();
    button.DefaultStyleMask = Styles::VUIStyleMask::Default;
    ColorBlock colors;
    colors.FadeDuration = 0;
    colors.Normal = {0, 1, 0, 1};
    colors.Disabled = {0, 0, 1, 1};
    button.SetBackgroundColors(colors);
    button.SetNormalColors();
    button.SetInteractable(false);
    Tap();
    EXPECT_EQ(TakeHeard(), "");
    EXPECT_EQ(button.GetTargetGraphic()->GetCrossFadeTint(), colors.Disabled);
    button.SetInteractable(true);
    EXPECT_EQ(button.GetTargetGraphic()->GetCrossFadeTint(), colors.Normal);
    // The button's own flag is on again here. A group above it is enough to silence it.
    Root().Add<Engine::CanvasGroup>().SetInteractable(false);
    Tap();
    EXPECT_EQ(TakeHeard(), "");
}

TEST_F(VUIButtonTest, ColoursFollowTheMaskOfThisPlatform) {
    using Mask = Styles::VUIStyleMask;
    struct Row {
        Mask defaultMask;
        std::optional<Mask> onAndroid;
        bool isTinted;
    };
    // A mask for the platform replaces the default one and isn't added to it: Default with Text
    // for Android leaves the background untinted, while None with Background tints it.
    for (auto [defaultMask, onAndroid, isTinted] : {Row{Mask::None, {}, false},
                                                    {Mask::Default, {}, true},
                                                    {Mask::Text, {}, false},
                                                    {Mask::None, Mask::Background, true},
                                                    {Mask::Default, Mask::Text, false}}) {
        VUIButton& button = AddControl<VUIButton>();
        button.DefaultStyleMask = defaultMask;
        if (onAndroid) button.PlatformSpecificStyleMasks.Add(RuntimePlatform::Android, *onAndroid);
        ColorBlock colors;
        colors.FadeDuration = 0;
        colors.Pressed = {0, 0, 1, 1};
        button.SetBackgroundColors(colors);
        button.SetPressedColors();
        EXPECT_EQ(button.GetTargetGraphic()->GetCrossFadeTint() == colors.Pressed, isTinted);
        Engine::DestroyNow(button.GetObject());
    }
}

TEST_F(VUIButtonTest, TheThresholdIsMeasuredOnTheScreen) {
    namespace Screen = Engine::Screen;
    auto& events = static_cast<VUIEventSystem&>(*Events);
    Canvas->GetWorldCamera()->SetOrthographicSize(384);
    struct Row {
        int height;
        float dpi;
        int threshold;
    };
    // Half an inch at 480 dpi is 240 pixels, and 240 * 384 / 1920 = 48. With a height or dpi of 0
    // there is nothing to compute from, so the 7 set before stays.
    for (auto [height, dpi, threshold] : {Row{1920, 480, 48}, {1920, 0, 7}, {0, 480, 7}}) {
        Screen::Height = height;
        Screen::Dpi = dpi;
        events.SetPixelDragThreshold(7);
        events.SetPhysicalDragThreshold(Canvas, 0.5f);
        EXPECT_EQ(events.GetPixelDragThreshold(), threshold);
    }
    // Height and dpi are global and outlast this test, so they are set again for the ones that
    // follow.
    Screen::Height = 64;
    Screen::Dpi = 160;
}

}  // namespace Vexly::UI
