#include "video_device/permissions/PermissionsGuide.h"

#include "flow_ui/dialogs/DialogBuilder.h"
#include "flow_ui/flow/FlowManager.h"
#include "toolkit/cameras/CameraManager.h"
#include "video_device/permissions/Permissions.h"

namespace Vexly::Flow::Prompts {

using Engine::Vector3;
using Permissions::PermissionMediaType;
using SystemPermissions = Permissions::Permissions;

namespace {

/// Fills what lies between two corners; the area keeps its depth.
void Place(const Engine::Ref<Engine::BoxCollider>& area, Vector3 corner, Vector3 opposite) {
    if (!area) return;
    Vector3 center = (corner + opposite) / 2;
    Engine::Transform& transform = area->GetTransform();
    transform.SetPosition({center.x, center.y, transform.GetPosition().z});
    area->SetSize({std::abs(opposite.x - corner.x), std::abs(opposite.y - corner.y), 1});
}

}  // namespace

void PermissionsGuide::Fields(Engine::FieldVisitor& f) {
    View::Fields(f);
    f("Arrow", _arrow);
    f("TopText", _topText);
    f("LeftText", _leftText);
    f("RightText", _rightText);
    f("BottomText", _bottomText);
    f.Operation("OnPermissionsComplete", this, &PermissionsGuide::OnPermissionsComplete);
}

void PermissionsGuide::OnCreated() {
    View::OnCreated();
    PlaceTexts(SystemPermissions::GetNativePopupBounds());
    PointAt(SystemPermissions::GetNativeOkButtonBounds());
    if (FlowManager::IsInstanceNull()) OnViewLoaded(Engine::MakeTable());
}

void PermissionsGuide::PlaceTexts(const Engine::Bounds& popup) {
    const Engine::Camera* camera = Cameras::CameraManager::GetInstance().GetGUICamera();
    if (!camera) return;
    Vector3 min = camera->ViewportToWorld({0, 0, 0});
    Vector3 max = camera->ViewportToWorld({1, 1, 1});
    // Above and below, the texts are as wide as the screen and stand in its middle.
    float half = (max.x - min.x) / 2;
    Place(_topText, {-half, popup.max.y}, {half, max.y});
    Place(_bottomText, {-half, min.y}, {half, popup.min.y});
    // Beside the popup they are as high as it is, at the height of the screen's middle.
    float reach = popup.Extents().y;
    Place(_leftText, {min.x, -reach}, {popup.min.x, reach});
    Place(_rightText, {popup.max.x, -reach}, {max.x, reach});
}

void PermissionsGuide::PointAt(const Engine::Bounds& okButton) {
    if (!_arrow) return;
    Engine::Transform& arrow = _arrow->GetTransform();
    arrow.SetPosition({okButton.min.x - 20, okButton.min.y - 40, arrow.GetPosition().z});
    Vector3 way = okButton.Center() - arrow.GetPosition();
    arrow.SetRotation(Engine::Quaternion::Between({0, 1, 0}, Vector3(way.XY()).Normalized()));
}

void PermissionsGuide::OnViewLoaded(const Engine::TablePtr& parameters) {
    View::OnViewLoaded(parameters);
    using Permissions::PermissionStatusType;
    if (SystemPermissions::GetDeviceStatus(PermissionMediaType::Camera) == PermissionStatusType::Granted)
        OnPermissionsComplete();
    else
        SystemPermissions::RequestPermission(PermissionMediaType::Camera, GetName(), "OnPermissionsComplete");
}

void PermissionsGuide::RequestMicPermission() {
    SystemPermissions::RequestPermission(PermissionMediaType::Mic, GetName(), "OnPermissionsComplete");
}

void PermissionsGuide::OnPermissionsComplete() {
    DialogBuilder::TriggerCloseAction();
}

}  // namespace Vexly::Flow::Prompts
