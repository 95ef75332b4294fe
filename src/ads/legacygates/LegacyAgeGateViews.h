/*
 * Declares age gate screens in which the base class holds the engine hooks, the buttons and the
 * limit on failures, while a subclass supplies the question. GetChallengeType is pure virtual, so
 * neither the base nor the digit pad view can be created by itself; the views derived from the pad
 * can. ConfigureChallenge and the three outcome hooks do nothing unless a subclass overrides them.
 */
#pragma once

#include "ads/legacygates/LegacyAgeGateUi.h"
#include "grownup/gate/AgeGateView.h"

// Gates on screens without a canvas. Each brings its own AgeGate and asks one kind of question.
namespace Vexly::AgeGates::Legacy::Views {

// The base is the class of the same name in the enclosing AgeGates namespace and has to be
// qualified, because a plain AgeGateView in this namespace means this class.
class AgeGateView : public AgeGates::AgeGateView {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    virtual AgeGateChallengeType GetChallengeType() const = 0;
    virtual void ConfigureChallenge() {}
    virtual void OnCancelled() {}
    virtual void OnFailed() {}
    virtual void OnSuccess() {}

private:
    // Private and not virtual, so a subclass can't override it; the outcome hooks above are what
    // it can override.
    void OnResult(AgeGateChallengeResult result);

    UI::ButtonRef CloseButton;
    UI::ButtonRef FullScreenCloseButton;
    Engine::Ref<Engine::SceneObject> LeavingNote;
    int NumberOfFailsAllowed = 1;
};

/// Answered on a pad of digits.
class NumberAgeGateView : public AgeGateView {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

private:
    Engine::Ref<Engine::TextMesh> CodeText;
    Engine::Ref<Engine::TextMesh> InputText;
    std::vector<UI::ButtonRef> NumberPadButtons;
};

class BirthYearAgeGateView : public NumberAgeGateView {
protected:
    AgeGateChallengeType GetChallengeType() const override { return AgeGateChallengeType::BirthYear; }
};

class MultiplicationAgeGateView : public NumberAgeGateView {
protected:
    AgeGateChallengeType GetChallengeType() const override { return AgeGateChallengeType::Multiplication; }
};

class SequenceAgeGateView : public NumberAgeGateView {
public:
    void Fields(Engine::FieldVisitor& f) override;

protected:
    AgeGateChallengeType GetChallengeType() const override { return AgeGateChallengeType::Sequence; }
    void ConfigureChallenge() override;

private:
    int InputLength = 4;
};

class YearsAgeOldGateView : public NumberAgeGateView {
public:
    void Fields(Engine::FieldVisitor& f) override;

protected:
    AgeGateChallengeType GetChallengeType() const override { return AgeGateChallengeType::Age; }
    /// Only for a question about the year of birth.
    void ConfigureChallenge() override;

private:
    int _minimumAge = 13;
};

}  // namespace Vexly::AgeGates::Legacy::Views
