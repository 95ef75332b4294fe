#include "video_device/videos/Videos.h"

#include "engine/objects/Types.h"
#include "video_device/videos/legacy/MoviePlayerController.h"
#include "video_device/videos/legacy/NativeMoviePlayerSkipComponent.h"
#include "video_device/videos/legacy/NativeMoviePlayerView.h"

namespace Vexly::Videos {

void RegisterVideos() {
    using namespace Legacy;
    Engine::Types::Register<Assets::AppDataVideoResource, Assets::StreamingAssetsVideoResource,
                            MoviePlayerController, NativeMoviePlayerActionComponent,
                            NativeMoviePlayerComponent, NativeMoviePlayerSkipComponent,
                            NativeMoviePlayerView>();
    MoviePlayerController::AddPlugin();
}

}  // namespace Vexly::Videos
