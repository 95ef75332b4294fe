/*
 * Runs a film as a view, from loading to the flow action that follows it. Loading takes the film
 * and callback from the parameters, passes the settings to the worker and starts the files. Each
 * frame then moves fades on, follows the screen's orientation and counts down to a restart. The
 * end arrives as a message or from the back button, and only the first one counts.
 */
#include "video_device/videos/legacy/NativeMoviePlayerView.h"

#include <algorithm>
#include <utility>

#include "core/debugging/Devevid.h"
#include "core/services/IHardwareService.h"
#include "engine/base/Time.h"
#include "flow_ui/flow/FlowManager.h"
#include "localisation_audio/audio/AudioManager.h"
#include "video_device/videos/IntroTelemetry.h"
#include "video_device/videos/legacy/AndroidNativeMoviePlayerWorker.h"

namespace Vexly::Videos::Legacy {

using Assets::VideoResource;
using Assets::VideoResourceScaleType;
using Flow::FlowManager;
using Worker = AndroidNativeMoviePlayerWorker;

namespace {

/// The device needs it to have the screen ready again.
constexpr float RestartDelay = 1;

}  // namespace

void NativeMoviePlayerView::Fields(Engine::FieldVisitor& f) {
    View::Fields(f);
    f("_editorControls", _editorControls);
    // Messages find these operations by name, so the names must match the strings that the player
    // sends.
    f.Operation("OnMovieCompleted", this, &NativeMoviePlayerView::OnMovieCompleted);
    f.Operation("OnMovieSkipped", this, &NativeMoviePlayerView::OnMovieSkipped);
    f.Operation("OnActionFired", this, &NativeMoviePlayerView::OnActionFired);
}

void NativeMoviePlayerView::OnViewLoaded(const Engine::TablePtr& parameters) {
    View::OnViewLoaded(parameters);
    const Engine::Value* resource = parameters ? parameters->Find(VideoResourceParameterKey) : nullptr;
    if (!resource) return GiveUp("You must pass a VideoResource using VIDEO_RESOURCE_PARAMETER_KEY!");
    // A value of another type gives null here, which leaves the film empty for the check below.
    if (auto* found = resource->As<Engine::Ref<VideoResource>>()) _videoResource = *found;
    // The callback is taken before the film is checked, so that it still hears of the closing when
    // the film is invalid.
    Engine::Value callback = GetParameter(CallbackKey);
    if (auto* found = callback.As<NativeMoviePlayer::MovieCallback>()) _callback = *found;
    if (!_videoResource) return GiveUp("VideoResource is invalid.");
    if (_editorControls) _editorControls->GetObject().SetActive(false);
    NativeMoviePlayer::SetVolume(_videoResource->GetVolume());
    PlayVideoResource(*_videoResource, true);
}

void NativeMoviePlayerView::OnViewOpened() {
    View::OnViewOpened();
    // The back button goes straight to the end as a skip. The countdown of the skip button plays
    // no part in it.
    FlowManager::GetInstance().BackButtonReleased.AddOnce(this, &NativeMoviePlayerView::OnMovieSkipped);
}

void NativeMoviePlayerView::PlayVideoResource(VideoResource& resource, bool fadeIn) {
    _videoResource = &resource;
    // The settings and the scale go first, because the player reads them when the film starts.
    PassSettings(resource);
    NativeMoviePlayer::SetScaleType(ChooseScaleType(resource));
    // Only films in local files can be played. Another kind is logged and ends as skipped.
    auto* local = dynamic_cast<Assets::LocalVideoResource*>(&resource);
    if (!local) return GiveUp("Unsupported VideoResource type.");
    PlayFiles(*local);
    NativeMoviePlayer::Resize();
    if (fadeIn && resource.FadeInDuration > 0) FadeIn(resource.FadeInDuration);
}

void NativeMoviePlayerView::PassSettings(const VideoResource& resource) {
    Worker::AreNativeControlsAlwaysVisible.Set(resource.AreNativeControlsAlwaysVisible);
    Worker::IsActionButtonAlwaysVisible.Set(resource.IsActionButtonAlwaysVisible);
    Worker::IsSkipButtonAlwaysVisible.Set(resource.IsSkipButtonAlwaysVisible);
    // The cast gives a pointer only for app data films, and that counts as true. Their paths
    // aren't in the program's assets.
    Worker::LoadFromDocumentsDirectory.Set(dynamic_cast<const Assets::AppDataVideoResource*>(&resource));
    Worker::ShowActionButtonAtStart.Set(resource.ShowActionButtonAtStart);
    Worker::ShowNativeControlsAtStart.Set(resource.ShowNativeControlsAtStart);
    Worker::ShowSkipButtonAtStart.Set(resource.ShowSkipButtonAtStart);
    Worker::UseActionButton.Set(resource.UseActionButton);
    Worker::UseFullScreenTransparentSkipButton.Set(resource.UseFullScreenTransparentSkipButton);
    Worker::UseNativeControls.Set(resource.UseNativeControls);
    Worker::UseSeparateAudioFile.Set(resource.UsesSeparateAudioFile());
    Worker::UseSkipButton.Set(resource.UseSkipButton);
    Worker::CanSkip.Set(resource.CanSkip());
    Worker::SetSkipDelay(resource.SkipDelay);
}

VideoResourceScaleType NativeMoviePlayerView::ChooseScaleType(const VideoResource& resource) {
    VideoResourceScaleType chosen = resource.ScaleType;
    if (!resource.IsUsingAdjustableScaling) return chosen;
    // The widest screen that isn't wider than this one.
    float widest = 0;
    for (const auto& [size, scaleType] : resource.AspectRatioScales) {
        float aspect = size.x / size.y;
        // On a display of 1.78 with entries for 1.33, 1.6 and 2, the first is taken, the second
        // replaces it and the third is passed over. Of two equal entries the later wins. If none
        // fits, the film's own scale type stays.
        if (aspect > GetDisplayAspectRatio() || aspect < widest) continue;
        widest = aspect;
        chosen = scaleType;
    }
    return chosen;
}

float NativeMoviePlayerView::GetDisplayAspectRatio() {
    auto display = Hardware::IDisplay::GetFirst();
    // Without a display the screen counts as square, so only entries up to an aspect of 1 can be
    // chosen.
    return display ? display->GetAspectRatio() : 1;
}

void NativeMoviePlayerView::PlayFiles(const Assets::LocalVideoResource& resource) {
    std::string sound;
    if (!Audio::AudioManager::IsInstanceNull() && Audio::AudioManager::GetInstance()->IsMusicMuted())
        sound = resource.GetMutedAudioPath();
    // Reached with an empty path when music is on, when there is no audio manager, or when the
    // film has no version for muted music.
    if (sound.empty()) sound = resource.GetAudioPath();
    Worker::Play(resource.GetVideoPath(), sound, GetName());
}

void NativeMoviePlayerView::Fade(NativeMoviePlayerFadeType type, float duration) {
    // Asking again for the fade that is already running must not start it over, and its duration
    // stays as well.
    if (std::exchange(_fadeType, type) == type) return;
    _currentFadeRatio = 0;
    _fadeDuration = duration;
}

void NativeMoviePlayerView::UpdateFade() {
    using enum NativeMoviePlayerFadeType;
    if (_fadeType == None) return;
    // With a duration of 2 seconds, a frame of 0.5 adds 0.25, so four frames finish the fade. A
    // duration of 0 jumps to the end without dividing. The minimum makes the last value exactly 1,
    // which the comparison below relies on.
    _currentFadeRatio =
        _fadeDuration > 0 ? std::min(_currentFadeRatio + Engine::Time::Delta() / _fadeDuration, 1.0f) : 1;
    Worker::SetAlpha(_fadeType == In ? _currentFadeRatio : 1 - _currentFadeRatio);
    if (_currentFadeRatio == 1) _fadeType = None;
}

void NativeMoviePlayerView::UpdateOrientation() {
    const auto orientation = Engine::Screen::GetOrientation();
    // The exchange stores the new orientation and returns the old one, so a resize happens only on
    // a change.
    if (std::exchange(_previousDeviceOrientation, orientation) != orientation) NativeMoviePlayer::Resize();
}

void NativeMoviePlayerView::OnFrame() {
    // UpdateRestart uses the film without checking it, so nothing runs until there is one.
    if (!_videoResource) return;
    UpdateFade();
    UpdateOrientation();
    UpdateRestart();
}

void NativeMoviePlayerView::UpdateRestart() {
    if (!_restartMovie) return;
    _restartTimer -= Engine::Time::Delta();
    if (_restartTimer > 0) return;
    _restartMovie = false;
    // The film may have been skipped or completed during the wait, and must not come back then.
    if (!_skippedOrCompleted) PlayVideoResource(*_videoResource);
}

void NativeMoviePlayerView::OnAppPaused(bool isPaused) {
    if (isPaused) return;
    // Only the return matters. Each return sets the full delay again, so leaving twice in a row
    // gives one restart.
    _restartMovie = true;
    _restartTimer = RestartDelay;
}

void NativeMoviePlayerView::OnAppFocused(bool isFocused) {
    isFocused ? NativeMoviePlayer::Resume() : NativeMoviePlayer::Pause();
}

void NativeMoviePlayerView::GiveUp(const std::string& error) {
    Debugging::Devevid::LogError("NativeMoviePlayerView", error);
    // Sent as a message like the player's own, so a failure takes the same way out through End as
    // a skip.
    Engine::Bridge::SendMessage(GetName(), "OnMovieSkipped");
}

void NativeMoviePlayerView::OnMovieCompleted() {
    End(false);
}

void NativeMoviePlayerView::OnMovieSkipped() {
    End(true);
}

void NativeMoviePlayerView::End(bool isSkipped) {
    // The player, the skip button and the back button can each report an end. Without this check a
    // film could be counted twice and its action triggered twice.
    if (std::exchange(_skippedOrCompleted, true)) return;
    // With no film there is nothing to count or log, and Leave falls back on closing.
    if (!_videoResource) return Leave(isSkipped);
    if (!isSkipped) _videoResource->SetViewCount(_videoResource->GetViewCount() + 1);
    NativeMoviePlayer::LastMovieSkipped = isSkipped;
    Leave(isSkipped);
    auto log = isSkipped ? IntroTelemetry::OnPlaybackSkipped : IntroTelemetry::OnPlaybackCompleted;
    log(_videoResource->VideoFileName);
}

void NativeMoviePlayerView::Leave(bool isSkipped) {
    FlowManager::GetInstance().TriggerAction(
        _videoResource ? _videoResource->OnSkipOrCompleteAction : "CLOSE",
        Engine::MakeTable({{FlowSkippedParameterKey, isSkipped}}));
}

void NativeMoviePlayerView::OnActionFired() {
    // A handler that was set takes over completely. Without one the button leaves the film as
    // skipped, but not through End, so neither the view count nor LastMovieSkipped changes.
    if (OnActionButtonFire)
        OnActionButtonFire();
    else if (_videoResource)
        Leave(true);
}

void NativeMoviePlayerView::OnViewClosed() {
    View::OnViewClosed();
    // The member is emptied before the call, so the callback runs at most once, even if it leads
    // back here.
    if (auto callback = std::exchange(_callback, nullptr)) callback(OnMoviePlayerClosed);
    // The handler is shared by all views and would otherwise answer for the next film.
    OnActionButtonFire = nullptr;
}

}  // namespace Vexly::Videos::Legacy
