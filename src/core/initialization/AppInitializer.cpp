/*
 * Carries the start-up forward frame by frame. OnCreated queues the modules, OnFrame starts them,
 * and once the queue is empty, nothing is awaited and no halting module lacks its success,
 * StartGame runs a single time. Initializers answer through their events, during the call or in a
 * later frame. FinishStartUp then hides the screen, releases unused resources and invokes the
 * closing actions.
 */
#include "core/initialization/AppInitializer.h"

#include <algorithm>
#include <chrono>

#include "core/debugging/Devevid.h"
#include "core/initialization/GameInitializer.h"
#include "engine/base/Workers.h"
#include "engine/content/Resources.h"
#include "engine/device/Application.h"
#include "engine/drawing/Display.h"

namespace Vexly::Initialization {

using Debugging::Devevid;

namespace {

constexpr const char* GameInitializerPath = "Initialization/GameInitializer";
// Looked at between modules only, so a single slow module can exceed it.
constexpr std::chrono::steady_clock::duration MostPerFrame = std::chrono::milliseconds(10);

}  // namespace

void AppInitializer::Fields(Engine::FieldVisitor& f) {
    f("_moduleInitializers", _moduleInitializers);
    f("_postInitializationActions", _postInitializationActions);
    f.Operation("Quit", Quit);
}

void AppInitializer::OnCreated() {
    if (Engine::Display::IsOpen()) Engine::Display::GetScreen().Clear(Engine::Color::Black);
    // The queue is a copy, because IsHeld needs the full list after the queue has been emptied.
    _queuedInitializers.assign(_moduleInitializers.begin(), _moduleInitializers.end());
}

void AppInitializer::OnFrame() {
    if (_isGameStarted) return;
    if (!_queuedInitializers.empty())
        StartNextModules();
    else if (!_currentInitializer && !IsHeld())
        StartGame();
}

/// By a module without which there mustn't be a game, wherever it stands in the list.
bool AppInitializer::IsHeld() const {
    // This goes by the last report and is asked again in later frames, so a halting module that
    // failed stops holding the game once it reports success.
    return std::ranges::any_of(_moduleInitializers, [](const auto& initializer) {
        return initializer && initializer->HaltOnFailure() && !initializer->HasSucceeded();
    });
}

void AppInitializer::StartNextModules() {
    using Clock = std::chrono::steady_clock;
    // Runs that have to repeat exactly can't go by the clock.
    Clock::time_point end =
        Clock::now() + (Engine::Workers::IsRepeatable() ? Clock::duration() : MostPerFrame);
    // The body runs before the clock is read, so at least one module starts. In a repeatable run
    // the end is already reached by then, which makes it exactly one per frame.
    do {
        StartNextModule();
        // One that is still at work gets the rest of the frame.
    } while (!_currentInitializer && !_queuedInitializers.empty() && Clock::now() < end);
}

void AppInitializer::StartNextModule() {
    _currentInitializer = _queuedInitializers.front();
    _queuedInitializers.pop_front();
    // An empty reference leaves nothing to await, so the loop goes on to the next module.
    if (!_currentInitializer) return;
    // Both handlers and _currentInitializer have to be set before Initialize, since a module may
    // report within that call.
    _currentInitializer->Failed.AddOnce(this, &AppInitializer::OnReported);
    _currentInitializer->Succeeded.AddOnce(this, &AppInitializer::OnReported);
    _currentInitializer->Initialize();
}

/// An initializer may report success again later; only the one that is awaited counts.
void AppInitializer::OnReported(ScriptableInitializer& initializer) {
    if (_currentInitializer.Get() == &initializer) _currentInitializer = nullptr;
}

void AppInitializer::StartGame() {
    // Set before anything can throw; otherwise a failed start would be tried again in the next
    // frame.
    _isGameStarted = true;
    try {
        if (auto* game = Engine::Resources::Load<GameInitializer>(GameInitializerPath)) {
            game->Succeeded.AddOnce(this, &AppInitializer::OnGameInitializerSuccess);
            game->Initialize();
        } else {
            Devevid::LogWarning("AppInitializer", std::string("There is no game initializer at \"") +
                                                      GameInitializerPath + "\"");
            FinishStartUp();
        }
    } catch (const std::exception& error) {
        Devevid::LogException("AppInitializer", std::string("The game can't be started: ") + error.what());
    }
}

void AppInitializer::OnGameInitializerSuccess(ScriptableInitializer&) {
    FinishStartUp();
}

void AppInitializer::FinishStartUp() {
    // Hiding raises Hidden, through which OnHidden destroys the copy. There is no screen if Show
    // was never called.
    if (s_initializationScreen) s_initializationScreen->Hide();
    Engine::Resources::ReleaseUnused();
    Invoke(_postInitializationActions);
}

void AppInitializer::Show(const InitializationScreen& screenTemplate) {
    s_initializationScreen = Engine::Instantiate(screenTemplate);
    s_initializationScreen->Hidden.Add(OnHidden);
    s_initializationScreen->Show();
}

void AppInitializer::OnHidden(InitializationScreen& screen) {
    screen.Destroy();
}

void AppInitializer::Quit() {
    Engine::Application::Quit();
}

}  // namespace Vexly::Initialization
