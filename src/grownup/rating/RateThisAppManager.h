#pragma once

#include <optional>

#include "core/initialization/ModuleInitializer.h"
#include "core/patterns/SingletonComponent.h"
#include "engine/device/ExitPass.h"
#include "grownup/rating/RateThisAppConfiguration.h"

namespace Vexly::Ratings {

/// Asks the player's parents to rate the game, once enough of it was played.
class RateThisAppManager : public Patterns::Singleton::SingletonComponent<RateThisAppManager> {
public:
    static constexpr const char* EventName = "RateThisApp";
    struct SaveManagerKeys {
        static constexpr const char* IsAppRated = "IsAppRated";
        static constexpr const char* GameLoopsCompletedLifetime = "RateThisAppLoopsComplete";
    };

    /// For games in which something else has to happen first.
    static inline std::function<bool()> HasCompletedInitialCondition = [] { return true; };

    // Counted since the program started.

    int GameLoopsCompletedThisSession = 0;
    int TriggersThisSession = 0;

    static int GetGameLoopsCompletedLifetime();
    static void SetGameLoopsCompletedLifetime(int count);
    static bool IsAppRated();
    static void SetAppRated(bool isRated);

    /// The game calls this each time that something was played to its end. True when the question comes.
    bool TriggerPopup();
    /// Asks whatever the rules say.
    void TriggerRateThisApp();
    /// Opens the store's page.
    void HandleRateItPressed(const Engine::ExitPass& pass);
    void OpenRateThisAppUrl(const Engine::ExitPass& pass) const;

    std::string ToString() const;

    /// In lower case; none when the store doesn't say.
    static std::optional<std::string> GetStoreRegionCode();
    /// An empty identifier is an ArgumentNullError.
    static bool IsInstalled(const std::string& id);
    /// Other platforms ask within the game.
    static void RequestReview();

protected:
    void Initialize() override;

private:
    bool ShouldShowRateThisApp() const;

    Engine::Ref<Configurations::RateThisAppConfiguration> _config;
};

namespace Initialization {

class RatingsInitializer : public Vexly::Initialization::ModuleInitializer<> {
protected:
    void InitializeModule() override {
        RateThisAppManager::PrewarmInstance();
        OnSuccess();
    }
    bool IsModuleInitialized() override { return !RateThisAppManager::IsInstanceNull(); }
};

}  // namespace Initialization

}  // namespace Vexly::Ratings
