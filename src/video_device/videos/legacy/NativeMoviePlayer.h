#pragma once

#include <functional>
#include <string>

#include "video_device/videos/legacy/VideoResource.h"

namespace Vexly::Videos::Legacy {

/// Shows movies over the whole screen:
///     NativeMoviePlayer::Play(*_introMovie);
class NativeMoviePlayer {
public:
    /// Gets "ON_MOVIE_PLAYER_CLOSED".
    using MovieCallback = std::function<void(const std::string&)>;

    /// Also the folder of the movies that the program brings along.
    static constexpr const char* ModuleKey = "NativeMoviePlayer";
    static constexpr const char* FlowActionPlayMovieActionKey = "PLAY_MOVIE";

    /// False when the last one was seen to its end, and before the first has ended.
    static inline bool LastMovieSkipped = false;

    static void Play(Assets::VideoResource& resource, const MovieCallback& movieEventCallback = {});
    /// Leaves the movie as its end would.
    static void Stop(bool triggerFlow);
    static bool IsPlaying();
    static void SetVolume(float volume);
    static void SetScaleType(Assets::VideoResourceScaleType type);

    // For players that need to be told.

    static void Resize();
    static void Pause();
    static void Resume();

private:
    static inline Engine::Ref<Assets::VideoResource> s_resource;
};

}  // namespace Vexly::Videos::Legacy
