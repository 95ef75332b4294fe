/*
 * Prepares the questions that are answered by typing and judges some of the replies. Reset fills
 * Title and, where there is more to say, Prompt; for the digit sequence, the product and the
 * access code it also leaves the expected text in _answer. The birth year and the age have no
 * single right answer, so they are parsed and held against a range, and an accepted one may be
 * kept as a birth year in the shared UserInfo. SetUp touches only the screen.
 */
#include "grownup/gate/challenges/TypedChallenges.h"

#include <fmt/format.h>

#include "core/extensions/Convert.h"
#include "engine/base/Random.h"
#include "grownup/gate/AccessCodeAgeGate.h"
#include "grownup/gate/AgeGateUtilities.h"
#include "grownup/gate/UserInfo.h"
#include "grownup/gate/ui/AgeGateViewUi.h"

namespace Vexly::AgeGates::Challenges {

using AgeGateUtilities::GetLocalizedText;

namespace {

// Count is deduced from the table, so a factor can be added or taken out without a change here.
template <std::size_t Count>
int Draw(const int (&numbers)[Count]) {
    return numbers[Engine::Random::Index(Count)];
}

}  // namespace

void SequenceChallenge::SetUp(UI::AgeGateViewUi& ui, const Engine::TablePtr& parameters) {
    ui.ChangeLayer(parameters);
}

void SequenceChallenge::Reset() {
    // Both strings are appended to below, so without this a second Reset would lengthen the former
    // question.
    _answer.clear();
    Prompt.clear();
    for (int i = 0; i < Length; ++i) {
        std::string digit = std::to_string(Engine::Random::Range(0, 10));
        // The player reads words but types digits: draws of 4, 0, 7 and 1 show four texts joined
        // by commas and expect "4071".
        Prompt += (Prompt.empty() ? "" : ", ") + GetLocalizedText("AGEGATE_" + digit);
        _answer += digit;
    }
    Title = GetLocalizedText("AGEGATE_NUMBERS");
}

void MultiplicationChallenge::Reset() {
    constexpr int firstFactors[] = {2, 3, 4, 6, 7, 8, 9};
    constexpr int secondFactors[] = {2, 10};
    const std::string previous = _answer;
    int first = 0;
    int second = 0;
    // At least one draw is made, as _answer equals previous at the start. After "12", drawing 6
    // and 2 again repeats the loop, while 7 and 10 end it with "70". The limit of 200 keeps bad
    // luck from hanging the game.
    for (int draws = 0; draws < 200 && _answer == previous; ++draws) {
        first = Draw(firstFactors);
        second = Draw(secondFactors);
        _answer = std::to_string(first * second);
    }
    // Only the order on screen changes; the product is already in _answer and is the same both
    // ways.
    if (Engine::Random::Range(0, 2) == 1) std::swap(first, second);
    Prompt = fmt::format("{} x {} = ?", Localize(first), Localize(second));
    Title = GetLocalizedText("AGEGATE_MULTIPLICATION");
}

/// Some languages have digits of their own.
std::string MultiplicationChallenge::Localize(int number) {
    const std::string digits = std::to_string(number);
    std::string text;
    for (char digit : digits)
        text += Vexly::UI::VUIText::GetLocalizedText(std::string("AGEGATE_DIGIT_") + digit, "");
    // Digits are looked up one by one, 10 as a 1 and a 0. Plain digits are the fallback only when
    // none of them gave a text.
    return text.empty() ? digits : text;
}

void BirthYearChallenge::SetUp(UI::AgeGateViewUi& ui, const Engine::TablePtr&) {
    // Reset sets no Prompt for this question, so its place on the screen is switched off.
    ui.HideChallengePrompt();
}

void BirthYearChallenge::Reset() {
    Title = GetLocalizedText("AGEGATE_YOB");
}

bool BirthYearChallenge::IsValidResponse(const std::string& input) {
    const auto year = Extensions::Convert<int>(input);
    if (!year) return false;
    // Only calendar years count, not birthdays: in 2030 the year 2016 gives 14 and passes the
    // adult limit of 14, while 2017 gives 13 and passes only for a mixed audience with a low
    // enough MinAge.
    const int age = UserInfo::GetCurrentYear() - *year;
    if (age > MaxAge || age < (MixedAudienceChallenge ? MinAge : AdultAge)) return false;
    if (MixedAudienceChallenge) UserInfo::GetShared().SetBirthYear(*year);
    return true;
}

void MixedAudienceChallenge::Reset() {
    Title = GetLocalizedText("AGEGATE_DISABLE_ADS");
    Prompt = GetLocalizedText("AGEGATE_AGE");
}

AgeGateChallengeResponse MixedAudienceChallenge::Attempt(const std::string& value) {
    // An empty or overlong input isn't judged at all, whereas a number out of range or a text that
    // is no number fails.
    if (value.empty() || value.size() > AgeLength) return AgeGateChallengeResponse::None;
    const auto age = Extensions::Convert<int>(value);
    if (!age || *age < MinAge || *age > MaxAge) return AgeGateChallengeResponse::Fail;
    // The year is an estimate: 30 typed in 2030 is kept as 2000, though somebody whose birthday is
    // still to come was born in 1999.
    UserInfo::GetShared().SetBirthYear(UserInfo::GetCurrentYear() - *age);
    return AgeGateChallengeResponse::Success;
}

void AccessCodeChallenge::Reset() {
    const auto* setting = AccessCodeAgeGate::GetInstance();
    // Read anew at each Reset, so a changed setting counts from then on. GetAnswer hides this
    // value from callers, which also keeps the debug display empty.
    _answer = setting ? setting->AccessCode : "";
    AttemptsCount = 1;
    SetMaxRetryCount(0);
    Title = "Please Enter Access Code";
}

}  // namespace Vexly::AgeGates::Challenges
