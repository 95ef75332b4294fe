#pragma once

#include <string>
#include <vector>

#include "core/patterns/Observer.h"
#include "engine/objects/Scene.h"
#include "game/sequence/GameplayManager.h"

namespace Vexly::Gameplay {

inline namespace MiniGameSequence {

/// Leads through the sequence of an animal: it opens the entries of one step after the other, each over the
/// last one, goes on when all have closed, and returns to the main menu in the end.
class GameplayController : public Patterns::Observer::SubjectObserver {
public:
    // What it tells the flow's views.

    static constexpr const char* PARAMETER_KEY_GAME_RESULT = "GameResult";
    static constexpr const char* PARAMETER_GAME_RESULT_SUCCESS = "GameSuccess";
    static constexpr const char* PARAMETER_GAME_RESULT_FAILED = "GameFailed";
    static constexpr const char* PARAMETER_KEY_LAST_GAME_ID = "LastGameID";
    /// A Ref<GameplayController>.
    static constexpr const char* PARAMETER_KEY_GAMEPLAY_CONTROLLER = "GAMEPLAY_CONTROLLER";
    /// False for a view that waits below others of its step.
    static constexpr const char* PARAMETER_KEY_MAIN_VIEW = "MAIN_VIEW";

    static GameplayController& GetInstance();
    /// Never makes one.
    static bool IsInstanceNull() { return !s_instance; }
    /// Takes the place of an earlier one.
    template <class T>
    static void Initialize() {
        auto& object = Engine::SceneObject::Create("GameplayController");
        Engine::Scenes::KeepAcrossScenes(object);
        s_instance = object.Add<T>();
    }

    const std::string& GetCurrentScene() const { return m_CurrentScene; }
    const std::string& GetCurrentSequence() const { return m_CurrentSequence; }
    int GetCurrentMinigameIndex() const { return m_CurrentMinigameIndex; }
    const SceneData* GetCurrentSceneData() const;
    const SequenceData* GetCurrentSequenceData() const;
    /// The entry that was opened last and is still open; none between two sequences.
    const MinigameData* GetCurrentMinigameData() const {
        return m_CurrentMinigamesDatas.empty() ? nullptr : m_CurrentMinigamesDatas.back();
    }

    /// False when there is nothing to open. The parameters reach every view of the first step:
    ///     LoadMinigame("MainScene", "Elephant", true);
    virtual bool LoadMinigame(const std::string& sceneName, const std::string& sequenceID,
                              bool resetMinigameIndex, const Engine::TablePtr& parameters = {});
    /// The player leaves.
    virtual void QuitGamePlay();
    /// One of the current entry's lines of that key; false without any.
    virtual bool PlayCustomVO(const std::string& customVOKey);

    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

protected:
    virtual bool LoadCurrentMinigame(const Engine::TablePtr& customParameters);
    virtual void SetCurrentSequence(const std::string& sceneName, const std::string& sequenceID,
                                    bool resetMinigameIndex);
    virtual void AddMinigameViewParameters(Engine::Table& parameters);
    virtual void OnMinigameComplete() {}
    virtual void OnMinigameClosed();
    virtual void OnMinigameOpened();
    virtual void OnAllMinigamesCompleted();

    /// Leads out of the sequence.
    std::string m_QuitActionKey;

private:
    void TriggerQuitAction(const char* result, const std::string& lastGameID) const;

    static inline Engine::Ref<GameplayController> s_instance;

    std::string m_CurrentScene;
    std::string m_CurrentSequence;
    int m_CurrentMinigameIndex = -1;
    std::vector<const MinigameData*> m_CurrentMinigamesDatas;
    Engine::TablePtr m_Parameters;
};

}  // namespace MiniGameSequence

}  // namespace Vexly::Gameplay
