#include "core/permissions/Permissions.h"

#include "engine/device/Bridge.h"

namespace Vexly::Permissions {

namespace {

constexpr const char* PluginClass = "com.vexly.permissions.Permissions";

}  // namespace

PermissionStatusType Permissions::GetDeviceStatus(PermissionMediaType mediaType) {
    Engine::Value isGranted =
        Engine::Bridge::CallStatic(PluginClass, "CheckPermission", {static_cast<int>(mediaType)});
    return isGranted.Get<bool>() ? PermissionStatusType::Granted : PermissionStatusType::Unknown;
}

void Permissions::RequestPermission(PermissionMediaType mediaType, const std::string& callbackSceneNodeName,
                                    const std::string& callbackFunctionName) {
    Engine::Bridge::CallStatic(PluginClass, "RequestPermission",
                               {static_cast<int>(mediaType), callbackSceneNodeName, callbackFunctionName});
}

}  // namespace Vexly::Permissions
