/*
 * Checks loading screens both within a change of views and on their own. Prepare launches a graph
 * whose ways to B and C need the screen, and notes each time it is shown or hidden; CountFrames
 * goes to B and measures how long the player is kept waiting. The clips have fixed lengths, so the
 * frame counts tell which of them were played. Other tests ask for the screen again while it
 * leaves, hold back views that open slowly, or leave out clips. The last one reads pixels to see
 * that the old picture is held.
 */
#include "flow_ui/flow/LoadingScreen.h"

#include <gmock/gmock.h>

#include "engine/drawing/DrawingFixture.h"
#include "flow_ui/flow/FlowFixture.h"

namespace Vexly::Flow {
namespace {

class LoadingScreenTest : public FlowTest {
protected:
    LoadingScreenTest() {
        for (const char* name : {"A", "B"}) WriteView(name);
        // The expected frame counts come from these lengths at 60 frames a second: 30 frames for
        // Start, 60 for one turn of Cycle and 15 for End.
        Write("Start.json", R"({"type": "AnimationClip", "length": 0.5})");
        Write("Cycle.json", R"({"type": "AnimationClip", "length": 1, "wrapMode": "Loop"})");
        Write("End.json", R"({"type": "AnimationClip", "length": 0.25})");
    }

    /// Opens A, and has a loading screen with these components for the ways to B and C.
    FlowManager& Prepare(const std::string& components) {
        // Each call may write Screen.json with other components. A template that is still cached
        // would bring back the earlier screen.
        Engine::Resources::Clear();
        Write("Screen.json", R"({"name": "Screen", "components": [)" + components + "]}");
        // The graph knows C and P, but the fixture writes scenes for A and B alone. A test that
        // goes to C or P has to write that view before its launch.
        FlowManager& flow = Launch(
            R"(<action key="GO_B" view="B" loading="true"/> <action key="GO_C" view="C" loading="true"/>
                <action key="POPUP" view="P" popup="true" queue="true"/>
                <view key="A" name="A"/> <view key="B" name="B"/> <view key="C" name="C"/>
                <view key="P" name="P"/>)");
        flow.GetCovers().SetLoadingScreenTemplate(Engine::Resources::Load<LoadingScreen>("Screen"));
        flow.OnLoadingScreenShown = [this] { Events += "shown "; };
        flow.OnLoadingScreenHidden = [this] { Events += "hidden "; };
        return flow;
    }

    /// Goes from A to B behind such a screen. How many frames that takes.
    int CountFrames(const std::string& components, const std::string& lastView = "B") {
        FlowManager& flow = Prepare(components);
        flow.TriggerAction("GO_B");
        int frames = 0;
        // An idle manager isn't enough, as the player has to wait until touches count again too.
        // After 600 frames, ten seconds, the loop gives up so that a stuck screen fails the test
        // instead of hanging it.
        for (; flow.IsBusy() || !FlowManager::IsTouchInputEnabled(); ++frames) {
            if (frames == 600) ADD_FAILURE() << "the screen never went away";
            if (frames == 600) break;
            Play(1);
        }
        EXPECT_EQ(GetOpenViews(), lastView);
        return frames;
    }

    static constexpr const char* Animated = R"(
        {"type": "ClipPlayer", "clips": ["Start", "Cycle", "End"]},
        {"type": "AnimatedLoadingScreen", "_destroyOnHidden": true})";
    std::string Events;
};

TEST_F(LoadingScreenTest, PlaysItsClipsInTurn) {
    int frames = CountFrames(
        R"({"type": "ClipPlayer", "clips": ["Start", "Cycle", "End"]},
           {"type": "AnimatedLoadingScreen", "MinimumLoops": 2, "_destroyOnHidden": true})");
    // 60 * (0.5 + 2 + 0.25) is 165 frames, and 6 either way are allowed for the change itself.
    EXPECT_NEAR(frames, 60 * (0.5 + 2 * 1 + 0.25), 6);
    EXPECT_EQ(Events, "shown hidden ");
    EXPECT_FALSE(FlowManager::GetInstance().GetCovers().GetLoadingScreen());
}

TEST_F(LoadingScreenTest, StaysForAViewThatSendsThePlayerOnAtOnce) {
    WriteView("B", Trouble(R"("actsIn": "OnViewLoaded", "action": "GO_C")"));
    WriteView("C");
    int frames = CountFrames(
        R"({"type": "ClipPlayer", "clips": ["Start", "Cycle", "End"]},
           {"type": "AnimatedLoadingScreen", "MinimumLoops": 0})",
        "C");
    // This makes 75 frames, with half a turn of Cycle reckoned in. The wider margin leaves room
    // for two changes of views.
    EXPECT_NEAR(frames, 60 * (0.5 + 0.5 + 0.25), 12);
    // Both changes ask for the screen, but it is hidden once, after the second.
    EXPECT_EQ(Events, "shown shown hidden ");
}

TEST_F(LoadingScreenTest, StaysWhenItIsNeededAgainBeforeItWasHidden) {
    Write("Screen.json", R"({"name": "Screen", "components": [
        {"type": "ClipPlayer", "clips": ["Start", "Cycle", "End"]}, {"type": "AnimatedLoadingScreen"}]})");
    auto& holder = Engine::SceneObject::Create("Holder");
    auto& screen = Engine::Instantiate(*Engine::Resources::Load<LoadingScreen>("Screen"), &holder);
    screen.Show({}, {});
    // Start ends after 30 frames, so at 35 the screen is already in its cycle.
    Play(35);
    screen.Hide({});
    // This comes in the same frame as Hide and must undo it, or the screen would be gone long
    // before the 300 frames are over.
    screen.Show({}, {});
    Play(300);
    EXPECT_TRUE(screen.GetObject().IsActive());
    screen.Hide({});
    // End lasts 15 frames, so 20 are enough for it.
    Play(20);
    EXPECT_FALSE(screen.GetObject().IsActive());
}

TEST_F(LoadingScreenTest, GoesAwayAfterItWasNeededAgainWhileItLeft) {
    WriteView("C");
    FlowManager& flow = Prepare(Animated);
    flow.TriggerAction("GO_B");
    // GO_C can't wait for a turn, so it is tried in each frame until it is accepted. That catches
    // the first moment at which a new change can start. If it never came, C wouldn't be open
    // below.
    for (int frame = 0; frame < 200 && !flow.TriggerAction("GO_C"); ++frame) Play(1);
    Play(300);
    EXPECT_EQ(GetOpenViews(), "C");
    EXPECT_TRUE(Engine::FindComponents<LoadingScreen>().empty());
}

TEST_F(LoadingScreenTest, WaitsForAViewThatStillOpensBeforeItTakesItAway) {
    WriteView("C");
    // P asks for GO_C as soon as it is loaded, but opens slowly. The stack has to stay "AP" until
    // its opening is reported, and may change after that.
    WriteView(
        "P", R"({"type": "SlowView"}, {"type": "Troublemaker", "actsIn": "OnViewLoaded", "action": "GO_C"})");
    FlowManager& flow = Prepare(Animated);
    bool isPopupAwaited = true;
    flow.TriggerAction("POPUP", {}, [&] { isPopupAwaited = false; });
    Play(60);
    ASSERT_EQ(GetOpenViews(), "AP");
    flow.GetCurrentView()->OnViewOpened();
    Play(200);
    EXPECT_EQ(GetOpenViews(), "C");
    EXPECT_TRUE(isPopupAwaited) << "It is gone, so that nobody is told that it is there";
    EXPECT_TRUE(FlowManager::IsTouchInputEnabled());
}

TEST_F(LoadingScreenTest, GoesAwayWhileAViewThatCalledForItselfStillOpens) {
    WriteView(
        "B", R"({"type": "SlowView"}, {"type": "Troublemaker", "actsIn": "OnViewLoaded", "action": "GO_B"})");
    // This screen has no clips to wait for, and B never reports that it has opened. The screen
    // must not wait for that report, or it would stay for good.
    Prepare(R"({"type": "LoadingScreen", "_destroyOnHidden": true})");
    Go("GO_B");
    EXPECT_TRUE(Engine::FindComponents<LoadingScreen>().empty());
}

TEST_F(LoadingScreenTest, WhatWaitsForItsTurnWaitsForTheViewBehindIt) {
    // The launch can't finish while A is slow, so POPUP has to wait for its turn.
    WriteView("A", R"({"type": "SlowView"})");
    WriteView("P");
    FlowManager& flow = Prepare(Animated);
    flow.TriggerAction("POPUP");
    flow.GetCurrentView()->OnViewOpened();
    TakeSteps();
    // No frame has passed since A opened, so GO_B gets in before the waiting popup. P then has to
    // wait until B has opened behind the screen, and comes to lie over B.
    EXPECT_TRUE(flow.TriggerAction("GO_B"));
    Play(300);
    EXPECT_THAT(TakeSteps(), testing::ElementsAre("A: Closing", "A: Closed", "B: Loaded", "B: Opening",
                                                  "B: Opened", "B: FocusLosing", "B: FocusLost", "P: Loaded",
                                                  "P: Opening", "P: Opened"));
}

TEST_F(LoadingScreenTest, DoesWithoutClipsThatAreMissing) {
    // Start and one turn of Cycle take 90 frames. The limit of 120 leaves no room for a second
    // turn, so the missing End must not keep the screen in its cycle.
    EXPECT_LT(
        CountFrames(
            R"({"type": "ClipPlayer", "clips": ["Start", "Cycle"]}, {"type": "AnimatedLoadingScreen"})"),
        120);
    EXPECT_TRUE(Logged.HasProblem("has no clip \"End\""));
    Engine::DestroyNow(FlowManager::GetInstance().GetObject());
    EXPECT_LT(CountFrames(R"({"type": "AnimatedLoadingScreen"})"), 20);
    // The events of both runs add up, as the text isn't cleared between them.
    EXPECT_EQ(Events, "shown hidden shown hidden ");
}

TEST_F(LoadingScreenTest, HoldsTheLastPictureWhileTheScenesChange) {
    // The test reads pixels, so it needs a display, though not a visible window.
    Engine::Display::Open({.title = "Test", .isHeadless = true});
    Engine::SceneObject& object = Engine::SceneObject::Create("Camera");
    auto& camera = object.Add<Engine::Camera>();
    camera.SetBackground(Engine::Color(Engine::Red));
    for (const char* mode : {"Camera", "RenderTexture"}) {
        Engine::SceneObject& holder = Engine::SceneObject::Create("Holder");
        Write("Screen.json",
              std::string(
                  R"({"name": "Screen", "components": [{"type": "ScreenBufferLoadingScreen", "_mode": ")") +
                  mode + R"("}]})");
        // Both rounds use the same file name, so the screen of the first mode has to leave the
        // cache.
        Engine::Resources::Clear();
        auto& screen = Engine::Instantiate(*Engine::Resources::Load<LoadingScreen>("Screen"), &holder);
        auto seen = [] { return Engine::Display::GetScreen().GetPixel(4, 4); };
        screen.GetObject().SetActive(false);
        // These frames let the camera draw red, which is the picture to be held.
        Play(2);
        screen.Show({}, {});
        // The screen is busy until it has its picture. The scenes may change once this turns
        // false.
        EXPECT_TRUE(screen.IsBusy());
        Play(1);
        camera.SetBackground(Engine::Color(Engine::Blue));
        Play(2);
        EXPECT_FALSE(screen.IsBusy());
        Play(2);
        // The camera's background has been blue for some frames, so red can come from nothing but
        // the held picture.
        EXPECT_EQ(seen(), Engine::Red) << mode;
        screen.Hide({});
        Play(2);
        EXPECT_EQ(seen(), Engine::Blue) << mode;
        // Whatever the screen did to hold its picture, the camera has to be running again
        // afterwards.
        EXPECT_TRUE(camera.IsRunning());
        camera.SetBackground(Engine::Color(Engine::Red));
        Engine::DestroyNow(holder);
    }
}

}  // namespace
}  // namespace Vexly::Flow
