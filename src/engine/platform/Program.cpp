#include "engine/platform/Program.h"

#include <SDL.h>
#include <malloc.h>

#include <chrono>
#include <memory>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/base/Try.h"
#include "engine/base/Workers.h"
#include "engine/content/FirstScene.h"
#include "engine/content/Resources.h"
#include "engine/content/SceneLoader.h"
#include "engine/device/Application.h"
#include "engine/device/Preferences.h"
#include "engine/drawing/Display.h"
#include "engine/frame/FrameLoop.h"
#include "engine/network/Http.h"
#include "engine/objects/Lifecycle.h"
#include "engine/platform/AlertBox.h"
#include "engine/platform/Desktop.h"
#include "engine/platform/DeviceSettings.h"
#include "engine/platform/FramePacer.h"
#include "engine/platform/Home.h"
#include "engine/platform/MessageBox.h"
#include "engine/platform/Script.h"
#include "engine/platform/WindowEvents.h"
#include "engine/sound/Microphone.h"
#include "engine/sound/Mixer.h"

namespace Engine {

namespace {

constexpr float HeadlessFrameLength = 1.0f / 60;

void SeedRandom(const RunOptions& options) {
    auto fromClock = static_cast<std::uint64_t>(std::chrono::system_clock::now().time_since_epoch().count());
    Random::Seed(options.Seed.value_or(options.IsHeadless ? 1 : fromClock));
}

/// The content has calls of animals, too.
Path FindSound(const RunOptions& options) {
    return Files::Exists(options.Microphone) ? options.Microphone : options.Content / options.Microphone;
}

void OpenDisplay(const RunOptions& options) {
    try {
        Display::Open({Application::Name, options.Width, options.Height, options.IsHeadless});
    } catch (const InvalidOperationError& error) {
        // The cause is for the log; players are told what it means for them.
        Log::Exception("Nothing can be drawn", error);
        throw InvalidOperationError(Application::Translate("Nothing can be drawn."));
    }
}

void OpenDevices(const RunOptions& options) {
    if (options.IsHeadless) SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    OpenDisplay(options);
    Display::SetWatched(!options.IsHeadless);
    options.IsHeadless ? Mixer::FollowFrames() : Mixer::OpenDevice();
    if (!options.IsHeadless) UseDesktop();
    if (!options.Wav.empty()) Mixer::RecordTo(options.Wav);
    if (!options.IsHeadless) Microphone::UseSoundCard();
    if (!options.Microphone.empty()) Microphone::UseFile(FindSound(options));
}

void OpenFirstScene(const RunOptions& options) {
    std::string name = options.Scene.empty() ? SceneLoader::GetNameAt(0) : options.Scene;
    if (FirstScene::Load(name)) return;
    if (options.Scene.empty()) throw IoError(Application::Translate("A part of the game is missing."));
    throw ArgumentError("there is no scene \"" + name + "\" to begin with");
}

std::unique_ptr<Script> OpenScript(const RunOptions& options) {
    if (options.Script.empty()) return nullptr;
    if (!options.Shots.empty()) Files::CreateFolder(options.Shots);
    return std::make_unique<Script>(options.Script, Files::ReadText(options.Script), options.Shots);
}

/// Nobody is told before the power fails or the system kills the program.
void SaveNowAndThen() {
    constexpr double interval = 5;
    static double next = interval;
    if (Time::UnscaledNow() < next) return;
    next = Time::UnscaledNow() + interval;
    Preferences::SaveBeside();
}

/// Until the program or its script ends.
void PlayFrames(Home& home, WindowEvents& events, bool isHeadless, Script* script) {
    FramePacer pacer;
    while (!Application::IsQuitRequested) {
        // What fingers do during the wait shows at once.
        float seconds = isHeadless ? HeadlessFrameLength : pacer.Wait();
        // Servers don't hurry because nobody watches.
        if (isHeadless && Http::IsBusy()) pacer.Wait();
        bool wasPaused = events.IsPaused();
        if (!isHeadless) {
            if (home.WasCalled()) BringToFront();
            events.Read();
        }
        if (wasPaused || events.IsPaused()) {
            pacer.Restart();
            continue;
        }
        if (script && !script->Step()) return;
        // A script, or nobody, answers in the player's place.
        if (!isHeadless && !script && AskPlayer()) pacer.Restart();
        FrameLoop::Step(seconds);
        SaveNowAndThen();
        Display::Show();
    }
}

void End(WindowEvents& events) {
    // On a device, too, nothing is closed that wasn't put aside before.
    events.Pause();
    Lifecycle::RunHooks(FrameHook::AppQuit, [](Component& component) { component.OnAppQuit(); });
    Preferences::Save();
    Mixer::Close();
    Lifecycle::DestroyEverything();
}

/// Whoever started the program with a tap sees no terminal.
void ShowInWindow(const std::exception& error) {
    Try("The message for the player",
        [&] { ShowMessage(Application::Translate("Error"), error.what(), {Application::Translate("OK")}); });
}

int Play(const RunOptions& options) {
    Workers::SetRepeatable(options.IsHeadless);
    SeedRandom(options);
    Resources::SetRoot(options.Content);
    Application::AssetsFolder = options.Content;
    ApplyLocale(options);
    // Whoever starts the game again wants its window, not a second one.
    if (!options.IsHeadless && Home::CallOther(options)) return 0;
    Home home(options);
    ApplyDeviceSettings(options);
    std::unique_ptr<Script> script = OpenScript(options);
    OpenDevices(options);
    // Pictures come and go: the memory of a large one that is gone goes back to the system at once. The
    // display is quicker to open without this.
    mallopt(M_MMAP_THRESHOLD, 1024 * 1024);
    OpenFirstScene(options);
    WindowEvents events;
    int status = 0;
    try {
        PlayFrames(home, events, options.IsHeadless, script.get());
    } catch (const Error& error) {
        Log::Error(error.what());
        status = 1;
    }
    End(events);
    return status;
}

}  // namespace

int PlayProgram(const RunOptions& options) {
    try {
        return Play(options);
    } catch (const std::exception& error) {
        if (!options.IsHeadless) ShowInWindow(error);
        throw;
    }
}

}  // namespace Engine
