/*
 * Shows an object only while there is a network. The state is set to None first, so the object
 * goes inactive as soon as the component is added, and it must still hear the change while
 * inactive.
 */
#include "touch_ui/panels/ToggleInternet.h"

#include "core/networking/VexlyInternetReachability.h"
#include "touch_ui/TouchUiFixture.h"

namespace Vexly::UI::Components {
namespace {

using ToggleInternetTest = TouchUiTest;

TEST_F(ToggleInternetTest, ComesAndGoesWithTheInternet) {
    auto& reachability = Networking::VexlyInternetReachability::GetInstance();
    reachability.SetNetworkReachability(Engine::NetworkState::None);
    Engine::SceneObject& object = Engine::SceneObject::Create("News");
    object.Add<ToggleInternet>();
    EXPECT_FALSE(object.IsActive());
    reachability.SetNetworkReachability(Engine::NetworkState::Lan);
    EXPECT_TRUE(object.IsActive());
}

}  // namespace
}  // namespace Vexly::UI::Components
