/*
 * Moves, scales and turns a card with one or two fingers and checks the resulting transform. The
 * helpers press finger 1 in the middle and lead finger 2 from one place to another, so the ratio
 * of the two distances gives the scale and the change of direction gives the angle. A pinch builds
 * on the transform left by the one before, so tests with several pinches let go and set the card
 * back between them.
 */
#include "touch_ui/dragging/TransformableController.h"

#include "toolkit/touch/TouchFixture.h"

namespace Vexly::UI::Scrollers::Draggable {
namespace {

using Engine::Vector2;
using Engine::Vector3;

class TransformableControllerTest : public TouchInput::TouchWorldTest {
protected:
    // Card is initialized before this body runs, so the frame played here already includes it.
    TransformableControllerTest() { Play(1); }

    /// One finger rests in the middle, another goes from one place to the next.
    void Pinch(Vector2 from, Vector2 to) {
        Press(1, {0, 0});
        Press(2, from);
        Move(2, to);
    }
    void LetGo() {
        // The place of this release must not count as a move. After a pinch to 1.5 it would
        // otherwise push the scale to 2.
        Release(2, {200, 0});
        Release(1, {0, 0});
    }
    static void ExpectAt(const TransformableController& card, Vector3 place) {
        EXPECT_LT(Engine::Distance(card.GetTransform().GetPosition(), place), 0.01f);
    }
    float GetScale() const { return Card.GetTransform().GetLocalScale().x; }
    float GetAngle() const { return Card.GetTransform().GetLocalEuler().z; }

    TransformableController& Card = Create<TransformableController>("Card");
};

TEST_F(TransformableControllerTest, FollowsOneFinger) {
    Press(1, {20, 10});
    Move(1, {120, 60});
    ExpectAt(Card, {100, 50});
}

struct PinchCase {
    float Distance;
    float Ratio;
    float Scale;
};

TEST_F(TransformableControllerTest, TwoFingersScaleItWithinItsLimits) {
    // The ratio is reported as it is, while the scale stays between 0.5 and 2: 300 / 100 gives a
    // ratio of 3 but a scale of 2.
    for (PinchCase pinch : {PinchCase{200, 2, 2}, {300, 3, 2}, {25, 0.25f, 0.5f}}) {
        Pinch({100, 0}, {pinch.Distance, 0});
        EXPECT_FLOAT_EQ(Card.GetUnclampedScaleRatio(), pinch.Ratio);
        EXPECT_FLOAT_EQ(GetScale(), pinch.Scale);
        LetGo();
        Card.SetTransformableScale(1);
    }
}

TEST_F(TransformableControllerTest, ANewPinchGoesOnFromTheLast) {
    Pinch({100, 0}, {150, 0});
    LetGo();
    // 150 / 100 and then 120 / 100 multiply to 1.5 * 1.2 = 1.8.
    Pinch({100, 0}, {120, 0});
    EXPECT_FLOAT_EQ(GetScale(), 1.8f);
}

TEST_F(TransformableControllerTest, APinchGoesOnWhenAFingerLeavesThatTookNoPartAnyMore) {
    Pinch({100, 0}, {100, 0});
    Press(3, {0, 100});
    // Fingers 1 and 3 carry on, 100 units apart. Moving finger 3 to 150 gives 1.5, with no jump
    // when finger 2 leaves.
    Release(2, {100, 0});
    Move(3, {0, 150});
    EXPECT_FLOAT_EQ(GetScale(), 1.5f);
}

TEST_F(TransformableControllerTest, TwoFingersTurnIt) {
    // The direction goes from about 174.29 to 185.71 degrees, a turn of 11.42, although the angle
    // changes its sign on the way.
    Pinch({-100, 10}, {-100, -10});
    EXPECT_NEAR(std::remainder(GetAngle(), 360), 11.42f, 0.01f) << "The short way past 180 degrees";
    LetGo();
    Card.GetTransform().SetLocalEuler({});
    Pinch({100, 0}, {0, 100});
    EXPECT_NEAR(GetAngle(), 90, 0.01f);
}

TEST_F(TransformableControllerTest, DoesOnlyWhatItsTypeAllows) {
    Card.Type = TransformType::Scalable;
    // This pinch would turn the card by 90 degrees and double it, and the move of finger 1 could
    // shift it. Only the scale may change.
    Pinch({100, 0}, {0, 200});
    Move(1, {10, 0});
    EXPECT_NEAR(GetAngle(), 0, 0.01f);
    ExpectAt(Card, {0, 0});
    EXPECT_GT(GetScale(), 1.9f);
    LetGo();
    Card.SetTransformableScale(1);
    Card.Type = TransformType::None;
    Pinch({100, 0}, {0, 200});
    EXPECT_EQ(GetScale(), 1);
}

TEST_F(TransformableControllerTest, FingersThatBeginInOnePlaceScaleFromWhereTheyPart) {
    // A starting distance of zero gives no ratio, so the first distance above zero, 100, becomes
    // the base and 200 then gives 2.
    Pinch({0, 0}, {100, 0});
    EXPECT_EQ(GetScale(), 1);
    Move(2, {200, 0});
    EXPECT_FLOAT_EQ(GetScale(), 2);
}

TEST_F(TransformableControllerTest, OneObjectAtATimeIsHandled) {
    auto& other = Create<TransformableController>("Other", {300, 0, 0});
    Play(1);
    Press(1, {0, 0});
    Press(2, {300, 0});
    Move(2, {300, 50});
    ExpectAt(other, {300, 0});
    Release(2, {300, 50});
    // Finger 1 is still down on the card when it is destroyed. The other object must become free
    // to move even so.
    Engine::Destroy(Card.GetObject());
    Play(1);
    Press(2, {300, 0});
    Move(2, {300, 50});
    ExpectAt(other, {300, 50});
}

}  // namespace
}  // namespace Vexly::UI::Scrollers::Draggable
