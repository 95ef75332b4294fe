/*
 * Wires the buttons below a screen to age gates by their names: a name that parses as a challenge
 * type opens that gate, and two further names lead to an age question under another flow action
 * and to the rating prompt. A gate is built afresh for each opening and logs its result when it
 * closes. Meanwhile a check on each frame looks up the answers of the gates it finds and logs the
 * way to give them.
 */
#include "samples/GateSample.h"

#include "core/debugging/Devevid.h"
#include "core/extensions/EnumExtensions.h"
#include "engine/content/Resources.h"
#include "grownup/gate/AccessCodeAgeGate.h"
#include "grownup/rating/RateThisAppManager.h"

namespace GateSample {

using namespace Engine;
using namespace Vexly::AgeGates;
using Vexly::Debugging::Devevid;
using Vexly::UI::VUIButton;

void Gates::OnFirstFrame() {
    AccessCodeAgeGate::GetInstance()->AccessCode = "24680";
    for (auto* button : GetObject().GetAllBelow<VUIButton>()) {
        const auto type = Vexly::Extensions::ParseEnum<AgeGateChallengeType>(button->GetName());
        // The type is captured by value, because the loop's variable is gone when the button is
        // released.
        if (type) button->Released.Add([type](auto&) { Open(*type, "GO_TO_AGE_GATE"); });
        if (button->GetName() == "MixedAudience")
            button->Released.Add(
                [](auto&) { Open(AgeGateChallengeType::Age, "GO_TO_MIXED_AUDIENCE_AGE_GATE"); });
        if (button->GetName() == "Rating")
            button->Released.Add(
                [](auto&) { Vexly::Ratings::RateThisAppManager::GetInstance().TriggerRateThisApp(); });
    }
}

void Gates::Open(AgeGateChallengeType type, const char* action) {
    AgeGateBuilder gate;
    gate.ChallengeType = type;
    gate.FlowAction = action;
    gate.ChallengeParameters->Set(ChallengeParameters::AppName, "Animals of the Sea");
    gate.ChallengeParameters->Set(ChallengeParameters::Image, Value::Object<ChallengeParameters::Texture>(
                                                                  Resources::Load<Texture>("Samples/Ocean")));
    gate.Closed.Add([type](AgeGateChallengeResult result) {
        Devevid::Log(std::string(NameOf(type)) + " ended: " + std::string(NameOf(result)));
    });
    gate.ShowAgeGate();
}

void Gates::OnFrame() {
    std::string keys = FindRightKeys();
    // An empty result is stored too, so the same answer is logged again when a later gate asks for
    // it.
    if (keys == _rightKeys) return;
    if (!keys.empty()) Devevid::Log("Right:" + keys);
    _rightKeys = std::move(keys);
}

// A button that shows the answer wins at once, and digits gathered from earlier gates are dropped.
// Otherwise the answer is spelled out: "42" gives " Key4 Key2".
std::string Gates::FindRightKeys() {
    std::string keys;
    for (const auto* gate : FindComponents<AgeGate>()) {
        const std::string answer = gate->GetChallenge() ? gate->GetChallenge()->GetAnswer() : "";
        for (const auto* button : gate->GetObject().GetAllBelow<VUIButton>()) {
            if (!answer.empty() && button->GetText() && button->GetText()->GetValue() == answer)
                return " " + button->GetName();
        }
        for (char digit : answer) keys += std::string(" Key") + digit;
    }
    return keys;
}

void Register() {
    Types::Register<Gates>();
}

}  // namespace GateSample
