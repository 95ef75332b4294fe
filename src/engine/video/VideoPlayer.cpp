/*
 * Carries a film from its address to pictures in a texture and sound from an audio source, a step
 * each frame. Play or Prepare opens a reader or a download, and a finished download becomes a
 * reader. Once that is ready, OnAfterFrame moves _time on, takes the pictures that are due and
 * ends the pass. Event handlers may stop the player, which frees _reader, so OnAfterFrame looks at
 * it again between its steps.
 */
#include "engine/video/VideoPlayer.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Time.h"

namespace Engine {

namespace {

/// Half a frame: a picture is shown in the frame that is nearest to its time.
constexpr double Lead = 0.5 / 60;
/// In seconds. Less is made up for unnoticed.
constexpr double NoticeableDrift = 0.1;
/// In bytes.
constexpr std::size_t LargestDownload = 64u << 20;

}  // namespace

std::string VideoPlayer::GetAddress() const {
    if (Source == VideoSource::Url) return Url;
    return Clip ? Clip->file.string() : "";
}

void VideoPlayer::SetTargetAudioSource(int track, AudioSource* source) {
    _track = track;
    _targetSource = source;
}

void VideoPlayer::SetDirectVolume(int track, float volume) {
    _track = track;
    _volume = volume;
}

// An open film is kept as long as its address stays the same, so Play after Pause comes through
// here without starting over.
void VideoPlayer::Prepare() {
    std::string address = GetAddress();
    if (address.empty())
        Fail("A video player has neither clip nor address");
    else if ((!_reader && !_download) || address != _address)
        Open(address);
}

void VideoPlayer::Open(const std::string& address) {
    // Saved before Stop sets _time to 0. After SetTime(12) with nothing open the film starts at
    // 12; a new address in place of an open film starts at 0.
    double start = _reader || _download ? 0 : _time;
    Stop();
    _address = address;
    _time = start;
    // The screen is made before any picture's size is known. ShowPicture puts each picture into
    // this same texture object, so the screen can keep it.
    _texture = std::make_shared<Texture>(1, 1);
    MakeScreen();
    if (address.starts_with("http://") || address.starts_with("https://"))
        _download = Http::Send({.url = address, .largestBody = LargestDownload});
    else
        Read({address});
}

void VideoPlayer::Read(FilmSource source) {
    bool isSilent = AudioMode == VideoAudioMode::None || ControlledTrackCount == 0;
    _reader = std::make_unique<FilmReader>(std::move(source), isSilent ? std::nullopt : std::optional(_track),
                                           _time);
}

void VideoPlayer::TakeDownload() {
    if (!_download->IsDone()) return;
    auto download = std::exchange(_download, nullptr);
    if (!download->GetError().empty())
        return Fail("The film " + _address + " can't be loaded: " + download->GetError());
    // The pointer shares ownership of the whole transfer but points at its body, which thus needs
    // no copy here and stays alive as long as the source is held.
    Read({_address, std::shared_ptr<const std::string>(download, &download->GetBody())});
}

void VideoPlayer::Play() {
    Prepare();
    if (!_reader && !_download) return;
    if (_isOver) Rewind(0);
    if (std::exchange(_isPaused, false) && _voice) _voice->Resume();
    _isPlaying = true;
}

void VideoPlayer::Pause() {
    if (!IsPlaying()) return;
    _isPaused = true;
    if (_voice) _voice->Pause();
}

// Open and Fail call this too, so it must cope with nothing being open. The audio source stays for
// the next film and only loses its sound.
void VideoPlayer::Stop() {
    _download = nullptr;
    _reader.reset();
    if (_voice) _voice->SetClip(nullptr);
    if (_screen) Destroy(&_screen->GetObject());
    _time = 0;
    _frame = -1;
    _isPrepared = _isPlaying = _isPaused = _hasStarted = _isSeeking = _isOver = false;
}

// Stops before it tells anybody, so that a film opened by a handler is not stopped again.
void VideoPlayer::Fail(const std::string& error) {
    Log::Error(error);
    Stop();
    ErrorReceived(error);
}

void VideoPlayer::SetTime(double seconds) {
    if (seconds == _time) return;
    if (!_reader) {
        _time = seconds;
        return;
    }
    _isSeeking = true;
    Rewind(seconds);
}

void VideoPlayer::Rewind(double seconds) {
    _time = std::max(seconds, 0.0);
    _isOver = false;
    _reader->Seek(_time);
    if (!_voice) return;
    _voice->SetTime(static_cast<float>(_time));
    // A sound that ran out by the end of the pass is set going again; a paused one waits for Play.
    if (_hasStarted && !_isPaused && !_voice->IsPlaying()) _voice->Play();
}

// The frame that starts the film leaves _time alone; Advance moves it from the next one on.
// Pictures are taken while paused, too, so that a seek can show where it led.
void VideoPlayer::OnAfterFrame() {
    if (_download) TakeDownload();
    if (!_reader || (!_isPrepared && !BecomePrepared())) return;
    SetVolume();
    if (IsPlaying()) _hasStarted ? Advance() : Start();
    if (_reader && _hasStarted) ShowPictures();
    if (!_reader) return;
    // A pass ends when the reader is at its end, the last picture has had its time and the sound
    // is silent. A sound longer than the pictures therefore keeps the last one up.
    if (std::string error = _reader->GetError(); !error.empty())
        Fail(error);
    else if (IsPlaying() && _reader->IsAtEnd() && _time >= _picture.end && !(_voice && _voice->IsPlaying()))
        EndPass();
}

bool VideoPlayer::BecomePrepared() {
    if (_isPlaying && !WaitsForFirstFrame) _time += Time::UnscaledDelta();
    if (!_reader->IsReady()) return false;
    if (std::string error = _reader->GetError(); !error.empty()) {
        Fail(error);
        return false;
    }
    _isPrepared = true;
    if (_reader->GetSound()) {
        if (!_voice) _voice = &GetObject().Add<AudioSource>();
        _voice->SetClip(_reader->GetSound());
        _voice->SetTime(static_cast<float>(_time));
    }
    PrepareCompleted();
    return _reader != nullptr;
}

void VideoPlayer::Start() {
    _hasStarted = true;
    if (_voice) _voice->Play();
    Started();
}

void VideoPlayer::SetVolume() {
    if (!_voice) return;
    bool isRouted = AudioMode == VideoAudioMode::AudioSource;
    float volume = !isRouted                                    ? _volume
                   : _targetSource && !_targetSource->IsMuted() ? _targetSource->GetVolume()
                                                                : 0;
    _voice->SetVolume(AudioMode == VideoAudioMode::ApiOnly ? 0 : volume);
    _voice->SetPitch(Speed);
}

void VideoPlayer::Advance() {
    bool followsSound = TimeSource == VideoTimeSource::AudioClock;
    _time += Speed * (followsSound ? Time::UnscaledDelta() : Time::Delta());
    const auto& sound = _reader->GetSound();
    // Once the sound is over, _time runs on by itself, so that the pictures of a longer film are
    // not tied to a sound that has ended.
    bool isHeard = sound && _time < sound->GetLength() && _voice && _voice->IsPlaying();
    if (followsSound && isHeard) FollowSound();
}

// Positive drift means that the sound is ahead. A drift of 0.05 is closed by a tenth each frame,
// first by 0.005; one of 0.3 is noticeable, so _time jumps all the way and ClockResynced gets 0.3.
void VideoPlayer::FollowSound() {
    // The sound moves in blocks, which pictures must not show.
    double drift = _voice->GetTime() - _time;
    bool isNoticeable = std::abs(drift) > NoticeableDrift;
    _time += isNoticeable ? drift : drift / 10;
    if (isNoticeable) ClockResynced(drift);
}

// With SkipsOnDrop and three pictures due, _frame grows by 3, FrameDropped comes twice and only
// the third is shown. Without it one is taken per frame and the others wait their turn.
void VideoPlayer::ShowPictures() {
    int count = 0;
    while (_reader->TakeIfDue(_time + Lead, _picture)) {
        ++_frame;
        if (++count > 1) FrameDropped();
        if (!_reader) return;
        if (!SkipsOnDrop) break;
    }
    if (count > 0) ShowPicture();
    PlaceScreen();
}

void VideoPlayer::ShowPicture() {
    // Swapping saves a copy of the pixels. The end time stays in _picture, where OnAfterFrame
    // needs it to end the pass.
    std::swap(_texture->EditImage(), _picture.image);
    if (RenderMode == VideoRenderMode::RenderTexture && TargetTexture) TargetTexture->Copy(*_texture);
    if (std::exchange(_isSeeking, false)) SeekCompleted();
    if (SendsFrameReady) FrameReady(_frame);
}

// _frame counts on through the loops. Without looping the reader stays open, and _isOver has the
// next Play rewind it.
void VideoPlayer::EndPass() {
    if (IsLooping) {
        Rewind(0);
    } else {
        _isPlaying = false;
        _isOver = true;
    }
    LoopPointReached();
}

void VideoPlayer::MakeScreen() {
    bool isOnCamera =
        RenderMode == VideoRenderMode::CameraNearPlane || RenderMode == VideoRenderMode::CameraFarPlane;
    if (isOnCamera && TargetCamera) {
        SceneObject& object = SceneObject::Create("Film", &TargetCamera->GetObject());
        // The lowest layer that the camera draws: a mask of binary 1100 gives layer 2.
        object.SetLayer(std::countr_zero(TargetCamera->GetCullingMask().bits));
        _screen = &object.Add<SpriteRenderer>();
        _screen->SetSprite(MakeSprite());
        static const auto opaque = std::make_shared<Material>(Shader::Find("Unlit/Opaque"));
        if (TargetCameraAlpha >= 1) _screen->SetSharedMaterial(opaque);
    } else if (RenderMode == VideoRenderMode::MaterialOverride && TargetRenderer) {
        // A sprite brings its own texture, which would hide the material's.
        if (auto* sprite = dynamic_cast<SpriteRenderer*>(TargetRenderer.Get()))
            sprite->SetSprite(MakeSprite());
        else
            TargetRenderer->GetMaterial()->SetTexture(TargetProperty, _texture);
    }
}

std::shared_ptr<Sprite> VideoPlayer::MakeSprite() const {
    // One unit wide and high, whatever the size of the pictures that the texture is going to hold.
    return std::make_shared<Sprite>(_texture, 1.0f);
}

// The sprite is one unit in size, so its scale is its size in the view. With a field of view of 90
// degrees and a distance of 1, the view is 2 * tan(45 degrees) = 2 units high.
void VideoPlayer::PlaceScreen() {
    if (!_screen || !TargetCamera) return;
    float distance = RenderMode == VideoRenderMode::CameraNearPlane ? 1 : 9999;
    float angle = TargetCamera->GetFieldOfView() * std::numbers::pi_v<float> / 180;
    float height = 2 * (TargetCamera->IsOrthographic() ? TargetCamera->GetOrthographicSize()
                                                       : distance * std::tan(angle / 2));
    Vector2 pixels{static_cast<float>(_texture->GetWidth()), static_cast<float>(_texture->GetHeight())};
    auto scaling = ScalingMethods::GetMethod(Aspect);
    Vector2 size = scaling ? scaling(pixels, {height * TargetCamera->GetAspect(), height}) : pixels;
    _screen->GetTransform().SetLocalPosition({0, 0, distance});
    _screen->GetTransform().SetLocalScale({size.x, size.y, 1});
    _screen->SetColor({1, 1, 1, TargetCameraAlpha});
    // Costs less, and looks the same where each pixel of the film is one of the screen's.
    bool isExact = size.y / height * TargetCamera->GetPixelRect().height == pixels.y;
    _texture->SetFilter(isExact ? TextureFilter::Nearest : TextureFilter::Smooth);
}

}  // namespace Engine
