#pragma once

#include <string>

#include "engine/base/Bounds.h"

namespace Vexly::Permissions {

/// The numbers are those of the device's plug-in.
enum class PermissionMediaType { Camera, Mic, Contacts, Location, Phone, Sensors, Sms, Storage, Photo };

enum class PermissionStatusType { Unrestricted = -1, Unknown, Granted, Denied, Restricted };

/// What the player lets the game use of the device.
class Permissions {
public:
    // Where the system's question and its OK button appear, as the GUI camera sees them.

    static Engine::Bounds GetNativePopupBounds() {
        return Engine::Bounds::FromCenter({0.55f, 0.2f, 0}, {269.99f, 126.3f, 1});
    }
    static Engine::Bounds GetNativeOkButtonBounds() {
        return Engine::Bounds::FromCenter({68.2f, -40.4f, 0}, {135.4f, 44.6f, 1});
    }

    /// Granted, or Unknown.
    static PermissionStatusType GetDeviceStatus(PermissionMediaType mediaType);
    /// Has the system ask. Once the player has answered, the object of this name gets the message.
    static void RequestPermission(PermissionMediaType mediaType, const std::string& callbackSceneNodeName,
                                  const std::string& callbackFunctionName);
};

}  // namespace Vexly::Permissions
