/*
 * Makes the module's types known to the engine's type registry. RegisterVideoDeviceTypes registers
 * authentication, permissions, hardware, platforms and web views itself and leaves the two
 * families of video types to RegisterVideos and RegisterMoviePlayer. The latter also adds the
 * legacy player's plug-in.
 */
#include "video_device/VideoDevice.h"

#include "engine/objects/Types.h"
#include "video_device/authentication/AuthenticationInitializer.h"
#include "video_device/authentication/legacy/AuthenticationService.h"
#include "video_device/hardware/HardwareInitializer.h"
#include "video_device/permissions/Permissions.h"
#include "video_device/permissions/PermissionsGuide.h"
#include "video_device/permissions/PermissionsInitializer.h"
#include "video_device/platforms/PlatformsInitializer.h"
#include "video_device/videos/legacy/MoviePlayerController.h"
#include "video_device/videos/legacy/NativeMoviePlayerSkipButton.h"
#include "video_device/videos/legacy/NativeMoviePlayerSkipComponent.h"
#include "video_device/videos/legacy/NativeMoviePlayerView.h"
#include "video_device/videos/views/VideoPlayerView.h"
#include "video_device/videos/views/VideoView.h"
#include "video_device/webviews/NativeWebViewManager.h"
#include "video_device/webviews/WebViewsInitializer.h"

namespace Vexly::VideoDevice {

namespace {

// The using directives stay inside the function, so the short names of this family don't mix with
// those of the legacy player below.
void RegisterVideos() {
    using namespace Videos;
    using namespace Output::Audio;
    using namespace Output::Video;
    Engine::Types::Register<Assets::AssetBundleVideoResource, Assets::VideoResource>();
    Engine::Types::Register<AudioDeviceTarget, AudioManagerTarget, AudioSourceTarget, CameraVideoTarget,
                            MeshRendererVideoTarget, RenderTextureVideoTarget, SpriteRendererVideoTarget>();
    Engine::Types::Register<Videos::UI::VideoPlayerButton, Videos::UI::VideoPlayerControls,
                            Videos::UI::VideoPlayerSlider, VexlyVideoPlayer, Views::VideoPlayerView,
                            Views::VideoView>();
}

void RegisterMoviePlayer() {
    using namespace Videos::Legacy;
    Engine::Types::Register<Assets::AppDataVideoResource, Assets::StreamingAssetsVideoResource,
                            MoviePlayerController, NativeMoviePlayerActionComponent,
                            NativeMoviePlayerComponent, NativeMoviePlayerSkipButton,
                            NativeMoviePlayerSkipComponent, NativeMoviePlayerView>();
    // The one step here that goes beyond registering types; whoever leaves out this function loses
    // the plug-in as well.
    MoviePlayerController::AddPlugin();
}

}  // namespace

void RegisterVideoDeviceTypes() {
    // The current and the legacy way of recognising devices stand side by side: each initializer
    // sets its service under an interface of its own. They share AuthenticationSettings, from
    // which the current one takes the trusted key and the legacy network request takes the
    // internal host and that host's key.
    Engine::Types::Register<Authentication::Initialization::AuthenticationInitializer,
                            Authentication::Initialization::AuthenticationSettings,
                            Authentication::Legacy::Initialization::LegacyAuthenticationInitializer>();
    Engine::Types::Register<Permissions::Permissions, Permissions::Initialization::PermissionsInitializer,
                            Flow::Prompts::PermissionsGuide>();
    Engine::Types::Register<Hardware::Initialization::HardwareInitializer,
                            Platforms::Android::Initialization::PlatformsInitializer>();
    Engine::Types::Register<WebViews::NativeWebViewManager, WebViews::NativeWebViewConfiguration,
                            WebViews::Initialization::WebViewsInitializer>();
    RegisterVideos();
    RegisterMoviePlayer();
}

}  // namespace Vexly::VideoDevice
