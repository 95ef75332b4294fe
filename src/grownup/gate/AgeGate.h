#pragma once

#include "core/utilities/Timer.h"
#include "grownup/gate/ui/AgeGateViewUi.h"

namespace Vexly::AgeGates {

/// Plays one question on a gate's screen, as often as there are attempts, and tells what it came to. It works
/// with whatever keypad and labels it finds on its object or below.
class AgeGate : public Engine::Component {
public:
    using AgeGateChallenge = Challenges::AgeGateChallenge;

    /// Once, when the answer was read.
    Engine::Event<AgeGateChallengeResult> ResultReceived;
    /// See AgeGateBuilder.
    bool SaveBirthYear = false;
    bool ShowResultMessage = true;
    Engine::TablePtr ChallengeParameters;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnEnabled() override { RegisterDelegates(); }
    void OnDisabled() override { UnregisterDelegates(); }
    void OnFrame() override { UpdateTimers(); }

    AgeGateChallengeType GetCurrentChallengeType() const { return _challengeType; }
    /// Asks such a question from now on.
    void SetChallengeType(AgeGateChallengeType type);
    /// The one that the configuration has for the place that the gate was opened from, in upper case.
    void CheckOverrideLocation(const std::string& location);
    /// None before there is a type.
    AgeGateChallenge* GetChallenge() const { return _challenge.get(); }
    /// As it is: without another question.
    void SetChallenge(std::unique_ptr<AgeGateChallenge> challenge);
    int GetMaxRetryCount() const { return _challenge ? _challenge->GetMaxRetryCount() : 0; }
    void SetMaxRetryCount(int count) {
        if (_challenge) _challenge->SetMaxRetryCount(count);
    }
    AgeGateChallengeResult GetResult() const { return _result; }

    /// Below the question.
    void SetNote(const std::string& text) { ShowText(UI::AgeGateLabel::BottomTitle, text); }
    const std::string& GetUserInput() const { return _userInput; }
    const std::string& GetLocalizedUserInput() const { return _localizedUserInput; }
    /// Only shows it.
    void SetUserInputText(const std::string& text) { ShowText(UI::AgeGateLabel::UserInput, text); }
    virtual void Backspace();
    void ClearUserInput();
    /// Lets the question judge it, as if it had been typed.
    void AttemptChallenge(const std::string& value);

    UI::IAgeGateKeypad* GetKeypad() const { return _keypad.Get(); }
    void SetKeypad(UI::IAgeGateKeypad* keypad);
    void SetKeypadInteractable(bool isInteractable);
    void LockKeypad() { SetKeypadInteractable(false); }
    void UnlockKeypad() { SetKeypadInteractable(true); }
    UI::IAgeGateLabels* GetLabels() const { return _labels.Get(); }
    void SetLabels(UI::IAgeGateLabels* labels) { _labels = labels; }

protected:
    virtual void RegisterDelegates();
    virtual void UnregisterDelegates();
    virtual void UpdateTimers() { _waitTimer.Update(); }
    virtual void OnButtonReleased(const std::string& value, const std::string& localizedValue);
    virtual void OnChallengeSucceeded() { End(AgeGateChallengeResult::Success, "AGEGATE_VALID"); }

    void AttemptUserInput() { AttemptChallenge(_userInput); }

private:
    std::unique_ptr<AgeGateChallenge> CreateChallenge() const;
    std::unique_ptr<AgeGateChallenge> CreateBirthYearChallenge() const;
    void InitializeChallenge();
    void LocalizeKeypad();
    void End(AgeGateChallengeResult result, const char* messageKey);
    void ShowMessage(const char* messageKey, std::function<void()> followUp);
    void ShowText(UI::AgeGateLabel label, const std::string& text);
    void ShowUserInput();

    Engine::Ref<UI::AgeGateViewUi> _ui;
    Engine::Ref<UI::IAgeGateKeypad> _keypad;
    Engine::Ref<UI::IAgeGateLabels> _labels;

    AgeGateChallengeType _challengeType = AgeGateChallengeType::Sequence;
    std::unique_ptr<AgeGateChallenge> _challenge;
    AgeGateChallengeResult _result = AgeGateChallengeResult::Cancelled;
    /// Runs on while the game is paused.
    Utilities::Timer _waitTimer{0, true};
    /// The typed values, and how the screen shows them in the player's language.
    std::string _userInput;
    std::string _localizedUserInput;
};

}  // namespace Vexly::AgeGates
