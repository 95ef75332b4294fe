#pragma once

#include <functional>

#include "flow_ui/flow/ViewComponent.h"
#include "video_device/permissions/IPermissionsService.h"
#include "video_device/permissions/PermissionTypes.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

/// Asks whether the game may use the microphone, before an animal is played whose sound the child records.
/// The child is asked first, then a grown-up, then the system. It belongs to the globe's screen:
///     MicrophonePermissionViewComponent::Ask(play, play);
class MicrophonePermissionViewComponent : public Flow::ViewComponent {
public:
    using Action = std::function<void()>;
    using Status = Permissions::PermissionStatusType;

    static constexpr const char* MICROPHONE_PERMISSION_DENIED_TEXT = "MIC_TAP_OK";
    static constexpr const char* MICROPHONE_PERMISSION_REQUEST_TEXT = "MIC_PERMISSION";
    static constexpr const char* DIALOG_PROMPT = "DIALOG_PROMPT";
    static constexpr const char* MICROPHONE_PERMISSION_ID = "Permission.Microphone";

    // What happens after the last answer. Neither is called when no grown-up agrees.

    Engine::Event<> OnPermissionGrantedEvent;
    Engine::Event<> OnPermissionDeniedEvent;

    /// On the current screen. One that can't ask grants, and so does a device without a microphone.
    static void Ask(Action granted, Action denied);
    /// Needs the system's permission and, where the system asks at all, a yes to the game's own last prompt.
    static bool IsMicrophoneAllowed();

    void OnFocusLost() override;
    void OnFocusGain() override;

    void ShowVexlyMicrophonePermissionPrompt();
    void OnPermissionGranted();
    void OnPermissionDenied();
    void ShowPermissionRequestDialog();
    void ShowPermissionDeniedDialog();
    void ShowNativePermissionRequestDialog();
    void PermissionAgeGateSuccess();
    /// The system's question was answered.
    void MicrophonePermissionCallback(const Permissions::Permission& permission);

private:
    void ShowBox(const char* message);
    void OnBoxConfirmed();

    /// Closings of other dialogs mean nothing here.
    bool m_IsBoxOpen = false;
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
