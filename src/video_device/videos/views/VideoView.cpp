/*
 * Makes a video one step of the flow. Opening the view hands the resource to the video player's
 * screen, and the callbacks for its end and its skip trigger the next flow action. The screen can
 * be cleared on loading and on closing, as the resource asks.
 */
#include "video_device/videos/views/VideoView.h"

#include "engine/culture/Format.h"
#include "engine/drawing/Display.h"
#include "video_device/videos/views/VexlyVideoPlayer.h"
#include "video_device/videos/views/VideoPlayerView.h"

namespace Vexly::Videos::Views {

namespace {

void ClearScreen(Engine::Color color) {
    if (Engine::Display::IsOpen()) Engine::Display::GetScreen().Clear(color);
}

}  // namespace

void VideoView::Fields(Engine::FieldVisitor& f) {
    View::Fields(f);
    f("Resource", Resource);
    f("FlowActionOnClosed", FlowActionOnClosed);
}

void VideoView::OnViewLoaded(const Engine::TablePtr& parameters) {
    View::OnViewLoaded(parameters);
    Engine::Value action = GetParameter(FlowParameterKeys::FlowActionOnClosed);
    // A given parameter replaces the field's value and is turned into text whatever its type.
    if (!action.IsNone()) FlowActionOnClosed = Engine::Format("{0}", {action});
    if (Resource && Resource->GLClearOnLoad) ClearScreen(Resource->ClearOnLoadColor);
}

void VideoView::OnViewOpened() {
    View::OnViewOpened();
    // Without a video the flow goes on at once and does not get stuck here.
    Resource ? Play(*Resource) : TriggerFlowActionOnClosed();
}

void VideoView::OnViewClosed() {
    View::OnViewClosed();
    if (Resource && Resource->GLClearOnClose) ClearScreen(Resource->ClearOnCloseColor);
}

void VideoView::Play(Assets::VideoResource& resource) {
    VideoPlayerCallbacks callbacks;
    // The callbacks are kept by another screen's player and may outlive this view, so each checks
    // the reference first.
    auto whileOpen = [view = Engine::Ref(this)](void (VideoView::*operation)(Assets::VideoResource*)) {
        return [=](Assets::VideoResource* played) {
            if (view) (view.Get()->*operation)(played);
        };
    };
    callbacks.PlaybackCompleted = whileOpen(&VideoView::OnVideoCompleted);
    callbacks.PlaybackSkipped = whileOpen(&VideoView::OnVideoSkipped);
    VexlyVideoPlayer::TriggerVideoView(resource, std::move(callbacks));
}

void VideoView::TriggerFlowActionOnClosed() const {
    if (!FlowActionOnClosed.empty()) VideoPlayerViewFlow::TriggerAction(FlowActionOnClosed, {});
}

}  // namespace Vexly::Videos::Views
