/*
 * Runs one question on a gate's screen, from building it to announcing the result.
 * SetChallengeType creates the question and lays out the texts and the keypad; key presses then
 * collect in two parallel strings, which AttemptChallenge has the question judge. A final answer
 * or a retry goes through ShowMessage, which locks the keypad and leaves the next step to a timer
 * that OnFrame advances. Settings such as SaveBirthYear and ChallengeParameters are read while the
 * question is built, so they have to be set before its type.
 */
#include "grownup/gate/AgeGate.h"

#include "grownup/gate/AgeGateConfiguration.h"
#include "grownup/gate/AgeGateUtilities.h"
#include "grownup/gate/UserInfo.h"
#include "grownup/gate/challenges/PictureChallenges.h"
#include "grownup/gate/challenges/TypedChallenges.h"

namespace Vexly::AgeGates {

using namespace Challenges;
using Initialization::AgeGateInitializer;
using UI::AgeGateLabel;

namespace {

/// How long messages are shown, in seconds.
constexpr float MessageDisplayDelay = 1;

/// For the ages that the configuration takes for true.
template <class T>
std::unique_ptr<T> CreateWithAges() {
    const auto& settings = AgeGateInitializer::GetConfiguration();
    auto challenge = std::make_unique<T>();
    challenge->MaxAge = settings.MaximumAge;
    challenge->MinAge = settings.MinimumAge;
    return challenge;
}

// Works on whole code points, because cutting a single byte could split a localised digit. Empty
// text stays empty: the localised input may have nothing in it while the plain one does.
void RemoveLastCharacter(std::string& text) {
    std::u32string characters = Engine::Unicode::Decode(text);
    if (!characters.empty()) characters.pop_back();
    text = Engine::Unicode::Encode(characters);
}

}  // namespace

void AgeGate::Fields(Engine::FieldVisitor& f) {
    f("_ui", _ui);
    f.Operation("Backspace", this, &AgeGate::Backspace);
}

void AgeGate::OnCreated() {
    _keypad = GetObject().GetBelow<UI::IAgeGateKeypad>(Engine::Inactive::Included);
    _labels = GetObject().GetBelow<UI::IAgeGateLabels>(Engine::Inactive::Included);
}

void AgeGate::RegisterDelegates() {
    if (!_keypad) return;
    _keypad->ButtonReleased.Add(this, &AgeGate::OnButtonReleased);
    _keypad->OkButtonReleased.Add(this, &AgeGate::AttemptUserInput);
    _keypad->ResetInputButtonReleased.Add(this, &AgeGate::ClearUserInput);
}

// Mirrors RegisterDelegates line by line; a handler missing here would be added a second time when
// the gate is enabled again.
void AgeGate::UnregisterDelegates() {
    if (!_keypad) return;
    _keypad->ButtonReleased.Remove(this, &AgeGate::OnButtonReleased);
    _keypad->OkButtonReleased.Remove(this, &AgeGate::AttemptUserInput);
    _keypad->ResetInputButtonReleased.Remove(this, &AgeGate::ClearUserInput);
}

// Lets go of the old keypad first, or its buttons would go on typing here. While the gate isn't
// running the new one is only stored, and OnEnabled registers it later; doing both would count
// each key twice.
void AgeGate::SetKeypad(UI::IAgeGateKeypad* keypad) {
    UnregisterDelegates();
    _keypad = keypad;
    if (IsRunning()) RegisterDelegates();
}

// Replaces the question object, and with it a retry count given by SetMaxRetryCount, so that count
// has to be set afterwards. SetUp comes before InitializeChallenge, which resets the question and
// reads its texts.
void AgeGate::SetChallengeType(AgeGateChallengeType type) {
    _challengeType = type;
    _challenge = CreateChallenge();
    if (_ui) _challenge->SetUp(*_ui, ChallengeParameters);
    InitializeChallenge();
}

std::unique_ptr<AgeGateChallenge> AgeGate::CreateChallenge() const {
    using enum AgeGateChallengeType;
    const auto& settings = AgeGateInitializer::GetConfiguration();
    switch (_challengeType) {
        case Age:
            return CreateWithAges<MixedAudienceChallenge>();
        case BirthYear:
            return CreateBirthYearChallenge();
        case Multiplication:
            return std::make_unique<MultiplicationChallenge>();
        case Shape:
            return std::make_unique<ShapeChallenge>();
        case ShapeImage:
            return std::make_unique<ShapeImageChallenge>();
        case AccessCode:
            return std::make_unique<AccessCodeChallenge>();
        case ExitGate:
            return std::make_unique<ExitGateChallenge>(settings.ExitGateImages);
        case ExitShapeImage:
            // Besides creating the question, this case switches the logo on the screen on or off.
            if (_ui) _ui->ShowExitGateESRBLogo(settings.ShowESRBLogoInExitGate);
            return std::make_unique<ExitGateImageChallenge>(settings.ExitGateImages);
        // These types have no question of their own here and get the sequence of digits.
        case Default:
        case Sequence:
        case CustomMixedAudienceGate:
            break;
    }
    return std::make_unique<SequenceChallenge>();
}

std::unique_ptr<AgeGateChallenge> AgeGate::CreateBirthYearChallenge() const {
    auto challenge = CreateWithAges<BirthYearChallenge>();
    challenge->MixedAudienceChallenge = SaveBirthYear;
    challenge->AdultAge = UserInfo::GetShared().GetAdulthoodAge(18);
    return challenge;
}

// A place without an entry gets the configuration's default type. If the type stays the same, the
// current question is kept along with its state.
void AgeGate::CheckOverrideLocation(const std::string& location) {
    const AgeGateChallengeType type = AgeGateInitializer::GetConfiguration().GetLocationOverride(location);
    if (type != _challengeType) SetChallengeType(type);
}

void AgeGate::SetChallenge(std::unique_ptr<AgeGateChallenge> challenge) {
    _challenge = std::move(challenge);
    ClearUserInput();
}

// Runs for a new question and again after each retry. Clearing the input also wipes the retry
// message, and the last line gives back the keypad that ShowMessage had locked.
void AgeGate::InitializeChallenge() {
    _challenge->Reset();
    if (_ui) _ui->SetDebugDisplay(*_challenge);
    if (_keypad) {
        _keypad->SetOkButtonEnabled(_challenge->KeypadKeys.EnableOkButton);
        _keypad->SetResetInputButtonEnabled(_challenge->KeypadKeys.EnableResetInputButton);
    }
    LocalizeKeypad();
    ShowText(AgeGateLabel::ChallengePrompt, _challenge->Prompt);
    ShowText(AgeGateLabel::Title, _challenge->Title);
    ShowText(AgeGateLabel::TopTitle, _challenge->TopTitle);
    ShowText(AgeGateLabel::MiddleTitle, _challenge->MiddleTitle);
    ClearUserInput();
    SetKeypadInteractable(true);
}

// The number in the key is the position in the list, and empty places count, too: the third text
// gets AGEGATE_DIGIT_2 even if the second is missing.
void AgeGate::LocalizeKeypad() {
    if (!_ui || !_ui->GetKeypad()) return;
    int digit = 0;
    for (const auto& text : _ui->GetKeypad()->GetButtonDigitTexts()) {
        if (text) text->SetLocalizationKey("AGEGATE_DIGIT_" + std::to_string(digit));
        ++digit;
    }
}

// What is typed.

void AgeGate::OnButtonReleased(const std::string& value, const std::string& localizedValue) {
    // Without a question the limit is 0, so the input counts as full and the use of _challenge
    // further down is never reached. A negative limit means none. With a limit of 2, "12" takes no
    // third digit.
    const int maxLength = _challenge ? _challenge->KeypadKeys.MaxInputLength : 0;
    const bool isFull = maxLength >= 0 && static_cast<int>(_userInput.size()) >= maxLength;
    if (value.empty() || isFull) return;
    _userInput += value;
    _localizedUserInput += localizedValue;
    ShowUserInput();
    // Comes after the key was added and shown, so the question sees the input including this key.
    if (_challenge->KeypadKeys.ChallengeOnButtonPress) AttemptUserInput();
}

void AgeGate::Backspace() {
    // A message may stand there instead.
    if (_userInput.empty()) return;
    RemoveLastCharacter(_userInput);
    RemoveLastCharacter(_localizedUserInput);
    ShowUserInput();
}

void AgeGate::ClearUserInput() {
    _userInput.clear();
    _localizedUserInput.clear();
    ShowUserInput();
}

void AgeGate::ShowUserInput() {
    // The plain values stand in when the keypad delivers no localised ones.
    SetUserInputText(_localizedUserInput.empty() ? _userInput : _localizedUserInput);
}

void AgeGate::ShowText(AgeGateLabel label, const std::string& text) {
    if (_labels) _labels->SetText(label, text);
}

void AgeGate::SetKeypadInteractable(bool isInteractable) {
    if (_keypad) _keypad->SetInteractable(isInteractable);
}

// What it comes to.

void AgeGate::AttemptChallenge(const std::string& value) {
    // Confirming an empty input costs no attempt, since the question never hears of it.
    if (!_challenge || value.empty()) return;
    switch (_challenge->Attempt(value)) {
        // Not decided yet: the input stays and the player can go on typing.
        case AgeGateChallengeResponse::None:
            return;
        case AgeGateChallengeResponse::Fail:
            return End(AgeGateChallengeResult::Failed, "AGEGATE_FAIL");
        case AgeGateChallengeResponse::Success:
            return OnChallengeSucceeded();
        case AgeGateChallengeResponse::Retry:
            // The question is set up anew only after the message, so the player can read it first.
            return ShowMessage("AGEGATE_TRY", [this] { InitializeChallenge(); });
    }
}

// GetResult tells the result as soon as the message appears, but ResultReceived is raised only
// when the wait is over.
void AgeGate::End(AgeGateChallengeResult result, const char* messageKey) {
    _result = result;
    ShowMessage(messageKey, [this] { ResultReceived(_result); });
}

/// Shows the message for a moment and then calls `followUp`. The keypad is off meanwhile.
void AgeGate::ShowMessage(const char* messageKey, std::function<void()> followUp) {
    // Without this, keys pressed during the wait could bring a second answer and replace the
    // waiting follow-up.
    SetKeypadInteractable(false);
    if (ShowResultMessage) {
        // Clearing has to come first, because it also empties the label that the message is
        // written to. With the input empty, Backspace then leaves the message alone.
        ClearUserInput();
        SetUserInputText(AgeGateUtilities::GetLocalizedText(messageKey));
    }
    // A negative duration stands for the usual second, while 0 is taken as it is. The wait takes
    // place even when no message is shown.
    const float delay = _challenge->MessageDisplayDelayDuration;
    _waitTimer.OnDone = std::move(followUp);
    _waitTimer.Start(delay < 0 ? MessageDisplayDelay : delay);
}

}  // namespace Vexly::AgeGates
