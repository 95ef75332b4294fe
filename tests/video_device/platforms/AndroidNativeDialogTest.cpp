/*
 * Shows dialogs through the engine's alerts and answers them by the text of a button. GetShown
 * gives the one alert that is on show, with its buttons in their order. After a press the tests
 * play a frame before they look at what the action did.
 */
#include "video_device/platforms/AndroidNativeDialog.h"

#include <gmock/gmock.h>

#include "engine/Fixture.h"
#include "engine/device/Alerts.h"

namespace Vexly::Platforms::Android {
namespace {

using Engine::Alerts::GetShown;
using Engine::Alerts::Press;

class AndroidNativeDialogTest : public Engine::WorldTest {};

TEST_F(AndroidNativeDialogTest, CarriesOutTheActionOfThePressedButton) {
    std::string pressed;
    AndroidNativeDialog dialog;
    dialog.SetTitle("Leave?");
    // The number decides the place: Leave with 0 stands before Stay with 1, though Stay was added
    // first. Of the two buttons with 0 only the second is shown.
    dialog.AddButton({1, "Stay", [&] { pressed += "stay "; }});
    dialog.AddButton({0, "Later", {}});
    dialog.AddButton({0, "Leave", [&] { pressed += "leave "; }});
    dialog.Show();
    ASSERT_TRUE(GetShown());
    EXPECT_EQ(GetShown()->Title, "Leave?");
    EXPECT_THAT(GetShown()->Buttons, testing::ElementsAre("Leave", "Stay"));
    EXPECT_THROW(Press("Later"), Engine::ArgumentError);
    Press("Stay");
    Play(1);
    EXPECT_EQ(pressed, "stay ");
    EXPECT_FALSE(GetShown());
}

TEST_F(AndroidNativeDialogTest, AButtonWithoutATextMovesNoOther) {
    std::string pressed;
    AndroidNativeDialog dialog;
    // This button is left out, which moves the others up: Leave is third in the dialog but second
    // on the screen. Taking the place on the screen for the place in the dialog would run Stay's
    // action.
    dialog.AddButton({0, "", [&] { pressed += "none "; }});
    dialog.AddButton({3, "Stay", [&] { pressed += "stay "; }});
    dialog.AddButton({5, "Leave", [&] { pressed += "leave "; }});
    dialog.Show();
    EXPECT_THAT(GetShown()->Buttons, testing::ElementsAre("Stay", "Leave"));
    Press("Leave");
    Play(1);
    EXPECT_EQ(pressed, "leave ");
}

TEST_F(AndroidNativeDialogTest, CanBeTakenBack) {
    AndroidNativeDialog first, second;
    first.SetTitle("1");
    second.SetTitle("2");
    first.SetCancellable(true);
    // The first dialog stays on show and the second waits until the first is hidden.
    for (auto* dialog : {&first, &second}) dialog->Show();
    EXPECT_TRUE(GetShown()->IsCancelable);
    first.Hide();
    ASSERT_TRUE(GetShown());
    EXPECT_EQ(GetShown()->Title, "2");
    EXPECT_FALSE(GetShown()->IsCancelable);
    second.Hide();
    EXPECT_FALSE(GetShown());
}

TEST_F(AndroidNativeDialogTest, IsAnsweredWithoutHarmWhenItIsGone) {
    bool isPressed = false;
    auto dialog = std::make_unique<AndroidNativeDialog>();
    dialog->AddButton({0, "OK", [&] { isPressed = true; }});
    dialog->Show();
    // The alert outlives its dialog and can still be pressed, so it must not reach for the dialog
    // or its actions without checking that they exist.
    dialog = nullptr;
    Press("OK");
    Play(1);
    EXPECT_FALSE(isPressed);
}

}  // namespace
}  // namespace Vexly::Platforms::Android
