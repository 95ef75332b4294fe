#include "video_device/permissions/PermissionsService.h"

#include "video_device/permissions/Permissions.h"

namespace Vexly::Permissions::Services {

namespace {

bool IsGranted(PermissionMediaType mediaType) {
    return Permissions::GetDeviceStatus(mediaType) == PermissionStatusType::Granted;
}

}  // namespace

bool PermissionsService::IsAllowed(const Permission& permission) const {
    if (permission == _camera) return IsGranted(PermissionMediaType::Camera);
    if (permission == _microphone) return IsGranted(PermissionMediaType::Mic);
    return false;
}

void PermissionsService::Request(const Permission& permission) {
    auto request = [this](PermissionMediaType mediaType, void (PermissionsService::*handler)()) {
        if (!IsGranted(mediaType)) Permissions::GetInstance().RequestPermission(mediaType, this, handler);
    };
    if (permission == _camera) request(PermissionMediaType::Camera, &PermissionsService::OnCameraAnswered);
    if (permission == _microphone)
        request(PermissionMediaType::Mic, &PermissionsService::OnMicrophoneAnswered);
}

}  // namespace Vexly::Permissions::Services
