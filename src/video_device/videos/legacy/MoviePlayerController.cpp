/*
 * Plays films on behalf of a Java plug-in class, using the engine's own video player. The setter
 * calls only store values in one shared settings object. A play call then destroys the film before
 * it, makes a new instance of a prefab and lets it read those settings, so they must arrive before
 * the play call. What happens to the film goes back as messages to the scene object whose name was
 * stored.
 */
#include "video_device/videos/legacy/MoviePlayerController.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <functional>

#include "core/debugging/Devevid.h"
#include "engine/base/Try.h"
#include "engine/content/Resources.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "engine/objects/Scene.h"
#include "engine/sound/SoundFiles.h"
#include "video_device/videos/legacy/AndroidNativeMoviePlayerWorker.h"
#include "video_device/videos/legacy/NativeMoviePlayerSkipComponent.h"

namespace Vexly::Videos::Legacy {

using Engine::BridgeCall;
using Engine::Value;
using Engine::VideoAspect;

namespace {

using Variable = AndroidNativeMoviePlayerWorker::MoviePlayerVariables;

/// What the player was told so far; the next film takes it over.
struct Settings {
    // The index is the number of a MoviePlayerVariables entry, so 0 to 13 are valid. Is() doesn't
    // check the range, so a longer enum needs a longer array.
    std::array<bool, 14> Variables{};
    /// In seconds.
    float SkipDelay = 0;
    float Volume = 1;
    Assets::VideoResourceScaleType Scale = Assets::VideoResourceScaleType::None;
    std::string ObjectName;

    bool Is(Variable variable) const { return Variables[static_cast<std::size_t>(variable)]; }
};
Settings s_settings;

/// Empty stays empty.
std::string ToFile(const std::string& path) {
    // The flag is read when the film is asked for, so it has to be set by then. An empty path must
    // not become the folder itself, because Play takes an empty sound path to mean that there is
    // no separate sound.
    bool isAsset = !path.empty() && !s_settings.Is(Variable::LoadFromDocuments);
    return isAsset ? Engine::Application::AssetsFolder / path : Engine::Path(path);
}

}  // namespace

void MoviePlayerController::AddPlugin() {
    auto add = std::bind_front(Engine::Bridge::Add, AndroidNativeMoviePlayerWorker::JavaClassName);
    // The bridge wants a result from each function, so this wraps a setter that has none and
    // returns an empty value. The pointer is captured by copy because the stored function outlives
    // this call.
    auto addSetter = [&](const char* name, void (*set)(const BridgeCall&)) {
        add(name, [set](const BridgeCall& call) {
            set(call);
            return Value();
        });
    };
    addSetter(Engine::Bridge::Constructor, [](const BridgeCall&) {});
    addSetter("SetBooleanVariable", [](const BridgeCall& call) {
        // The range is checked here: at() throws for 14 and above, and for negative numbers too,
        // since the cast makes them huge.
        s_settings.Variables.at(static_cast<std::size_t>(call.Get<int>(0))) = call.Get<bool>(1);
    });
    addSetter("SetDelayValue", [](const BridgeCall& call) {
        // The delay arrives in whole milliseconds. The cast comes before the division to keep the
        // fraction: 2500 becomes 2.5, not 2.
        s_settings.SkipDelay = static_cast<float>(call.Get<int>(0)) / 1000;
    });
    addSetter("SetVolume", [](const BridgeCall& call) { s_settings.Volume = call.Get<float>(0); });
    addSetter("SetScale", [](const BridgeCall& call) {
        s_settings.Scale = static_cast<Assets::VideoResourceScaleType>(call.Get<int>(0));
    });
    addSetter("SetEngineObjectName",
              [](const BridgeCall& call) { s_settings.ObjectName = call.Get<std::string>(0); });
    addSetter("PlayFromAsset", [](const BridgeCall& call) {
        Show(ToFile(call.Get<std::string>(0)), ToFile(call.Get<std::string>(1)));
    });
    // The address is used as it is, without the assets folder. The empty sound makes Play use the
    // film's own track, even if the flag for a separate file is still set.
    addSetter("PlayURL", [](const BridgeCall& call) { Show(call.Get<std::string>(0), ""); });
    add("AssetExists", [](const BridgeCall& call) {
        auto file = Engine::Files::Inside(Engine::Application::AssetsFolder, call.Get<std::string>(0));
        return file && Engine::Files::Exists(*file);
    });
}

void MoviePlayerController::Show(const std::string& video, const std::string& sound) {
    // At most one film exists at a time, so two can't play over each other.
    if (s_shown) Destroy(s_shown->GetObject());
    if (!Engine::DeviceInfo::ShowsMovies) {
        // On a device that shows no movies the film counts as seen, so that the game goes on
        // instead of waiting for an end.
        Engine::Bridge::SendMessage(s_settings.ObjectName, "OnMovieCompleted");
        return;
    }
    auto* original = Engine::Resources::Load<MoviePlayerController>("Prefabs/Videos/MoviePlayer");
    if (!original) return Engine::Bridge::SendMessage(s_settings.ObjectName, "OnMovieSkipped");
    s_shown = &Engine::Instantiate(*original);
    // A change of scene must not cut the film off. Its life hangs on the listener instead, which
    // OnFrame watches.
    Engine::Scenes::KeepAcrossScenes(s_shown->GetObject());
    s_shown->Play(video, sound);
}

void MoviePlayerController::Fields(Engine::FieldVisitor& f) {
    f("player", _player);
    f("camera", _camera);
    f("sound", _sound);
    f("skipControls", _skipControls);
    f("actionButton", _actionButton);
}

void MoviePlayerController::Play(const std::string& video, const std::string& sound) {
    // The stored scale is the index into this list, so the order here must follow the numbers of
    // VideoResourceScaleType.
    constexpr VideoAspect aspects[] = {VideoAspect::NoScaling, VideoAspect::FitInside,
                                       VideoAspect::FitVertically, VideoAspect::FitHorizontally,
                                       VideoAspect::FitOutside};
    bool hasOwnSound = s_settings.Is(Variable::UseSeparateAudioFile) && !sound.empty();
    _listener = Engine::FindObject(s_settings.ObjectName);
    auto readSound = [&] { _sound->SetClip(Engine::ReadSoundFile(sound)); };
    // An unreadable sound file ends the attempt as skipped before the player is set up, rather
    // than showing a silent film.
    if (hasOwnSound && !Engine::Try("The sound of the film " + video, readSound)) return OnFailed({});
    _sound->SetVolume(s_settings.Volume);
    // The handlers are added before the player starts, so that no early event is lost.
    _player->Started.Add(this, &MoviePlayerController::OnStarted);
    _player->LoopPointReached.Add(this, &MoviePlayerController::OnCompleted);
    _player->ErrorReceived.Add(this, &MoviePlayerController::OnFailed);
    _player->FrameDropped = [this] { ++_droppedPictures; };
    _player->SkipsOnDrop = true;
    _player->Source = Engine::VideoSource::Url;
    _player->Url = video;
    // Just one source may be heard: with a separate file the film's own track is off. Both get the
    // same volume, so it holds whichever is used.
    _player->AudioMode = hasOwnSound ? Engine::VideoAudioMode::None : Engine::VideoAudioMode::Direct;
    _player->SetDirectVolume(0, s_settings.Volume);
    _player->RenderMode = Engine::VideoRenderMode::CameraNearPlane;
    _player->TargetCamera = _camera;
    _player->Aspect = aspects[static_cast<std::size_t>(s_settings.Scale)];
    FitControls();
    SetUpSkipping();
    _actionButton->GetObject().SetActive(s_settings.Is(Variable::ActionEnabled));
    _actionButton->ButtonFiredResponse.AddOnce(this, &MoviePlayerController::OnActionButtonFired);
    _player->Play();
}

/// They are laid out for the narrowest screens of the game. The film shows on others, too.
void MoviePlayerController::FitControls() {
    constexpr float narrowest = 4.0f / 3;
    // The orthographic size is half the visible height, so a narrower screen cuts the sides. At an
    // aspect of 1 the share is 1.33 and a size of 3 becomes 4. At 16:9 the quotient is 0.75, which
    // is raised to 1, and the size stays.
    float share = std::max(1.0f, narrowest / _camera->GetAspect());
    _camera->SetOrthographicSize(_camera->GetOrthographicSize() * share);
}

void MoviePlayerController::SetUpSkipping() {
    auto* skipping = _skipControls->Get<NativeMoviePlayerSkipComponent>();
    skipping->IsButtonAlwaysVisible = s_settings.Is(Variable::SkipToggleEnabled);
    skipping->SetShowButtonAtStart(s_settings.Is(Variable::SkipVisible));
    skipping->UseSkipButton = s_settings.Is(Variable::UseSkipButton);
    skipping->UseFullScreenTransparentButton = s_settings.Is(Variable::UseFullscreenTransparentSkipButton);
    skipping->SkipTimer = s_settings.SkipDelay;
    // Without a button or a tap area the controls would do nothing, so they stay inactive even
    // when skipping is enabled.
    bool hasWay = skipping->UseSkipButton || skipping->UseFullScreenTransparentButton;
    _skipControls->SetActive(s_settings.Is(Variable::SkipEnabled) && hasWay);
}

void MoviePlayerController::OnFrame() {
    if (!_listener) Destroy(GetObject());
}

// Nothing clears the flag, so from the first call on OnAppFocused leaves this film paused. The new
// start comes as another play call, and Show then replaces this instance.
void MoviePlayerController::OnAppPaused(bool isPaused) {
    // The game starts the film again when the program is back.
    _wasInBackground = true;
    if (isPaused) Pause();
}

void MoviePlayerController::OnAppFocused(bool isFocused) {
    if (!isFocused) return Pause();
    // Only a short loss of focus, without a pause of the program, is made good here. A film that
    // isn't paused is left alone.
    if (_wasInBackground || !_player->IsPaused()) return;
    _player->Play();
    _sound->Resume();
}

void MoviePlayerController::Pause() {
    _player->Pause();
    _sound->Pause();
}

void MoviePlayerController::OnStarted() {
    // Nobody touches the screen during a film, so it would go dark. OnDisabled gives the choice
    // back to the system.
    Engine::Screen::SleepTimeout = Engine::Screen::NeverSleep;
    // The separate sound waits for the pictures to start, else it would run ahead while the film
    // is still being prepared.
    _sound->Play();
}

void MoviePlayerController::OnCompleted() {
    if (_droppedPictures > 0)
        Debugging::Devevid::LogWarning("MoviePlayerController",
                                       fmt::format("{} pictures of a film came too late", _droppedPictures));
    // The film isn't destroyed here. It stays until the listener is gone or Show makes another.
    Engine::Bridge::SendMessage(s_settings.ObjectName, "OnMovieCompleted");
}

void MoviePlayerController::OnActionButtonFired() {
    Engine::Bridge::SendMessage(s_settings.ObjectName, "OnActionFired");
}

// The game doesn't learn the cause. A failed film looks like a skipped one to it, so it moves on.
void MoviePlayerController::OnFailed(const std::string&) {
    Engine::Bridge::SendMessage(s_settings.ObjectName, "OnMovieSkipped");
}

}  // namespace Vexly::Videos::Legacy
