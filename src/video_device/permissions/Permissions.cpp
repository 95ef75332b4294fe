#include "video_device/permissions/Permissions.h"

#include "core/saving/SaveManager.h"
#include "video_device/permissions/AndroidPermissionsWorker.h"

namespace Vexly::Permissions {

using Android::AndroidPermissionsWorker;
using Saving::SaveManager;

namespace {

std::string GetSaveKey(PermissionMediaType mediaType) {
    return std::string(Engine::NameOf(mediaType)) + Permissions::VexlyStatusSaveKeySuffix;
}

}  // namespace

PermissionStatusType Permissions::GetDeviceStatus(PermissionMediaType mediaType) {
    return AndroidPermissionsWorker::GetDeviceStatus(mediaType);
}

void Permissions::RequestPermission(PermissionMediaType mediaType, const std::string& callbackSceneNodeName,
                                    const std::string& callbackFunctionName) {
    AndroidPermissionsWorker::RequestPermission(mediaType, callbackSceneNodeName, callbackFunctionName);
}

bool Permissions::AreRequiredPermissionsGranted() {
    return AndroidPermissionsWorker::AreRequiredPermissionsGranted();
}

void Permissions::GoToPrivacySettings() {
    AndroidPermissionsWorker::GoToPrivacySettings();
}

PermissionStatusType Permissions::GetVexlyStatus(PermissionMediaType mediaType) {
    return static_cast<PermissionStatusType>(SaveManager::GetInstance().Load(GetSaveKey(mediaType), 0));
}

void Permissions::SetVexlyStatus(PermissionMediaType mediaType, PermissionStatusType statusType) {
    SaveManager::GetInstance().Save(GetSaveKey(mediaType), static_cast<int>(statusType));
}

void Permissions::Fields(Engine::FieldVisitor& f) {
    SingletonComponent::Fields(f);
    f.Operation("TriggerPermissionCallback", this, &Permissions::TriggerPermissionCallback);
}

}  // namespace Vexly::Permissions
