#include "flow_ui/flow/View.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "flow_ui/flow/FlowManager.h"

namespace Vexly::Flow {

using Analytics::VexlyTelemetry;
using Engine::TablePtr;

template <class... Parameters, class... Arguments>
void View::Forward(void (ViewComponent::*step)(Parameters...), const Arguments&... arguments) {
    for (const auto& component : std::vector(_components)) {
        if (component) (component.Get()->*step)(arguments...);
    }
}

Engine::Value View::GetParameter(const std::string& parameterKey) const {
    const Engine::Value* value = _parameters ? _parameters->Find(parameterKey) : nullptr;
    return value ? *value : Engine::Value();
}

void View::InitViewComponents() {
    _components.clear();
    for (ViewComponent* component : GetObject().GetAllBelow<ViewComponent>(Engine::Inactive::Included)) {
        component->SetCurrentView(this);
        _components.emplace_back(component);
    }
}

void View::OnCreated() {
    IsLoading = GetInitialLoadingState();
    InitViewComponents();
}

void View::Enter(ViewStateId state) {
    _state = state;
    if (!HasFocus())
        _visit.reset();
    else if (!_visit)
        _visit.emplace();
    Debugging::Devevid::Log("View", "View " + Key + ": " + std::string(Engine::NameOf(state)));
    NotifyObservers(_parameters);
}

void View::Enter(ViewStateId state, const TablePtr& parameters) {
    _parameters = parameters;
    Enter(state);
}

void View::OnViewLoading(const TablePtr& parameters) {
    Forward(&ViewComponent::OnViewLoading, parameters);
}

void View::OnViewLoaded(const TablePtr& parameters) {
    Enter(ViewStateId::Loaded, parameters);
    Forward(&ViewComponent::OnViewLoaded, parameters);
    _fromViewKey = FlowManager::GetInstance().GetLastActiveViewKey();
    _fromActionKey = FlowManager::GetInstance().GetLastUsedActionKey();
}

void View::OpenView(const TablePtr& parameters) {
    Enter(ViewStateId::Opening, parameters);
    Forward(&ViewComponent::OpenView, parameters);
    StartOpeningSequence();
}

void View::GainFocus(const TablePtr& parameters) {
    Enter(ViewStateId::Opening, parameters);
    Forward(&ViewComponent::GainFocus, parameters);
    StartFocusGainingSequence();
}

void View::CloseView(const TablePtr& parameters) {
    Enter(ViewStateId::Closing, parameters);
    Forward(&ViewComponent::CloseView, parameters);
    StartClosingSequence();
}

void View::LoseFocus(const TablePtr& parameters) {
    Enter(ViewStateId::FocusLosing, parameters);
    Forward(&ViewComponent::LoseFocus, parameters);
    StartFocusLosingSequence();
}

void View::HandleAction(const std::string& action, const TablePtr& parameters) {
    Forward(&ViewComponent::HandleAction, action, parameters);
}

bool View::OnTriggerAction(const std::string& action, const TablePtr& parameters) {
    bool isAllowed = true;
    for (const auto& component : std::vector(_components)) {
        if (component && !component->OnTriggerAction(action, parameters)) isAllowed = false;
    }
    return isAllowed;
}

void View::StartOpeningSequence() {
    Forward(&ViewComponent::StartOpeningSequence);
    OnViewOpened();
}

void View::StartFocusGainingSequence() {
    Forward(&ViewComponent::StartFocusGainingSequence);
    OnFocusGain();
}

void View::StartClosingSequence() {
    Forward(&ViewComponent::StartClosingSequence);
    OnViewClosed();
}

void View::StartFocusLosingSequence() {
    Forward(&ViewComponent::StartFocusLosingSequence);
    OnFocusLost();
}

void View::OnViewOpened() {
    Enter(ViewStateId::Opened);
    FlowManager::GetInstance().OnViewOpenedOrFocusGained();
    Forward(&ViewComponent::OnViewOpened);
    // Whoever was waiting for the view may have closed it already.
    if (!IsLeaving()) StartTelemetry();
}

void View::OnFocusGain() {
    Enter(ViewStateId::Opened);
    FlowManager::GetInstance().OnViewOpenedOrFocusGained();
    Forward(&ViewComponent::OnFocusGain);
}

void View::OnViewClosed() {
    Enter(ViewStateId::Closed);
    if (!FlowManager::IsInstanceNull()) FlowManager::GetInstance().OnViewClosedOrFocusLost(_parameters);
    Forward(&ViewComponent::OnViewClosed);
    EndTelemetry();
}

void View::OnFocusLost() {
    Enter(ViewStateId::FocusLost);
    FlowManager::GetInstance().OnViewClosedOrFocusLost(_parameters);
    Forward(&ViewComponent::OnFocusLost);
}

void View::StartTelemetry() {
    const ViewNode* node = FlowManager::GetInstance().GetCurrentViewNode();
    if (!node) return;
    _telemetryContext =
        std::make_shared<Analytics::TelemetryContext>(node->ContextName, node->TrackTelemetry);
    if (!_telemetryContext->IsTracked()) return;
    VexlyTelemetry::StartContext(_telemetryContext);
    VexlyTelemetry::StartTimedEvent(node->ContextName);
}

void View::EndTelemetry() {
    if (!_telemetryContext || !_telemetryContext->IsTracked()) return;
    VexlyTelemetry::EndTimedEvent(_telemetryContext->GetContextName());
    VexlyTelemetry::EndContext();
}

}  // namespace Vexly::Flow
