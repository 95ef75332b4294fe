/*
 * Runs the screen on which a video plays, from the flow's parameters to the closing of the view.
 * OnViewLoaded takes the callbacks and the resource and starts the player. The controls and the
 * back key only pass commands to the player; it is the player's completed and skipped events that
 * close the view. Dragging the slider holds the video, and letting go seeks once and restores what
 * was before.
 */
#include "video_device/videos/views/VideoPlayerView.h"

#include "core/debugging/Devevid.h"
#include "engine/base/MainThread.h"
#include "engine/device/Screen.h"
#include "flow_ui/flow/FlowManager.h"
#include "toolkit/cameras/CameraManager.h"
#include "video_device/videos/IntroTelemetry.h"

namespace Vexly::Videos::Views {

using Flow::FlowManager;

void VideoPlayerViewFlow::TriggerAction(const std::string& actionKey, const Engine::TablePtr& parameters) {
    if (actionKey.empty())
        Debugging::Devevid::LogWarningFormat("Videos", "[{0}] Flow action key is null or empty.", {"Videos"});
    else
        FlowManager::GetInstance().TriggerAction(actionKey, parameters);
}

void VideoPlayerView::Fields(Engine::FieldVisitor& f) {
    View::Fields(f);
    f("Player", Player);
    f("Resource", Resource);
    f("Controls", Controls);
    f("_camera", _camera);
    f("_playOnViewLoaded", _playOnViewLoaded);
}

// OnDisabled removes none of these subscriptions, so a later enabling may find them still in
// place; a plain Add could then call a handler twice.
void VideoPlayerView::OnEnabled() {
    if (Controls) {
        Controls->SkipAction.AddOnce(this, &VideoPlayerView::Skip);
        Controls->PauseAction.AddOnce(this, &VideoPlayerView::Pause);
        Controls->ResumeAction.AddOnce(this, &VideoPlayerView::Resume);
        if (auto* slider = Controls->GetVideoSlider()) {
            slider->DragEnded.AddOnce(this, &VideoPlayerView::OnDragEnded);
            slider->DragStarted.AddOnce(this, &VideoPlayerView::OnDragStarted);
            slider->ValueUpdated.AddOnce(this, &VideoPlayerView::OnDragged);
        }
    }
    if (Player) {
        Player->PlaybackCompleted.AddOnce(this, &VideoPlayerView::OnCompleted);
        Player->PlaybackSkipped.AddOnce(this, &VideoPlayerView::OnSkipped);
        Player->PlaybackStarted.AddOnce(this, &VideoPlayerView::OnStarted);
        Player->ErrorReceived.AddOnce(this, &VideoPlayerView::OnError);
    }
    // A viewer may not touch the device for the length of a video, and the screen must not go dark
    // meanwhile. OnDisabled hands this back to the system's setting.
    Engine::Screen::SleepTimeout = Engine::Screen::NeverSleep;
}

/// What the view is subscribed to on its own screen goes with it.
void VideoPlayerView::OnDisabled() {
    SetTakingBackKey(false);
    Engine::Screen::SleepTimeout = Engine::Screen::SystemSleep;
}

/// The key skips the video when it is let go, as it would leave another screen: one press does one thing.
void VideoPlayerView::SetTakingBackKey(bool isTaking) {
    // OnDisabled also comes here, possibly when the manager is already gone; GetInstance is not
    // called then.
    if (FlowManager::IsInstanceNull()) return;
    auto& released = FlowManager::GetInstance().BackButtonReleased;
    // Removing first keeps it at one subscription: OnViewOpened and OnFocusGain may both ask for
    // the key, and a single release must not skip twice.
    released.Remove(this, &VideoPlayerView::Skip);
    if (isTaking) released.Add(this, &VideoPlayerView::Skip);
}

void VideoPlayerView::OnViewOpened() {
    View::OnViewOpened();
    if (!IsLeaving()) SetTakingBackKey(true);
}

void VideoPlayerView::OnFocusGain() {
    View::OnFocusGain();
    SetTakingBackKey(true);
    if (_hasEnded) Close();
}

void VideoPlayerView::OnFocusLost() {
    SetTakingBackKey(false);
    View::OnFocusLost();
}

void VideoPlayerView::OnViewLoaded(const Engine::TablePtr& parameters) {
    View::OnViewLoaded(parameters);
    Engine::Value callbacks = GetParameter(FlowParameterKeys::Callbacks);
    // Comes before Play, so that the callbacks hear of everything from the start and
    // _hasErrorHandler is set before playing can fail.
    if (auto* given = callbacks.As<VideoPlayerCallbacks>(); given && Player) Subscribe(*given);
    if (parameters && parameters->Contains(FlowParameterKeys::Resource)) {
        auto* given = parameters->Find(FlowParameterKeys::Resource)->As<Engine::Ref<VideoResource>>();
        // Without the key the Resource field keeps its value. A key whose value has another type
        // gives null, which Play treats as an error.
        Resource = given ? given->Get() : nullptr;
    }
    if (_playOnViewLoaded) Play(Resource.Get());
}

void VideoPlayerView::Subscribe(const VideoPlayerCallbacks& callbacks) {
    _hasErrorHandler = callbacks.ErrorReceived != nullptr;
    Player->ErrorReceived.Add(callbacks.ErrorReceived);
    Player->FrameReady.Add(callbacks.FrameReady);
    Player->FrameDropped.Add(callbacks.FrameDropped);
    Player->PlaybackCompleted.Add(callbacks.PlaybackCompleted);
    Player->PlaybackLooped.Add(callbacks.PlaybackLooped);
    Player->PlaybackSkipped.Add(callbacks.PlaybackSkipped);
    Player->PlaybackStarted.Add(callbacks.PlaybackStarted);
    Player->PrepareCompleted.Add(callbacks.PrepareCompleted);
    Player->SeekCompleted.Add(callbacks.SeekCompleted);
}

void VideoPlayerView::Play(VideoResource* resource) {
    if (resource) {
        if (Controls) Controls->Configure(*resource);
        SetBackgroundColor(resource->BackgroundColor);
        if (Player) Player->Play(resource);
    } else {
        Debugging::Devevid::LogError("Videos", "There is no video to play.");
        OnError(nullptr, VideoPlayerErrorType::None);
    }
}

/// Nobody is left on a screen without a video.
void VideoPlayerView::OnError(VideoResource*, VideoPlayerErrorType) {
    // A caller with an error callback decides what happens next, and the view stays open.
    if (_hasErrorHandler) return;
    // The skip is posted and not done within the error event. The view may be gone by the time it
    // runs, hence the test. Since it ends as PlaybackSkipped, a caller such as VideoView, which
    // listens only for the end and the skip, still goes on after a failure.
    Engine::MainThread::Post([view = Engine::Ref(this)] {
        if (view) view->Skip();
    });
}

void VideoPlayerView::SetBackgroundColor(Engine::Color color) const {
    Engine::Camera* camera = _camera ? _camera.Get() : Cameras::CameraManager::FindGUICamera();
    if (camera) camera->SetBackground(color);
}

// Does not close the view itself: the player raises PlaybackSkipped, and OnSkipped closes it.
void VideoPlayerView::Skip() {
    if (Player) Player->Skip();
}
void VideoPlayerView::Pause() {
    if (Player) Player->Pause();
}
void VideoPlayerView::Resume() {
    if (Player) Player->Resume();
}

// Only the current view may trigger the action, or it could close another one lying on top. If the
// video ends underneath such a view, _hasEnded stays set and OnFocusGain tries again.
void VideoPlayerView::Close() {
    _hasEnded = true;
    if (FlowManager::FindCurrentView() == this) FlowManager::GetInstance().TriggerAction("CLOSE");
}

void VideoPlayerView::OnStarted(VideoResource* resource) {
    if (resource) IntroTelemetry::OnPlaybackStarted(resource->GetName());
}

// A looping video does not get here, as the player raises PlaybackLooped instead; it closes by
// being skipped.
void VideoPlayerView::OnCompleted(VideoResource* resource) {
    if (resource) IntroTelemetry::OnPlaybackCompleted(resource->GetName());
    Close();
}

void VideoPlayerView::OnSkipped(VideoResource* resource) {
    if (resource) IntroTelemetry::OnPlaybackSkipped(resource->GetName());
    Close();
}

void VideoPlayerView::OnFrame() {
    // During a drag the slider belongs to the finger; writing the playback position would pull the
    // handle back.
    if (Controls && Player && !_isDraggingSlider)
        Controls->SetSliderRatio(static_cast<float>(Player->GetNormalizedTime()));
}

void VideoPlayerView::OnDragStarted() {
    _isDraggingSlider = true;
    Controls->PauseHideDelayTimer();
    if (!Player) return;
    // Starts from the present place, so letting go without moving returns there and not to an
    // older drag's position.
    _playbackRatio = Player->GetNormalizedTime();
    // Has to be read before the Pause below, which would make it true in any case.
    _wasPausedOnDragStart = Player->IsPaused();
    if (!_wasPausedOnDragStart) Player->Pause();
}

void VideoPlayerView::OnDragged(float ratio) {
    if (_isDraggingSlider) _playbackRatio = ratio;
}

void VideoPlayerView::OnDragEnded() {
    _isDraggingSlider = false;
    Controls->ResumeHideDelayTimer();
    if (!Player) return;
    // Seeks before resuming, so the video goes on from the new place. One that was paused before
    // the drag stays paused there.
    Player->SetNormalizedTime(_playbackRatio);
    if (!_wasPausedOnDragStart) Player->Resume();
}

}  // namespace Vexly::Videos::Views
