#pragma once

#include "core/patterns/SingletonComponent.h"
#include "engine/base/Bounds.h"
#include "video_device/permissions/PermissionTypes.h"

namespace Vexly::Permissions {

/// What the player lets the game use of the device, and what the game remembers of it.
class Permissions : public Patterns::Singleton::SingletonComponent<Permissions> {
public:
    static constexpr const char* VexlyStatusSaveKeySuffix = "_VEXLY_PERMISSION_STATUS";

    // Where the system's question and its OK button appear, as the GUI camera sees them.

    static Engine::Bounds GetNativePopupBounds() {
        return Engine::Bounds::FromCenter({0.55f, 0.2f, 0}, {269.99f, 126.3f, 1});
    }
    static Engine::Bounds GetNativeOkButtonBounds() {
        return Engine::Bounds::FromCenter({68.2f, -40.4f, 0}, {135.4f, 44.6f, 1});
    }

    /// Granted, or Unknown: a refusal isn't told apart from a question that was never asked.
    static PermissionStatusType GetDeviceStatus(PermissionMediaType mediaType);
    /// Has the system ask. Once the player has answered, the object of this name gets the message.
    static void RequestPermission(PermissionMediaType mediaType, const std::string& callbackSceneNodeName,
                                  const std::string& callbackFunctionName);
    /// Has the system ask. The handler is kept: every later answer calls it too, whatever it is about.
    template <class T>
    void RequestPermission(PermissionMediaType mediaType, T* target, void (T::*permissionCallback)()) {
        _permissionCallback.AddOnce(target, permissionCallback);
        RequestPermission(mediaType, GetName(), "TriggerPermissionCallback");
    }
    static bool AreRequiredPermissionsGranted();
    static void GoToPrivacySettings();

    // What the game itself asked or learned last. Unknown at first.

    static PermissionStatusType GetVexlyStatus(PermissionMediaType mediaType);
    static void SetVexlyStatus(PermissionMediaType mediaType, PermissionStatusType statusType);

    void Fields(Engine::FieldVisitor& f) override;
    /// The system's answer calls this by name.
    void TriggerPermissionCallback() { _permissionCallback(); }

private:
    Engine::Event<> _permissionCallback;
};

}  // namespace Vexly::Permissions
