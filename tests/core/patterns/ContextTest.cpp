/*
 * Checks how a Context moves through its states: a state begins, runs, and once done is ended in a
 * later frame and followed by the state whose id it names. The steps append to one shared text, so
 * the order of calls and the frame they fall in can be compared exactly. Pausing and answers that
 * arrive after their run has ended are covered too.
 */
#include "core/patterns/Context.h"

#include "core/pausing/PauseManager.h"
#include "engine/Fixture.h"

namespace Vexly::Patterns::States {
namespace {

std::string Calls;

// Writes down its calls and, as IsShort is set, is done after its first update.
class Step : public State {
public:
    void OnBegin() override {
        State::OnBegin();
        Calls += GetStateId() + " begins, ";
    }
    void OnEnd() override {
        State::OnEnd();
        Calls += GetStateId() + " ends, ";
    }
    void UpdateState() override {
        Calls += GetStateId() + " runs, ";
        SetDone(IsShort);
    }
    using State::WhileRunning;
    bool IsShort = true;
};

class ContextTest : public Engine::WorldTest {
protected:
    void SetUp() override { Calls.clear(); }
    void TearDown() override {
        // Done while the world still exists, so that no pause outlasts the test.
        Pausing::PauseManager::GetInstance().Resume();
        WorldTest::TearDown();
    }

    Step& NewState(const std::string& id, const std::string& next) {
        Step& state = object.Add<Step>();
        state.SetStateId(id);
        state.SetNextStateID(next);
        return state;
    }
    Context& NewContext(std::vector<Engine::Ref<State>> states) {
        // The object is inactive while the Context is added, so the Context becomes active with
        // its list of states already filled.
        object.SetActive(false);
        auto& context = object.Add<Context>();
        context.States = std::move(states);
        object.SetActive(true);
        return context;
    }

    Engine::SceneObject& object = Engine::SceneObject::Create("Machine");
};

TEST_F(ContextTest, ADoneStateIsFollowedInTheNextFrameUntilNobodyFollows) {
    Step& a = NewState("a", "b");
    // The two empty entries are dropped, but both states named b stay. The first of them is the
    // one found: its successor does not exist, so the machine stops, whereas the second would have
    // led back to a.
    Context& context = NewContext({nullptr, nullptr, a, NewState("b", "nowhere"), NewState("b", "a")});
    EXPECT_EQ(context.States.size(), 3u);
    EXPECT_EQ(a.GetCurrentContext(), &context);
    int ends = 0;
    a.OnStateDone = [&] { ++ends; };
    // Being done from the start does not skip the update: a still runs once before it ends.
    a.OnStateBegin = [](State& state) { state.SetDone(true); };
    context.SetCurrentState("a");
    Play(1);
    EXPECT_EQ(Calls, "a begins, a runs, ");
    Play(3);
    EXPECT_EQ(Calls, "a begins, a runs, a ends, b begins, b runs, b ends, ");
    EXPECT_EQ(context.GetCurrentState(), nullptr);
    EXPECT_EQ(context.GetPreviousStateId(), "b");

    context.SetCurrentState("a");
    Play(2);
    // Counts both runs of a: the callback is heard once in total.
    EXPECT_EQ(ends, 1);
}

TEST_F(ContextTest, ThePauseHoldsEveryMachine) {
    // The state follows itself, so without the pause each further frame would add an end, a begin
    // and a run.
    Context& context = NewContext({NewState("a", "a")});
    context.SetCurrentState("a");
    Play(1);
    Pausing::PauseManager::GetInstance().Pause();
    Play(2);
    EXPECT_EQ(Calls, "a begins, a runs, ");
    Pausing::PauseManager::GetInstance().Resume();
    Play(1);
    EXPECT_EQ(Calls, "a begins, a runs, a ends, a begins, a runs, ");
}

TEST_F(ContextTest, AnAnswerReachesOnlyTheRunThatAskedForIt) {
    Step& a = NewState("a", "a");
    Context& context = NewContext({a});
    context.SetCurrentState("a");
    int answers = 0;
    // The wrapper belongs to the run in which it was made. Setting the same state again starts a
    // new run, and the old wrapper then does nothing, though the state and its id are the same.
    auto answer = a.WhileRunning([&] { ++answers; });
    answer();
    context.SetCurrentState("a");
    answer();
    EXPECT_EQ(answers, 1);
}

}  // namespace
}  // namespace Vexly::Patterns::States
