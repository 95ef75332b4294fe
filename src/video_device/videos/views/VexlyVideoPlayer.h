#pragma once

#include <functional>

#include "video_device/videos/assets/VideoResource.h"
#include "video_device/videos/output/AudioTarget.h"
#include "video_device/videos/output/VideoTarget.h"

namespace Vexly::Videos {

enum class VideoPlayerErrorType { None, Unknown };

/// What a caller of the video screen wants to hear; each may be missing.
struct VideoPlayerCallbacks {
    using Resource = Assets::VideoResource*;

    std::function<void(Resource, VideoPlayerErrorType)> ErrorReceived;
    std::function<void(Resource, std::int64_t)> FrameReady;
    std::function<void(Resource)> FrameDropped;
    std::function<void(Resource)> PlaybackCompleted;
    std::function<void(Resource)> PlaybackLooped;
    std::function<void(Resource)> PlaybackSkipped;
    std::function<void(Resource)> PlaybackStarted;
    std::function<void(Resource)> PrepareCompleted;
    std::function<void(Resource)> SeekCompleted;
};

/// Plays video resources: sets the engine's player up for each, in the player's language, and counts how
/// often it was seen to its end.
class VexlyVideoPlayer : public Engine::Component {
public:
    using VideoResource = Assets::VideoResource;
    using AudioTarget = Output::Audio::AudioTarget;
    using VideoTarget = Output::Video::VideoTarget;

    // With the resource, or none when there was no such thing.

    Engine::Event<VideoResource*, VideoPlayerErrorType> ErrorReceived;
    Engine::Event<VideoResource*, std::int64_t> FrameReady;
    Engine::Event<VideoResource*> FrameDropped;
    Engine::Event<VideoResource*> PlaybackCompleted;
    Engine::Event<VideoResource*> PlaybackLooped;
    Engine::Event<VideoResource*> PlaybackSkipped;
    Engine::Event<VideoResource*> PlaybackStarted;
    Engine::Event<VideoResource*> PrepareCompleted;
    Engine::Event<VideoResource*> SeekCompleted;

    /// Shows the video on a screen of its own, over the present one.
    static void TriggerVideoView(VideoResource& resource, VideoPlayerCallbacks callbacks);

    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnAppFocused(bool isFocused) override;

    // Only with an engine's player.

    bool IsVideoPlaying() const { return _player->IsPlaying(); }
    bool IsPrepared() const { return _player->IsPrepared(); }
    bool IsPaused() const { return _player->IsPaused(); }
    std::int64_t GetFrame() const { return _player->GetFrame(); }

    /// From 0 to 1; 0 for a video whose length nobody knows.
    double GetNormalizedTime() const;
    void SetNormalizedTime(double ratio);

    void Play(VideoResource* resource);
    void Prepare(VideoResource* resource);
    void Pause();
    void Resume();
    void Stop();
    void Skip();

    static double GetDuration(const Engine::VideoClip* clip) { return clip ? clip->length : 0; }
    static VideoPlayerErrorType ErrorMessageToType(const std::string& message);
    /// The track in the player's language, else in the closest one that the video has.
    static int GetLocalizedAudioTrackIndex(const VideoResource* resource, int defaultValue);
    static void ConfigurePlayer(Engine::VideoPlayer& player, VideoResource& resource);
    static void ConfigureAudioOutput(Engine::VideoPlayer& player, const AudioTarget& audioTarget,
                                     const VideoResource* resource);

private:
    bool Configure(VideoResource* resource);

    void OnError(const std::string& message) { ErrorReceived(_resource.Get(), ErrorMessageToType(message)); }
    void OnFrameReady(std::int64_t frame);
    void OnFrameDropped() { FrameDropped(_resource.Get()); }
    void OnLoopPointReached();
    void OnPrepared() { PrepareCompleted(_resource.Get()); }
    void OnStarted();
    void OnSeeked();
    void OnResynced(double) { OnSeeked(); }
    void OnAudioTargetModified(AudioTarget& target);
    void OnVideoTargetModified(VideoTarget& target);

    Engine::Ref<AudioTarget> _audioTarget;
    Engine::Ref<VideoTarget> _videoTarget;
    Engine::Ref<Engine::VideoPlayer> _player;
    Engine::Ref<VideoResource> _resource;
};

/// For choosing among a video's tracks.
namespace LocalizationUtility {

/// Codes such as "FRE": the player's language first, then what stands in for it.
std::vector<std::string> GetFallbackLanguageIdentifiers();

}  // namespace LocalizationUtility

}  // namespace Vexly::Videos
