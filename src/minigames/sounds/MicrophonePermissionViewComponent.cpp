/*
 * Leads the player through the questions that come before the microphone is used, and ends in one
 * of two events. Ask stores the callbacks and opens a message box; the answer is read from the
 * view's parameters when this screen regains focus. A yes goes on to an age gate, then to the
 * system's request, whose reply arrives in MicrophonePermissionCallback. Two statuses steer the
 * steps: the device's own, and the game's, which holds the outcome of the current round and is
 * Unknown until there is one.
 */
#include "minigames/sounds/MicrophonePermissionViewComponent.h"

#include "core/services/CoreServices.h"
#include "engine/sound/Microphone.h"
#include "flow_ui/flow/FlowManager.h"
#include "game/animals/GameConstants.h"
#include "game/animals/Telemetry.h"
#include "game/menu/GenericFunctions.h"
#include "game/narrator/VOData.h"
#include "grownup/gate/AgeGateBuilder.h"
#include "video_device/permissions/Permissions.h"

namespace Vexly::Gameplay::Sounds {

using Flow::ActionNode;
using Permissions::PermissionMediaType;
using Permissions::Services::IPermissionsService;

namespace {

using Status = MicrophonePermissionViewComponent::Status;

Status GetDeviceStatus() {
    return Permissions::Permissions::GetDeviceStatus(PermissionMediaType::Mic);
}

/// What the last prompt came to.
Status GetVexlyStatus() {
    return Permissions::Permissions::GetVexlyStatus(PermissionMediaType::Mic);
}

void SetVexlyStatus(Status status) {
    Permissions::Permissions::SetVexlyStatus(PermissionMediaType::Mic, status);
}

}  // namespace

bool MicrophonePermissionViewComponent::IsMicrophoneAllowed() {
    const Status device = GetDeviceStatus();
    return device == Status::Unrestricted ||
           (device == Status::Granted && GetVexlyStatus() == Status::Granted);
}

void MicrophonePermissionViewComponent::Ask(Action granted, Action denied) {
    const Flow::View* view = Flow::FlowManager::GetInstance().GetCurrentView();
    auto* asking = view ? view->GetObject().GetBelow<MicrophonePermissionViewComponent>() : nullptr;
    // The hardware service knows only what is permitted already.
    if (!asking || Engine::Microphone::GetNames().empty()) return granted();
    // Both are stored before the prompt starts, since a permission that already exists calls back
    // at once.
    asking->OnPermissionGrantedEvent = std::move(granted);
    asking->OnPermissionDeniedEvent = std::move(denied);
    asking->ShowVexlyMicrophonePermissionPrompt();
}

void MicrophonePermissionViewComponent::ShowVexlyMicrophonePermissionPrompt() {
    // Starts the round afresh. A Denied left from the last round would make OnBoxConfirmed refuse
    // while the device is still Unknown, and would keep OnFocusLost from playing its voice line.
    SetVexlyStatus(Status::Unknown);
    switch (GetDeviceStatus()) {
        case Status::Unrestricted:
        case Status::Granted:
            return OnPermissionGranted();
        case Status::Unknown:
            return ShowPermissionRequestDialog();
        case Status::Denied:
            return ShowPermissionDeniedDialog();
        case Status::Restricted:
            return;
    }
}

void MicrophonePermissionViewComponent::OnPermissionGranted() {
    // Written before the event is raised, so that a handler that asks IsMicrophoneAllowed gets the
    // new answer.
    SetVexlyStatus(Status::Granted);
    OnPermissionGrantedEvent();
}

void MicrophonePermissionViewComponent::OnPermissionDenied() {
    SetVexlyStatus(Status::Denied);
    OnPermissionDeniedEvent();
}

// The child is asked.

void MicrophonePermissionViewComponent::ShowPermissionRequestDialog() {
    ShowBox(MICROPHONE_PERMISSION_REQUEST_TEXT);
}

/// The screen below the box falls silent first.
void MicrophonePermissionViewComponent::OnFocusLost() {
    ViewComponent::OnFocusLost();
    // After a refusal there is nothing to ask for.
    if (m_IsBoxOpen && GetDeviceStatus() == Status::Unknown && GetVexlyStatus() == Status::Unknown)
        VOController::GetInstance().PlayRandomVO(VOData::MICROPHONE_PERMISSION_REQUESTS);
}

void MicrophonePermissionViewComponent::ShowPermissionDeniedDialog() {
    Telemetry::Permission_Microphone_VexlyRepeat();
    ShowBox(MICROPHONE_PERMISSION_DENIED_TEXT);
}

void MicrophonePermissionViewComponent::ShowBox(const char* message) {
    // Set before the box opens, because the voice line in OnFocusLost and the reading of the
    // answer in OnFocusGain both depend on it.
    m_IsBoxOpen = true;
    GenericFunctions::ShowMessageBox(message, "", GameConstants::CONFIRM_BUTTON_MSG,
                                     GameConstants::CANCEL_BUTTON_KEY, {}, {}, true);
}

void MicrophonePermissionViewComponent::OnFocusGain() {
    ViewComponent::OnFocusGain();
    // Cleared before the answer is handled: what follows may open another box, whose flag has to
    // survive.
    if (!std::exchange(m_IsBoxOpen, false) || !GetCurrentView()) return;
    const Engine::Value from = GetCurrentView()->GetParameter(ActionNode::FromParam);
    if (from == Engine::Value(GameConstants::FROM_MICROPHONE_RESTRICTION_POPUP)) return OnPermissionDenied();
    if (from != Engine::Value(DIALOG_PROMPT)) return;
    const Engine::Value action = GetCurrentView()->GetParameter(ActionNode::ActionParam);
    // Any other action than OK counts as a no.
    if (action == Engine::Value(GameConstants::FLOW_OK))
        OnBoxConfirmed();
    else
        OnPermissionDenied();
}

void MicrophonePermissionViewComponent::OnBoxConfirmed() {
    // Read afresh, as the status may have changed while the box was open. If it is Denied, yes and
    // no both end in OnPermissionDenied.
    switch (GetDeviceStatus()) {
        case Status::Unknown:
            // After a refusal every button leads on.
            return GetVexlyStatus() == Status::Denied ? OnPermissionDenied()
                                                      : ShowNativePermissionRequestDialog();
        case Status::Granted:
            Telemetry::Permission_Microphone_VexlyInitial(GameConstants::PERMISSION_GRANTED);
            return OnPermissionGranted();
        case Status::Unrestricted:
            return OnPermissionGranted();
        case Status::Denied:
            Telemetry::Permission_Microphone_VexlyInitial(GameConstants::PERMISSION_DENIED);
            return OnPermissionDenied();
        case Status::Restricted:
            return;
    }
}

// A grown-up and the system are asked.

void MicrophonePermissionViewComponent::ShowNativePermissionRequestDialog() {
    // Once this round has an outcome, gate and system are skipped, and the device's present status
    // is judged as if the system had just replied.
    if (GetVexlyStatus() != Status::Unknown) {
        return MicrophonePermissionCallback(Permissions::Permission(MICROPHONE_PERMISSION_ID));
    }
    AgeGates::AgeGateBuilder gate;
    gate.NoteMessage = "AGEGATE_MICROPHONE";
    gate.Succeeded.Add(this, &MicrophonePermissionViewComponent::PermissionAgeGateSuccess);
    gate.ShowAgeGate();
}

void MicrophonePermissionViewComponent::PermissionAgeGateSuccess() {
    auto permissions = Core::CoreServices::Get<IPermissionsService>();
    if (!permissions) return;
    // Registered before the request, so that a reply arriving during it isn't missed.
    permissions->Updated.AddOnce(this, &MicrophonePermissionViewComponent::MicrophonePermissionCallback);
    permissions->Request(permissions->GetMicrophone());
}

void MicrophonePermissionViewComponent::MicrophonePermissionCallback(
    const Permissions::Permission& permission) {
    if (permission.GetId() != MICROPHONE_PERMISSION_ID) return;
    if (auto permissions = Core::CoreServices::Get<IPermissionsService>())
        permissions->Updated.Remove(this, &MicrophonePermissionViewComponent::MicrophonePermissionCallback);
    // The device's status decides; the permission passed in only tells whose reply this is.
    const Status status = GetDeviceStatus();
    const bool isGranted = status == Status::Granted || status == Status::Unrestricted;
    Telemetry::Permission_Microphone_Apple(isGranted ? GameConstants::PERMISSION_GRANTED
                                                     : GameConstants::PERMISSION_DENIED);
    if (isGranted) return OnPermissionGranted();
    // Denied is stored before the box opens. OnFocusLost then plays no voice line, and
    // OnBoxConfirmed refuses instead of asking again if the device still says Unknown. The denied
    // event waits until this box is closed.
    SetVexlyStatus(Status::Denied);
    ShowPermissionDeniedDialog();
}

}  // namespace Vexly::Gameplay::Sounds
