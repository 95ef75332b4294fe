/*
 * Checks what a view reports to telemetry and how its components can refuse an action. The timing
 * tests follow the events and the current context while views are opened, covered and left. The
 * last test puts two guards beside the view, to see that a single refusal is enough and that it
 * doesn't keep the others from being asked.
 */
#include "flow_ui/flow/View.h"

#include "core/analytics/VexlyTelemetry.h"
#include "flow_ui/flow/FlowFixture.h"

namespace Vexly::Flow {
namespace {

using Analytics::VexlyTelemetry;

/// Refuses some actions, and notes that it was asked.
class Guard : public ViewComponent {
public:
    bool IsRefusing = false;
    int Asked = 0;

    bool OnTriggerAction(const std::string&, const Engine::TablePtr&) override {
        ++Asked;
        return !IsRefusing;
    }
};

class ViewTest : public FlowTest {
protected:
    ViewTest() {
        // The scene file names the component by its type, so it has to be registered before such a
        // scene is loaded.
        Engine::Types::Register<Guard>();
        for (const char* name : {"A", "B", "P"}) WriteView(name);
    }
    // The context is shared by the whole program and would otherwise reach into the next test.
    ~ViewTest() override { VexlyTelemetry::ClearContext(); }

    // A is reported under its context name "Meadow", B has none and is reported as "B", and P
    // isn't tracked.
    static constexpr const char* Graph = R"(
        <action key="GO_B" view="B"/> <action key="GO_A" view="A"/> <action key="CLOSE"/>
        <action key="POPUP" view="P" popup="true"/>
        <view key="A" name="A" contextName="Meadow"/> <view key="B" name="B"/>
        <view key="P" name="P" trackTelemetry="false"/>)";
};

TEST_F(ViewTest, IsTimedFromItsOpeningToItsEnd) {
    std::string events;
    auto started = VexlyTelemetry::TimedEventStarted.Add([&](auto& name, auto&) { events += "+" + name; });
    auto ended = VexlyTelemetry::TimedEventEnded.Add([&](auto& name, auto&) { events += "-" + name; });
    Launch(Graph);
    Go("POPUP");
    Go("CLOSE");
    EXPECT_EQ(events, "+Meadow") << "a popup that isn't tracked interrupts nothing";
    EXPECT_EQ(VexlyTelemetry::GetCurrentContext()->GetContextName(), "Meadow");
    Go("GO_B");
    EXPECT_EQ(events, "+Meadow-Meadow+B");
    EXPECT_EQ(VexlyTelemetry::GetCurrentContext()->GetContextName(), "B");
    // The handlers write to a local string, so they must be gone before the test returns.
    VexlyTelemetry::TimedEventStarted.Remove(started);
    VexlyTelemetry::TimedEventEnded.Remove(ended);
}

TEST_F(ViewTest, IsTimedEvenIfAPopupCoversItAtOnce) {
    // The popup is triggered from within A's own opening report, and A's context has to be set
    // regardless.
    WriteView("A", Trouble(R"("actsIn": "OnViewOpened", "action": "POPUP")"));
    Launch(Graph);
    Play(10);
    EXPECT_EQ(GetOpenViews(), "AP");
    EXPECT_EQ(VexlyTelemetry::GetCurrentContext()->GetContextName(), "Meadow");
}

TEST_F(ViewTest, AnyComponentCanRefuseAnAction) {
    WriteView("A", R"({"type": "View"}, {"type": "Guard"}, {"type": "Guard"})");
    FlowManager& flow = Launch(Graph);
    auto guards = flow.GetCurrentView()->GetObject().GetAll<Guard>();
    guards[0]->IsRefusing = true;
    EXPECT_FALSE(flow.TriggerAction("GO_B"));
    // The first guard has already refused by then, so asking doesn't stop at the first refusal.
    EXPECT_EQ(guards[1]->Asked, 1) << "everybody is asked";
    EXPECT_TRUE(FlowManager::IsTouchInputEnabled());
    guards[0]->IsRefusing = false;
    EXPECT_TRUE(flow.TriggerAction("GO_B"));
}

}  // namespace
}  // namespace Vexly::Flow
