#include "video_device/permissions/AndroidPermissionsWorker.h"

#include "engine/device/Bridge.h"

namespace Vexly::Permissions::Android {

namespace {

constexpr const char* PluginClass = "com.vexly.permissions.Permissions";

}  // namespace

PermissionStatusType AndroidPermissionsWorker::GetDeviceStatus(PermissionMediaType mediaType) {
    Engine::Value isGranted =
        Engine::Bridge::CallStatic(PluginClass, "CheckPermission", {static_cast<int>(mediaType)});
    return isGranted.Get<bool>() ? PermissionStatusType::Granted : PermissionStatusType::Unknown;
}

void AndroidPermissionsWorker::RequestPermission(PermissionMediaType mediaType,
                                                 const std::string& sceneNodeName,
                                                 const std::string& callbackFunctionName) {
    Engine::Bridge::CallStatic(PluginClass, "RequestPermission",
                               {static_cast<int>(mediaType), sceneNodeName, callbackFunctionName});
}

bool AndroidPermissionsWorker::AreRequiredPermissionsGranted() {
    return Engine::Bridge::CallStatic(PluginClass, "AreRequiredPermissionsGranted").Get<bool>();
}

}  // namespace Vexly::Permissions::Android
