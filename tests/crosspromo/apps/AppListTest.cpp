/*
 * Checks how a list of apps is put in order: where the pinned app goes, and with which app a cycle
 * begins. Both tests run through tables of cases, and the second saves and loads the place of a
 * cycle.
 */
#include "crosspromo/apps/AppList.h"

#include <fmt/ranges.h>

#include "core/configurations/ConfigurationFixture.h"
#include "crosspromo/apps/AppCycle.h"

namespace Vexly::VexlyNetwork::Hub {
namespace {

class AppListTest : public Configurations::ConfigurationTest {};

TEST_F(AppListTest, ThePinnedAppIsTheFifthOrTheLast) {
    struct {
        AppList apps;
        // The whole list as expected after pinning, joined by spaces.
        const char* pinned;
    } cases[] = {{{"A", "B", "G", "D", "E", "PIN", "F"}, "A B G D PIN E F"},
                 {{"A", "B", "PIN", "C", "D", "E"}, "A B C D PIN E"},
                 {{"A", "PIN", "B"}, "A B PIN"},
                 {{"PIN", "A", "B", "G", "D"}, "A B G D PIN"},
                 {{"PIN"}, "PIN"},
                 {{}, ""}};
    // Not const, because Pin rearranges the list itself.
    for (auto& [apps, pinned] : cases) {
        AppLists::Pin(apps);
        EXPECT_EQ(fmt::format("{}", fmt::join(apps, " ")), pinned);
    }
}

TEST_F(AppListTest, ACycleGoesOnAsLongAsItsTypeSays) {
    using enum VexlyNetworkHubCycle::eType;
    struct {
        const char* name;
        int inThisRun;
        int inTheNext;
    } cases[] = {{"noCycle", 0, 0}, {"SessionCycle", 1, 0}, {"resumecycle", 1, 1}, {"Any", 0, 0}, {"", 0, 0}};
    for (const auto& [name, inThisRun, inTheNext] : cases) {
        // Upper and lower case don't matter in a name. Unknown and empty names stay at the first
        // app, just as "noCycle" does.
        AppCycle cycle{VexlyNetworkHubCycle::CycleType(name), "Place"};
        cycle.MoveOn(3);
        cycle.Save();
        cycle.Load(3);
        EXPECT_EQ(cycle.Index, inThisRun) << name;
        // A new object for the same place acts as the next run: a session cycle starts at 0 again,
        // a resumed one goes on at 1.
        AppCycle next{cycle.Type, "Place"};
        next.Load(3);
        EXPECT_EQ(next.Index, inTheNext) << name;
        // With a single app the saved index 1 would lie beyond the end.
        next.Load(1);
        EXPECT_EQ(next.Index, 0) << name;
    }
}

}  // namespace
}  // namespace Vexly::VexlyNetwork::Hub
