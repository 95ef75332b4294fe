#include "video_device/VideoDevice.h"

#include "engine/objects/Types.h"
#include "video_device/authentication/AuthenticationInitializer.h"
#include "video_device/authentication/legacy/AuthenticationService.h"
#include "video_device/hardware/HardwareInitializer.h"
#include "video_device/permissions/Permissions.h"
#include "video_device/permissions/PermissionsGuide.h"
#include "video_device/permissions/PermissionsInitializer.h"
#include "video_device/platforms/PlatformsInitializer.h"
#include "video_device/videos/Videos.h"
#include "video_device/webviews/NativeWebViewManager.h"
#include "video_device/webviews/WebViewsInitializer.h"

namespace Vexly::VideoDevice {

void RegisterVideoDeviceTypes() {
    Engine::Types::Register<Authentication::Initialization::AuthenticationInitializer,
                            Authentication::Initialization::AuthenticationSettings,
                            Authentication::Legacy::Initialization::LegacyAuthenticationInitializer>();
    Engine::Types::Register<Permissions::Permissions, Permissions::Initialization::PermissionsInitializer,
                            Flow::Prompts::PermissionsGuide>();
    Engine::Types::Register<Hardware::Initialization::HardwareInitializer,
                            Platforms::Android::Initialization::PlatformsInitializer>();
    Engine::Types::Register<WebViews::NativeWebViewManager, WebViews::NativeWebViewConfiguration,
                            WebViews::Initialization::WebViewsInitializer>();
    Videos::RegisterVideos();
}

}  // namespace Vexly::VideoDevice
