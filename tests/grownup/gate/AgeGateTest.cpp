/*
 * Puts the same three demands to the kinds of gates listed at the end: a right answer opens the
 * gate, wrong ones close it, and random tapping seldom gets through. A `Question` holds what a
 * test needs to know about a kind. The first two tests open the gate by a request and answer on
 * its keypad; the third loads the gate's scene directly and steps it by hand to get through a
 * thousand rounds quickly.
 */
#include "grownup/gate/AgeGate.h"

#include "engine/base/Random.h"
#include "engine/content/SceneLoader.h"
#include "grownup/gate/AccessCodeAgeGate.h"
#include "grownup/gate/GateFixture.h"

namespace Vexly::AgeGates {
namespace {

using enum AgeGateChallengeType;

// One kind of gate with the answers to give. Answers left empty are worked out from the challenge
// in `Answer`.
struct Question {
    AgeGateChallengeType Type;
    /// Empty where the gate tells it.
    const char* Right = "";
    const char* Wrong = "";
    /// How many of a hundred gates random fingers may pass. What leads out of the game has to be among the
    /// hard ones.
    int LargestShare = 5;
};

// The test library finds this by its name and uses it to print the parameter when a test fails.
void PrintTo(const Question& question, std::ostream* stream) {
    *stream << Engine::NameOf(question.Type);
}

class AgeGateQuestionTest : public GateTest, public testing::WithParamInterface<Question> {
protected:
    static void Type(const std::string& digits) {
        // Relies on the keypad's order: the button at index 7 is the digit 7.
        for (char digit : digits) GetKeypad().PressButton(digit - '0');
        GetKeypad().OkButtonReleased();
    }
    static void Tap(const std::function<bool(const std::string&)>& isWanted) {
        const auto& buttons = GetKeypad().GetButtons();
        for (std::size_t i = 0; i < buttons.size(); ++i) {
            // Hidden buttons are passed over even if their caption fits. The first fitting one is
            // pressed, and with none nothing happens.
            if (buttons[i]->GetObject().IsActiveInScene() && isWanted(buttons[i]->GetText()->GetValue()))
                return GetKeypad().PressButton(static_cast<int>(i));
        }
    }
    static void Answer(const AgeGate& gate, bool isRight) {
        const std::string answer = gate.GetChallenge()->GetAnswer();
        // An answer that starts with a digit is typed, as is one the gate keeps to itself and
        // returns as empty. Anything else is the caption of a button. The cast is needed because
        // `isdigit` isn't defined for negative characters.
        const bool isTyped = answer.empty() || std::isdigit(static_cast<unsigned char>(answer[0]));
        // For a wrong answer this picks the first button whose caption differs from the answer.
        if (!isTyped) return Tap([&](const std::string& caption) { return (caption == answer) == isRight; });
        // Without a wrong answer of its own, a gate gets zeros of the same length: 00 in place of
        // 42.
        if (!isRight) return Type(*GetParam().Wrong ? GetParam().Wrong : std::string(answer.size(), '0'));
        Type(*GetParam().Right ? GetParam().Right : answer);
    }
};

TEST_P(AgeGateQuestionTest, ARightAnswerOpensItOnce) {
    AgeGateBuilder builder;
    builder.ChallengeType = GetParam().Type;
    Answer(Open(builder), true);
    Play(90);
    EXPECT_EQ(Results, "succeeded closed:Success ");
    EXPECT_EQ(GetOpenViews(), "A");
}

TEST_P(AgeGateQuestionTest, WrongAnswersCloseIt) {
    AgeGateBuilder builder;
    builder.ChallengeType = GetParam().Type;
    const AgeGate& gate = Open(builder);
    // Some gates may end at the first mistake and others ask again, so the second answer is given
    // just where no result has come yet.
    for (int attempt = 0; attempt < 2 && Results.empty(); ++attempt) {
        Answer(gate, false);
        Play(90);
    }
    EXPECT_EQ(Results, "failed closed:Failed ");
    EXPECT_EQ(GetOpenViews(), "A");
}

TEST_P(AgeGateQuestionTest, RandomFingersSeldomPass) {
    Engine::SceneLoader::Load("AgeGate", Engine::LoadMode::Additive);
    AgeGate& gate = *Engine::FindComponent<AgeGate>();
    int passed = 0;
    int ended = 0;
    gate.ResultReceived.Add([&](AgeGateChallengeResult result) {
        ++ended;
        if (result == AgeGateChallengeResult::Success) ++passed;
    });
    auto ask = [&] {
        gate.SetChallengeType(GetParam().Type);
        // Without the delay a result can arrive in the next `OnFrame`, with no time played.
        gate.GetChallenge()->MessageDisplayDelayDuration = 0;
    };
    // A fixed seed makes each run tap the same buttons, so the shares below don't vary.
    Engine::Random::Seed(1);
    ask();
    for (int taps = 0; ended < 1000 && taps < 200000; ++taps) {
        const auto& button = GetKeypad().GetButtons()[Engine::Random::Index(GetKeypad().GetButtons().size())];
        if (!button->GetObject().IsActiveInScene()) continue;
        button->Released(*button);
        if (Engine::Random::Range(0, 4) == 0) GetKeypad().OkButtonReleased();
        const int endedBefore = ended;
        gate.OnFrame();
        if (ended != endedBefore) ask();
    }
    // The loop also ends after 200000 taps. This makes sure that it was the rounds that ran out,
    // or the share would mean little.
    ASSERT_EQ(ended, 1000);
    // A share out of a hundred, times ten for a thousand rounds: 5 allows 50 passes.
    EXPECT_LE(passed, GetParam().LargestShare * 10);
}

// The access code is the one that `GateTest` writes into the settings. Age has a share of 100, so
// its random passes aren't limited.
INSTANTIATE_TEST_SUITE_P(
    All, AgeGateQuestionTest,
    testing::Values(Question{Default}, Question{Age, "30", "120", 100}, Question{BirthYear, "1980", "2020"},
                    Question{Multiplication, "", "", 10}, Question{Sequence}, Question{Shape, "", "", 45},
                    Question{CustomMixedAudienceGate}, Question{ShapeImage, "", "", 45},
                    Question{AccessCode, "24680", "13579"}, Question{ExitGate, "", "", 25},
                    Question{ExitShapeImage, "", "", 25}),
    [](const auto& question) { return std::string(Engine::NameOf(question.param.Type)); });

}  // namespace
}  // namespace Vexly::AgeGates
