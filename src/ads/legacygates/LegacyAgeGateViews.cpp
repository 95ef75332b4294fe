/*
 * Builds age gates from fields that content fills in. The OnCreated methods run from the most
 * derived class down: number pads add their keypad and labels, then AgeGateView adds the gate and
 * its screen and lets ConfigureChallenge adjust the challenge. While the view is enabled, the
 * gate's result is passed to OnSuccess, OnFailed or OnCancelled.
 */
#include "ads/legacygates/LegacyAgeGateViews.h"

#include "grownup/gate/challenges/TypedChallenges.h"

namespace Vexly::AgeGates::Legacy::Views {

using AgeGates::UI::AgeGateLabel;

void AgeGateView::Fields(Engine::FieldVisitor& f) {
    AgeGates::AgeGateView::Fields(f);
    f("CloseButton", CloseButton);
    f("FullScreenCloseButton", FullScreenCloseButton);
    f("LeavingNote", LeavingNote);
    f("NumberOfFailsAllowed", NumberOfFailsAllowed);
}

void AgeGateView::OnCreated() {
    AgeGate = GetObject().Add<AgeGates::AgeGate>();
    // The type has to be set before ConfigureChallenge, which asks the gate for its challenge and
    // casts it to the class it expects.
    AgeGate->SetChallengeType(GetChallengeType());
    AgeGate->SetMaxRetryCount(NumberOfFailsAllowed);
    GetObject().Add<UI::LegacyAgeGateViewUi>().SetUp(CloseButton, FullScreenCloseButton, LeavingNote);
    ConfigureChallenge();
    AgeGates::AgeGateView::OnCreated();
}

void AgeGateView::OnEnabled() {
    AgeGate->ResultReceived.AddOnce(this, &AgeGateView::OnResult);
}

void AgeGateView::OnDisabled() {
    // The gate may be gone already when the view is disabled.
    if (AgeGate) AgeGate->ResultReceived.Remove(this, &AgeGateView::OnResult);
}

void AgeGateView::OnResult(AgeGateChallengeResult result) {
    switch (result) {
        case AgeGateChallengeResult::Success:
            return OnSuccess();
        case AgeGateChallengeResult::Failed:
            return OnFailed();
        case AgeGateChallengeResult::Cancelled:
            return OnCancelled();
    }
}

void NumberAgeGateView::Fields(Engine::FieldVisitor& f) {
    AgeGateView::Fields(f);
    f("CodeText", CodeText);
    f("InputText", InputText);
    f("NumberPadButtons", NumberPadButtons);
    f.Accept("AddSpaceAfterInput");
}

/// The gate finds both on its object.
void NumberAgeGateView::OnCreated() {
    GetObject().Add<UI::LegacyAgeGateKeypad>().SetButtons(NumberPadButtons);
    auto& labels = GetObject().Add<UI::LegacyAgeGateLabels>();
    labels.Set(AgeGateLabel::ChallengePrompt, CodeText);
    labels.Set(AgeGateLabel::UserInput, InputText);
    // Comes last because it adds the gate, which needs the keypad and labels from above.
    AgeGateView::OnCreated();
}

void SequenceAgeGateView::Fields(Engine::FieldVisitor& f) {
    NumberAgeGateView::Fields(f);
    f("InputLength", InputLength);
}

void SequenceAgeGateView::ConfigureChallenge() {
    auto* challenge = dynamic_cast<Challenges::SequenceChallenge*>(AgeGate->GetChallenge());
    // With a challenge of another class the cast gives null, and InputLength has no effect.
    if (challenge) challenge->Length = InputLength;
}

void YearsAgeOldGateView::Fields(Engine::FieldVisitor& f) {
    NumberAgeGateView::Fields(f);
    f("_minimumAge", _minimumAge);
}

void YearsAgeOldGateView::ConfigureChallenge() {
    auto* challenge = dynamic_cast<Challenges::BirthYearChallenge*>(AgeGate->GetChallenge());
    // Here, too, the age from content applies only if the gate really asks for a birth year; any
    // other challenge is left as it is.
    if (challenge) challenge->MinAge = _minimumAge;
}

}  // namespace Vexly::AgeGates::Legacy::Views
