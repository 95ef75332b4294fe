#pragma once

#include <deque>

#include "core/initialization/InitializationScreen.h"
#include "core/initialization/ModuleInitializer.h"
#include "core/initialization/ScriptableAction.h"

namespace Vexly::Initialization {

/// Starts the program from the start scene: the modules, as many in each frame as its time allows, then the
/// game, then the actions that follow. It doesn't wait for a module's report before it starts the next one.
/// The game waits for the last one's, and for the success of each whose failure halts.
class AppInitializer : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;

    /// Shows a copy of the template until the game is set up.
    static void Show(const InitializationScreen& screenTemplate);
    /// A screen that is hidden is no longer needed.
    static void OnHidden(InitializationScreen& screen);
    static void Quit();

    /// References to actions that don't exist are skipped.
    template <class T>
    static void Invoke(const std::vector<Engine::Ref<T>>& actions) {
        for (const auto& action : actions) {
            if (action) action->Invoke();
        }
    }

private:
    void StartNextModules();
    void StartNextModule();
    bool IsHeld() const;
    void StartGame();
    void OnReported(ScriptableInitializer& initializer);
    void OnGameInitializerSuccess(ScriptableInitializer& initializer);
    void FinishStartUp();

    ModuleInitializer<>::List _moduleInitializers;
    std::vector<Engine::Ref<ScriptableAction>> _postInitializationActions;

    std::deque<Engine::Ref<ModuleInitializer<>>> _queuedInitializers;
    /// Started last and still to report.
    Engine::Ref<ModuleInitializer<>> _currentInitializer;
    bool _isGameStarted = false;

    static inline Engine::Ref<InitializationScreen> s_initializationScreen;
};

}  // namespace Vexly::Initialization
