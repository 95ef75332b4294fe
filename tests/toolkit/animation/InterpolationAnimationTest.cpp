/*
 * Checks the animation's two static calculations, then whole moves played frame by frame. The
 * fixture's Move leads from x = 0 to 4 in one second, so a frame of 0.25 s advances x by 1, and
 * the tests read the place and the count of completions. A move does nothing until it is started.
 * Later tests pause, hide, stop or reparent the object on its way.
 */
#include "toolkit/animation/InterpolationAnimation.h"

#include "engine/Fixture.h"
#include "engine/base/Time.h"

namespace Vexly::Animations::Interpolation {
namespace {

using Engine::SceneObject;
using Engine::Vector3;
using enum InterpolationEaseInOutType;

TEST(InterpolationMathTest, EachCurveSpreadsTheWayInItsOwnFashion) {
    // Times 0.5 and 1 of a length of 2 make t = 0.25 and 0.5. At 0.25, Quad gives (1 - cos(pi *
    // t)) / 2 = 0.1464, Expo t^2 = 0.0625, Cubique t^3 = 0.015625 and QuadEaseOut 1 - (1 - t)^2 =
    // 0.4375.
    for (auto [type, quarter, half] : {std::tuple(Linear, 0.25f, 0.5f),
                                       {Quad, 0.14644662f, 0.5f},
                                       {Expo, 0.0625f, 0.25f},
                                       {Cubique, 0.015625f, 0.125f},
                                       {QuadEaseOut, 0.4375f, 0.75f}}) {
        EXPECT_FLOAT_EQ(InterpolationAnimation::GetInterpolationRatio(0, 2, 0.5f, type), quarter);
        EXPECT_FLOAT_EQ(InterpolationAnimation::GetInterpolationRatio(0, 2, 1, type), half);
        // Time 3 is past the end, where the ratio stays at 1 instead of overshooting.
        EXPECT_FLOAT_EQ(InterpolationAnimation::GetInterpolationRatio(0, 2, 3, type), 1);
    }
}

// The first angle shifts by a full turn if the other is more than 180 degrees away: 350 becomes
// -10, which is 20 degrees from 10. At exactly 180 it stays as it is.
TEST(InterpolationMathTest, TurnsTakeTheShortWay) {
    for (auto [current, other, expected] :
         {std::tuple(350, 10, -10), {10, 350, 370}, {-90, 180, 270}, {180, 0, 180}, {90, 180, 90}})
        EXPECT_EQ(
            InterpolationAnimation::GetUniversalAngle(static_cast<float>(current), static_cast<float>(other)),
            static_cast<float>(expected));
}

class InterpolationAnimationTest : public Engine::WorldTest {
protected:
    /// A second's way to (4, 0, 0).
    InterpolationAnimation& Move(bool canPause = false, bool useUnscaledTime = false) {
        return InterpolationAnimation::InterpolateObject(
            Bee, {4, 0, 0}, {}, {1, 1, 1}, 1, Linear,
            [this](SceneObject& object) {
                EXPECT_EQ(&object, &Bee);
                ++Completions;
            },
            canPause, useUnscaledTime);
    }
    float Place() const { return Bee.GetTransform().GetLocalPosition().x; }

    SceneObject& Bee = SceneObject::Create("Bee");
    int Completions = 0;
};

TEST_F(InterpolationAnimationTest, ArrivesExactlyTellsOnceAndIsGone) {
    Engine::Ref<InterpolationAnimation> move = Move();
    Play(2, 0.25f);
    EXPECT_EQ(Place(), 0) << "not started yet";
    move->StartAnimation();
    // A second start must add neither speed nor another completion.
    move->StartAnimation();
    for (float place : {1, 2, 3, 4}) {
        Play(1, 0.25f);
        EXPECT_FLOAT_EQ(Place(), place);
    }
    EXPECT_EQ(Completions, 0);
    // Arrival and completion are separate frames: the callback comes in the fifth, and by then the
    // animation has destroyed itself and the reference is false.
    Play(1, 0.25f);
    EXPECT_EQ(Completions, 1);
    EXPECT_FALSE(move);
    EXPECT_TRUE(Bee.GetChildren().empty());
}

TEST_F(InterpolationAnimationTest, StoppedItLeavesTheObjectHalfWay) {
    auto& move = Move();
    move.StartAnimation();
    Play(2, 0.25f);
    move.StopAnimation(false);
    // Stopping again with the other argument must neither move the object nor call the callback.
    move.StopAnimation(true);
    Play(5, 0.25f);
    EXPECT_FLOAT_EQ(Place(), 2);
    EXPECT_EQ(Completions, 0);
}

TEST_F(InterpolationAnimationTest, TheGamesPauseHoldsOnlyThoseThatCanPause) {
    for (bool canPause : {false, true}) {
        // Each round needs the full way again, as a move without one ends at once.
        Bee.GetTransform().SetLocalPosition({});
        Move(canPause).StartAnimation();
        Play(1, 0.25f);
        Pausing::PauseManager::GetInstance().Pause();
        Play(10, 0.25f);
        EXPECT_FLOAT_EQ(Place(), canPause ? 1 : 4);
        Pausing::PauseManager::GetInstance().Resume();
        Play(10, 0.25f);
        EXPECT_FLOAT_EQ(Place(), 4);
    }
    EXPECT_EQ(Completions, 2);
}

TEST_F(InterpolationAnimationTest, HiddenOnItsWayItGoesOnWhenItIsSeenAgain) {
    auto& pauses = Pausing::PauseManager::GetInstance();
    Move(true).StartAnimation();
    Play(1, 0.25f);
    pauses.Pause();
    Bee.SetActive(false);
    Play(10, 0.25f);
    EXPECT_FLOAT_EQ(Place(), 1);
    // The pause ends while the object is still hidden. The ten frames before count for nothing, so
    // the next visible one leads from 1 to 2.
    pauses.Resume();
    Bee.SetActive(true);
    Play(1, 0.25f);
    EXPECT_FLOAT_EQ(Place(), 2);
    Play(3, 0.25f);
    EXPECT_FLOAT_EQ(Place(), 4);
    EXPECT_EQ(Completions, 1);
    EXPECT_TRUE(Bee.GetChildren().empty());
}

TEST_F(InterpolationAnimationTest, HiddenBeforeAPauseAndShownInItItWaitsForTheEnd) {
    auto& pauses = Pausing::PauseManager::GetInstance();
    Move(true).StartAnimation();
    Play(1, 0.25f);
    Bee.SetActive(false);
    pauses.Pause();
    // Being shown again must not lift a pause that began while the object was hidden.
    Bee.SetActive(true);
    Play(10, 0.25f);
    EXPECT_FLOAT_EQ(Place(), 1);
    pauses.Resume();
    Play(1, 0.25f);
    EXPECT_FLOAT_EQ(Place(), 2);
}

TEST_F(InterpolationAnimationTest, UnscaledOnesRunWhileTimeStandsStill) {
    Engine::Time::SetScale(0);
    Move(false, true).StartAnimation();
    Play(2, 0.25f);
    Engine::Time::SetScale(1);
    EXPECT_FLOAT_EQ(Place(), 2);
}

TEST_F(InterpolationAnimationTest, WithoutAWayItEndsInTheNextFrame) {
    Bee.GetTransform().SetLocalPosition({4, 0, 0});
    Move().StartAnimation();
    Play(1);
    EXPECT_EQ(Completions, 1);
}

TEST_F(InterpolationAnimationTest, TheWorldsPlaceIsReachedUnderAnyParent) {
    auto& hive = SceneObject::Create("Hive");
    hive.GetTransform().SetPosition({10, 0, 0});
    hive.GetTransform().SetEuler({0, 0, 90});
    Bee.SetParent(&hive);
    auto& move = Move();
    // Set before the start, so that the target and the zero rotation are meant in the world and
    // not in the hive's turned space.
    move.IsLocal = false;
    move.StartAnimation();
    Play(6, 0.25f);
    EXPECT_EQ(Bee.GetTransform().GetPosition(), Vector3(4, 0, 0));
    EXPECT_NEAR(Bee.GetTransform().GetEuler().z, 0, 1e-3f);
}

TEST_F(InterpolationAnimationTest, ACameraMovesAndZooms) {
    auto& camera = Bee.Add<Engine::Camera>();
    camera.SetOrthographicSize(100);
    // The one target of 50 serves both kinds of camera: the orthographic size is 75 halfway, and
    // the field of view ends at 50.
    InterpolationAnimation::InterpolateCamera(camera, {0, 0, -4}, {}, 50, 1, Linear, {}, false)
        .StartAnimation();
    Play(2, 0.25f);
    EXPECT_FLOAT_EQ(camera.GetOrthographicSize(), 75);
    EXPECT_EQ(Bee.GetTransform().GetLocalPosition(), Vector3(0, 0, -2));
    Play(3, 0.25f);
    EXPECT_EQ(camera.GetFieldOfView(), 50);
}

}  // namespace
}  // namespace Vexly::Animations::Interpolation
