#pragma once

#include "core/patterns/Context.h"
#include "core/types/TypeSafeEnum.h"
#include "minigames/feeding/FeedingAnimal.h"
#include "minigames/feeding/FoodGenerator.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

class eEatingStateId : public Types::TypeSafeEnum<eEatingStateId> {
public:
    using TypeSafeEnum::TypeSafeEnum;
    static const eEatingStateId FINISHED_STATE;
    static const eEatingStateId EXTEND_STATE;
    static const eEatingStateId RETRACT_STATE;
    static const eEatingStateId EAT_STATE;
    static const eEatingStateId PREEXTEND_STATE;
    static const eEatingStateId SWALLOW_STATE;
    static const eEatingStateId FISH_EXTEND_STATE;
    static const eEatingStateId FISH_EAT_STATE;
    static const eEatingStateId FISH_RETRACT_STATE;
};

/// One catch, from opening the mouth to swallowing. It rests without a state until PREEXTEND_STATE is set,
/// and fingers count for nothing until it rests again. Observers are told each insect that was swallowed.
class EatingContext : public Patterns::States::Context {
public:
    /// Depth of the tongue, in front of insects.
    static constexpr float LINE_RENDERER_Z = -7.1f;

    // Of the present catch.

    Engine::Ref<FeedingAnimal> Animal;
    /// None when the tap met nothing.
    Engine::Ref<Feeding::Food> Food;
    bool IsEating = false;
    // In the world.
    Engine::Vector3 InitialTonguePosition;
    Engine::Vector3 MissedTapTongueDestination;

    void Fields(Engine::FieldVisitor& f) override;

    virtual void Init(FeedingAnimal& animal);
    FoodGenerator& GetFoodGenerator() const { return *m_FoodGenerator; }
    static bool IsHandlingTouches();
    static void SetIsHandlingTouches(bool isHandlingTouches);

private:
    Engine::Ref<FoodGenerator> m_FoodGenerator;
};

}  // namespace Feeding

}  // namespace Vexly::Gameplay
