#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Sprite.h"
#include "engine/network/Http.h"
#include "engine/sound/AudioSource.h"
#include "engine/video/FilmReader.h"
#include "engine/video/VideoAspect.h"
#include "engine/video/VideoClip.h"

namespace Engine {

enum class VideoSource { Clip, Url };
constexpr auto EnumNames(VideoSource) {
    return std::to_array<EnumName<VideoSource>>({{VideoSource::Clip, "Clip"}, {VideoSource::Url, "Url"}});
}
enum class VideoTimeSource { AudioClock, GameClock };
constexpr auto EnumNames(VideoTimeSource) {
    return std::to_array<EnumName<VideoTimeSource>>(
        {{VideoTimeSource::AudioClock, "AudioClock"}, {VideoTimeSource::GameClock, "GameClock"}});
}
enum class VideoAudioMode { None, AudioSource, Direct, ApiOnly };
enum class VideoRenderMode { CameraFarPlane, CameraNearPlane, RenderTexture, MaterialOverride, ApiOnly };

/// Plays a film. Its pictures follow its sound, whatever else keeps the game busy. Events come in this order:
/// prepared, started, frame ready, end of pass.
class VideoPlayer : public Component {
public:
    // What plays, and how. The sources count from the next Play or Prepare on.

    VideoSource Source = VideoSource::Clip;
    std::shared_ptr<VideoClip> Clip;
    /// A path or an address. From there the film comes as a whole before it plays, as its sound does in any
    /// case.
    std::string Url;
    int ControlledTrackCount = 1;
    bool IsLooping = false;
    float Speed = 1;
    bool SendsFrameReady = false;
    /// Else every picture is shown, and some for a shorter time than they should be.
    bool SkipsOnDrop = false;
    /// Else the film's time begins before its first picture is there.
    bool WaitsForFirstFrame = true;
    VideoTimeSource TimeSource = VideoTimeSource::AudioClock;

    VideoAudioMode AudioMode = VideoAudioMode::Direct;
    /// A track sounds as loud as that source, or at a volume of its own. Only the latest track is heard.
    void SetTargetAudioSource(int track, AudioSource* source);
    void SetDirectVolume(int track, float volume);

    VideoRenderMode RenderMode = VideoRenderMode::ApiOnly;
    /// On the planes of a camera.
    VideoAspect Aspect = VideoAspect::FitInside;
    Ref<Camera> TargetCamera;
    float TargetCameraAlpha = 1;
    std::shared_ptr<RenderTexture> TargetTexture;
    Ref<Renderer> TargetRenderer;
    std::string TargetProperty = std::string(Shader::MainTexture);

    Event<> PrepareCompleted;
    Event<> Started;
    Event<std::int64_t> FrameReady;
    Event<> FrameDropped;
    Event<> LoopPointReached;
    Event<> SeekCompleted;
    /// With the seconds by which the pictures had left the sound.
    Event<double> ClockResynced;
    Event<const std::string&> ErrorReceived;

    void Prepare();
    /// Goes on where it was paused; else from the set time, or from the start after the end.
    void Play();
    void Pause();
    void Stop();

    bool IsPlaying() const { return _isPlaying && !_isPaused; }
    bool IsPaused() const { return _isPaused; }
    bool IsPrepared() const { return _isPrepared; }
    std::int64_t GetFrame() const { return _frame; }
    double GetTime() const { return _time; }
    void SetTime(double seconds);
    /// None before the first picture.
    std::shared_ptr<Texture> GetTexture() const { return _frame < 0 ? nullptr : _texture; }

    void OnAfterFrame() override;
    void OnDisabled() override { Pause(); }
    void OnDestroyed() override { Stop(); }

private:
    std::string GetAddress() const;
    void Open(const std::string& address);
    void Read(FilmSource source);
    void TakeDownload();
    void Fail(const std::string& error);
    bool BecomePrepared();
    void Start();
    void Advance();
    void FollowSound();
    void SetVolume();
    void ShowPictures();
    void ShowPicture();
    void EndPass();
    void Rewind(double seconds);

    void MakeScreen();
    std::shared_ptr<Sprite> MakeSprite() const;
    void PlaceScreen();

    std::string _address;
    std::shared_ptr<HttpTransfer> _download;
    std::unique_ptr<FilmReader> _reader;
    FilmPicture _picture;
    std::shared_ptr<Texture> _texture;
    /// On a camera's plane.
    Ref<SpriteRenderer> _screen;
    Ref<AudioSource> _voice;
    Ref<AudioSource> _targetSource;
    int _track = 0;
    float _volume = 1;

    double _time = 0;
    std::int64_t _frame = -1;
    bool _isPrepared = false;
    bool _isPlaying = false;
    bool _isPaused = false;
    bool _hasStarted = false;
    bool _isSeeking = false;
    bool _isOver = false;
};

}  // namespace Engine
