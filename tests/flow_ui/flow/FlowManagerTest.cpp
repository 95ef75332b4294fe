/*
 * Drives FlowManager through whole changes of views and checks the order of the views' steps, the
 * stack that results, and that the manager is idle and takes touches again afterwards. A test
 * launches a graph, triggers actions, lets frames pass, and then compares the recorded steps or
 * the open views, which are written from the bottom to the top, as in "BP". Steps left over from
 * the launch have to be taken first where a test compares the exact list. Views that are slow,
 * fail, or trigger actions themselves replace the plain ones, and have to be written before the
 * launch that uses them.
 */
#include "flow_ui/flow/FlowManager.h"

#include <gmock/gmock.h>

#include "engine/platform/Input.h"
#include "flow_ui/flow/FlowFixture.h"

namespace Vexly::Flow {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using TouchInput::TouchManager;

// The tests lean on these differences: POPUP may wait for its turn while the GO actions may not,
// and CLOSE names no view. For the back key, A has no default action, B leads to A, P closes
// itself, and C exits. There is no <flow> element around it, so a test that writes its own graph
// file has to add one.
constexpr const char* Graph = R"(
    <action key="GO_A" view="A"/> <action key="GO_B" view="B"/> <action key="GO_C" view="C"/>
    <action key="POPUP" view="P" popup="true" queue="true"/> <action key="CLOSE"/>
    <view key="A" name="A"/> <view key="B" name="B" defaultAction="GO_A"/>
    <view key="C" name="C" exitsOnBack="true"/> <view key="P" name="P" defaultAction="CLOSE"/>)";

class FlowManagerTest : public FlowTest {
protected:
    FlowManagerTest() {
        for (const char* name : {"A", "B", "C", "P"}) WriteView(name);
    }
};

TEST_F(FlowManagerTest, OneViewTakesThePlaceOfAnother) {
    FlowManager& flow = Launch(Graph);
    // The first view has no predecessor, yet the parameter is there and holds an empty string.
    EXPECT_EQ(flow.GetCurrentView()->GetParameter("FROM"), Engine::Value(""));
    TakeSteps();
    // This reference turns false once the view is destroyed, which shows below that the old scene
    // is really gone.
    Engine::Ref<View> a = flow.GetCurrentView();
    int displayed = 0;
    EXPECT_TRUE(flow.TriggerAction("GO_B", Engine::MakeTable({{"friend", "Lion"}}), [&] { ++displayed; }));
    // TriggerAction just starts the change. The manager stays busy and ignores touches until
    // enough frames have passed.
    EXPECT_TRUE(flow.IsBusy());
    EXPECT_FALSE(FlowManager::IsTouchInputEnabled());
    Play(10);
    EXPECT_THAT(TakeSteps(), ElementsAre("A: Closing", "A: Closed", "B: Loaded", "B: Opening", "B: Opened"));
    EXPECT_EQ(displayed, 1);
    EXPECT_TRUE(FlowManager::IsTouchInputEnabled());
    EXPECT_FALSE(a) << "its scene is still there";
    const View& b = *flow.GetCurrentView();
    EXPECT_EQ(b.GetParameter("FROM"), Engine::Value("A"));
    EXPECT_EQ(b.GetParameter("ACTION"), Engine::Value("GO_B"));
    EXPECT_EQ(b.GetParameter("friend"), Engine::Value("Lion"));
    EXPECT_EQ(b.GetFromActionKey(), "GO_B");
}

TEST_F(FlowManagerTest, APopupLiesOverItsViewAndAnOverlayBetweenThem) {
    FlowManager& flow = Launch(Graph);
    Write("Overlay.json", R"({"name": "Overlay"})");
    flow.GetCovers().SetOverlayTemplate(Engine::Resources::Load<Engine::SceneObject>("Overlay"));
    TakeSteps();
    Go("POPUP");
    EXPECT_THAT(TakeSteps(),
                ElementsAre("A: FocusLosing", "A: FocusLost", "P: Loaded", "P: Opening", "P: Opened"));
    // The popup is at -4 and the overlay at -3, so the overlay lies directly behind the popup and
    // in front of A.
    EXPECT_EQ(flow.GetCurrentView()->GetTransform().GetPosition().z, -4);
    Engine::SceneObject* overlay = flow.GetObject().FindChild("Overlay(Clone)");
    ASSERT_TRUE(overlay && overlay->IsActive());
    EXPECT_EQ(overlay->GetTransform().GetPosition().z, -3);
    Go("CLOSE");
    EXPECT_THAT(TakeSteps(), ElementsAre("P: Closing", "P: Closed", "A: Opening", "A: Opened"));
    // The overlay is switched off and not destroyed, so the pointer found above is still good
    // here.
    EXPECT_FALSE(overlay->IsActive());
    EXPECT_EQ(GetOpenViews(), "A");
}

TEST_F(FlowManagerTest, AnActionThatCameDuringAChangeGetsOneTurnAfterIt) {
    // A SlowView stays in its opening step until somebody calls OnViewOpened, which lets the test
    // hold the change open as long as it likes.
    WriteView("B", R"({"type": "SlowView"})");
    FlowManager& flow = Launch(Graph);
    EXPECT_TRUE(flow.TriggerAction("GO_B"));
    // False says that the action doesn't start now. POPUP is marked with queue and is remembered,
    // whereas GO_C isn't and is dropped.
    EXPECT_FALSE(flow.TriggerAction("POPUP"));
    EXPECT_FALSE(flow.TriggerAction("GO_C")) << "it can't wait";
    Play(20);
    EXPECT_EQ(GetOpenViews(), "B") << "a view that is still opening doesn't use up the turn";
    flow.GetCurrentView()->OnViewOpened();
    Play(20);
    EXPECT_EQ(GetOpenViews(), "BP");
    // One CLOSE leads back to B alone, so the waiting popup was opened once and not again.
    Go("CLOSE");
    EXPECT_EQ(GetOpenViews(), "B");
}

TEST_F(FlowManagerTest, AnActionThatCallsForItselfLeavesRoomForOthers) {
    // A triggers STAY whenever it is asked about an action, and so also when it is asked about
    // STAY itself. As STAY may wait for a turn, it could fill each turn anew and shut out GO_B.
    WriteView("A", Trouble(R"("actsIn": "OnTriggerAction", "action": "STAY")"));
    Launch(Graph + std::string(R"(<action key="STAY" view="A" queue="true"/>)"));
    Go("STAY");
    EXPECT_TRUE(FlowManager::IsTouchInputEnabled());
    Go("GO_B");
    EXPECT_THAT(TakeSteps(), testing::Contains("B: Opened"));
}

TEST_F(FlowManagerTest, AnActionGetsItsTurnAfterAViewThatCalledForItself) {
    // B asks for GO_B while GO_B is still bringing it in. This call for the view itself must not
    // take the turn that POPUP waits for.
    WriteView(
        "B", R"({"type": "SlowView"}, {"type": "Troublemaker", "actsIn": "OnViewLoaded", "action": "GO_B"})");
    FlowManager& flow = Launch(Graph);
    Go("GO_B");
    EXPECT_FALSE(flow.TriggerAction("POPUP"));
    flow.GetCurrentView()->OnViewOpened();
    Play(10);
    EXPECT_EQ(GetOpenViews(), "BP");
}

TEST_F(FlowManagerTest, AFreshCopyTakesThePlaceOfAReloadedView) {
    FlowManager& flow = Launch(std::string(Graph) + R"(<action key="AGAIN" view="A" reload="true"/>)");
    Engine::Ref<View> old = flow.GetCurrentView();
    Go("AGAIN");
    // The key is A before and after, so the lost reference is what proves that the view was
    // replaced.
    EXPECT_FALSE(old);
    ASSERT_TRUE(flow.GetCurrentView());
    EXPECT_TRUE(flow.GetCurrentView()->IsRunning());
}

TEST_F(FlowManagerTest, WhatCantBeTriggeredSaysWhy) {
    FlowManager& flow = Launch(Graph + std::string(R"(<action key="GO_NOWHERE" view="NOWHERE"/>)"));
    EXPECT_FALSE(flow.TriggerAction("FLY"));
    EXPECT_FALSE(flow.TriggerAction("GO_NOWHERE"));
    // A superset is enough, as other lines may be logged too.
    EXPECT_THAT(Logged.Lines, testing::IsSupersetOf(
                                  {"Can't trigger the action FLY as it isn't defined in the view A",
                                   "Can't trigger the action GO_NOWHERE as the view NOWHERE isn't defined"}));
    // A refused action must not leave a change half begun.
    EXPECT_FALSE(flow.IsBusy());
}

TEST_F(FlowManagerTest, AViewThatFailsStopsNobodyElse) {
    // Here the view that is being left fails, either when it is asked about the action or when it
    // should close. B has to open all the same.
    for (const char* step : {"OnTriggerAction", "CloseView"}) {
        WriteView("A", Trouble(R"("failsIn": ")" + std::string(step) + '"'));
        FlowManager& flow = Launch(Graph);
        Go("GO_B");
        EXPECT_EQ(GetOpenViews(), "B") << step;
        EXPECT_FALSE(flow.IsBusy()) << step;
        EXPECT_TRUE(FlowManager::IsTouchInputEnabled()) << step;
        EXPECT_TRUE(Logged.HasProblem("trouble in " + std::string(step)));
        // The next round launches anew, so the manager of this one has to go first.
        Engine::DestroyNow(flow.GetObject());
    }
    // Now the arriving view fails. What is open right afterwards isn't laid down, just that the
    // manager is idle and that GO_C still leads to C.
    for (const char* step : {"OnViewLoading", "OnViewLoaded", "OpenView", "OnViewOpened"}) {
        WriteView("B", Trouble(R"("failsIn": ")" + std::string(step) + '"'));
        FlowManager& flow = Launch(Graph, "C");
        Go("GO_B");
        EXPECT_FALSE(flow.IsBusy()) << step;
        EXPECT_TRUE(FlowManager::IsTouchInputEnabled()) << step;
        Go("GO_C");
        EXPECT_EQ(GetOpenViews(), "C") << step;
        Engine::DestroyNow(flow.GetObject());
    }
}

TEST_F(FlowManagerTest, AMissingScreenLeadsBack) {
    std::string graph = Graph + std::string(R"(
        <action key="GO_LOST" view="LOST" loading="true"/> <action key="LOST_POPUP" view="LOST" popup="true"/>
        <action key="GO_EMPTY" view="EMPTY"/>
        <view key="LOST" name="Lost"/> <view key="EMPTY" name="Empty"/>)");
    // This scene loads but holds no view, while the scene "Lost" is never written. Both ways of
    // having no screen must end alike.
    Write("Scenes/Empty.json", R"({"objects": [{"name": "Nobody"}]})");
    Launch(graph);
    Go("GO_B");
    TakeSteps();

    Go("LOST_POPUP");
    // B had just lost its focus to the popup, so it is opened again without being closed or loaded
    // anew.
    EXPECT_THAT(TakeSteps(), ElementsAre("B: FocusLosing", "B: FocusLost", "B: Opening", "B: Opened"));
    EXPECT_TRUE(FlowManager::IsTouchInputEnabled());
    EXPECT_TRUE(Logged.HasProblem("The view LOST can't be displayed"));
    for (const char* action : {"GO_LOST", "GO_EMPTY"}) {
        // Each round starts from B. Otherwise A at the end could mean that nothing had happened at
        // all.
        Go("GO_B");
        Go(action);
        EXPECT_EQ(GetOpenViews(), "A") << "the game begins anew after " << action;
        EXPECT_TRUE(FlowManager::IsTouchInputEnabled());
    }
    // The scene without a view must not stay behind once the game has begun anew.
    EXPECT_FALSE(Engine::FindObject("Nobody"));
}

TEST_F(FlowManagerTest, AViewThatSendsThePlayerOnAtOnceIsNeverOpened) {
    // GO_C comes after B has loaded and before it opens, so B goes straight from Loaded to
    // Closing.
    WriteView("B", Trouble(R"("actsIn": "OnViewLoaded", "action": "GO_C")"));
    Launch(Graph);
    TakeSteps();
    Go("GO_B");
    Play(10);
    EXPECT_THAT(TakeSteps(), ElementsAre("A: Closing", "A: Closed", "B: Loaded", "B: Closing", "B: Closed",
                                         "C: Loaded", "C: Opening", "C: Opened"));
    EXPECT_TRUE(FlowManager::IsTouchInputEnabled());
}

TEST_F(FlowManagerTest, AViewThatClosedBelowAnotherOpensAgainOnceItIsUncovered) {
    Launch(Graph +
           std::string(R"(<action key="POPUP_C" view="C" popup="true"/> <action key="ONLY_P" view="P"/>)"));
    // The stack grows to A, P, C. ONLY_P then names a view that is already on it, so C above P
    // goes and "AP" is left.
    Go("POPUP");
    Go("POPUP_C");
    Go("ONLY_P");
    EXPECT_EQ(GetOpenViews(), "AP");
    TakeSteps();
    Go("CLOSE");
    EXPECT_THAT(TakeSteps(), ElementsAre("P: Closing", "P: Closed", "A: Opening", "A: Opened"));
    EXPECT_TRUE(FlowManager::IsTouchInputEnabled());
}

TEST_F(FlowManagerTest, AViewThatIsCoveredAtOnceIsOpenedAllTheSame) {
    // The popup is asked for before B has opened. B loses its focus first, but still has to go
    // through Opening and Opened before P is loaded, and its callback must come exactly once.
    WriteView("B", Trouble(R"("actsIn": "OnViewLoaded", "action": "POPUP")"));
    FlowManager& flow = Launch(Graph);
    TakeSteps();
    int displayed = 0;
    flow.TriggerAction("GO_B", {}, [&] { ++displayed; });
    Play(10);
    EXPECT_EQ(displayed, 1);
    EXPECT_THAT(TakeSteps(),
                ElementsAre("A: Closing", "A: Closed", "B: Loaded", "B: FocusLosing", "B: FocusLost",
                            "B: Opening", "B: Opened", "P: Loaded", "P: Opening", "P: Opened"));
    EXPECT_EQ(GetOpenViews(), "BP");
    EXPECT_TRUE(FlowManager::IsTouchInputEnabled());
}

TEST_F(FlowManagerTest, ARedirectionBackToTheViewThatWasLeftOpensItAgain) {
    FlowManager& flow = Launch(Graph);
    // The handler changes the destination through the reference. A has already closed by then but
    // is still loaded, so the steps show it opening again with no "A: Loaded" between.
    flow.RedirectAction.Add([](const ActionNode&, std::string& destination) { destination = "A"; });
    TakeSteps();
    Go("GO_B");
    EXPECT_THAT(TakeSteps(), ElementsAre("A: Closing", "A: Closed", "A: Opening", "A: Opened"));
}

TEST_F(FlowManagerTest, TheLastViewCantBeClosed) {
    // B takes the place of A, so it is the last view when it asks to be closed. This is tried
    // behind a loading screen, and once more below when all is at rest.
    WriteView("B", Trouble(R"("actsIn": "OnViewLoaded", "action": "CLOSE")"));
    Write("Screen.json", R"({"name": "Screen", "components": [{"type": "AnimatedLoadingScreen"}]})");
    FlowManager& flow = Launch(Graph + std::string(R"(<action key="GO_FAR" view="B" loading="true"/>)"));
    flow.GetCovers().SetLoadingScreenTemplate(Engine::Resources::Load<LoadingScreen>("Screen"));
    Go("GO_FAR");
    Play(20);
    EXPECT_EQ(GetOpenViews(), "B");
    EXPECT_TRUE(Logged.HasProblem("CLOSE can't close the last view"));
    Go("CLOSE");
    // A change that works shows that the refused CLOSE left nothing blocked.
    Go("GO_A");
    EXPECT_EQ(GetOpenViews(), "A");
    EXPECT_TRUE(FlowManager::IsTouchInputEnabled());
}

TEST_F(FlowManagerTest, ReportsThatNobodyWaitsForChangeNothing) {
    FlowManager& flow = Launch(Graph);
    Go("GO_B");
    TakeSteps();
    // Both reports come while no change is under way. They must neither cause steps now nor be
    // counted towards the next change.
    flow.OnViewClosedOrFocusLost({});
    flow.OnViewOpenedOrFocusGained();
    Play(10);
    EXPECT_THAT(TakeSteps(), IsEmpty());
    Go("GO_A");
    EXPECT_EQ(GetOpenViews(), "A");
}

class QuitPrompt : public Prompts::IConfirmationDialog {
public:
    int Shown = 0;
    void Show() override { ++Shown; }
};

TEST_F(FlowManagerTest, TheBackKeyCanBeSilenced) {
    auto& back = Platforms::Android::BackButton::Create();
    std::string heard;
    back.Pressed.Add([&] { heard += "pressed "; });
    back.Released.Add([&] { heard += "released "; });
    // The silenced round comes first. If it let anything through, the text would hold two pairs
    // instead of one.
    for (bool isEnabled : {false, true}) {
        back.IsEnabled = isEnabled;
        Engine::Input::PressKey(Engine::Key::Back);
        Play(1);
        Engine::Input::ReleaseKey(Engine::Key::Back);
        Play(1);
    }
    EXPECT_EQ(heard, "pressed released ");
}

TEST_F(FlowManagerTest, AQuickPressOfTheBackKeyCounts) {
    auto& back = Platforms::Android::BackButton::Create();
    int released = 0;
    back.Released.Add([&] { ++released; });
    // Press and release fall into the same frame, before the button has had a chance to see the
    // key held down. The release must count nonetheless.
    Engine::Input::PressKey(Engine::Key::Back);
    Engine::Input::ReleaseKey(Engine::Key::Back);
    Play(2);
    EXPECT_EQ(released, 1);
}

TEST_F(FlowManagerTest, TheBackKeyDoesWhatTheGraphSays) {
    FlowManager& flow = Launch(Graph);
    Platforms::IButton back;
    flow.SetBackButton(&back);
    // Setting the same button twice must not subscribe twice, or one press would show the prompt
    // below two times.
    flow.SetBackButton(&back);
    auto press = [&] {
        back.Released();
        Play(10);
    };
    press();
    EXPECT_EQ(GetOpenViews(), "A") << "it has no default action";
    Go("GO_B");
    press();
    EXPECT_EQ(GetOpenViews(), "A");

    Go("GO_C");
    // C exits on back, but there is no prompt yet, so this press must pass without one. The next
    // press finds the prompt and shows it.
    press();
    auto prompt = std::make_shared<QuitPrompt>();
    flow.AppQuitConfirmationDialog = prompt;
    press();
    EXPECT_EQ(prompt->Shown, 1);

    int heard = 0;
    // While somebody listens to BackButtonReleased, the press goes there and the prompt stays as
    // it was.
    auto handler = flow.BackButtonReleased.Add([&] { ++heard; });
    press();
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(prompt->Shown, 1);
    flow.BackButtonReleased.Remove(handler);
    // Switching touches off puts the manager in the state it has during a change.
    TouchManager::GetInstance().SetIsHandlingTouches(false);
    press();
    EXPECT_EQ(prompt->Shown, 1) << "nothing counts during a change";
}

TEST_F(FlowManagerTest, PassesOnHowTheDeviceIsHeld) {
    std::vector<Engine::ScreenOrientation> heard;
    FlowManager::GetInstance().OrientationChanged.Add(
        [&](auto orientation) { heard.push_back(orientation); });
    EXPECT_TRUE(Engine::SendMessage("FlowManager", "OnOrientationChange", "PORTRAIT"));
    EXPECT_TRUE(Engine::SendMessage("FlowManager", "OnOrientationChange", "LANDSCAPE"));
    using enum Engine::ScreenOrientation;
    // "LANDSCAPE" doesn't say which way round the device is held, and is passed on as
    // LandscapeLeft.
    EXPECT_THAT(heard, ElementsAre(Portrait, LandscapeLeft));
}

TEST_F(FlowManagerTest, ALaunchGoesOnFromItsFirstView) {
    Write("XML/Other.xml", std::string("<flow>") + Graph + "</flow>");
    // With a slow P the popup of the first launch never finishes, so the second launch has to give
    // up a change that is still under way.
    WriteView("P", R"({"type": "SlowView"})");
    FlowManager& flow = Launch(Graph);
    Go("POPUP");
    EXPECT_TRUE(flow.IsBusy());
    int displayed = 0;
    flow.LaunchWithAction(
        "XML/Other", "B", true, [&] { ++displayed; }, "POPUP", Engine::MakeTable({{"hello", 1}}));
    Play(20);
    EXPECT_EQ(GetOpenViews(), "BP");
    // Nobody calls OnViewOpened for the new P either, so this single call comes while the popup is
    // still opening.
    EXPECT_EQ(displayed, 1);
    EXPECT_EQ(flow.GetCurrentView()->GetParameter("hello"), Engine::Value(1));
}

TEST_F(FlowManagerTest, AProgramStartedInAViewsSceneOpensThatView) {
    FlowManager& flow = Launch(Graph);
    Go("GO_C");
    // The manager goes but the scene of C stays, until loading B with LoadMode::Single clears it
    // away.
    Engine::DestroyNow(flow.GetObject());
    FlowManager& fresh = FlowManager::GetInstance();
    // A is named as the first view, but the scene given to LaunchFromScene decides, and B is
    // opened.
    fresh.Initialize("XML/Flow", "A");
    Engine::Scene* scene = Engine::SceneLoader::Load("B", Engine::LoadMode::Single);
    fresh.LaunchFromScene(*scene);
    Play(10);
    EXPECT_EQ(GetOpenViews(), "B");
    // The view in the loaded scene is taken over. A second copy of B would make this 2.
    EXPECT_EQ(Engine::FindComponents<View>().size(), 1u);
}

}  // namespace
}  // namespace Vexly::Flow
