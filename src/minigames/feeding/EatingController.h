#pragma once

#include "game/hints/MoveToTargetHint.h"
#include "minigames/feeding/EatingContext.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

/// Turns taps into catches, shows what the animal wishes for, and points at an insect when nobody taps.
/// Observers are told FOOD_TAPPED, also for a tap beside all insects, and GOAL_FOOD_ADDED.
class EatingController : public Patterns::Observer::SubjectObserver {
public:
    static constexpr const char* FOOD_TAPPED = "FoodTapped";
    static constexpr const char* GOAL_FOOD_ADDED = "GoalFoodAdded";

    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    void Init(FeedingAnimal& animal, const Engine::SceneObject& animalAnchor, FeedingTray& tray);

    EatingContext* GetEatingContext() const { return m_EatingContext.Get(); }
    FeedingAnimal* GetAnimal() const { return m_Animal.Get(); }
    /// Behind the insects.
    UI::Components::UIButton* GetTappableMissZone() const { return m_TappableMissZone.Get(); }

    void StartInactivityTimer();
    /// For good.
    void StopInactivityTimer();
    void HideHint();

private:
    void OnFoodTapped(Food& food);
    void OnMissTapped();
    void Catch(Food* food);
    void AddFood(Food& food);
    void ShowThoughtBubble(const Food& food);
    void ShowInactivityHint();

    Engine::Ref<MoveToTargetHint> m_InactivityHint;
    Engine::Ref<EatingContext> m_EatingContext;
    Engine::Ref<FoodGenerator> m_FoodGenerator;
    /// In seconds.
    float m_InactivityInterval = 5;
    Engine::Ref<UI::Components::UIButton> m_TappableMissZone;

    Engine::Ref<FeedingAnimal> m_Animal;
    Engine::Ref<FeedingTray> m_FeedingTray;
    /// Those that can be tapped, and some that have left.
    FoodGenerator::Foods m_ActiveFoodItems;
    std::shared_ptr<Utilities::Timer> m_InactivityTimer;
    bool m_EnableHint = true;
};

}  // namespace Feeding

}  // namespace Vexly::Gameplay
