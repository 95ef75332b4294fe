/*
 * Declares the screen that joins the video player to its controls. The flow hands it a resource
 * and callbacks, the controls and the back key send it commands, and the player's events tell it
 * when to close. Its private flags carry state from one event to a later one, such as from the
 * start of a drag to its end.
 */
#pragma once

#include "flow_ui/flow/View.h"
#include "video_device/videos/ui/VideoPlayerControls.h"
#include "video_device/videos/views/VexlyVideoPlayer.h"

namespace Vexly::Videos::Views {

/// The screen on which videos play. It closes with the video.
class VideoPlayerView : public Flow::View {
public:
    struct FlowParameterKeys {
        static constexpr const char* Callbacks = "CALLBACKS";
        static constexpr const char* Resource = "RESOURCE";
    };
    using VideoResource = Assets::VideoResource;

    Engine::Ref<VexlyVideoPlayer> Player;
    Engine::Ref<VideoResource> Resource;
    Engine::Ref<UI::VideoPlayerControls> Controls;

    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OnViewOpened() override;
    /// Closes when the video has ended meanwhile.
    void OnFocusGain() override;
    void OnFocusLost() override;

    void Play(VideoResource* resource);
    void Skip();
    void Pause();
    void Resume();
    virtual void Close();

private:
    void Subscribe(const VideoPlayerCallbacks& callbacks);
    void SetBackgroundColor(Engine::Color color) const;
    void SetTakingBackKey(bool isTaking);

    void OnStarted(VideoResource* resource);
    void OnCompleted(VideoResource* resource);
    void OnSkipped(VideoResource* resource);
    void OnError(VideoResource* resource, VideoPlayerErrorType);

    void OnDragStarted();
    void OnDragged(float ratio);
    void OnDragEnded();

    // May be missing; the GUI camera then gets the background color.
    Engine::Ref<Engine::Camera> _camera;
    bool _playOnViewLoaded = true;
    // Set from the caller's callbacks; while true, an error does not skip the video.
    bool _hasErrorHandler = false;
    bool _hasEnded = false;
    bool _isDraggingSlider = false;
    // From 0 to 1: where the video goes when the slider is let go.
    double _playbackRatio = 0;
    bool _wasPausedOnDragStart = false;
};

namespace VideoPlayerViewFlow {

/// Without a key, that is logged and nothing happens.
void TriggerAction(const std::string& actionKey, const Engine::TablePtr& parameters);

}  // namespace VideoPlayerViewFlow

}  // namespace Vexly::Videos::Views
