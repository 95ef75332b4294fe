/*
 * Tests a program-wide pause and those who follow it: components told of pausing and resuming,
 * routines that hold still, a routine that waits for the pause to end, and clip players that are
 * switched off. The fixture supplies one Dozer, which writes down what it hears and also owns the
 * routines under test. Frames are advanced with Play, so step counts show exactly who moved during
 * a pause.
 */
#include "core/patterns/Context.h"
#include "core/pausing/AnimationPauseHandler.h"
#include "core/pausing/PausableBehaviour.h"
#include "core/pausing/StoppableStepper.h"
#include "core/pausing/WaitIfPaused.h"
#include "engine/Fixture.h"
#include "engine/frame/ClipPlayer.h"

namespace Vexly::Pausing {
namespace {

using Types::Steppers::StoppableStepper;

class Dozer : public PausableBehaviour {
public:
    // A question mark would betray a wrong order. OnPaused must run before the manager counts as
    // paused, and OnResumed after it has ceased to.
    void OnPaused() override { Calls += PauseManager::GetInstance().IsPaused() ? "?" : "paused "; }
    void OnResumed() override { Calls += PauseManager::GetInstance().IsPaused() ? "?" : "resumed "; }
    std::string Calls;
};

class PausingTest : public Engine::WorldTest {
protected:
    void TearDown() override {
        // The pause does not belong to the fixture, so it is undone here before the base class
        // takes the world down.
        PauseManager::GetInstance().Clear();
        Patterns::States::Context::SetPaused(false);
        WorldTest::TearDown();
    }
    Dozer& dozer = Engine::SceneObject::Create("Dozer").Add<Dozer>();
};

TEST_F(PausingTest, PausableComponentsHearOfEachPauseOnceWhileTheyAreEnabled) {
    PauseManager& manager = PauseManager::GetInstance();
    // Resuming without a pause tells nobody, and neither does the second Pause below. Switching
    // the component off and on must not register it twice.
    manager.Resume();
    dozer.SetEnabled(false);
    dozer.SetEnabled(true);
    manager.Pause();
    manager.Pause();
    manager.Resume();
    dozer.SetEnabled(false);
    manager.Pause();
    EXPECT_EQ(dozer.Calls, "paused resumed ");
}

TEST_F(PausingTest, APauseThatFailsHoldsNobody) {
    auto failing = PauseManager::Paused.Add([] { throw Engine::Error("on purpose"); });
    EXPECT_THROW(PauseManager::GetInstance().Pause(), Engine::Error);
    PauseManager::Paused.Remove(failing);
    // The component had already heard of the pause when the other handler threw, so it is told to
    // resume again.
    EXPECT_EQ(dozer.Calls, "paused resumed ");
}

Engine::Routine Count(int& steps) {
    for (;;) {
        ++steps;
        co_await Engine::NextFrame{};
    }
}

Engine::Routine CountTwice(int& steps) {
    // The counting happens in an inner routine, so holding the outer one must hold what it awaits
    // too.
    Engine::Routine inner = Count(steps);
    co_await std::move(inner);
}

TEST_F(PausingTest, PausableSteppersHoldStillAndAllCanBeStopped) {
    int pausable = 0, nested = 0, steady = 0, late = 0;
    StoppableStepper first(dozer, Count(pausable));
    StoppableStepper second(dozer, CountTwice(nested));
    StoppableStepper third = Extensions::StartStoppableStepper(dozer, Count(steady), false);
    Play(2);
    // One step is taken at the start and one in each of the two frames, which makes 3.
    EXPECT_EQ(pausable, 3);
    EXPECT_EQ(nested, 3);
    PauseManager::GetInstance().Pause();
    // Started during a pause, this routine may not even take its first step until the pause ends.
    StoppableStepper fourth(dozer, Count(late));
    Play(2);
    EXPECT_EQ(pausable, 3);
    EXPECT_EQ(late, 0);
    // The last argument, false, exempts this one from pausing: 3 + 2 = 5. Once stopped, it stays
    // at 5.
    EXPECT_EQ(steady, 5);
    third.Stop();
    PauseManager::GetInstance().Resume();
    Play(2);
    EXPECT_EQ(pausable, 5);
    EXPECT_EQ(late, 2);
    EXPECT_EQ(steady, 5);
}

Engine::Routine WaitForPlay(bool& isOver) {
    auto resumed = std::make_shared<WaitIfPaused>();
    co_await resumed;
    isOver = true;
}

TEST_F(PausingTest, ARoutineCanWaitForTheEndOfAPause) {
    bool isOver = false;
    dozer.Start(WaitForPlay(isOver));
    // Even when nothing is paused, the wait is not over at once but a frame later.
    EXPECT_FALSE(isOver);
    Play(1);
    EXPECT_TRUE(isOver);
    PauseManager::GetInstance().Pause();
    isOver = false;
    dozer.Start(WaitForPlay(isOver));
    Play(2);
    EXPECT_FALSE(isOver);
    PauseManager::GetInstance().Resume();
    Play(1);
    EXPECT_TRUE(isOver);
}

TEST_F(PausingTest, PlayingAnimationsAreHeldAndAllOthersLeftAlone) {
    AnimationPauseHandler::Initialize();
    auto& clip = Engine::CreateAsset<Engine::AnimationClip>();
    clip.SetName("Wave");
    clip.SetLength(100);
    auto newPlayer = [&] {
        auto& player = Engine::SceneObject::Create("Player").Add<Engine::ClipPlayer>();
        player.AddClip(clip);
        player.Play("Wave");
        return Engine::Ref(player);
    };
    auto playing = newPlayer(), disabled = newPlayer(), stopped = newPlayer(), destroyed = newPlayer();
    disabled->SetEnabled(false);
    stopped->Stop();
    PauseManager::GetInstance().Pause();
    EXPECT_FALSE(playing->IsEnabled());
    EXPECT_TRUE(stopped->IsEnabled());
    // This player is destroyed while it is held, so resuming must cope with one that is gone.
    DestroyNow(*destroyed);
    PauseManager::GetInstance().Resume();
    EXPECT_TRUE(playing->IsEnabled());
    // It was disabled before the pause, and resuming may enable just those players that the pause
    // itself switched off.
    EXPECT_FALSE(disabled->IsEnabled());
}

}  // namespace
}  // namespace Vexly::Pausing
