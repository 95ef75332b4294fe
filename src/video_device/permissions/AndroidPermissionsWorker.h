#pragma once

#include "video_device/permissions/PermissionTypes.h"

namespace Vexly::Permissions::Android {

/// The device's own permissions, through its plug-in.
class AndroidPermissionsWorker {
public:
    /// Granted or Unknown: the device doesn't tell whether it has asked before.
    static PermissionStatusType GetDeviceStatus(PermissionMediaType mediaType);
    /// The answer is a message to the operation of the object of this name.
    static void RequestPermission(PermissionMediaType mediaType, const std::string& sceneNodeName,
                                  const std::string& callbackFunctionName);
    static bool AreRequiredPermissionsGranted();
    /// Android has no such page.
    static void GoToPrivacySettings() {}
};

}  // namespace Vexly::Permissions::Android
