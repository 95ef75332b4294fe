#include "ads/AdsFixture.h"
#include "ads/legacygates/LegacyAgeGateUi.h"
#include "touch_ui/TouchUi.h"

namespace Vexly::AgeGates::Legacy {
namespace {

using AgeGates::UI::AgeGateLabel;
using Vexly::UI::Components::UIButton;

class LegacyAgeGatesTest : public Advertising::AdsTest {};

TEST_F(LegacyAgeGatesTest, ButtonsTypeTheirNumbers) {
    auto& keypad = Engine::SceneObject::Create("Keypad").Add<UI::LegacyAgeGateKeypad>();
    auto& seven = Engine::SceneObject::Create("Seven").Add<UIButton>();
    seven.UIButtonID = 7;
    keypad.SetButtons({nullptr, seven});
    std::string typed;
    keypad.ButtonReleased.Add([&](const std::string& value, const std::string&) { typed += value; });
    for (int id : {-1, 0, 1, 2}) keypad.PressButton(id);
    EXPECT_EQ(typed, "7");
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

TEST_F(LegacyAgeGatesTest, AGateOfTouchButtonsAsksItsQuestion) {
    Write("Prefabs/Gate.json", R"({"name": "Gate", "components": [
        {"type": "SequenceAgeGateView", "CodeText": "#Gate/Code", "InputLength": 3, "NumberOfFailsAllowed": 1}],
        "children": [{"name": "Code", "components": [{"type": "TextMesh"}]}]})");
    auto* original = Engine::Resources::Load<Engine::SceneObject>("Prefabs/Gate");
    ASSERT_TRUE(original);
    auto& gate = Engine::Instantiate(*original);
    EXPECT_FALSE(gate.FindChild("Code")->Get<Engine::TextMesh>()->GetText().empty());
}

}  // namespace
}  // namespace Vexly::AgeGates::Legacy
