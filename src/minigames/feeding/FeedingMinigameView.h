#pragma once

#include "minigames/common/CustomMinigameView.h"
#include "minigames/feeding/EatingController.h"
#include "minigames/feeding/FeedingMinigameBackground.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

struct FeedingMinigameData : MinigameData {
    explicit FeedingMinigameData(const Engine::XmlElement& minigame);

    /// Names of the insects that come.
    std::vector<std::string> FoodObjectTemplates;
};

/// An animal is fed with insects, which give it their colours. Three times it wishes for a certain colour,
/// one after the other, and with the third the game is won. Meanwhile day turns to night.
class FeedingMinigameView : public CustomMinigameView {
public:
    static constexpr std::size_t GOAL_COLOR_QUANTITY = 3;
    static constexpr const char* FOOD_PATH = "Minigames/Feeding/Food";
    static constexpr const char* AMBIENT_FOOD_TAG = "AmbientFood";

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

protected:
    void LoadAssets() override;
    MinigameAnimal* LoadMinigameAnimal(const MinigameData* data) override;
    void OnViewStarted() override;
    bool PlayPromptVO(const std::string& promptVOKey = {}) override;
    void RestartInactivityTimers(bool useInitialDelay) override;
    void OnMiniGameCompleteWrapper() override;

private:
    using Templates = std::vector<Engine::Ref<Engine::SceneObject>>;

    Templates LoadFood() const;
    static std::vector<Food::Ramp> GetGoalColorRamps(const Food& food);
    void OnGoalFoodAdded();
    void OnFoodEaten(const Food& food);
    void OnGoalFoodEaten();
    void OnMinigameTimerUpdate();
    FeedingAnimal* GetFeedingAnimal() const { return dynamic_cast<FeedingAnimal*>(GetMinigameAnimal()); }

    Engine::Ref<EatingContext> m_EatingContext;
    std::shared_ptr<Engine::AudioClip> m_AmbientAntsSFX;
    std::shared_ptr<Engine::AudioClip> m_AmbientFliesSFX;
    Engine::Ref<Engine::ParticleSystem> m_ColorChangedParticleSystem;

    Engine::Ref<FeedingTray> m_FeedingTray;
    Engine::Ref<EatingController> m_EatingController;
    Engine::Ref<FoodGenerator> m_FoodGenerator;
    Engine::Ref<FeedingMinigameBackground> m_Background;
    /// From day to night, in seconds.
    float m_MinigameDuration = 0;
    Utilities::Timer m_MinigameTimer;
    /// The child knows what to do.
    bool m_IsPromptVODisabled = false;
    /// During the celebration.
    TouchInput::TouchLock m_NoTouches;
};

}  // namespace Feeding

}  // namespace Vexly::Gameplay
