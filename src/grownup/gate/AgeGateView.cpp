/*
 * Takes a gate from the request to its result. OnViewLoaded copies the request's parameters to the
 * screen and the question and subscribes to both. A result is kept in _result and triggers a flow
 * action, and CloseView unsubscribes, logs and calls back whoever asked. The random state and the
 * multi-touch setting belong to the whole game, so they are remembered on the way in and put back
 * on the way out.
 */
#include "grownup/gate/AgeGateView.h"

#include "core/saving/SaveManager.h"
#include "engine/platform/Input.h"
#include "flow_ui/dialogs/DialogBuilder.h"
#include "grownup/gate/AgeGateBuilder.h"
#include "grownup/gate/AgeGateConfiguration.h"
#include "grownup/gate/AgeGateTelemetry.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::AgeGates {

using Analytics::VexlyTelemetry;
using Engine::TablePtr;
using Engine::Value;
using Flow::Prompts::DialogBuilder;
using Initialization::AgeGateInitializer;
using UI::AgeGateBlock;
using Vexly::UI::VUIText;
using Keys = AgeGateParameters;

void AgeGateView::Fields(Engine::FieldVisitor& f) {
    VUIView::Fields(f);
    f("AgeGate", AgeGate);
}

void AgeGateView::OnCreated() {
    VUIView::OnCreated();
    UI = GetObject().GetBelow<AgeGates::UI::IAgeGateViewUi>(Engine::Inactive::Included);
    // Must be read before the next line switches it off, or CloseView would have nothing right to
    // put back.
    _wasMultiTouchEnabled = Engine::Input::IsMultiTouchEnabled();
    Engine::Input::SetMultiTouchEnabled(false);
    TouchInput::TouchManager::GetInstance().CancelAllTouches();
}

void AgeGateView::OnViewLoaded(const TablePtr& parameters) {
    VUIView::OnViewLoaded(parameters);
    // The swap comes before SetUpQuestion, so whatever is drawn from here on uses the gates' own
    // state and leaves the game's untouched.
    _gameRandomState = Engine::Random::GetState();
    Engine::Random::SetState(s_randomState);
    Take(Keys::OpenedAction, _opened);
    Take(Keys::ClosedAction, _closed);
    Take(Keys::PassGivenAction, _passGiven);
    Take(Keys::FiringLocation, _firingLocation);
    _parameter = GetParameter(Keys::Parameter);
    // Has to come before SetUpQuestion: the lookup of an override, the event names and the key of
    // the counter all use the upper case form.
    _firingLocation = Engine::Unicode::ToUpper(_firingLocation);
    if (UI) SetUpScreen();
    if (AgeGate) SetUpQuestion();
}

void AgeGateView::SetUpScreen() {
    constexpr std::pair<const char*, AgeGateBlock> blocks[] = {
        {Keys::ShowChallengeMessage, AgeGateBlock::ChallengeMessage},
        {Keys::ShowCloseButton, AgeGateBlock::CloseButton},
        {Keys::ShowNoteMessage, AgeGateBlock::LeavingAppDisclaimer},
        {Keys::ShowTitle, AgeGateBlock::Title},
    };
    // A block that the request doesn't mention stays as the screen has it, which isn't the same as
    // false.
    for (const auto& [key, block] : blocks) {
        if (const bool* isShown = Find<bool>(key)) UI->Show(block, *isShown);
    }
    if (const bool* isEnabled = Find<bool>(Keys::FullScreenCloseButton))
        UI->SetFullScreenCloseButtonEnabled(*isEnabled);
    UI->CloseButtonAction.AddOnce(this, &AgeGateView::OnCloseButtonReleased);
}

void AgeGateView::SetUpQuestion() {
    Take(Keys::SaveBirthYear, AgeGate->SaveBirthYear);
    Take(Keys::ShowResultMessage, AgeGate->ShowResultMessage);
    Take(Keys::ChallengeParameters, AgeGate->ChallengeParameters);
    // The question comes from the first source that has one: the wanted type, then a challenge
    // that the gate already holds, then the configuration's default.
    const AgeGateChallengeType wanted = FindWantedType();
    if (wanted != AgeGateChallengeType::Default)
        AgeGate->SetChallengeType(wanted);
    else if (!AgeGate->GetChallenge())
        AgeGate->SetChallengeType(AgeGateInitializer::GetConfiguration().DefaultChallengeType);
    const int* maxAttempts = Find<int>(Keys::MaxAttempts);
    // Zero and negative numbers are ignored, and the gate keeps its own limit.
    if (maxAttempts && *maxAttempts > 0) AgeGate->SetMaxRetryCount(*maxAttempts);
    AgeGate->SetNote(GetNote());
    AgeGate->ResultReceived.AddOnce(this, &AgeGateView::OnResultReceived);
    VexlyTelemetry::LogEvent(
        Telemetry::GetEventName(_firingLocation, AgeGate->GetCurrentChallengeType(), "Open"), {}, true);
}

/// The configuration knows best what is hard enough for the place behind the gate.
AgeGateChallengeType AgeGateView::FindWantedType() const {
    // An override for the location wins even over the Sequence for requests with a pass. An
    // override of Default counts as none, and the search goes on.
    const auto* override = AgeGateInitializer::GetConfiguration().FindLocationOverride(_firingLocation);
    if (override && *override != AgeGateChallengeType::Default) return *override;
    // By chance small fingers tap the right picture, but not four right digits.
    if (_passGiven) return AgeGateChallengeType::Sequence;
    // The type may come as text or as the enum itself. Text ends the search: an unknown name gives
    // Default, and the enum isn't looked for.
    if (const auto* name = Find<std::string>(Keys::ChallengeType)) return GetChallengeType(*name);
    const auto* type = Find<AgeGateChallengeType>(Keys::ChallengeType);
    return type ? *type : AgeGateChallengeType::Default;
}

std::string AgeGateView::GetNote() const {
    constexpr const char* usual = "AGEGATE_LEAVING_APP";
    std::string key;
    Take(Keys::NoteMessage, key);
    return key.empty() ? VUIText::GetLocalizedText(usual, "")
                       : VUIText::GetLocalizedText(Engine::Unicode::ToUpper(key), usual);
}

void AgeGateView::OpenView(const TablePtr& parameters) {
    VUIView::OpenView(parameters);
    if (_opened) _opened();
}

// These parameters are those of the second request. Only that one is cancelled; the callbacks and
// _result of the gate on screen don't change.
void AgeGateView::HandleAction(const std::string& action, const TablePtr& parameters) {
    VUIView::HandleAction(action, parameters);
    AgeGateBuilder::Cancel(parameters);
}

void AgeGateView::OnResultReceived(AgeGateChallengeResult result) {
    // Kept for CloseView, which reports it. It starts as Cancelled, so a gate that closes without
    // an answer counts as cancelled.
    _result = result;
    const bool isSuccess = result == AgeGateChallengeResult::Success;
    if (isSuccess && !_firingLocation.empty()) CountSuccess();
    DialogBuilder::TriggerFlowAction(
        isSuccess ? "SUCCESS" : DialogBuilder::FlowActionKeys::Close,
        Engine::MakeTable({{Keys::Parameter, _parameter}, {Keys::Result, Value::Object(result)}}));
}

void AgeGateView::OnCloseButtonReleased() {
    DialogBuilder::TriggerCloseAction();
}

// With 2 saved for the location SHOP, this stores 3 under AGE_GATE_SUCCESSES_SHOP and sets the
// user property SHOP_AgeGateSuccess to "3". A first success starts from 0.
void AgeGateView::CountSuccess() const {
    auto& saves = Saving::SaveManager::GetInstance();
    const std::string key = SuccessesKey + _firingLocation;
    const int count = saves.Load(key, 0) + 1;
    saves.Save(key, count);
    VexlyTelemetry::SetUserProperties({{_firingLocation + "_AgeGateSuccess", std::to_string(count)}});
}

void AgeGateView::CloseView(const TablePtr& parameters) {
    // Unsubscribes before anything else, so that no late answer or tap triggers another flow
    // action while the view closes.
    if (AgeGate) AgeGate->ResultReceived.Remove(this, &AgeGateView::OnResultReceived);
    if (UI) UI->CloseButtonAction.Remove(this, &AgeGateView::OnCloseButtonReleased);
    VUIView::CloseView(parameters);
    LogClosing();
    Engine::Input::SetMultiTouchEnabled(_wasMultiTouchEnabled);
    // The pass exists only for a success, and goes out before the closed callback, which runs for
    // each of the three results.
    if (_passGiven && _result == AgeGateChallengeResult::Success) _passGiven(Engine::ExitPass());
    if (_closed) _closed(_result);
}

void AgeGateView::LogClosing() const {
    // Without a challenge there is neither a type nor a count to log.
    if (!AgeGate || !AgeGate->GetChallenge()) return;
    VexlyTelemetry::LogEvent("AgeGate",
                             {{"result", std::string(Engine::NameOf(_result))},
                              {"type", std::string(Engine::NameOf(AgeGate->GetCurrentChallengeType()))},
                              {"location", _firingLocation.empty() ? GetFromViewKey() : _firingLocation},
                              {"failedAttempts", std::to_string(AgeGate->GetChallenge()->AttemptsCount)}});
}

void AgeGateView::OnViewClosed() {
    VUIView::OnViewClosed();
    // The gates' state must be saved before the game's replaces it. If a gate starts at state A
    // and its draws lead to B, the next gate goes on from B.
    s_randomState = Engine::Random::GetState();
    Engine::Random::SetState(_gameRandomState);
}

}  // namespace Vexly::AgeGates
