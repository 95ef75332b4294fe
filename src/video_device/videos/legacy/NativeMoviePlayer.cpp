/*
 * Starts films by triggering a flow action that carries the film and its callback, and hands
 * volume, scale and pausing to the Android worker. The film started last stays in a shared
 * reference, so that stopping can trigger that film's own end action.
 */
#include "video_device/videos/legacy/NativeMoviePlayer.h"

#include "flow_ui/flow/FlowManager.h"
#include "video_device/videos/IntroTelemetry.h"
#include "video_device/videos/legacy/AndroidNativeMoviePlayerWorker.h"
#include "video_device/videos/legacy/NativeMoviePlayerView.h"

namespace Vexly::Videos::Legacy {

using Engine::Value;
using Flow::FlowManager;

void NativeMoviePlayer::Play(Assets::VideoResource& resource, const MovieCallback& movieEventCallback) {
    s_resource = &resource;
    // An empty function travels as an empty value, so that the view finds no callback in it.
    Value callback = movieEventCallback ? Value::Object(movieEventCallback) : Value();
    auto parameters =
        Engine::MakeTable({{NativeMoviePlayerView::VideoResourceParameterKey, Value::Object(s_resource)},
                           {NativeMoviePlayerView::CallbackKey, callback}});
    FlowManager::GetInstance().TriggerAction(FlowActionPlayMovieActionKey, parameters);
    IntroTelemetry::OnPlaybackStarted(resource.VideoFileName);
}

void NativeMoviePlayer::Stop(bool triggerFlow) {
    // Before the first film, or for one without an end action, there is nothing to trigger, so the
    // call does nothing.
    if (!triggerFlow || !s_resource || s_resource->OnSkipOrCompleteAction.empty()) return;
    FlowManager::GetInstance().TriggerAction(s_resource->OnSkipOrCompleteAction, {}, {},
                                             s_resource->LoadingMode);
}

bool NativeMoviePlayer::IsPlaying() {
    // The current view decides, not a flag. The cast gives null for a view of another kind, which
    // counts as not playing.
    return dynamic_cast<NativeMoviePlayerView*>(FlowManager::FindCurrentView());
}

void NativeMoviePlayer::SetVolume(float volume) {
    AndroidNativeMoviePlayerWorker::SetVolume(volume);
}

void NativeMoviePlayer::SetScaleType(Assets::VideoResourceScaleType type) {
    AndroidNativeMoviePlayerWorker::ScaleType = type;
}

void NativeMoviePlayer::Resize() {
    AndroidNativeMoviePlayerWorker::Resize();
}
void NativeMoviePlayer::Pause() {
    AndroidNativeMoviePlayerWorker::Pause();
}
void NativeMoviePlayer::Resume() {
    AndroidNativeMoviePlayerWorker::Resume();
}

}  // namespace Vexly::Videos::Legacy
