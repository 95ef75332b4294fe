/*
 * Checks the two components that turn raw touches into behaviour: one makes a button of its owner,
 * the other drags it along. Bell and Stone are the owners; each creates and registers its
 * component in OnCreated, and Bell writes down the calls it gets. The tests move fingers frame by
 * frame over objects of 100 x 100 units, so a finger more than 50 units from the middle is off the
 * object. Both owners can also drop their component from inside a callback.
 */
#include "toolkit/touch/ButtonComponent.h"
#include "toolkit/touch/DraggableComponent.h"
#include "toolkit/touch/TouchFixture.h"

namespace Vexly::TouchInput::Components {
namespace {

class Bell : public Engine::Component, public IButton {
public:
    std::string Story;
    std::unique_ptr<ButtonComponent> Touch;
    bool BreaksWhenCancelled = false;

    void OnCreated() override {
        Touch = std::make_unique<ButtonComponent>(*this);
        Touch->RegisterTouchComponent();
    }

    bool OnButtonDown() override {
        Story += "down ";
        return true;
    }
    void OnButtonUp() override { Story += "up "; }
    void OnButtonFire() override { Story += "fire "; }
    void OnButtonCancel() override {
        Story += "cancel ";
        // This destroys the component in the middle of its own call, so it must not touch its
        // members once the callback returns.
        if (BreaksWhenCancelled) Touch = nullptr;
    }
};

using ButtonComponentTest = TouchWorldTest;

TEST_F(ButtonComponentTest, FiresWhenTheFingerLeavesTheScreenOnIt) {
    struct Case {
        std::vector<float> way;
        float cancelThreshold;
        const char* story;
    };
    // Leaving at 80 says "up", and coming back says "down" again. The threshold counts from where
    // the finger was pressed: 19 and then -19 stay below 20 although the finger travels 38, while
    // exactly 20 cancels, and returning does not make it fire.
    const Case cases[] = {
        {{0}, 0, "down fire "},
        {{0, 80}, 0, "down up cancel "},
        {{0, 80, 90, 30}, 0, "down up up down fire "},
        {{0, 19, -19}, 20, "down down down fire "},
        {{0, 20, 0}, 20, "down cancel up "},
    };
    // A new bell for each way starts with an empty story and no claimed finger.
    for (const auto& [way, cancelThreshold, story] : cases) {
        Bell& bell = Create<Bell>("Bell");
        bell.Touch->CancelThreshold = cancelThreshold;
        Press(1, {way.front(), 0});
        for (std::size_t i = 1; i < way.size(); ++i) Move(1, {way[i], 0});
        Release(1, {way.back(), 0});
        EXPECT_EQ(bell.Story, story);
        DestroyNow(bell.GetObject());
    }
}

TEST_F(ButtonComponentTest, WithoutAColliderItsPlaceIsSaid) {
    Create<Bell>("Bell");
    Play(1);
    EXPECT_TRUE(Logged.Problems.empty());
    Engine::SceneObject::Create("Ghost").Add<Bell>();
    Play(1);
    EXPECT_TRUE(Logged.HasProblem("Ghost: no finger can reach it without a collider"));
}

// The first finger to leave says nothing, since another still holds the button.
TEST_F(ButtonComponentTest, TwoFingersFireOnceWhenTheLastOneLeaves) {
    Bell& bell = Create<Bell>("Bell");
    bell.Touch->GetTouchHandler()->HandleMultipleTouch = true;
    Press(1, {});
    Press(2, {10, 0});
    Release(1, {});
    EXPECT_EQ(bell.Story, "down down ");
    Release(2, {10, 0});
    EXPECT_EQ(bell.Story, "down down fire ");
}

TEST_F(ButtonComponentTest, DoesNotFireOnceItIsHidden) {
    Bell& bell = Create<Bell>("Bell");
    Press(1, {});
    bell.GetObject().SetActive(false);
    Release(1, {});
    EXPECT_EQ(bell.Story, "down cancel ");
}

// The story lacks the "up" that follows a cancel otherwise, because nobody is left to say it.
TEST_F(ButtonComponentTest, MayLoseItsTouchComponentWhenItIsCancelled) {
    Bell& bell = Create<Bell>("Bell");
    bell.Touch->CancelThreshold = 5;
    bell.BreaksWhenCancelled = true;
    Press(1, {});
    Move(1, {10, 0});
    EXPECT_EQ(bell.Story, "down cancel ");
}

class Stone : public Engine::Component, public ITouchable {
public:
    std::unique_ptr<DraggableComponent> Touch;
    bool BreaksWhenTouched = false;

    void OnCreated() override {
        Touch = std::make_unique<DraggableComponent>(*this);
        Touch->RegisterTouchComponent();
        Touch->GetTouchHandler()->HandleMultipleTouch = true;
    }
    bool OnTouchBegan(const TouchEvent&) override {
        if (BreaksWhenTouched) Touch = nullptr;
        return true;
    }
    // Nothing to do here: the component moves the object itself.
    void OnTouchMoved(const TouchEvent&) override {}
    void OnTouchEnded(const TouchEvent&) override {}
};

TEST_F(ButtonComponentTest, ADraggedObjectKeepsItsDistanceFromOneFingerAlongItsAxes) {
    struct Case {
        DragAxis axis;
        Engine::Vector3 end;
    };
    // The first finger grabs the stone 30 right of and 10 above its middle and keeps that
    // distance: at (80, 30) the stone is at (50, 20). A locked axis keeps its old value, and the
    // second finger moves nothing.
    for (const auto& [axis, end] : {Case{DragAxis::AllAxis, {50, 20, 7}}, Case{DragAxis::XAxis, {50, 0, 7}},
                                    Case{DragAxis::YzAxis, {0, 20, 7}}}) {
        Stone& stone = Create<Stone>("Stone", {0, 0, 7});
        stone.Touch->Axis = axis;
        Press(1, {30, 10});
        Press(2, {-20, 0});
        Move(2, {-90, 0});
        Move(1, {80, 30});
        EXPECT_LT(Distance(stone.GetTransform().GetPosition(), end), 0.001f);
        Release(1, {80, 30});
        Release(2, {-90, 0});
        DestroyNow(stone.GetObject());
    }
}

// The component is gone before the drag starts, so the move leaves the stone at the origin.
TEST_F(ButtonComponentTest, ADraggedObjectMayLoseItsTouchComponentWhenItIsTouched) {
    Stone& stone = Create<Stone>("Stone");
    stone.BreaksWhenTouched = true;
    Press(1, {});
    Move(1, {10, 0});
    EXPECT_EQ(stone.GetTransform().GetPosition(), Engine::Vector3());
}

}  // namespace
}  // namespace Vexly::TouchInput::Components
