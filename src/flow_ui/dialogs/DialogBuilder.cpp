/*
 * Gathers what a dialog needs, packs it into one table and hands that to the screen flow with the
 * name of an action. The view's actions lead back to the builder's events through handlers that
 * both sides share.
 */
#include "flow_ui/dialogs/DialogBuilder.h"

#include "flow_ui/dialogs/VUIView.h"
#include "flow_ui/flow/FlowManager.h"

namespace Vexly::Flow::Prompts {

using Engine::Value;

void DialogBuilder::AddButton(const std::string& text, Action action) {
    // The text is the key, so of two buttons called "OK" the first stays and the second is
    // dropped.
    if (action && !text.empty() && !_dynamicButtons->Contains(text))
        _dynamicButtons->Set(text, Value::Object(std::move(action)));
}

void DialogBuilder::AddContent(Engine::Rectangle* content) {
    if (content) _dynamicContent->push_back(Value::Object(Engine::Ref(content)));
}

Engine::TablePtr DialogBuilder::CreateFlowParameters() const {
    using Keys = DialogParameters;
    // Each action holds the shared handlers and a pointer to one event, and so works after the
    // builder is gone.
    auto dispatch = [this](Engine::Event<> Handlers::*event) {
        return Value::Object(Action([handlers = _handlers, event] { ((*handlers).*event)(); }));
    };
    // Whether confirm and cancel are enabled is settled here: a text or a handler is enough, but a
    // handler added later no longer enables its button.
    auto parameters = Engine::MakeTable({
        {VUIView::FlowParameterKeys::Style, Style ? Value::Object(Style) : Value()},
        {Keys::DynamicButtons, _dynamicButtons},
        {Keys::DynamicContent, _dynamicContent},
        {Keys::IsBackgroundButtonEnabled, IsBackgroundButtonEnabled},
        {Keys::IsOverlayEnabled, IsOverlayEnabled},
        {Keys::IsLocalized, IsLocalized},
        {Keys::IsCloseButtonActive, IsCloseButtonActive},
        {Keys::IsInternetEnabled, IsInternetEnabled},
        {Keys::IsConfirmButtonEnabled, Confirmed.HasHandlers() || !ConfirmButtonText.empty()},
        {Keys::IsCancelButtonEnabled, Cancelled.HasHandlers() || !CancelButtonText.empty()},
        {Keys::StaysWhenUncovered, StaysWhenUncovered},
        {Keys::Actions::Cancelled, dispatch(&Handlers::Cancelled)},
        {Keys::Actions::Closed, dispatch(&Handlers::Closed)},
        {Keys::Actions::Confirmed, dispatch(&Handlers::Confirmed)},
        {Keys::Actions::Opened, dispatch(&Handlers::Opened)},
        {Keys::Text::CancelButton, CancelButtonText},
        {Keys::Text::ConfirmButton, ConfirmButtonText},
        {Keys::Text::Message, MessageText},
        {Keys::Text::ScrollableMessage, ScrollMessageText},
        {Keys::Text::Title, TitleText},
        {Keys::Text::TextSizeOverride, TextSizeOverride},
    });
    // Copied last, so that an entry under "TITLE" replaces TitleText.
    for (const auto& [key, value] : *FlowParameters) parameters->Set(key, value);
    return parameters;
}

void DialogBuilder::ShowDialog() {
    // Raising Closed here lets a caller that waits for the end of the dialog go on.
    if (!TriggerFlowAction(FlowAction, CreateFlowParameters())) Closed();
}

bool DialogBuilder::TriggerFlowAction(const std::string& action, const Engine::TablePtr& parameters) {
    if (FlowManager::IsInstanceNull() || action.empty()) return false;
    FlowManager& flow = FlowManager::GetInstance();
    // Read before the call, which may itself change whether the flow is busy.
    const bool isLater = flow.IsBusy();
    return flow.TriggerAction(action, parameters) || isLater;
}

}  // namespace Vexly::Flow::Prompts
