/*
 * Lets somebody type an age and confirm it with a button whose look tells whether there is
 * something to confirm. Keys, Backspace and the clear button change the input, and with it the
 * timer, the keypad and the checkmark. Every change of look goes through Show, which remembers the
 * current one so that a press can be undone. On success the age is compared with that of
 * adulthood, and the outcome is logged when the gate is destroyed.
 */
#include "grownup/gate/MixedAudienceAgeGate.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/extensions/Convert.h"
#include "grownup/gate/AgeGateConfiguration.h"
#include "grownup/gate/UserInfo.h"
#include "grownup/gate/challenges/TypedChallenges.h"

namespace Vexly::AgeGates {

using Challenges::MixedAudienceChallenge;

void MixedAudienceAgeGate::Checkmark::Fields(Engine::FieldVisitor& f) {
    f("sprite", Sprite);
    f("pressedSprite", PressedSprite);
    f("color", Color);
}

void MixedAudienceAgeGate::Fields(Engine::FieldVisitor& f) {
    AgeGate::Fields(f);
    f("_clearButton", _clearButton);
    f("_validateButton", _validateButton);
    f("_validateButtonImage", _validateButtonImage);
    f("_checkmark", _checkmark);
    f("_validatedCheckmark", _validatedCheckmark);
}

void MixedAudienceAgeGate::OnCreated() {
    AgeGate::OnCreated();
    // The look that the button starts with becomes the one for no age, in place of the sprite and
    // colour from the fields. PressedSprite stays as it was set.
    if (_validateButtonImage) {
        _checkmark.Sprite = _validateButtonImage->GetSprite();
        _checkmark.Color = _validateButtonImage->GetColor();
    }
    _validAgeTimer.SetStartTime(Initialization::AgeGateInitializer::GetConfiguration().AgeEnteredDelay);
    // Gets its turn only for an age shorter than AgeLength; a full one shows this checkmark at
    // once.
    _validAgeTimer.OnDone.Add([this] { Show(_validatedCheckmark); });
}

void MixedAudienceAgeGate::OnDestroyed() {
    AgeGate::OnDestroyed();
    // Also "False" when the gate goes away without any success, since _hasSucceeded starts as
    // false.
    Analytics::VexlyTelemetry::LogEvent("AgeGate.UserType", {{"result", _hasSucceeded ? "True" : "False"}});
}

void MixedAudienceAgeGate::RegisterDelegates() {
    AgeGate::RegisterDelegates();
    if (_clearButton) _clearButton->Released.Add(this, &MixedAudienceAgeGate::OnClearReleased);
    // Both buttons are optional. UnregisterDelegates has to mirror this method, handler by
    // handler.
    if (!_validateButton) return;
    _validateButton->Pressed.Add(this, &MixedAudienceAgeGate::OnValidatePressed);
    _validateButton->Released.Add(this, &MixedAudienceAgeGate::OnValidateReleased);
    _validateButton->Deselected.Add(this, &MixedAudienceAgeGate::OnValidateDeselected);
}

void MixedAudienceAgeGate::UnregisterDelegates() {
    AgeGate::UnregisterDelegates();
    if (_clearButton) _clearButton->Released.Remove(this, &MixedAudienceAgeGate::OnClearReleased);
    if (!_validateButton) return;
    _validateButton->Pressed.Remove(this, &MixedAudienceAgeGate::OnValidatePressed);
    _validateButton->Released.Remove(this, &MixedAudienceAgeGate::OnValidateReleased);
    _validateButton->Deselected.Remove(this, &MixedAudienceAgeGate::OnValidateDeselected);
}

void MixedAudienceAgeGate::UpdateTimers() {
    AgeGate::UpdateTimers();
    _validAgeTimer.Update();
}

/// A shorter age may still go on.
void MixedAudienceAgeGate::OnButtonReleased(const std::string& value, const std::string&) {
    AgeGate::OnButtonReleased(value, "");
    if (GetUserInput().empty()) return;
    // Each key starts the wait anew, so the checkmark changes only after a pause in typing.
    _validAgeTimer.Reset();
    if (GetUserInput().size() < MixedAudienceChallenge::AgeLength) return _validAgeTimer.Start();
    // A full age takes no more digits. Backspace or the clear button makes the keypad usable
    // again.
    SetKeypadInteractable(false);
    Show(_validatedCheckmark);
}

void MixedAudienceAgeGate::Backspace() {
    AgeGate::Backspace();
    if (GetUserInput().size() < MixedAudienceChallenge::AgeLength) SetKeypadInteractable(true);
    // While digits remain, the checkmark and the timer stay as they are; only an empty input goes
    // back to the start.
    if (GetUserInput().empty()) BeginAnew();
}

void MixedAudienceAgeGate::OnClearReleased(IVUIButton&) {
    ClearUserInput();
    BeginAnew();
    SetKeypadInteractable(true);
}

void MixedAudienceAgeGate::BeginAnew() {
    // A wait that still ran would end by showing the validated checkmark with no age typed.
    _validAgeTimer.Reset();
    Show(_checkmark);
}

void MixedAudienceAgeGate::OnValidatePressed(IVUIButton&) {
    if (_validateButtonImage && _shownCheckmark->PressedSprite)
        _validateButtonImage->SetSprite(_shownCheckmark->PressedSprite);
}

void MixedAudienceAgeGate::OnValidateReleased(IVUIButton&) {
    // Puts back the sprite that OnValidatePressed replaced, before the attempt can change anything
    // else.
    Show(*_shownCheckmark);
    AttemptUserInput();
}

void MixedAudienceAgeGate::Show(const Checkmark& checkmark) {
    // Keeps the address and not a copy, so pass only a checkmark that lives as long as the gate,
    // as the two members do. It is remembered even without an image, so the pointer is never null.
    _shownCheckmark = &checkmark;
    if (!_validateButtonImage) return;
    _validateButtonImage->SetSprite(checkmark.Sprite);
    _validateButtonImage->SetColor(checkmark.Color);
}

void MixedAudienceAgeGate::OnChallengeSucceeded() {
    // Read first: the base shows its message in place of the typed age.
    const int age = Extensions::Convert<int>(GetUserInput()).value_or(0);
    // Success means that an age was accepted, not that it is an adult's. Where no AdulthoodAge is
    // set, 18 counts and 17 doesn't. Input that can't be read as a number becomes 0 and never
    // counts.
    _hasSucceeded = age >= UserInfo::GetShared().GetAdulthoodAge(18);
    AgeGate::OnChallengeSucceeded();
    // Saved for every accepted age, whatever _hasSucceeded says.
    Saving::SaveManager::GetInstance().Save(PassedKey, true);
}

}  // namespace Vexly::AgeGates
