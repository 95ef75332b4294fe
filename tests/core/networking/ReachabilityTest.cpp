/*
 * Checks that the reachability singleton follows the device's network as frames pass, tells
 * listeners about changes, and lets developers override the network or make queries fail. The
 * device state and the preferences are shared by the whole process, so the fixture puts both back
 * after each test.
 */
#include "core/networking/VexlyInternetReachability.h"
#include "engine/Fixture.h"
#include "engine/device/Preferences.h"

namespace Vexly::Networking {
namespace {

using Engine::NetworkState;

class ReachabilityTest : public Engine::WorldTest {
protected:
    ~ReachabilityTest() override {
        Engine::DeviceInfo::SetNetwork(NetworkState::Lan);
        Engine::Preferences::DeleteAll();
    }
};

TEST_F(ReachabilityTest, FollowsTheDevicesNetwork) {
    Engine::DeviceInfo::SetNetwork(NetworkState::None);
    auto& reachability = VexlyInternetReachability::GetInstance();
    std::vector<bool> changes;
    reachability.ReachabilityChanged.Add([&](bool isReachable) { changes.push_back(isReachable); });
    Play(2);
    EXPECT_FALSE(reachability.IsInternetReachable());
    for (NetworkState state : {NetworkState::Carrier, NetworkState::Lan, NetworkState::None}) {
        Engine::DeviceInfo::SetNetwork(state);
        Play(2);
        EXPECT_EQ(reachability.IsInternetReachable(), state != NetworkState::None);
    }
    // Three switches give two events: going from Carrier to Lan leaves the internet reachable, and
    // the unreachable start is not announced.
    EXPECT_EQ(changes, (std::vector{true, false}));
}

TEST_F(ReachabilityTest, DevelopersMayPretendAnotherNetwork) {
    auto& reachability = VexlyInternetReachability::GetInstance();
    Play(2);
    reachability.SetNetworkReachability(NetworkState::None);
    EXPECT_FALSE(reachability.IsInternetReachable());
    reachability.SetNetworkReachability(NetworkState::Carrier);
    // Asked many times because failures can be made to occur at a rate; without one, no query may
    // fail.
    for (int i = 0; i < 100; ++i) EXPECT_TRUE(reachability.IsInternetReachable());
    reachability.SetFailRate(1);
    EXPECT_FALSE(reachability.IsInternetReachable());
}

}  // namespace
}  // namespace Vexly::Networking
