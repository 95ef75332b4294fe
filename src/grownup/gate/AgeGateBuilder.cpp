/*
 * Turns the builder's settings and events into a parameter table and starts the flow action that
 * opens the gate. The gate answers through callbacks in that table, which share the handlers with
 * the builder and so work after it is gone. If the action can't be triggered, the same closing
 * callback reports a cancellation, so callers hear of both cases in one way.
 */
#include "grownup/gate/AgeGateBuilder.h"

#include "flow_ui/dialogs/DialogBuilder.h"
#include "flow_ui/dialogs/VUIView.h"

namespace Vexly::AgeGates {

using Engine::Value;

void AgeGateBuilder::ShowAgeGate(const Engine::TablePtr& parameters) const {
    if (!Flow::Prompts::DialogBuilder::TriggerFlowAction(FlowAction, parameters)) Cancel(parameters);
}

// Does nothing if there is no table or no closing callback in it.
void AgeGateBuilder::Cancel(const Engine::TablePtr& parameters) {
    using Keys = AgeGateParameters;
    const auto* closed = parameters ? parameters->FindAs<Keys::Closed>(Keys::ClosedAction) : nullptr;
    if (closed) (*closed)(AgeGateChallengeResult::Cancelled);
}

Engine::TablePtr AgeGateBuilder::CreateFlowParameters() const {
    using Keys = AgeGateParameters;
    Keys::Opened opened = [handlers = _handlers] { handlers->Opened(); };
    // The shared handlers are looked up when the gate closes, but Closed is copied now, so
    // handlers added to it later aren't called. On Failed, for example, the Failed handlers run
    // first and then those of Closed.
    Keys::Closed closed = [handlers = _handlers, whenClosed = Closed](AgeGateChallengeResult result) {
        if (result == AgeGateChallengeResult::Success) handlers->Succeeded();
        if (result == AgeGateChallengeResult::Failed) handlers->Failed();
        if (result == AgeGateChallengeResult::Cancelled) handlers->Cancelled();
        whenClosed(result);
    };
    auto parameters = Engine::MakeTable({
        {Flow::VUIView::FlowParameterKeys::Style, Style ? Value::Object(Style) : Value()},
        {Keys::ClosedAction, Value::Object(closed)},
        {Keys::OpenedAction, Value::Object(opened)},
        {Keys::MaxAttempts, MaxAttempts},
        {Keys::SaveBirthYear, SaveBirthYear},
        {Keys::ShowChallengeMessage, ShowChallengeMessage},
        {Keys::ShowTitle, ShowTitle},
        {Keys::ShowCloseButton, ShowCloseButton},
        {Keys::ShowResultMessage, ShowResultMessage},
        {Keys::ShowNoteMessage, ShowLeavingAgeGate},
        {Keys::FullScreenCloseButton, FullScreenCloseButtonEnabled},
        {Keys::ChallengeParameters, ChallengeParameters},
        {Keys::NoteMessage, NoteMessage},
    });
    // The default type is left out of the table rather than passed on as a choice.
    if (ChallengeType != AgeGateChallengeType::Default)
        parameters->Set(Keys::ChallengeType, Value::Object(ChallengeType));
    // The entry exists only if somebody listens by now. Once it does, handlers added later are
    // called as well, as the event is shared.
    if (PassGiven) {
        Keys::PassGiven passGiven = [handlers = _handlers](const auto& pass) { handlers->PassGiven(pass); };
        parameters->Set(Keys::PassGivenAction, Value::Object(passGiven));
    }
    // Has to stay last so that these entries win: a MaxAttempts of 3 here replaces the builder's
    // 2. Replacing ClosedAction would cut off the builder's own closing events.
    for (const auto& [key, value] : *FlowParameters) parameters->Set(key, value);
    return parameters;
}

}  // namespace Vexly::AgeGates
