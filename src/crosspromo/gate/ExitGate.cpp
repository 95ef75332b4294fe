/*
 * Opens an age gate through Builder, keeps fingers off everything else meanwhile, and hands the
 * pass, if one was given, to the caller. Both the builder's Closed event and Close end in
 * OnClosed, where _isOpen sees to it that one opening is reported as closed once.
 */
#include "crosspromo/gate/ExitGate.h"

#include "engine/culture/Format.h"
#include "flow_ui/flow/FlowManager.h"
#include "grownup/gate/AgeGateTelemetry.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::VexlyNetwork::Hub {

using AgeGates::AgeGateTelemetry;
using Flow::FlowManager;
using TouchInput::TouchManager;

// A gate destroyed while open would otherwise leave its handler on the touch manager's list.
ExitGate::~ExitGate() {
    LetFingersIn();
}

/// The manager's switch belongs to the flow, which lets fingers in again as soon as the gate has opened.
void ExitGate::KeepFingersOut() {
    TouchManager::GetInstance().AddToAllowableTouches({_nobody});
}

void ExitGate::LetFingersIn() const {
    if (!TouchManager::IsInstanceNull()) TouchManager::GetInstance().RemoveFromAllowableTouches({_nobody});
}

void ExitGate::Show(const std::function<void(std::optional<Engine::ExitPass>)>& onClosed) {
    Builder.Opened.Add(this, &ExitGate::KeepFingersOut);
    Builder.PassGiven.Add([this](const Engine::ExitPass& pass) { _pass = pass; }, this);
    Builder.Closed.Add(this, &ExitGate::OnClosed);
    // Added after OnClosed, because the callback may destroy the gate, whose own closing work
    // needs its members.
    Builder.Closed.Add([this, onClosed](Result) { onClosed(_pass); }, this);
    AgeGateTelemetry::OpenExitGate();
    _durationTracker.Begin();
    // Has to be set before ShowAgeGate: if the gate closes within that call, OnClosed would
    // otherwise return early and report nothing.
    _isOpen = true;
    FlowManager::GetInstance().BackButtonReleased.AddOnce(this, &ExitGate::Close);
    // Last, as one that can't open closes within.
    Builder.ShowAgeGate();
}

void ExitGate::Close() {
    if (!_isOpen) return;
    // Comes before the action, so a result that the builder reports on the way out can't replace
    // Cancelled as the reason.
    OnClosed(Result::Cancelled);
    FlowManager::GetInstance().TriggerAction("CLOSE");
}

void ExitGate::OnClosed(Result result) {
    // Stands before the check, so fingers are let in even on a repeated call.
    LetFingersIn();
    if (!std::exchange(_isOpen, false)) return;
    FlowManager::GetInstance().BackButtonReleased.Remove(this, &ExitGate::Close);
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::Duration, Engine::TextOf(_durationTracker.End()));
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::CloseReason, std::string(Engine::NameOf(result)));
    AgeGateTelemetry::CloseExitGate();
}

}  // namespace Vexly::VexlyNetwork::Hub
