/*
 * Loads flow graphs from short XML texts and checks the data that comes out, without launching a
 * flow. Load writes the text to a file and reads it back by its resource name, giving either a
 * graph or nothing. Faults that don't stop the loading are looked up in the log, so many tests
 * check both the data and the messages.
 */
#include "flow_ui/flow/FlowGraph.h"

#include "flow_ui/flow/FlowFixture.h"

namespace Vexly::Flow {
namespace {

using Engine::Value;

class FlowGraphTest : public FlowTest {
protected:
    std::optional<FlowManagerXMLData> Load(const std::string& text, const FlowOptions& options = {}) {
        // Every call uses the same file name. Without this, a second text could be answered with
        // the graph kept from the first.
        Engine::Resources::Clear();
        Write("Graph.xml", text);
        return FlowManagerXMLData::Load("Graph", options);
    }
};

TEST_F(FlowGraphTest, AViewInheritsFromOneFurtherDown) {
    // B comes before its base A, so the order in the file mustn't matter. The flag with spaces and
    // a capital letter has to count as true.
    auto graph = Load(R"(<flow>
        <view key="B" base="A" clearActionQueue=" True "><action key="GO" view="OWN"/></view>
        <view key="A" name="Base" defaultAction="BACK" exitsOnBack="true" trackTelemetry="false">
            <action key="GO" view="INHERITED"/> <action key="STAY"/>
            <parameter key="size" type="int">1,000</parameter> <parameter key="speed" type="float">2.5</parameter>
            <parameter key="odd" type="colour">red</parameter>
        </view></flow>)");
    ASSERT_TRUE(graph);
    const ViewNode& view = graph->Views.at("B");
    EXPECT_EQ(view.Name, "Base");
    EXPECT_EQ(view.ContextName, "Base");
    EXPECT_EQ(view.DefaultAction, "BACK");
    EXPECT_TRUE(view.ExitsOnBack && view.ClearActionQueue);
    EXPECT_TRUE(view.TrackTelemetry) << "each view says this for itself";
    // The view's own action wins over the inherited one with the same key, while the others are
    // taken over from the base.
    EXPECT_EQ(view.GetAction("GO")->GetDestination(), "OWN");
    EXPECT_FALSE(view.GetAction("STAY")->View);
    // The comma is read as a separator of thousands, not as the end of the number.
    EXPECT_EQ(*view.Parameters.Find("size"), Value(1000));
    EXPECT_EQ(*view.Parameters.Find("speed"), Value(2.5f));
    // A parameter of an unknown type is still there, but holds no value.
    EXPECT_TRUE(view.Parameters.Find("odd")->IsNone());
}

TEST_F(FlowGraphTest, TheFirstOfTwoStays) {
    auto graph = Load(R"(<flow>
        <action key="GO" view="A"><parameter key="ACTION" type="string">MINE</parameter></action>
        <action key="GO" view="B"/>
        <view key="A" name="First"/> <view key="A" name="Second"/> <view key="C" base="GONE"/> <view key="B"/>
        </flow>)");
    ASSERT_TRUE(graph);
    EXPECT_EQ(graph->FlowActions.at("GO").GetDestination(), "A");
    // The action's own key is stored under this name and replaces what the graph says there.
    EXPECT_EQ(*graph->FlowActions.at("GO").Parameters.Find("ACTION"), Value("GO"));
    EXPECT_EQ(graph->Views.at("A").Name, "First");
    // The first A and B are left. C is dropped because its base doesn't exist, and the log reports
    // it as remaining.
    EXPECT_EQ(graph->Views.size(), 2u);
    EXPECT_TRUE(Logged.HasProblem("There are remaining views"));
}

TEST_F(FlowGraphTest, OptionsStayUntilTheyAreMentioned) {
    FlowOptions options;
    options.PopupDepth = -8;
    auto graph = Load(R"(<flow loadingDepth="-50" popupDepth="" overlayOffset=""/>)", options);
    ASSERT_TRUE(graph);
    EXPECT_EQ(graph->Options.LoadingDepth, -50);
    // An empty attribute counts as not mentioned, so the value handed in stays.
    EXPECT_EQ(graph->Options.PopupDepth, -8);
    EXPECT_EQ(graph->Options.OverlayOffset, 0);
}

TEST_F(FlowGraphTest, AMisspeltAttributeIsNamedAndTheRestCounts) {
    auto graph = Load(R"(<flow><action key="GO" view="A" popop="true"/></flow>)");
    ASSERT_TRUE(graph);
    EXPECT_EQ(graph->FlowActions.at("GO").View, "A");
    // The unknown attribute is reported, but the action is kept.
    EXPECT_TRUE(Logged.HasProblem("Graph, line 1: nothing reads \"popop\""));
}

TEST_F(FlowGraphTest, AWayThatLeadsNowhereIsAnError) {
    ASSERT_TRUE(Load(R"(<flow><action key="GO" view="A"/><action key="STAY"/><action key="RUN" view="AA"/>
        <view key="A" defaultAction="GO"><action key="HIDE" view="BB"/></view>
        <view key="B" defaultAction="BAKC"/></flow>)"));
    EXPECT_TRUE(Logged.HasProblem("Graph: the action RUN leads to the view AA, which isn't there"));
    EXPECT_TRUE(Logged.HasProblem("Graph, view A: the action HIDE leads to the view BB"));
    EXPECT_TRUE(Logged.HasProblem("Graph, view B: there is no action BAKC"));
    // Exactly three, so the rest is in order: an action may lead to no view, and a view's default
    // action may be one of the flow's.
    EXPECT_EQ(Logged.Problems.size(), 3u);
}

TEST_F(FlowGraphTest, ADamagedGraphIsAnErrorWithItsPath) {
    // In turn: an element that isn't closed, a view without a key, a flag that is neither true nor
    // false, and a depth that isn't a number.
    for (const char* text :
         {"<flow>", R"(<flow><view name="A"/></flow>)", R"(<flow><action key="GO" popup="maybe"/></flow>)",
          R"(<flow popupDepth="deep"/>)"}) {
        // The expected message is the same for every text, so one left from the round before would
        // hide a missing one.
        Logged.Problems.clear();
        EXPECT_FALSE(Load(text)) << text;
        EXPECT_TRUE(Logged.HasProblem("The flow graph \"Graph\" can't be read")) << text;
    }
}

}  // namespace
}  // namespace Vexly::Flow
