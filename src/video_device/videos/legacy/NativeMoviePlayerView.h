#pragma once

#include <functional>

#include "flow_ui/flow/View.h"
#include "video_device/videos/legacy/NativeMoviePlayer.h"

namespace Vexly::Videos::Legacy {

/// The screen below a movie: it starts the movie, and goes where the movie's end leads.
class NativeMoviePlayerView : public Flow::View {
public:
    static constexpr const char* VideoResourceParameterKey = "VIDEO_RESOURCE";
    static constexpr const char* CallbackKey = "OBSERVER_KEY";
    static constexpr const char* FlowSkippedParameterKey = "SKIPPED";
    static constexpr const char* OnMoviePlayerClosed = "ON_MOVIE_PLAYER_CLOSED";

    /// In place of leaving the movie, until the view closes.
    static inline std::function<void()> OnActionButtonFire;

    void Fields(Engine::FieldVisitor& f) override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OnViewClosed() override;
    void OnFrame() override;
    void OnAppPaused(bool isPaused) override;

    void PlayVideoResource(Assets::VideoResource& resource);

    // The player reports these.

    void OnMovieCompleted();
    void OnMovieSkipped();
    void OnActionFired();

    /// Width by height of the device's first display; 1 when there is none.
    static float GetDisplayAspectRatio();

private:
    static void PassSettings(const Assets::VideoResource& resource);
    static Assets::VideoResourceScaleType ChooseScaleType(const Assets::VideoResource& resource);
    void PlayFiles(const Assets::LocalVideoResource& resource);
    /// An error, and on a later frame the next screen.
    void GiveUp(const std::string& error);
    void End(bool isSkipped);
    void Leave(bool isSkipped);

    Engine::Ref<Engine::Transform> _editorControls;
    Engine::Ref<Assets::VideoResource> _videoResource;
    NativeMoviePlayer::MovieCallback _callback;
    bool _restartMovie = false;
    float _restartTimer = 0;
    bool _skippedOrCompleted = false;
};

}  // namespace Vexly::Videos::Legacy
