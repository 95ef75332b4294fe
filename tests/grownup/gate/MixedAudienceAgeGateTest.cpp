/*
 * Tests the gate that asks for an age without its scene: a bare object carries the gate and a
 * simple keypad that sends digits and notes whether it may be used. Digits go from the keypad's
 * `ButtonReleased` to the gate, which collects them and answers through `SetInteractable`. The
 * result shows in the gate's input, the button's picture, the telemetry, the shared `UserInfo` and
 * the saved data.
 */
#include "grownup/gate/MixedAudienceAgeGate.h"

#include "core/analytics/VexlyTelemetry.h"
#include "flow_ui/FieldSetter.h"
#include "grownup/gate/GateFixture.h"
#include "grownup/gate/UserInfo.h"

namespace Vexly::AgeGates {
namespace {

class Keypad : public Engine::Component, public UI::IAgeGateKeypad {
public:
    void SetInteractable(bool isInteractable) override { IsInteractable = isInteractable; }
    void SetOkButtonEnabled(bool) override {}
    void SetResetInputButtonEnabled(bool) override {}
    void Type(const std::string& digits) {
        // Sends a digit even while the keypad is switched off, so it is up to the gate to refuse
        // it.
        for (char digit : digits) ButtonReleased(std::string(1, digit), "");
    }

    bool IsInteractable = false;
};

class MixedAudienceAgeGateTest : public GateTest {
protected:
    MixedAudienceAgeGateTest() {
        Engine::Types::Register<Keypad>();
        auto& object = Engine::SceneObject::Create("Gate");
        // The keypad is added before the gate and to the same object. Most tests never call
        // `SetKeypad` and count on the gate using this one.
        Keys = object.Add<Keypad>();
        Gate = object.Add<MixedAudienceAgeGate>();
        Gate->SetChallengeType(AgeGateChallengeType::Age);
    }

    Engine::Ref<Keypad> Keys;
    Engine::Ref<MixedAudienceAgeGate> Gate;
};

TEST_F(MixedAudienceAgeGateTest, AnAgeHasThreeDigits) {
    Keys->Type("104");
    EXPECT_FALSE(Keys->IsInteractable);
    Keys->Type("7");
    // The 7 is dropped rather than pushing out an older digit, and taking one away lets the keypad
    // be used again.
    EXPECT_EQ(Gate->GetUserInput(), "104");
    Gate->Backspace();
    EXPECT_EQ(Gate->GetUserInput(), "10");
    EXPECT_TRUE(Keys->IsInteractable);
}

TEST_F(MixedAudienceAgeGateTest, AnotherKeypadTakesOver) {
    auto& other = Engine::SceneObject::Create("Other").Add<Keypad>();
    Gate->SetKeypad(&other);
    // Goes to the keypad that was replaced. Were it still heard, the input would be 130.
    Keys->Type("1");
    other.Type("30");
    EXPECT_EQ(Gate->GetUserInput(), "30");
}

TEST_F(MixedAudienceAgeGateTest, TheButtonLooksPressed) {
    auto draw = [] { return std::make_shared<Engine::Sprite>(std::make_shared<Engine::Texture>(2, 2)); };
    const MixedAudienceAgeGate::Checkmark checkmark{draw(), draw()};
    auto& button = Engine::SceneObject::Create("Validate").Add<Vexly::UI::VUIButton>();
    auto& image = button.GetObject().Add<Vexly::UI::VUIImage>();
    Engine::SetField(*Gate, "_validatedCheckmark", checkmark);
    Engine::SetField(*Gate, "_validateButton", Engine::Ref(button));
    Engine::SetField(*Gate, "_validateButtonImage", Engine::Ref(image));
    // The fields were set after the gate had started. Switching it off and on gives it the chance
    // to connect to its new button.
    Gate->SetEnabled(false);
    Gate->SetEnabled(true);
    Keys->Type("104");
    button.Pressed(button);
    EXPECT_EQ(image.GetSprite(), checkmark.PressedSprite);
    button.Deselected(button);
    EXPECT_EQ(image.GetSprite(), checkmark.Sprite);
    // An age that is gone again before it counts as complete doesn't light it up.
    for (int i = 0; i < 3; ++i) Gate->Backspace();
    // Typed and taken back with no `OnFrame` in between, so the gate finds an empty input when it
    // looks.
    Keys->Type("3");
    Gate->Backspace();
    Gate->OnFrame();
    EXPECT_NE(image.GetSprite(), checkmark.Sprite);
}

TEST_F(MixedAudienceAgeGateTest, ItTellsWhetherAChildPlays) {
    std::string isAdult;
    auto id =
        Analytics::VexlyTelemetry::EventLogged.Add([&](const std::string& name, const auto& parameters) {
            // Other events pass by here as well and are left out.
            if (name == "AgeGate.UserType") isAdult += parameters.at("result") + " ";
        });
    // 18 already counts as grown up: 7 gives False, 18 and 30 give True.
    for (const char* age : {"7", "18", "30"}) {
        Gate->SetChallengeType(AgeGateChallengeType::Age);
        Keys->Type(age);
        Keys->OkButtonReleased();
        EXPECT_EQ(UserInfo::GetShared().GetAge(), std::stoi(age));
        // A new gate for the next age, added before the old one is destroyed. It shares the object
        // with the same keypad, so `Keys` stays valid.
        Engine::Ref next = Gate->GetObject().Add<MixedAudienceAgeGate>();
        Engine::DestroyNow(*Gate);
        Gate = next;
    }
    // The handler refers to the local `isAdult` and mustn't outlive it.
    Analytics::VexlyTelemetry::EventLogged.Remove(id);
    EXPECT_EQ(isAdult, "False True True ");
    EXPECT_TRUE(Saving::SaveManager::GetInstance().Load(MixedAudienceAgeGate::PassedKey, false));
}

}  // namespace
}  // namespace Vexly::AgeGates
