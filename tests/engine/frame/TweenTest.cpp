/*
 * Starts tweens on one object, moves the world on by frames of chosen length and compares places,
 * angles and callbacks with values worked out by hand. Tweens do their work in Play and not in the
 * call that starts them, so each test first starts, then plays, then checks. A shared counter
 * tells how many tweens came to their end. The curves themselves are checked apart, without a
 * world.
 */
#include "engine/frame/Tween.h"

#include "engine/Fixture.h"
#include "engine/base/Time.h"

namespace Engine {
namespace {

class TweenTest : public WorldTest {
protected:
    // The time scale is shared by all tests, and one of them sets it to 0.
    void TearDown() override {
        Time::SetScale(1);
        WorldTest::TearDown();
    }

    SceneObject& Bee = SceneObject::Create("Bee");
    // Must stay below Bee, from which it is initialised.
    Transform& Place = Bee.GetTransform();
    int Done = 0;
    std::function<void()> CountDone = [this] { ++Done; };
};

TEST(EaseTest, CurvesMeetTheirKnownPoints) {
    struct {
        Ease ease;
        // OutQuad at a quarter, for example, is 1 - 0.75 * 0.75 = 0.4375. InBack is below 0 at
        // first, so results aren't confined to 0 to 1.
        float atQuarter, atHalf, atThreeQuarters;
    } const cases[] = {
        {Ease::Linear, 0.25f, 0.5f, 0.75f},           {Ease::InSine, 0.0761f, 0.2929f, 0.6173f},
        {Ease::OutQuad, 0.4375f, 0.75f, 0.9375f},     {Ease::InOutQuad, 0.125f, 0.5f, 0.875f},
        {Ease::OutCubic, 0.5781f, 0.875f, 0.9844f},   {Ease::InQuart, 0.0039f, 0.0625f, 0.3164f},
        {Ease::InOutQuint, 0.0156f, 0.5f, 0.9844f},   {Ease::OutExpo, 0.8241f, 0.9697f, 0.9955f},
        {Ease::InCirc, 0.0318f, 0.134f, 0.3386f},     {Ease::InBack, -0.0641f, -0.0877f, 0.1826f},
        {Ease::OutBounce, 0.4727f, 0.7656f, 0.9727f},
    };
    for (const auto& c : cases) {
        EXPECT_NEAR(Eased(c.ease, 0.25f), c.atQuarter, 1e-3f) << static_cast<int>(c.ease);
        EXPECT_NEAR(Eased(c.ease, 0.5f), c.atHalf, 1e-3f) << static_cast<int>(c.ease);
        EXPECT_NEAR(Eased(c.ease, 0.75f), c.atThreeQuarters, 1e-3f) << static_cast<int>(c.ease);
    }
    for (auto [ease, name] : EnumNames(Ease{})) {
        EXPECT_NEAR(Eased(ease, 0), 0, 1e-3f) << name;
        EXPECT_NEAR(Eased(ease, 1), 1, 1e-3f) << name;
        // Curves made of two halves must meet in the middle without a jump.
        EXPECT_NEAR(Eased(ease, 0.4999f), Eased(ease, 0.5001f), 0.02f) << name;
    }
}

TEST_F(TweenTest, AMoveStartsWhereTheObjectIsAtTheFirstStepAndEndsExactly) {
    int steps = 0;
    Tween tween = Tweens::Move(Bee, {0.1f, 0.7f, 0}, 1).OnStep([&] { ++steps; }).OnDone(CountDone);
    // Moved after the tween was made: the way is measured from here, 3.9 to the left, and not from
    // the place at the call.
    Place.SetPosition({4, 0, 0});
    Play(1, 0.5f);
    // Without SetEase the curve is OutQuad, which has covered 0.75 of the way at half the time.
    EXPECT_FLOAT_EQ(Place.GetPosition().x, 4 - 3.9f * 0.75f);
    EXPECT_TRUE(tween.IsRunning());
    Play(1, 0.5f);
    // Compared exactly, because the last step has to set the target itself and not a rounded sum.
    EXPECT_EQ(Place.GetPosition().x, 0.1f);
    EXPECT_EQ(Place.GetPosition().y, 0.7f);
    EXPECT_FALSE(tween.IsRunning());
    Play(2);
    EXPECT_EQ(Done, 1);
    EXPECT_EQ(steps, 2);
}

TEST_F(TweenTest, WithoutLengthItEndsAtTheNextStepNotInsideTheCall) {
    float value = 0;
    Tweens::Value(Bee, 0, 5, 0, [&](float v) { value = v; }).OnDone(CountDone);
    // The object is already there, so the way is 0 and takes no time at any speed.
    Tweens::Move(Bee, Place.GetPosition(), Pace::Speed(100)).OnDone(CountDone);
    EXPECT_EQ(Done, 0);
    Play(1);
    EXPECT_EQ(Done, 2);
    EXPECT_EQ(value, 5);
}

TEST_F(TweenTest, AtASpeedTheWaySetsTheTime) {
    // The way is 50 long, which takes 2 seconds at speed 25, so one second covers half of it.
    Tweens::Move(Bee, {30, 40, 0}, Pace::Speed(25)).SetEase(Ease::Linear);
    Play(1, 1);
    EXPECT_EQ(Place.GetPosition(), Vector3(15, 20, 0));
    Play(1, 1);
    // Two legs of 10 each. After 0.5 seconds it is 5 along the first; after 1.5 seconds it has
    // gone 15, which is 5 into the second.
    Tweens::MoveAlong(Bee, {{30, 40, 10}, {30, 30, 10}}, Pace::Speed(10)).SetEase(Ease::Linear);
    Play(1, 0.5f);
    EXPECT_EQ(Place.GetPosition(), Vector3(30, 40, 5));
    Play(1, 1);
    EXPECT_EQ(Place.GetPosition(), Vector3(30, 35, 10));
    Place.SetEuler({0, 0, 350});
    // From 350 to 30 it is 40 degrees forwards, so one second at 20 gives 370, which is 10.
    Tweens::Rotate(Bee, {0, 0, 30}, Pace::Speed(20)).SetEase(Ease::Linear);
    Play(1, 1);
    EXPECT_NEAR(Place.GetEuler().z, 10, 1e-3f) << "by the shorter way";
}

TEST_F(TweenTest, ByTweensAddUpBeyondAFullTurn) {
    Place.SetEuler({0, 0, 10});
    // 405 degrees in 3 seconds are 135 a second. The full turn drops out only at the end, where 10
    // + 405 - 30 = 385 reads as 25.
    Tweens::RotateBy(Bee, {0, 0, 405}, 3).SetEase(Ease::Linear);
    Tweens::RotateBy(Bee, {0, 0, -30}, 1).SetEase(Ease::Linear);
    Tweens::ScaleBy(Bee, {0, 0, 0.5f}, 1);
    Play(1, 1);
    EXPECT_NEAR(Place.GetEuler().z, 10 + 135 - 30, 1e-2f);
    Play(2, 1);
    EXPECT_NEAR(Place.GetEuler().z, 10 + 45 - 30, 1e-2f);
    EXPECT_EQ(Place.GetLocalScale(), Vector3(1, 1, 1.5f));
}

TEST_F(TweenTest, APunchSwingsBothWaysAndEndsWhereItBegan) {
    Place.SetPosition({5, 0, 0});
    Tweens::PunchPosition(Bee, {30, 0, 0}, 0.7f, 10, 0.3f);
    float least = 5, most = 5;
    // 60 frames are one second, so the punch of 0.7 seconds is over when the last place is
    // checked.
    for (int i = 0; i < 60; ++i) {
        Play(1);
        least = std::min(least, Place.GetPosition().x);
        most = std::max(most, Place.GetPosition().x);
    }
    EXPECT_GT(most, 25);
    EXPECT_LT(most, 35);
    EXPECT_LT(least, 0);
    // This bound lies 9 below the start, which is 0.3 of the punch of 30.
    EXPECT_GT(least, -4);
    EXPECT_EQ(Place.GetPosition(), Vector3(5, 0, 0));
}

TEST_F(TweenTest, KilledTweensTellNobody) {
    auto start = [&](Object& owner) { return Tweens::Value(owner, 0, 1, 1, [](float) {}).OnDone(CountDone); };
    SceneObject& other = SceneObject::Create("Other");
    // The second tween belongs to the transform and not to the object, yet killing the object's
    // tweens must end it too.
    Tween byHandle = start(Bee), byObject = start(Place), byTag = start(other), stays = start(other);
    byTag.SetTag("fade");
    byHandle.Kill();
    EXPECT_FALSE(byHandle.IsRunning());
    Tweens::Kill(Bee);
    EXPECT_FALSE(byObject.IsRunning());
    Tweens::Kill(other, "fade");
    EXPECT_FALSE(byTag.IsRunning());
    EXPECT_TRUE(stays.IsRunning());
    DestroyNow(other);
    EXPECT_FALSE(stays.IsRunning());
    // Twice the length of the tweens, so one that survived would have counted.
    Play(2, 1);
    EXPECT_EQ(Done, 0);
}

TEST_F(TweenTest, TheLastStartedWinsAndItsEndMayStartTheNext) {
    Tweens::Scale(Bee, {2, 2, 2}, 1);
    Tweens::Scale(Bee, {3, 3, 3}, 0.5f).OnDone([this] {
        // Ends the slower tween to 2, which would still run for half a second, from inside a
        // callback of the tween step.
        Tweens::Kill(Bee);
        Tweens::Scale(Bee, {5, 5, 5}, 0.5f).OnDone([this] { Destroy(Bee); });
    });
    Play(1, 0.5f);
    EXPECT_EQ(Place.GetLocalScale(), Vector3(3, 3, 3));
    Ref<SceneObject> bee = Bee;
    Play(1, 0.5f);
    EXPECT_FALSE(bee);
}

TEST_F(TweenTest, WhatATweenHeldMayStartManyMoreAsItGoes) {
    // A shared pointer calls its deleter even when it holds null, so this code runs as soon as the
    // last owner lets go.
    std::shared_ptr<void> held(nullptr, [this](void*) {
        for (int i = 0; i < 100; ++i) Tweens::Value(Bee, 0, 1, 0, [](float) {}).OnDone(CountDone);
    });
    // Moved in, so that the tween is the only owner and the deleter runs when the tween is
    // dropped, not at the end of the test.
    Tweens::Value(Bee, 0, 1, 0, [held = std::move(held)](float) {});
    Tweens::Value(Bee, 0, 1, 3, [](float) {});
    Play(2);
    EXPECT_EQ(Done, 100);
}

TEST_F(TweenTest, OnlyUnscaledTweensRunWhileTimeStandsStill) {
    Time::SetScale(0);
    Tweens::Value(Bee, 0, 1, 1, [](float) {}).OnDone([] { FAIL(); });
    Tweens::Value(Bee, 0, 1, 1, [](float) {}).SetUnscaled().OnDone(CountDone);
    // 1.5 seconds pass, enough for both tweens if the scaled one moved at all.
    Play(3, 0.5f);
    EXPECT_EQ(Done, 1);
}

TEST_F(TweenTest, AnErrorEndsOnlyItsOwnCall) {
    Tweens::Value(Bee, 0, 1, 0, [](float) { throw Error("on purpose"); }).OnDone(CountDone);
    Play(3);
    // The error is logged once, and the tween still ends and tells so.
    EXPECT_EQ(Done, 1);
    EXPECT_EQ(Logged.Problems.size(), 1u);
}

}  // namespace
}  // namespace Engine
