/*
 * Clicks the same place on a display without a window, once with the debug buttons hidden and once
 * with them shown, and reads from the open views whether the click had an effect.
 */
#include "network/utilities/VNCloudStorageDebugButtons.h"

#include "engine/drawing/Display.h"
#include "engine/platform/Input.h"
#include "flow_ui/FieldSetter.h"
#include "flow_ui/flow/FlowFixture.h"

namespace Vexly::VexlyNetwork {
namespace {

using VNCloudStorageDebugButtonsTest = Flow::FlowTest;

TEST_F(VNCloudStorageDebugButtonsTest, OnlyAShownButtonResetsTheAccount) {
    // The size is fixed, since the click goes to a fixed point, 100 by 25.
    Engine::Display::Open({.title = "Test", .width = 400, .height = 200, .isHeadless = true});
    for (const char* view : {"A", "P"}) WriteView(view);
    Launch(R"(<action key="GO_TO_DIALOG_PROMPT" view="P" popup="true"/>
              <view key="A" name="A"/><view key="P" name="P"/>)");
    auto& buttons = Engine::SceneObject::Create("Buttons").Add<VNCloudStorageDebugButtons>();
    // The hidden case comes first, while the dialog is still closed: an open one would hide
    // whether the click did anything.
    for (auto [isShown, openViews] : {std::pair(false, "A"), {true, "AP"}}) {
        Engine::SetField(buttons, "m_ShowOnProdBuild", isShown);
        Engine::Input::Press(Engine::Input::Mouse, {100, 25});
        // A frame lies between press and release, so that both are noticed.
        Play(1);
        Engine::Input::Release(Engine::Input::Mouse, {100, 25});
        Play(10);
        EXPECT_EQ(GetOpenViews(), openViews);
    }
    // Input is shared by the tests, so nothing of the mouse may be left over.
    Engine::Input::Reset();
}

}  // namespace
}  // namespace Vexly::VexlyNetwork
