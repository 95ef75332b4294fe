/*
 * Lists the video classes for the engine's type registry, from resources and output targets to
 * controls, views and the legacy player, and then adds the movie player's plug-in. It is a single
 * function without state of its own.
 */
#include "video_device/videos/Videos.h"

#include "engine/objects/Types.h"
#include "video_device/videos/legacy/MoviePlayerController.h"
#include "video_device/videos/legacy/NativeMoviePlayerSkipButton.h"
#include "video_device/videos/legacy/NativeMoviePlayerSkipComponent.h"
#include "video_device/videos/legacy/NativeMoviePlayerView.h"
#include "video_device/videos/views/VideoPlayerView.h"
#include "video_device/videos/views/VideoView.h"

namespace Vexly::Videos {

void RegisterVideos() {
    using namespace Output::Audio;
    using namespace Output::Video;
    // Assets means Videos::Assets here. The legacy code has a namespace of the same name, so its
    // resources are written with Legacy:: in front further down.
    Engine::Types::Register<Assets::AssetBundleVideoResource, Assets::VideoResource>();
    Engine::Types::Register<AudioDeviceTarget, AudioManagerTarget, AudioSourceTarget, CameraVideoTarget,
                            MeshRendererVideoTarget, RenderTextureVideoTarget, SpriteRendererVideoTarget>();
    Engine::Types::Register<UI::VideoPlayerButton, UI::VideoPlayerControls, UI::VideoPlayerSlider,
                            VexlyVideoPlayer, Views::VideoPlayerView, Views::VideoView>();
    // A new class that content is to know has to be added to one of these lists; declaring it
    // isn't enough.
    Engine::Types::Register<Legacy::Assets::AppDataVideoResource,
                            Legacy::Assets::StreamingAssetsVideoResource, Legacy::MoviePlayerController,
                            Legacy::NativeMoviePlayerActionComponent, Legacy::NativeMoviePlayerComponent,
                            Legacy::NativeMoviePlayerSkipButton, Legacy::NativeMoviePlayerSkipComponent,
                            Legacy::NativeMoviePlayerView>();
    Legacy::MoviePlayerController::AddPlugin();
}

}  // namespace Vexly::Videos
