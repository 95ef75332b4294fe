#pragma once

#include <string>

#include "engine/base/Value.h"
#include "online/downloads/DurationTracker.h"

namespace Vexly::AgeGates {

namespace UI {
class AgeGateViewUi;
}

/// What an attempt comes to. None when it wasn't complete yet, and doesn't count.
enum class AgeGateChallengeResponse { None, Fail, Success, Retry };

namespace Challenges {

/// A question that grown-ups can answer and young children can't.
class AgeGateChallenge {
public:
    static constexpr int DefaultMinAge = 0;
    static constexpr int DefaultMaxAge = 114;

    /// What the keypad offers.
    struct Keys {
        bool EnableResetInputButton = false;
        bool EnableOkButton = false;
        /// Every key attempts all that was typed.
        bool ChallengeOnButtonPress = true;
        /// No limit when negative.
        int MaxInputLength = -1;
    };

    AgeGateChallenge() : AgeGateChallenge(Keys{}) {}
    virtual ~AgeGateChallenge() = default;

    const Keys KeypadKeys;

    // Over all questions that were asked.

    int AttemptsCount = 0;
    int FailedAttemptsCount = 0;

    std::string Prompt;
    std::string Title;
    std::string TopTitle;
    std::string MiddleTitle;
    /// In seconds; the gate's own when negative.
    float MessageDisplayDelayDuration = -1;

    /// How many attempts there are, the first one included.
    virtual int GetMaxRetryCount() const { return _maxRetryCount; }
    void SetMaxRetryCount(int count) { _maxRetryCount = count; }

    /// For developers to see. Empty when several answers are right, or the answer is a secret.
    virtual std::string GetAnswer() const { return _answer; }

    /// Makes the screen its own, before the first question. The parameters are those of the request.
    virtual void SetUp(UI::AgeGateViewUi& /*ui*/, const Engine::TablePtr& /*parameters*/) {}
    /// Asks another question.
    virtual void Reset() = 0;
    virtual AgeGateChallengeResponse Attempt(const std::string& value);

protected:
    explicit AgeGateChallenge(const Keys& keys);

    /// Whether it can be judged already.
    virtual bool IsComplete(const std::string& input) const { return input.size() == _answer.size(); }
    virtual bool IsValidResponse(const std::string& input) { return input == _answer; }

    std::string _answer;

private:
    void ReportAttempt(AgeGateChallengeResponse response);

    int _maxRetryCount = 2;
    Downloads::Requests::DurationTracker _attemptTimer;
};

}  // namespace Challenges

}  // namespace Vexly::AgeGates
