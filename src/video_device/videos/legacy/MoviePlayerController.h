#pragma once

#include <string>

#include "engine/device/Screen.h"
#include "engine/sound/AudioSource.h"
#include "engine/video/VideoPlayer.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Videos::Legacy {

/// The device's own movie player: it shows a film over everything else on the screen, and reports its end to
/// a scene object of the game. Once that object is gone, so is the film.
class MoviePlayerController : public Engine::Component {
public:
    /// Lets it answer the calls to its plug-in class.
    static void AddPlugin();

    void Fields(Engine::FieldVisitor& f) override;
    void OnDisabled() override { Engine::Screen::SleepTimeout = Engine::Screen::SystemSleep; }
    void OnFrame() override;
    void OnAppPaused(bool isPaused) override;
    void OnAppFocused(bool isFocused) override;

private:
    static void Show(const std::string& video, const std::string& sound);

    void Play(const std::string& video, const std::string& sound);
    void FitControls();
    void SetUpSkipping();
    void Pause();
    void OnStarted();
    void OnCompleted();
    void OnFailed(const std::string& error);
    void OnActionButtonFired();

    static inline Engine::Ref<MoviePlayerController> s_shown;

    Engine::Ref<Engine::VideoPlayer> _player;
    Engine::Ref<Engine::Camera> _camera;
    /// For films whose sound is a file of its own.
    Engine::Ref<Engine::AudioSource> _sound;
    Engine::Ref<Engine::SceneObject> _skipControls;
    /// Leads to what a film is about.
    Engine::Ref<UI::Components::UIButton> _actionButton;
    Engine::Ref<Engine::SceneObject> _listener;
    bool _wasInBackground = false;
    int _droppedPictures = 0;
};

}  // namespace Vexly::Videos::Legacy
