/*
 * Checks that an exit gate keeps touches from the scene behind it only while it is open. One
 * button stands in front of a camera, and the same tap is tried after the gate is shown, opened,
 * closed, opened again and destroyed.
 */
#include "crosspromo/gate/ExitGate.h"

#include "crosspromo/HubFixture.h"
#include "engine/physics/BoxCollider.h"
#include "toolkit/touch/TouchManager.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::VexlyNetwork::Hub {
namespace {

TEST_F(HubTest, NothingBehindAnOpenGateCanBeTouched) {
    auto& camera = Engine::SceneObject::Create("Camera").Add<Engine::Camera>();
    camera.GetTransform().SetPosition({0, 0, -100});
    TouchInput::TouchManager::GetInstance().AddCamera(camera);
    Engine::SceneObject& object = Engine::SceneObject::Create("Button");
    object.Add<Engine::BoxCollider>().SetSize({100, 100, 1});
    int taps = 0;
    object.Add<UI::Components::UIButton>().ButtonFiredResponse.Add([&] { ++taps; });
    auto canTap = [&] {
        Engine::Input::Press(1, {512, 384});
        Play(1);
        Engine::Input::Release(1, {512, 384});
        Play(1);
        // Reading the count also resets it, so each call reports its own tap alone.
        return std::exchange(taps, 0) > 0;
    };

    auto gate = std::make_unique<ExitGate>();
    gate->Show([](auto) {});
    EXPECT_TRUE(canTap()) << "a gate that can't open locks nobody in";
    gate->Builder.Opened();
    EXPECT_FALSE(canTap());
    gate->Builder.Closed(AgeGates::AgeGateChallengeResult::Cancelled);
    EXPECT_TRUE(canTap());
    gate->Builder.Opened();
    // Destroyed while still open, so touches have to come back without a call of Closed.
    gate = nullptr;
    EXPECT_TRUE(canTap());
}

}  // namespace
}  // namespace Vexly::VexlyNetwork::Hub
