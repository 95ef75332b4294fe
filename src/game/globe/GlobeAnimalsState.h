#pragma once

#include "core/types/TypeSafeEnum.h"
#include "game/globe/GlobeAnimalsContext.h"
#include "toolkit/touch/TouchLock.h"

namespace Vexly::Gameplay {

class eGlobeAnimalsStateId : public Types::TypeSafeEnum<eGlobeAnimalsStateId> {
public:
    using TypeSafeEnum::TypeSafeEnum;
    static const eGlobeAnimalsStateId CURRENT_ANIMAL_REVEAL_PAYOFF_STATE;
    static const eGlobeAnimalsStateId FINAL_PAYOFF_STATE;
    static const eGlobeAnimalsStateId IDLE_STATE;
    static const eGlobeAnimalsStateId NEXT_ANIMAL_REVEAL_PAYOFF_STATE;
    static const eGlobeAnimalsStateId INITIAL_PAYOFF_STATE;
    static const eGlobeAnimalsStateId ROTATE_TO_NEXT_ANIMAL_PAYOFF_STATE;
    static const eGlobeAnimalsStateId SNAP_TO_CURRENT_ANIMAL_PAYOFF_STATE;
    static const eGlobeAnimalsStateId USER_INPUT_STATE;
    static const eGlobeAnimalsStateId INITIAL_STATE;
    static const eGlobeAnimalsStateId LAUNCH_INITIAL_STATE;
};

/// Base of what the globe does by itself. Fingers count for nothing meanwhile, unless the state allows it.
class GlobeAnimalsState : public Patterns::States::State {
public:
    void OnBegin() override;
    void OnEnd() override;

protected:
    explicit GlobeAnimalsState(const eGlobeAnimalsStateId& id, bool disableTouches = true)
        : m_DisableTouches(disableTouches) {
        SetStateId(id);
    }
    GlobeAnimalsContext& GetGlobeContext() const {
        return dynamic_cast<GlobeAnimalsContext&>(*GetCurrentContext());
    }

private:
    const bool m_DisableTouches;
    TouchInput::TouchLock m_NoTouches;
};

/// The game was started: the narrator greets, and the globe turns to the next animal.
class GlobeAnimalsLaunchInitialState : public GlobeAnimalsState {
public:
    GlobeAnimalsLaunchInitialState() : GlobeAnimalsState(eGlobeAnimalsStateId::LAUNCH_INITIAL_STATE) {}
    void OnBegin() override;
    std::string GetNextStateId() override { return eGlobeAnimalsStateId::IDLE_STATE; }

private:
    void RotateToNextAnimal();
    void PlayIntroVO();
    void OnRotatedToNextAnimal();
};

/// The player is back without a success.
class GlobeAnimalsInitialState : public GlobeAnimalsState {
public:
    GlobeAnimalsInitialState() : GlobeAnimalsState(eGlobeAnimalsStateId::INITIAL_STATE) {}
    void OnBegin() override;
    void OnEnd() override;
    std::string GetNextStateId() override { return eGlobeAnimalsStateId::IDLE_STATE; }
};

/// A finger is on the globe.
class GlobeAnimalsUserInputState : public GlobeAnimalsState {
public:
    GlobeAnimalsUserInputState() : GlobeAnimalsState(eGlobeAnimalsStateId::USER_INPUT_STATE, false) {}
    std::string GetNextStateId() override { return eGlobeAnimalsStateId::IDLE_STATE; }
};

}  // namespace Vexly::Gameplay
