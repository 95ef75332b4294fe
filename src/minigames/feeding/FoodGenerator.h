#pragma once

#include <map>

#include "game/ui/ResourcePool.h"
#include "minigames/feeding/FeedingMinigameSceneSetup.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

class EatingContext;

/// Brings insects: a few at first, then more, and now and then one of the colour that the animal wishes for
/// next. That one stays until it is eaten; others may leave. Observers are told each new insect.
class FoodGenerator : public Patterns::Observer::Subject {
public:
    using Foods = std::vector<Engine::Ref<Food>>;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;

    /// The goal colours come in this order.
    void Init(const std::vector<Engine::Ref<Engine::SceneObject>>& foodObjectTemplates,
              const FeedingMinigameSceneSetup& sceneSetup, const std::vector<Food::Ramp>& goalColorRamps);
    /// Also after an interruption.
    void SpawnInitialFood();
    void DestroyFood(Food* food);
    void DisableAllFoodButtons();

    bool CanSpawnFood() const { return m_CanSpawnFood; }
    /// Without it no time passes here.
    void SetCanSpawnFood(bool canSpawn) { m_CanSpawnFood = canSpawn; }

    const Foods& GetFoodOnScreen() const { return m_FoodList; }
    const std::vector<Food::Ramp>& GetGoalColorRamps() const { return m_GoalColorRamps; }
    bool IsGoalColor(const Food& food) const;
    /// Of the goal colour that came last; -1 before the first.
    int GetCurrentGoalColorIndex() const { return m_CurrentGoalColorIndex; }
    int GetNumberOfColorsFound() const { return m_CurrentGoalColorIndex + 1; }
    bool HasSpawnedAllGoalColors() const {
        return m_CurrentGoalColorIndex >= static_cast<int>(m_GoalColorRamps.size()) - 1;
    }
    Food::Ramp GetCurrentGoalColorRamp() const;

    void PauseEscapeTimer() { m_FoodEscapeTimer.Pause(); }
    void ResumeEscapeTimer() { m_FoodEscapeTimer.Resume(); }
    /// The wish before is fulfilled, and the next one may come.
    void ResumeGoalColorTimer();

private:
    void ReadConfiguration();
    void CreateResourcePools(const std::vector<Engine::Ref<Engine::SceneObject>>& foodObjectTemplates);

    void SpawnFood(bool useNextGoalColor);
    bool HasRoom(bool forGoalColor) const;
    void SetColor(Food& food, bool useNextGoalColor);
    void Place(Food& food, bool isGoal);
    void LetFollowPath(Food& food, bool isGoal);
    static void BringToFront(Food& food);
    void OnSpawnTimerDone();

    bool IsPathMode() const { return !m_Paths.empty(); }
    void SetNextSpawnPositionIndex(bool random);
    void ResetAvailableSpawnPositionIndices();
    Engine::Vector3 GetSpawnPosition(std::size_t index) const;

    /// It is on its way into the mouth, and stays where it is.
    bool IsBeingCaught(const Food& food) const;
    void OnFoodPathDone(Food& food);
    void OnGoalColorPathDone(Food& food);
    void OnGoalColorTimeDone();
    void SpawnNextGoalColor();
    void OnFoodEscapeTimerDone();
    void LetOneEscape();
    void LetFoodEscape(Food& food);

    Engine::Ref<EatingContext> m_EatingContext;
    int m_InitialFoodOnScreen = 3;
    int m_MaxFoodOnScreen = 6;
    int m_MaxInstancesOfSameColor = 1;

    // In seconds. Insects come the faster the fewer there are.

    float m_MinSpawnTime = 0;
    float m_MaxSpawnTime = 5;
    float m_MinFoodEscapeTime = 3;
    float m_MaxFoodEscapeTime = 8;
    float m_GoalColorInitialSpawnDelay = 5;
    float m_GoalColorSpawnDelay = 7;

    std::vector<Engine::Ref<Engine::Transform>> m_SpawnTransforms;
    std::vector<Engine::Ref<Curves::BezierPath>> m_Paths;
    /// Places among the paths or, without any, among the anchors.
    std::vector<std::size_t> m_AvailableSpawnTransformIndices;
    std::map<const Food*, std::size_t> m_UsedSpawnTransformIndices;
    std::size_t m_NextSpawnTransformIndex = static_cast<std::size_t>(-1);
    float m_MinPositionX = 0;
    float m_MaxPositionX = 0;

    std::vector<std::pair<Food::eFoodType, Engine::Ref<ResourcePool>>> m_FoodPools;
    Foods m_FoodList;
    bool m_CanSpawnFood = false;
    Utilities::Timer m_SpawnTimer;
    Utilities::Timer m_FoodEscapeTimer;

    std::vector<Food::Ramp> m_GoalColorRamps;
    Utilities::Timer m_GoalColorTimer;
    int m_CurrentGoalColorIndex = -1;
    bool m_CanSpawnNextGoalColor = true;
    /// It found the screen full, and others leave it the next free place.
    bool m_IsGoalColorWaiting = false;
};

}  // namespace Feeding

}  // namespace Vexly::Gameplay
