/*
 * Takes a movie from the view's parameters, or keeps the one set in its fields, and hands it to
 * the native player when the view opens. The camera's clear colour is set on loading and again on
 * closing, each time only if the movie asks for it. Without a movie, the view logs an error and
 * triggers the current flow node's default action, so that the flow can go on.
 */
#include "video_device/videos/legacy/VideoView.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "core/ntp/ValidatedTime.h"
#include "flow_ui/flow/FlowManager.h"
#include "toolkit/cameras/CameraManager.h"
#include "video_device/videos/legacy/NativeMoviePlayer.h"

namespace Vexly::Videos::Legacy {

using Cameras::CameraManager;
using Flow::FlowManager;

void VideoView::Fields(Engine::FieldVisitor& f) {
    View::Fields(f);
    f("VideoResource", VideoResource);
}

void VideoView::OnViewLoaded(const Engine::TablePtr& parameters) {
    View::OnViewLoaded(parameters);
    // A missing key keeps the movie from the fields, but a value of another type clears it.
    if (const Engine::Value* given = parameters ? parameters->Find(VideoResourceKey) : nullptr) {
        auto* resource = given->As<Engine::Ref<Assets::VideoResource>>();
        VideoResource = resource ? resource->Get() : nullptr;
    }
    if (VideoResource && VideoResource->GLClearOnLoad)
        CameraManager::SetClearColor(VideoResource->ClearOnLoadColor);
}

void VideoView::OnViewOpened() {
    View::OnViewOpened();
    // LogFirstView uses VideoResource without a test of its own and relies on this one. The event
    // goes out at each opening until a count of 1 or more is stored.
    if (VideoResource && VideoResource->GetViewCount() < 1) LogFirstView();
    Play(VideoResource.Get());
}

void VideoView::LogFirstView() const {
    std::string date = Engine::Clock::Format(Ntp::ValidatedTime::GetUtcTime(), "%Y-%m-%d");
    Analytics::VexlyTelemetry::LogEvent("First" + VideoResource->VideoFileName, {{"date", date}}, true);
}

void VideoView::Play(Assets::VideoResource* resource) {
    if (resource) return NativeMoviePlayer::Play(*resource);
    Debugging::Devevid::LogError("VideoView", "VideoResource is null.");
    if (const Flow::ViewNode* node = FlowManager::GetInstance().GetCurrentViewNode())
        FlowManager::GetInstance().TriggerAction(node->DefaultAction);
}

void VideoView::OnViewClosed() {
    View::OnViewClosed();
    if (VideoResource && VideoResource->GLClearOnClose)
        CameraManager::SetClearColor(VideoResource->ClearOnCloseColor);
}

}  // namespace Vexly::Videos::Legacy
