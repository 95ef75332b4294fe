/*
 * Puts a video resource on the engine's video player and passes on what happens to it. Play and
 * Prepare both go through Configure, which remembers the resource and copies its settings to the
 * player and to the optional audio and video targets. The engine's events, subscribed to while the
 * component is enabled, come back to handlers that update the targets and raise this class's own
 * events with the remembered resource. A target that changes meanwhile is applied again by its
 * Modified event.
 */
#include "video_device/videos/views/VexlyVideoPlayer.h"

#include <algorithm>

#include "core/services/CoreServices.h"
#include "localisation_audio/audio/AudioManager.h"
#include "localisation_audio/localisation/ILocalizationService.h"
#include "video_device/videos/views/VideoPlayerView.h"

namespace Vexly::Videos {

using Core::CoreServices;
using Localization::Services::ILocalizationService;
using Output::Audio::AudioSourceTarget;

// Keeps the order of the fallbacks, because GetLocalizedAudioTrackIndex takes the first language
// that the video has. Without a localization service or a locale the list is empty, which leads
// there to the default track.
std::vector<std::string> LocalizationUtility::GetFallbackLanguageIdentifiers() {
    auto service = CoreServices::Get<ILocalizationService>();
    if (!service || !service->GetLocale()) return {};
    std::vector<std::string> identifiers;
    for (const auto& locale : service->GetFallbacks(*service->GetLocale()))
        identifiers.emplace_back(locale.GetLanguage().Alpha3B.GetName());
    return identifiers;
}

// VideoPlayerView::OnViewLoaded reads both values back by their exact types, VideoPlayerCallbacks
// and Engine::Ref<VideoResource>. Change what is wrapped here only together with the As calls
// there.
void VexlyVideoPlayer::TriggerVideoView(VideoResource& resource, VideoPlayerCallbacks callbacks) {
    using Keys = Views::VideoPlayerView::FlowParameterKeys;
    Views::VideoPlayerViewFlow::TriggerAction(
        "PLAY_VIDEO", Engine::MakeTable({{Keys::Callbacks, Engine::Value::Object(std::move(callbacks))},
                                         {Keys::Resource, Engine::Value::Object(Engine::Ref(&resource))}}));
}

void VexlyVideoPlayer::Fields(Engine::FieldVisitor& f) {
    f("_audioTarget", _audioTarget);
    f("_videoTarget", _videoTarget);
    f("_player", _player);
}

void VexlyVideoPlayer::OnEnabled() {
    if (_audioTarget) _audioTarget->Modified.Add(this, &VexlyVideoPlayer::OnAudioTargetModified);
    if (_videoTarget) _videoTarget->Modified.Add(this, &VexlyVideoPlayer::OnVideoTargetModified);
    // The targets come before this test, so they are listened to even without a player; their
    // handlers check for one themselves.
    if (!_player) return;
    _player->ClockResynced.Add(this, &VexlyVideoPlayer::OnResynced);
    _player->ErrorReceived.Add(this, &VexlyVideoPlayer::OnError);
    _player->FrameDropped.Add(this, &VexlyVideoPlayer::OnFrameDropped);
    _player->FrameReady.Add(this, &VexlyVideoPlayer::OnFrameReady);
    _player->LoopPointReached.Add(this, &VexlyVideoPlayer::OnLoopPointReached);
    _player->PrepareCompleted.Add(this, &VexlyVideoPlayer::OnPrepared);
    _player->SeekCompleted.Add(this, &VexlyVideoPlayer::OnSeeked);
    _player->Started.Add(this, &VexlyVideoPlayer::OnStarted);
}

// Mirrors OnEnabled entry by entry. A subscription added there needs its removal here, or enabling
// the component again could add it a second time.
void VexlyVideoPlayer::OnDisabled() {
    if (_audioTarget) _audioTarget->Modified.Remove(this, &VexlyVideoPlayer::OnAudioTargetModified);
    if (_videoTarget) _videoTarget->Modified.Remove(this, &VexlyVideoPlayer::OnVideoTargetModified);
    if (!_player) return;
    _player->ClockResynced.Remove(this, &VexlyVideoPlayer::OnResynced);
    _player->ErrorReceived.Remove(this, &VexlyVideoPlayer::OnError);
    _player->FrameDropped.Remove(this, &VexlyVideoPlayer::OnFrameDropped);
    _player->FrameReady.Remove(this, &VexlyVideoPlayer::OnFrameReady);
    _player->LoopPointReached.Remove(this, &VexlyVideoPlayer::OnLoopPointReached);
    _player->PrepareCompleted.Remove(this, &VexlyVideoPlayer::OnPrepared);
    _player->SeekCompleted.Remove(this, &VexlyVideoPlayer::OnSeeked);
    _player->Started.Remove(this, &VexlyVideoPlayer::OnStarted);
}

void VexlyVideoPlayer::OnAppFocused(bool isFocused) {
    if (!_player) return;
    if (!isFocused && _player->IsPlaying())
        Pause();
    else if (isFocused && _player->IsPaused())
        Resume();
}

// The resource is remembered even when the result is false, so later events carry the latest
// request. False tells Play and Prepare not to touch the player, which may be missing.
bool VexlyVideoPlayer::Configure(VideoResource* resource) {
    _resource = resource;
    if (!_player || !resource) return false;
    ConfigurePlayer(*_player, *resource);
    // Has to follow ConfigurePlayer, since the audio source takes its looping from the player's
    // new IsLooping.
    if (_audioTarget) ConfigureAudioOutput(*_player, *_audioTarget, resource);
    if (_videoTarget) _videoTarget->Configure(*_player);
    return true;
}

void VexlyVideoPlayer::Play(VideoResource* resource) {
    // What was prepared for it is used. Everything else begins anew.
    bool isPrepared = resource == _resource && _player && _player->GetFrame() < 0;
    // A negative frame means that no picture has been played yet. Play(a) after Prepare(a)
    // therefore keeps the preparation, while Play(a) at frame 40, or Play(b), stops first.
    // Stopping comes before Configure, so the old video ends under its own settings.
    if (resource && !isPrepared) Stop();
    if (Configure(resource)) _player->Play();
}

void VexlyVideoPlayer::Prepare(VideoResource* resource) {
    // Each time whoever asked hears when it is done.
    if (resource) Stop();
    if (Configure(resource)) _player->Prepare();
}

void VexlyVideoPlayer::Pause() {
    if (_player) _player->Pause();
    if (_audioTarget) _audioTarget->OnPlaybackPaused();
}

// Calls the engine's Play and not this class's own, which would stop the video and configure it
// anew once a frame has been played.
void VexlyVideoPlayer::Resume() {
    if (_player) _player->Play();
    if (_audioTarget) _audioTarget->OnPlaybackResumed();
}

void VexlyVideoPlayer::Stop() {
    if (_player) _player->Stop();
    if (_audioTarget) _audioTarget->OnPlaybackStopped();
}

// Stop leaves _resource set, so the listeners still learn which video was skipped. The view count
// is not raised on this path.
void VexlyVideoPlayer::Skip() {
    Stop();
    PlaybackSkipped(_resource.Get());
}

// With a clip of 40 seconds at second 10 this gives 0.25. The length is taken from the clip alone,
// and ConfigurePlayer sets none for other sources, so those give 0.
double VexlyVideoPlayer::GetNormalizedTime() const {
    double duration = _player ? GetDuration(_player->Clip.get()) : 0;
    return duration > 0 ? std::clamp(_player->GetTime() / duration, 0.0, 1.0) : 0;
}

// The ratio is clamped before it is scaled: for a clip of 40 seconds, 0.25 goes to second 10 and
// 1.5 to second 40.
void VexlyVideoPlayer::SetNormalizedTime(double ratio) {
    if (_player) _player->SetTime(GetDuration(_player->Clip.get()) * std::clamp(ratio, 0.0, 1.0));
}

VideoPlayerErrorType VexlyVideoPlayer::ErrorMessageToType(const std::string& message) {
    return message.empty() ? VideoPlayerErrorType::None : VideoPlayerErrorType::Unknown;
}

// If the fallbacks are FRE and then ENG, and the video has only ENG, at index 1, the result is 1.
// The default is returned for a null resource or when no language matches.
int VexlyVideoPlayer::GetLocalizedAudioTrackIndex(const VideoResource* resource, int defaultValue) {
    if (!resource) return defaultValue;
    for (const std::string& language : LocalizationUtility::GetFallbackLanguageIdentifiers()) {
        auto index = resource->GetAudioLanguageIndex(language);
        if (index != VideoResource::ErrorCodes::IndexNotFound) return index;
    }
    return defaultValue;
}

void VexlyVideoPlayer::ConfigurePlayer(Engine::VideoPlayer& player, VideoResource& resource) {
    player.Source = resource.Source;
    // Cleared for any other source, so that no clip of an earlier video stays behind and lends its
    // length to GetNormalizedTime.
    player.Clip = resource.Source == Engine::VideoSource::Clip ? resource.GetVideoClip() : nullptr;
    player.Url = resource.Url;
    player.Aspect = resource.AspectRatio;
    player.ControlledTrackCount = resource.ControlledAudioTrackCount;
    player.IsLooping = resource.IsLooping;
    player.Speed = resource.PlaybackSpeed;
    // The first picture tells how large the target has to be.
    player.SendsFrameReady = true;
    player.SkipsOnDrop = resource.SkipOnDrop;
    player.SetTime(resource.StartTime);
    player.TimeSource = resource.TimeSource;
    player.WaitsForFirstFrame = resource.WaitForFirstFrame;
}

void VexlyVideoPlayer::ConfigureAudioOutput(Engine::VideoPlayer& player, const AudioTarget& audioTarget,
                                            const VideoResource* resource) {
    player.AudioMode = audioTarget.GetOutputMode();
    int track = GetLocalizedAudioTrackIndex(resource, 0);
    // A negative track would become a huge unsigned number and fail the size test below, so
    // AudioTracks is not read outside its bounds.
    auto index = static_cast<std::size_t>(track);
    bool hasVolume = resource && index < resource->AudioTracks.size();
    // The target's volume times that of the track: 0.5 and 0.8 give 0.4. A track without an entry
    // counts as 1.
    float volume = audioTarget.GetVolume() * (hasVolume ? resource->AudioTracks[index].Volume : 1);
    auto* target = dynamic_cast<const AudioSourceTarget*>(&audioTarget);
    // Any other kind of target has no audio source to set up, so the player gets the volume for
    // the track directly.
    if (!target) return player.SetDirectVolume(track, volume);
    Engine::AudioSource* source = target->GetAudioSource();
    if (source) {
        source->SetClip(resource ? resource->AudioClip : nullptr);
        source->SetLooping(player.IsLooping);
        source->SetVolume(volume);
        // The manager is asked only if it exists; without one the source is not muted. The mute
        // state is read when this runs, on Configure or on a change of the target.
        source->SetMuted(!Audio::AudioManager::IsInstanceNull() &&
                         Audio::AudioManager::GetInstance()->IsMusicMuted());
    }
    player.SetTargetAudioSource(track, source);
}

void VexlyVideoPlayer::OnFrameReady(std::int64_t frame) {
    if (auto texture = _player->GetTexture()) {
        // ConfigurePlayer turned these events on for every video. Once there is a texture to
        // measure, the resource's own wish applies; until then they stay on. Listeners of
        // FrameReady therefore hear of the first frame even if the resource wants no such events.
        _player->SendsFrameReady = _resource && _resource->SendFrameReadyEvents;
        Engine::Vector2 size{static_cast<float>(texture->GetWidth()),
                             static_cast<float>(texture->GetHeight())};
        if (_resource && _videoTarget) _videoTarget->Resize(size, _resource->AspectRatio);
    }
    FrameReady(_resource.Get(), frame);
}

void VexlyVideoPlayer::OnLoopPointReached() {
    // Counts each time the end is reached, so a looping video that runs through three times adds
    // three.
    if (_resource) _resource->SetViewCount(_resource->GetViewCount() + 1);
    // A looping video leaves here: the audio target is not told of an end, and PlaybackCompleted
    // is not raised.
    if (_player->IsLooping) return PlaybackLooped(_resource.Get());
    if (_audioTarget) _audioTarget->OnPlaybackEnded();
    PlaybackCompleted(_resource.Get());
}

void VexlyVideoPlayer::OnStarted() {
    if (_audioTarget) _audioTarget->OnPlaybackStarted();
    PlaybackStarted(_resource.Get());
}

// Also reached through OnResynced, so a resynced clock moves the audio target along and raises
// SeekCompleted just as a seek does.
void VexlyVideoPlayer::OnSeeked() {
    if (_audioTarget) _audioTarget->OnPlaybackPositionModified(static_cast<float>(GetNormalizedTime()));
    SeekCompleted(_resource.Get());
}

void VexlyVideoPlayer::OnAudioTargetModified(AudioTarget& target) {
    if (_player) ConfigureAudioOutput(*_player, target, _resource.Get());
}

void VexlyVideoPlayer::OnVideoTargetModified(VideoTarget& target) {
    if (_player) target.Configure(*_player);
}

}  // namespace Vexly::Videos
