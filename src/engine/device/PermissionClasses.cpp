/*
 * Answers permission checks and requests from two sets in DeviceInfo. A request is decided at
 * once: a known name outside RefusedPermissions joins GrantedPermissions, and the outcome is sent
 * as a message. The checks look at GrantedPermissions alone, so a permission that was neither
 * requested nor put there beforehand counts as denied.
 */
#include "engine/device/DeviceClasses.h"
#include "engine/device/DeviceInfo.h"

namespace Engine {

namespace {

Value CheckPermission(const BridgeCall& call) {
    constexpr int granted = 0;
    constexpr int denied = -1;
    return DeviceInfo::GrantedPermissions.contains(call.Get<std::string>(1)) ? granted : denied;
}

/// By the numbers of the permissions plug-in; empty for others.
std::string NameOfPermission(int mediaType) {
    // The position is the number: 1 gives android.permission.RECORD_AUDIO and 8 the last name.
    // Another order would change what callers ask for.
    constexpr const char* names[] = {
        "CAMERA",       "RECORD_AUDIO", "READ_CONTACTS",          "ACCESS_FINE_LOCATION", "READ_PHONE_STATE",
        "BODY_SENSORS", "READ_SMS",     "WRITE_EXTERNAL_STORAGE", "READ_EXTERNAL_STORAGE"};
    if (mediaType < 0 || static_cast<std::size_t>(mediaType) >= std::size(names)) return "";
    return std::string("android.permission.") + names[mediaType];
}

Value IsGranted(const BridgeCall& call) {
    return DeviceInfo::GrantedPermissions.contains(NameOfPermission(call.Get<int>(0)));
}

/// The run's options have answered in the player's place.
Value RequestPermission(const BridgeCall& call) {
    std::string name = NameOfPermission(call.Get<int>(0));
    // An unknown number has an empty name and is refused. Were the empty name granted, IsGranted
    // would say yes to every unknown number.
    bool isRefused = name.empty() || DeviceInfo::RefusedPermissions.contains(name);
    if (!isRefused) DeviceInfo::GrantedPermissions.insert(name);
    Bridge::SendMessage(call.Get<std::string>(1), call.Get<std::string>(2), isRefused ? "DENIED" : "GRANTED");
    return {};
}

}  // namespace

std::vector<BridgeEntry> PermissionClasses() {
    constexpr const char* permissions = "com.vexly.permissions.Permissions";
    return {
        {"androidx.core.content.ContextCompat", "checkSelfPermission", CheckPermission},
        // The game does without any of them.
        {permissions, "AreRequiredPermissionsGranted", [](const BridgeCall&) { return true; }},
        {permissions, "CheckPermission", IsGranted},
        {permissions, "RequestPermission", RequestPermission},
    };
}

}  // namespace Engine
