/*
 * Checks who gets a finger and who hears of its end. Toys append to one shared story as they are
 * touched, so its text shows the order of calls across objects. Place creates and registers a toy,
 * the fixture's fingers touch it, and TakeStory returns the story so far and empties it for the
 * next step. Around this the tests change handlers, locks, cameras and the manager itself while
 * fingers are down, since a claimed touch must neither be lost nor ended twice.
 */
#include "toolkit/touch/TouchManager.h"

#include "engine/canvas/EventSystem.h"
#include "engine/physics/BoxCollider.h"
#include "toolkit/touch/TouchBlocker.h"
#include "toolkit/touch/TouchFixture.h"
#include "toolkit/touch/TouchableComponent.h"

namespace Vexly::TouchInput {
namespace {

using Components::TouchableComponent;

std::string Story;

/// Tells its story: "+A" began, "~A" moved, "-A" ended.
class Toy : public Engine::Component, public ITouchable {
public:
    std::unique_ptr<TouchableComponent> Touch;
    bool WantsTouches = true;
    std::function<void()> WhenTouched;
    std::function<void()> WhenLeft;

    // The component is not registered yet, so that Place can choose the priority.
    void OnCreated() override { Touch = std::make_unique<TouchableComponent>(*this, true); }
    void OnDestroyed() override { Touch = nullptr; }

    bool OnTouchBegan(const TouchEvent&) override {
        Story += "+" + GetName();
        if (WhenTouched) WhenTouched();
        return WantsTouches;
    }
    void OnTouchMoved(const TouchEvent&) override { Story += "~" + GetName(); }
    void OnTouchEnded(const TouchEvent&) override {
        Story += "-" + GetName();
        if (WhenLeft) WhenLeft();
    }
};

class TouchManagerTest : public TouchWorldTest {
protected:
    TouchManagerTest() { Story.clear(); }

    static Toy& Place(const std::string& name, float depth, TouchPriority priority = TouchPriority::Lowest) {
        Toy& toy = Create<Toy>(name, {0, 0, depth});
        toy.Touch->RegisterTouchComponent(priority);
        return toy;
    }
    // Takes two frames, one for the press and one for the release.
    static void Tap() {
        Press(1, {});
        Release(1, {});
    }
    static std::string TakeStory() { return std::exchange(Story, ""); }
};

// Priority beats distance: Important is asked first although it lies farthest away. Refusing
// passes the finger on and brings no end. When Near does not swallow, Far gets the finger too, and
// the ends come in reverse order.
TEST_F(TouchManagerTest, OffersTouchesByPriorityThenByDistanceUntilOneIsSwallowed) {
    Place("Far", 20);
    Toy& near = Place("Near", 10);
    Toy& important = Place("Important", 30, TouchPriority::Interface6);
    Tap();
    EXPECT_EQ(TakeStory(), "+Important-Important");
    important.WantsTouches = false;
    Tap();
    EXPECT_EQ(TakeStory(), "+Important+Near-Near");
    near.Touch->GetTouchHandler()->SwallowsTouches = false;
    important.Touch->GetTouchHandler()->IsEnabled = false;
    Tap();
    EXPECT_EQ(TakeStory(), "+Near+Far-Far-Near");
}

// For some frames after an event system has gone, touches are held back, so a quick second tap
// does not hit what was behind the screen.
TEST_F(TouchManagerTest, TheSecondTapOnAScreenThatClosedReachesNothingBehindIt) {
    Place("A", 0);
    Engine::SceneObject& screen = Engine::SceneObject::Create("Screen");
    screen.Add<Engine::EventSystem>().Advance();
    Engine::DestroyNow(screen);
    Tap();
    EXPECT_EQ(TakeStory(), "");
    Play(20);
    Tap();
    EXPECT_EQ(TakeStory(), "+A-A");
}

// The toy reaches 50 units from its middle, yet the finger at 300 still belongs to it. The frame
// without movement adds no second "~A".
TEST_F(TouchManagerTest, AHeldFingerIsFollowedAnywhere) {
    Place("A", 0);
    Press(1, {});
    Move(1, {300, 0});
    Play(1);
    Release(1, {300, 0});
    EXPECT_EQ(Story, "+A~A-A");
    EXPECT_TRUE(TouchManager::GetInstance().GetRaycastHitsList(0).empty());
}

TEST_F(TouchManagerTest, ASingleTouchObjectRefusesASecondFingerUnlessItTakesOver) {
    Toy& toy = Place("A", 0);
    Press(1, {300, 0});
    // The first finger touches nothing, but it is on the screen, and that alone makes this one a
    // second finger.
    Press(2, {});
    EXPECT_EQ(TakeStory(), "");
    Release(2, {});
    // Called without a frame, so this release and the next press arrive together. The finger that
    // stays counts as the only one at once.
    Engine::Input::Release(1, OnScreen({300, 0}));
    Press(2, {});
    EXPECT_EQ(TakeStory(), "+A");
    toy.Touch->GetTouchHandler()->HandleMultipleTouch = true;
    toy.Touch->GetTouchHandler()->ShouldCancelPreviousTouches = true;
    Press(3, {});
    EXPECT_EQ(TakeStory(), "-A+A");
    EXPECT_EQ(toy.Touch->GetTouchHandler()->ClaimedTouches.size(), 1u);
}

// Unregistering has to forget the claimed finger, or the next tap with the same number would be
// refused. The first half lets frames pass in between; the second registers anew before the
// manager has run.
TEST_F(TouchManagerTest, APressedObjectThatIsRegisteredAnewTakesTheSameFingerAgain) {
    Toy& toy = Place("A", 0);
    Press(1, {});
    toy.Touch->UnregisterTouchComponent();
    Release(1, {});
    Play(1);
    toy.Touch->RegisterTouchComponent();
    TakeStory();
    Tap();
    EXPECT_EQ(TakeStory(), "+A-A");

    Press(1, {});
    toy.Touch->UnregisterTouchComponent();
    toy.Touch->RegisterTouchComponent();
    Release(1, {});
    TakeStory();
    Tap();
    EXPECT_EQ(TakeStory(), "+A-A");
}

TEST_F(TouchManagerTest, ARefusedSecondHandlerLeavesTheFirstAlone) {
    Toy& toy = Place("A", 0);
    {
        TouchableComponent second(toy, true);
        second.RegisterTouchComponent();
        EXPECT_TRUE(Logged.HasProblem("[TouchHandler: priority=Lowest, owner=A, depth=0] was not added"));
    }
    Tap();
    EXPECT_EQ(Story, "+A-A");
}

// The answer given at the touch counts even though the toy is gone, so B gets nothing from this
// finger. The next tap reaches B.
TEST_F(TouchManagerTest, ATouchedObjectMayDestroyItselfAndStillSwallowsTheTouch) {
    Toy& toy = Place("A", 0);
    Place("B", 10);
    toy.WhenTouched = [&toy] { DestroyNow(toy.GetObject()); };
    Press(1, {});
    Move(1, {10, 0});
    Release(1, {10, 0});
    EXPECT_EQ(Story, "+A");
    Tap();
    EXPECT_EQ(Story, "+A+B-B");
}

// A handler that throws has not claimed the finger, so it goes on to B. The listener's error must
// not keep the end from B either; both errors are logged.
TEST_F(TouchManagerTest, AnErrorCostsNobodyElseTheEndOfAFinger) {
    Place("A", 10).WhenTouched = [] { throw Engine::Error("A is broken"); };
    Place("B", 20);
    TouchManager::GetInstance().OnTouchEnded.Add(
        [](const TouchEvent&) { throw Engine::Error("a listener is broken"); });
    Tap();
    EXPECT_EQ(Story, "+A+B-B");
    EXPECT_TRUE(Logged.HasProblem("A is broken"));
    EXPECT_TRUE(Logged.HasProblem("a listener is broken"));
}

TEST_F(TouchManagerTest, SwitchingItOffCancelsEveryFinger) {
    Toy& toy = Place("A", 0);
    toy.Touch->GetTouchHandler()->HandleMultipleTouch = true;
    Press(1, {});
    Press(2, {10, 0});
    TakeStory();
    TouchManager& manager = TouchManager::GetInstance();
    // The ends come at once, without a frame.
    manager.SetIsHandlingTouches(false);
    EXPECT_EQ(TakeStory(), "-A-A");
    manager.SetIsHandlingTouches(true);
    // This finger was down all along, but once cancelled it stays without an owner until it is
    // pressed again.
    Move(1, {20, 0});
    Release(1, {20, 0});
    EXPECT_EQ(TakeStory(), "");
}

// Holding a lock cancels the fingers that are down. Touches come back when the last lock has gone,
// and here the second one goes through its destructor.
TEST_F(TouchManagerTest, FingersAreBackWhenNobodyLocksThemOut) {
    Place("A", 0);
    Press(1, {});
    TouchLock first;
    first.Hold();
    EXPECT_EQ(TakeStory(), "+A-A");
    {
        TouchLock second;
        second.Hold();
        first.Release();
        EXPECT_FALSE(TouchManager::GetInstance().IsHandlingTouches());
    }
    EXPECT_TRUE(TouchManager::GetInstance().IsHandlingTouches());
}

TEST_F(TouchManagerTest, ALockIsNotFeltOnScreensThatOpenLater) {
    Engine::Tracked game, question;
    const Engine::Tracked* top = &game;
    // Which screen is on top is asked through this replaceable function, and the test answers with
    // a variable it can change.
    auto before = std::exchange(TouchLock::FindScreen, [&] { return top; });
    TouchLock ofTheGame, ofEverybody(TouchLock::Reach::EveryScreen);
    ofTheGame.Hold();
    top = &question;
    EXPECT_TRUE(TouchManager::GetInstance().IsHandlingTouches());
    ofEverybody.Hold();
    EXPECT_FALSE(TouchManager::GetInstance().IsHandlingTouches());
    ofEverybody.Release();
    // The first lock was held all the time and is felt again as soon as its screen is back on top.
    top = &game;
    EXPECT_FALSE(TouchManager::GetInstance().IsHandlingTouches());
    // The replacement refers to a local variable, so it must not outlive the test.
    TouchLock::FindScreen = before;
}

// The callback cancels all touches while one is just ending, so the finger has to be forgotten
// before its owner is told. This is tried with a release and with a cancel.
TEST_F(TouchManagerTest, WhoeverSwitchesItOffAtAFingersEndHearsOfThatOnce) {
    Place("A", 0).WhenLeft = [] { TouchManager::GetInstance().SetIsHandlingTouches(false); };
    Tap();
    TouchManager::GetInstance().SetIsHandlingTouches(true);
    Press(1, {});
    TouchManager::GetInstance().CancelAllTouches();
    EXPECT_EQ(TakeStory(), "+A-A+A-A");
}

// The manager misses the release while it is disabled. The next press with that number ends the
// old touch first, hence the leading "-A".
TEST_F(TouchManagerTest, AFingerThatLeavesUnseenIsCancelledWhenTheNextOneComes) {
    Place("A", 0);
    Press(1, {});
    TouchManager::GetInstance().SetEnabled(false);
    Release(1, {});
    Play(1);
    TouchManager::GetInstance().SetEnabled(true);
    TakeStory();
    Tap();
    EXPECT_EQ(TakeStory(), "-A+A-A");
}

// Front keeps the finger it had before the restriction and hears of its end. Later touches go to
// Back alone, until it is unregistered and the restriction goes with it.
TEST_F(TouchManagerTest, WhileSomeAreAllowedNobodyElseClaimsATouch) {
    Place("Front", 0);
    Toy& back = Place("Back", 10);
    TouchManager& manager = TouchManager::GetInstance();
    Press(1, {});
    manager.AddToAllowableTouches({back.Touch->GetTouchHandler()});
    Release(1, {});
    Tap();
    EXPECT_EQ(TakeStory(), "+Front-Front+Back-Back");
    back.Touch->UnregisterTouchComponent();
    Tap();
    EXPECT_EQ(TakeStory(), "+Front-Front");
}

// The blocker lies behind the button and still shields it, so priority decides and not depth. Menu
// lies farther back still, but its priority is above the blocker's.
TEST_F(TouchManagerTest, ABlockerShieldsWhatIsLessImportant) {
    Place("Button", 0);
    Create<Components::TouchBlocker>("Blocker", {0, 0, 50});
    Play(1);
    Tap();
    EXPECT_EQ(TakeStory(), "");
    Place("Menu", 90, TouchPriority::Interface1);
    Tap();
    EXPECT_EQ(TakeStory(), "+Menu-Menu");
}

// The picture fills the right half of the screen, so its middle, where A lies, is at 256. A press
// at -10 is outside, and sliding onto A later does not claim the finger.
TEST_F(TouchManagerTest, FingersBesideEveryCamerasPictureReachNobody) {
    Place("A", 0);
    Camera->SetViewport({0.5f, 0, 0.5f, 1});
    Camera->SetAspect(4.0f / 3);
    Press(1, {-10, 0});
    Move(1, {256, 0});
    Release(1, {256, 0});
    EXPECT_EQ(TakeStory(), "");
    Press(1, {256, 0});
    EXPECT_EQ(TakeStory(), "+A");
}

// The main picture covers the middle 384 rows, 192 each way; a size of 192 keeps one unit per
// pixel. The place at -310 is below it, so the toy there must not be hit by extending that
// camera's view. The wide camera does show this place, but looks at an empty part of the world.
TEST_F(TouchManagerTest, AFingerReachesThroughTheCamerasInWhosePictureItLies) {
    Place("BelowThePicture", 0).GetTransform().SetLocalPosition({0, -310, 0});
    Place("A", 0);
    Engine::SceneObject& wide = Engine::SceneObject::Create("Wide");
    wide.GetTransform().SetLocalPosition({5000, 0, -100});
    TouchManager::GetInstance().AddCamera(wide.Add<Engine::Camera>());
    Camera->SetViewport({0, 0.25f, 1, 0.5f});
    Camera->SetOrthographicSize(192);
    Press(1, {0, -310});
    EXPECT_EQ(TakeStory(), "") << "only the other camera shows this place";
    Release(1, {0, -310});
    Press(1, {0, 0});
    EXPECT_EQ(TakeStory(), "+A");
}

TEST_F(TouchManagerTest, FingersReachThroughACameraWhoseTextureFillsTheScreen) {
    Engine::SceneObject& object = Engine::SceneObject::Create("Solid");
    object.GetTransform().SetLocalPosition({500, 0, 0});
    object.Add<Engine::BoxCollider>().SetSize({10, 10, 10});
    object.Add<Toy>().Touch->RegisterTouchComponent();
    // The view is now 1500 units high on 768 pixels, so 256 pixels from the middle are 256 * 750 /
    // 384 = 500 units, where the box lies.
    Camera->SetOrthographicSize(750);
    Camera->SetTargetTexture(std::make_shared<Engine::RenderTexture>(1024, 768));
    Press(1, {256, 0});
    EXPECT_EQ(TakeStory(), "+Solid");
    // The camera is at -100 and the box's front at -5, which makes a distance of 95. Pointer 1 is
    // finger 0 to the manager.
    EXPECT_EQ(TouchManager::GetInstance().GetRaycastHitsList(0).front().ToString(),
              "[sTouchHit: CT=Solid, D=95, FId=0]");

    Camera->SetOrthographic(false);
    Press(2, {256, 0});
    EXPECT_EQ(TakeStory(), "");
    EXPECT_TRUE(Logged.HasProblem("has to be orthographic"));
}

// The cancel inside the callback hits the fingers claimed before, not the one being offered. That
// one is claimed when the callback returns, so its release still brings an end.
TEST_F(TouchManagerTest, AFingerThatCancelsTheOneBeforeEndsEvenWhenItNeverMoved) {
    Toy& toy = Place("A", 0);
    toy.Touch->GetTouchHandler()->HandleMultipleTouch = true;
    toy.WhenTouched = [] { TouchManager::GetInstance().CancelAllTouches(); };
    Press(1, {});
    Press(2, {});
    Release(1, {});
    TakeStory();
    Release(2, {});
    EXPECT_EQ(TakeStory(), "-A");
}

// After finger 1 has left, cancelling finger 2 tells the toy nothing, unlike a cancel while both
// are still down.
TEST_F(TouchManagerTest, OneStateForAllFingersKeepsAnEndBehindACancelToItself) {
    Toy& toy = Place("A", 0);
    toy.Touch->GetTouchHandler()->HandleMultipleTouch = true;
    Press(1, {});
    Press(2, {});
    Release(1, {});
    TakeStory();
    TouchManager::GetInstance().CancelAllTouches();
    EXPECT_EQ(TakeStory(), "");
}

TEST_F(TouchManagerTest, AnOwnerWithoutTheInterfaceIsRefusedByName) {
    auto& blocker = Create<Components::TouchBlocker>("Wall");
    // The text is checked as well as the type, since the object's name and class are what lead to
    // the mistake.
    try {
        TouchableComponent touch(blocker, true);
        FAIL();
    } catch (const Engine::ArgumentError& error) {
        EXPECT_STREQ(error.what(),
                     "The owner of this touch component has to implement ITouchable: Wall (TouchBlocker)");
    }
}

}  // namespace
}  // namespace Vexly::TouchInput
