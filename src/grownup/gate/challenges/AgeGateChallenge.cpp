/*
 * Judges an answer, counts the attempt and reports it, while subclasses decide what is complete
 * and what is right.
 */
#include "grownup/gate/challenges/AgeGateChallenge.h"

#include "grownup/gate/AgeGateTelemetry.h"

namespace Vexly::AgeGates::Challenges {

using enum AgeGateChallengeResponse;

AgeGateChallenge::AgeGateChallenge(const Keys& keys) : KeypadKeys(keys) {
    _attemptTimer.Begin();
}

AgeGateChallengeResponse AgeGateChallenge::Attempt(const std::string& value) {
    // Unfinished input leaves the counters, the timer and the telemetry alone.
    if (value.empty() || !IsComplete(value)) return None;
    ++AttemptsCount;
    AgeGateChallengeResponse response = Success;
    // With a limit of 2, the first wrong answer makes 1 < 2, a Retry; the second makes 2 < 2
    // false, a Fail.
    if (!IsValidResponse(value)) response = ++FailedAttemptsCount < GetMaxRetryCount() ? Retry : Fail;
    ReportAttempt(response);
    return response;
}

void AgeGateChallenge::ReportAttempt(AgeGateChallengeResponse response) {
    using Keys = AgeGateTelemetry::Keys;
    // A Retry leaves the timer running, so the duration covers all attempts since construction,
    // cut to whole seconds.
    double seconds = response == Retry ? _attemptTimer.CurrentTimeElapsed() : _attemptTimer.End();
    AgeGateTelemetry::AddProperty(Keys::Duration, std::to_string(static_cast<std::int64_t>(seconds)));
    AgeGateTelemetry::AddProperty(Keys::Attempts, std::to_string(AttemptsCount));
    AgeGateTelemetry::AddProperty(Keys::AttemptResult, response == Success ? "Succeed" : "Failed");
    AgeGateTelemetry::AttemptAgeGate();
}

}  // namespace Vexly::AgeGates::Challenges
