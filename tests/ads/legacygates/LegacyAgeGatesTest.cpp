/*
 * Exercises the keypad, the labels and a whole gate built from touch buttons. The first two tests
 * wire single components by hand and look at their direct effects. The last one writes a prefab,
 * instantiates it and types the answer of the gate's own challenge, so it covers the path from
 * button to keypad to result.
 */
#include "ads/AdsFixture.h"
#include "ads/legacygates/LegacyAgeGateUi.h"
#include "grownup/gate/AgeGate.h"
#include "touch_ui/TouchUi.h"

namespace Vexly::AgeGates::Legacy {
namespace {

using AgeGates::UI::AgeGateLabel;
using Vexly::UI::Components::UIButton;

class LegacyAgeGatesTest : public Advertising::AdsTest {
protected:
    // The prefab below names UIButton as a type in JSON, so the touch types are registered before
    // a test loads it.
    LegacyAgeGatesTest() { TouchUi::RegisterTouchUiTypes(); }
};

TEST_F(LegacyAgeGatesTest, ButtonsTypeTheirNumbers) {
    auto& keypad = Engine::SceneObject::Create("Keypad").Add<UI::LegacyAgeGateKeypad>();
    auto& seven = Engine::SceneObject::Create("Seven").Add<UIButton>();
    seven.UIButtonID = 7;
    // The empty slot keeps its place, so the button sits at index 1. Pressing -1, 0 and 2 hits
    // nothing, and pressing 1 types the button's UIButtonID, 7, rather than its index.
    keypad.SetButtons({nullptr, seven});
    std::string typed;
    keypad.ButtonReleased.Add([&](const std::string& value, const std::string&) { typed += value; });
    for (int id : {-1, 0, 1, 2}) keypad.PressButton(id);
    EXPECT_EQ(typed, "7");
    // Replacing the list must also let go of the old buttons, or firing one of them would still
    // type and give "77".
    keypad.SetButtons({});
    seven.OnButtonFire();
    EXPECT_EQ(typed, "7") << "it isn't the keypad's any more";
}

TEST_F(LegacyAgeGatesTest, EmptyLabelsAreHidden) {
    auto& labels = Engine::SceneObject::Create("Labels").Add<UI::LegacyAgeGateLabels>();
    auto& prompt = Engine::SceneObject::Create("Prompt").Add<Engine::TextMesh>();
    labels.Set(AgeGateLabel::ChallengePrompt, prompt);
    labels.SetText(AgeGateLabel::ChallengePrompt, "");
    EXPECT_FALSE(prompt.GetObject().IsActive());
    labels.SetText(AgeGateLabel::ChallengePrompt, "3 x 4");
    EXPECT_TRUE(prompt.GetObject().IsActive());
    EXPECT_EQ(prompt.GetText(), "3 x 4");
}

TEST_F(LegacyAgeGatesTest, AGateOfTouchButtonsTakesTheRightAnswer) {
    // Both strings run from 0 to 9 in step, so a button's index in NumberPadButtons equals its
    // digit. The presses at the end rely on this.
    std::string buttons, references;
    for (char digit = '0'; digit <= '9'; ++digit) {
        buttons += std::string(R"(, {"name": ")") + digit +
                   R"(", "components": [{"type": "UIButton", "UIButtonID": )" + digit + "}]}";
        // The references start their own list, so the first has no comma. The buttons follow the
        // Code child, so each of them begins with one.
        references += std::string(digit == '0' ? "" : ", ") + R"("#Gate/)" + digit + '"';
    }
    Write("Prefabs/Gate.json", R"({"name": "Gate", "components": [{"type": "SequenceAgeGateView",
        "CodeText": "#Gate/Code", "NumberPadButtons": [)" +
                                   references + R"(]}],
        "children": [{"name": "Code", "components": [{"type": "TextMesh"}]})" +
                                   buttons + "]}");
    auto& gate = Engine::Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Prefabs/Gate"));
    EXPECT_FALSE(gate.FindChild("Code")->Get<Engine::TextMesh>()->GetText().empty());
    for (char digit : gate.Get<AgeGate>()->GetChallenge()->GetAnswer())
        gate.Get<UI::LegacyAgeGateKeypad>()->PressButton(digit - '0');
    EXPECT_EQ(gate.Get<AgeGate>()->GetResult(), AgeGateChallengeResult::Success);
}

}  // namespace
}  // namespace Vexly::AgeGates::Legacy
