#pragma once

#include "game/sequence/GameplayController.h"

namespace Vexly::Gameplay {

/// The controller of this game: it returns to the main menu, tells what was played, and keeps what one
/// minigame leaves for the next.
class CustomGameplayController : public GameplayController {
public:
    CustomGameplayController();

    bool LoadMinigame(const std::string& sceneName, const std::string& sequenceID, bool resetMinigameIndex,
                      const Engine::TablePtr& parameters = {}) override;
    void QuitGamePlay() override;
    /// The time of play ends with each pause.
    void OnAppPaused(bool isPaused) override;

    /// The object stays in memory when its scene goes. It takes the place of an earlier one, which is the
    /// business of whoever left it.
    void AddPersistentObject(const std::string& key, Engine::SceneObject& object);
    /// None for an unknown key or an object that is gone.
    Engine::SceneObject* GetPersistentObject(const std::string& key) const;

protected:
    void OnAllMinigamesCompleted() override;

private:
    Engine::Table m_PersistentObjects;
};

}  // namespace Vexly::Gameplay
