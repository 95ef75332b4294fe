/*
 * Follows a permission from the request to the player's answer, then to the status kept in the
 * preferences and to the guide view that closes by itself. The two global sets play the system's
 * part: a known permission that is in neither of them is granted when it is asked for. Answers
 * arrive with a later frame, through the Updated event, which the fixture writes down as text in
 * Heard.
 */
#include "video_device/permissions/Permissions.h"

#include "engine/device/DeviceInfo.h"
#include "engine/device/Preferences.h"
#include "flow_ui/flow/FlowFixture.h"
#include "video_device/VideoDevice.h"
#include "video_device/permissions/PermissionsService.h"

namespace Vexly::Permissions {
namespace {

using Engine::DeviceInfo::GrantedPermissions;
using Engine::DeviceInfo::RefusedPermissions;

class PermissionsTest : public Flow::FlowTest {
protected:
    PermissionsTest() {
        VideoDevice::RegisterVideoDeviceTypes();
        Service.Updated.Add([this](const Permission& permission) {
            Heard += permission.GetId() + (Service.IsAllowed(permission) ? " is allowed " : " is refused ");
        });
    }
    ~PermissionsTest() override {
        GrantedPermissions.clear();
        RefusedPermissions.clear();
    }

    // Returns only what this request caused. Heard has to be still empty right after the call,
    // which proves that no listener runs inside Request.
    std::string Request(const Permission& permission) {
        Heard = "";
        Service.Request(permission);
        EXPECT_EQ(Heard, "");
        Play(1);
        return Heard;
    }

    Services::PermissionsService Service;
    std::string Heard;
};

TEST_F(PermissionsTest, ThePlayersAnswerIsTold) {
    RefusedPermissions = {"android.permission.CAMERA"};
    EXPECT_FALSE(Service.IsAllowed(Service.GetMicrophone()));
    EXPECT_EQ(Request(Service.GetCamera()), "Permission.Camera is refused ");
    // The camera's refusal is told again together with the microphone's answer, so a listener must
    // expect permissions other than the one just requested. A permission made from its identifier
    // alone works like the service's own.
    EXPECT_EQ(Request(Permission("Permission.Microphone")),
              "Permission.Camera is refused Permission.Microphone is allowed ");
    // What is allowed isn't asked for again.
    EXPECT_EQ(Request(Service.GetMicrophone()), "");
    // An identifier that the service doesn't know raises no event and stays refused.
    EXPECT_EQ(Request(Permission("Permission.Phone")), "");
    EXPECT_FALSE(Service.IsAllowed(Permission("Permission.Phone")));
}

TEST_F(PermissionsTest, TheGameRemembersWhatItLearned) {
    EXPECT_EQ(Permissions::GetVexlyStatus(PermissionMediaType::Mic), PermissionStatusType::Unknown);
    Permissions::SetVexlyStatus(PermissionMediaType::Mic, PermissionStatusType::Denied);
    EXPECT_EQ(Permissions::GetVexlyStatus(PermissionMediaType::Mic), PermissionStatusType::Denied);
    EXPECT_EQ(Permissions::GetVexlyStatus(PermissionMediaType::Camera), PermissionStatusType::Unknown);
    // The key starts with the name of the media type and the status is saved as its number, so
    // renumbering the statuses would change the meaning of what players have already saved.
    EXPECT_EQ(Engine::Preferences::GetInt("Mic_VEXLY_PERMISSION_STATUS"), 2);
}

TEST_F(PermissionsTest, TheGuideClosesWhenTheSystemHasItsAnswer) {
    WriteView("A");
    WriteView("B", R"({"type": "PermissionsGuide"})");
    Launch(R"(<action key="CLOSE"/><action key="GO_TO_B" view="B" popup="true"/>
              <view key="A" name="A"/><view key="B" name="B"/>)");
    RefusedPermissions = {"android.permission.CAMERA"};
    for (bool isGranted : {false, true}) {
        if (isGranted) GrantedPermissions.insert("android.permission.CAMERA");
        Flow::FlowManager::GetInstance().TriggerAction("GO_TO_B");
        Play(30);
        EXPECT_EQ(GetOpenViews(), "A");
        // The guide has left through the CLOSE action, whether the camera was refused or granted.
        EXPECT_EQ(Flow::FlowManager::GetInstance().GetLastUsedActionKey(), "CLOSE");
    }
}

}  // namespace
}  // namespace Vexly::Permissions
