#include "video_device/videos/legacy/NativeMoviePlayer.h"

#include "core/analytics/VexlyTelemetry.h"
#include "flow_ui/flow/FlowManager.h"
#include "video_device/videos/legacy/AndroidNativeMoviePlayerWorker.h"
#include "video_device/videos/legacy/NativeMoviePlayerView.h"

namespace Vexly::Videos::Legacy {

using Engine::Value;
using Flow::FlowManager;

void NativeMoviePlayer::Play(Assets::VideoResource& resource, const MovieCallback& movieEventCallback) {
    s_resource = &resource;
    Value callback = movieEventCallback ? Value::Object(movieEventCallback) : Value();
    auto parameters =
        Engine::MakeTable({{NativeMoviePlayerView::VideoResourceParameterKey, Value::Object(s_resource)},
                           {NativeMoviePlayerView::CallbackKey, callback}});
    FlowManager::GetInstance().TriggerAction(FlowActionPlayMovieActionKey, parameters);
    NativeMoviePlayerTelemetry::OnPlaybackStarted(resource.VideoFileName);
}

void NativeMoviePlayer::Stop(bool triggerFlow) {
    if (!triggerFlow || !s_resource || s_resource->OnSkipOrCompleteAction.empty()) return;
    FlowManager::GetInstance().TriggerAction(s_resource->OnSkipOrCompleteAction, {}, {},
                                             s_resource->LoadingMode);
}

bool NativeMoviePlayer::IsPlaying() {
    return !FlowManager::IsInstanceNull() &&
           dynamic_cast<NativeMoviePlayerView*>(FlowManager::GetInstance().GetCurrentView());
}

void NativeMoviePlayer::SetVolume(float volume) {
    AndroidNativeMoviePlayerWorker::SetVolume(volume);
}

void NativeMoviePlayer::SetScaleType(Assets::VideoResourceScaleType type) {
    AndroidNativeMoviePlayerWorker::ScaleType = type;
}

namespace NativeMoviePlayerTelemetry {

namespace {

void LogTelemetryEvent(const std::string& filename, const char* step, const char* result) {
    const char* movie = filename == "VexlySplashScreen" ? "Intro.Vexly"
                        : filename == "Intro"           ? "Intro.Game"
                                                        : nullptr;
    if (!movie) return;
    Analytics::TelemetryParameters parameters;
    if (result) parameters = {{"result", result}};
    Analytics::VexlyTelemetry::LogEvent(std::string(movie) + step, parameters);
}

}  // namespace

void OnPlaybackStarted(const std::string& filename) {
    LogTelemetryEvent(filename, "_Started", nullptr);
}
void OnPlaybackCompleted(const std::string& filename) {
    LogTelemetryEvent(filename, "_Completed", "not skipped");
}
void OnPlaybackSkipped(const std::string& filename) {
    LogTelemetryEvent(filename, "_Completed", "skipped");
}

}  // namespace NativeMoviePlayerTelemetry

}  // namespace Vexly::Videos::Legacy
