#pragma once

#include <string>

#include "engine/base/EnumNames.h"

namespace Vexly::Permissions {

/// The numbers are those of the device's plug-in, the names those of saved keys.
enum class PermissionMediaType { Camera, Mic, Contacts, Location, Phone, Sensors, Sms, Storage, Photo };
constexpr auto EnumNames(PermissionMediaType) {
    using enum PermissionMediaType;
    return std::to_array<Engine::EnumName<PermissionMediaType>>({{Camera, "Camera"},
                                                                 {Mic, "Mic"},
                                                                 {Contacts, "Contacts"},
                                                                 {Location, "Location"},
                                                                 {Phone, "Phone"},
                                                                 {Sensors, "Sensors"},
                                                                 {Sms, "Sms"},
                                                                 {Storage, "Storage"},
                                                                 {Photo, "Photo"}});
}

enum class PermissionStatusType { Unrestricted = -1, Unknown, Granted, Denied, Restricted };

}  // namespace Vexly::Permissions
