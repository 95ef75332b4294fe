/*
 * Shows the state of the device as lines of text on a board and in the log. WaitForDevice holds
 * back until the hardware service exists, then hooks up the permission updates and two buttons and
 * calls Show. Show gathers the lines anew through DescribeDevice, which leaves most topics to a
 * helper of their own. OnAnswer calls Show again after a permission update, so the board follows
 * the player's answers.
 */
#include "samples/DeviceSample.h"

#include <fmt/ranges.h>

#include "core/debugging/Devevid.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/services/HardwareSensors.h"
#include "core/services/IPlatformService.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/TextMesh.h"
#include "grownup/gate/AgeGateBuilder.h"
#include "touch_ui/buttons/UIButton.h"
#include "video_device/webviews/NativeWebViewManager.h"

namespace DeviceSample {

using namespace Engine;
using namespace Vexly::Hardware;
using Vexly::Core::CoreServices;
using Vexly::Debugging::Devevid;
using Vexly::Networking::VexlyInternetReachability;
using Vexly::Permissions::Services::IPermissionsService;
using Vexly::Platforms::IPlatformService;
using Vexly::WebViews::NativeWebViewManager;
using Vexly::WebViews::NativeWebViewOption;

namespace {

std::string DescribeSystem(const std::string& model) {
    // The version can be missing. The line then ends in "with Android of an unknown version".
    const auto version = CoreServices::Get<IPlatformService>()->GetVersion();
    return fmt::format("{} with Android {}", model, version ? version->ToString() : "of an unknown version");
}

std::string DescribeDisplay(const IDisplay& display) {
    // The physical size keeps one decimal: 6.13 becomes "6.1 inches".
    return fmt::format("Display: {}x{}, {} dpi of class {}, {:.1f} inches, {}", display.GetResolution().x,
                       display.GetResolution().y, display.GetDensityDpi(), display.GetDensityScale(),
                       display.GetPhysicalSize(), display.IsPortrait() ? "portrait" : "landscape");
}

std::string DescribeNotches(const IDisplay& display) {
    // Only the first cutout is shown, its size before its place: one of 100 by 30 at x 490 and y 0
    // reads "Notches: 100x30 at 490, 0".
    const Rect covered = display.GetCutouts().at(0);
    return fmt::format("Notches: {}x{} at {}, {}", covered.width, covered.height, covered.x, covered.y);
}

std::string DescribeStorage(const IStorage& storage, int memory) {
    return fmt::format("Storage: {} of {} bytes free, memory: {} MB", storage.GetAvailableFreeSpace(),
                       storage.GetTotalSize(), memory);
}

std::string DescribeBattery(const IBattery& battery) {
    return fmt::format("Battery: {}, {}", battery.GetLevel(), NameOf(battery.GetStatus()));
}

std::string DescribeSpeaker(const ISpeaker& speaker) {
    return fmt::format("Speaker: {} at {}", speaker.GetAudioSource(), speaker.GetVolumeRatio());
}

std::string DescribeSensors(const IHardwareService& hardware) {
    // Read once, so that the three numbers come from the same reading.
    const Vector3 pull = hardware.GetDevice<IAccelerometer>()->GetAcceleration();
    return fmt::format("Held towards {} degrees, pulled by {}, {}, {}",
                       hardware.GetDevice<ICompass>()->GetTrueHeading(), pull.x, pull.y, pull.z);
}

std::string DescribePermissions(const IHardwareService& hardware) {
    const auto permissions = CoreServices::Get<IPermissionsService>();
    // Used only within this call, so capturing the local permissions by reference is enough.
    auto describe = [&](const Vexly::Permissions::Permission& permission) {
        return permissions->IsAllowed(permission) ? "allowed" : "not allowed";
    };
    // The count at the end is that of the microphones, not of the cameras.
    return fmt::format("Camera: {}, microphone: {}, {} found", describe(permissions->GetCamera()),
                       describe(permissions->GetMicrophone()), hardware.GetDevices<IMicrophone>().size());
}

std::vector<std::string> DescribeDevice() {
    // These references don't keep the service or the display alive, so they mustn't be stored
    // beyond this call.
    const IHardwareService& hardware = *CoreServices::Get<IHardwareService>();
    const IDisplay& display = *hardware.GetDevice<IDisplay>();
    const bool isOnline = VexlyInternetReachability::GetInstance().IsInternetReachable();
    // The order here is the order of the lines on the board and in the log.
    return {DescribeSystem(hardware.GetDeviceModel()),
            DescribeDisplay(display),
            DescribeNotches(display),
            DescribeStorage(*hardware.GetDevice<IStorage>(), hardware.GetSystemMemorySize()),
            DescribeBattery(*hardware.GetDevice<IBattery>()),
            DescribeSpeaker(*hardware.GetDevice<ISpeaker>()),
            DescribeSensors(hardware),
            std::string("Internet: ") + (isOnline ? "reachable" : "not reachable"),
            DescribePermissions(hardware)};
}

void AskForMicrophone() {
    const auto permissions = CoreServices::Get<IPermissionsService>();
    // The outcome isn't read here. The board changes when Updated reaches OnAnswer.
    permissions->Request(permissions->GetMicrophone());
}

void OpenPage(const ExitPass& pass) {
    // The pass comes from the gate's PassGiven event, so the page isn't opened until the gate has
    // given one.
    NativeWebViewManager::GetInstance().OpenNativeWebView(
        "https://example.com/animals?name=lion&name=owl", pass,
        {NativeWebViewOption::OnClose([] { Devevid::Log("The page is closed"); })});
}

void AskForPage() {
    Vexly::AgeGates::AgeGateBuilder gate;
    // Subscribed before the gate is shown, so that no pass can be given unheard.
    gate.PassGiven.Add(OpenPage);
    gate.ShowAgeGate();
}

}  // namespace

Routine DeviceBoard::WaitForDevice() {
    while (!CoreServices::Get<IHardwareService>()) co_await NextFrame{};
    // Only the hardware service is waited for, so the permissions service must be registered by
    // the time that one is.
    CoreServices::Get<IPermissionsService>()->Updated.Add(this, &DeviceBoard::OnAnswer);
    // Takes plain functions, which hold nothing of the board. The name must be that of a child of
    // the board's object, and that child must have a UIButton.
    auto connect = [this](const char* button, void (*act)()) {
        Ref child = GetObject().FindChild(button);
        Ref(child->Get<Vexly::UI::Components::UIButton>())->ButtonFiredResponse.Add(act);
    };
    connect("Elephant", AskForMicrophone);
    connect("Butterfly", AskForPage);
    Show();
}

void DeviceBoard::Show() {
    const auto lines = DescribeDevice();
    for (const std::string& line : lines) Devevid::Log(line);
    // The joined lines go in as an argument and not as the format, so braces within them, say in a
    // model's name, are printed as they are.
    Ref(GetObject().Get<TextMesh>())->SetText(fmt::format("{}", fmt::join(lines, "\n")));
}

void DeviceBoard::OnAnswer(const Permission& permission) {
    Devevid::Log("Updated: " + permission.GetId());
    // All lines are read afresh, not just the one about permissions, so the other values move on
    // as well.
    Show();
}

void Register() {
    Types::Register<DeviceBoard>();
}

}  // namespace DeviceSample
