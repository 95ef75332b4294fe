#pragma once

#include <functional>

#include "engine/device/Screen.h"
#include "flow_ui/flow/View.h"
#include "video_device/videos/legacy/NativeMoviePlayer.h"

namespace Vexly::Videos::Legacy {

enum class NativeMoviePlayerFadeType { None, In, Out };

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
    void OnViewOpened() override;
    void OnViewClosed() override;
    void OnFrame() override;
    void OnAppPaused(bool isPaused) override;
    void OnAppFocused(bool isFocused) override;

    void PlayVideoResource(Assets::VideoResource& resource, bool fadeIn = false);
    // In seconds. One that is under way goes on.
    void FadeIn(float duration) { Fade(NativeMoviePlayerFadeType::In, duration); }
    void FadeOut(float duration) { Fade(NativeMoviePlayerFadeType::Out, duration); }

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
    void Fade(NativeMoviePlayerFadeType type, float duration);
    void UpdateFade();
    void UpdateOrientation();
    void UpdateRestart();
    /// Logs the error, and goes on to the next screen in a later frame.
    void GiveUp(const std::string& error);
    void End(bool isSkipped);
    void Leave(bool isSkipped);

    Engine::Ref<Engine::Transform> _editorControls;
    Engine::Ref<Assets::VideoResource> _videoResource;
    NativeMoviePlayer::MovieCallback _callback;
    Engine::ScreenOrientation _previousDeviceOrientation = Engine::ScreenOrientation::Unknown;
    NativeMoviePlayerFadeType _fadeType = NativeMoviePlayerFadeType::None;
    float _currentFadeRatio = 0;
    float _fadeDuration = 0;
    bool _restartMovie = false;
    float _restartTimer = 0;
    bool _skippedOrCompleted = false;
};

}  // namespace Vexly::Videos::Legacy
