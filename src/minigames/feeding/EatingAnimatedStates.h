#pragma once

#include "engine/sound/AudioClip.h"
#include "minigames/feeding/EatingContext.h"
#include "toolkit/touch/TouchLock.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

/// A step of a catch. Fingers count for nothing meanwhile. Its content names it and the step that follows.
class EatingState : public Patterns::States::State {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnBegin() override;
    void OnEnd() override;

protected:
    EatingContext& GetEatingContext() const { return dynamic_cast<EatingContext&>(*GetCurrentContext()); }
    FeedingAnimal& GetAnimal() const { return *GetEatingContext().Animal; }

private:
    std::string m_EatingStateId;
    std::string m_NextState;
    TouchInput::TouchLock m_NoTouches;
};

/// Lasts as long as one of the animal's clips, and no time at all without it.
class EatingAnimatedState : public EatingState {
public:
    void OnBegin() override;
    void OnFrame() override;

protected:
    Engine::ClipPlayer* GetAnimation() const { return GetAnimal().GetAnimation(); }
    virtual std::string GetAnimationName() const;
    virtual void PlayAnimation();
    virtual void OnAnimationComplete() { SetDone(true); }

private:
    bool m_AnimationStarted = false;
};

/// The mouth opens.
class EatingPreExtendState : public EatingAnimatedState {
public:
    static constexpr const char* TONGUE_OUT_SFX = "ANIMALS_IG_TongueOut";
    static constexpr const char* WATER_SPIT_SFX = "ANIMALS_IG_WaterSpit";

    void Fields(Engine::FieldVisitor& f) override;
    void OnBegin() override;
    std::string GetNextStateId() override;

protected:
    std::string GetAnimationName() const override { return GetAnimal().GetPreExtendAnimationName(); }

private:
    bool IsFish() const { return GetAnimal().GetAnimalType() == eAnimal::FISH; }

    std::string m_FishNextState;
};

/// The insect sticks to the tongue.
class EatingEatState : public EatingAnimatedState {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnBegin() override;

protected:
    /// Just in front of the tongue.
    static constexpr float CAUGHT_FOOD_Z = EatingContext::LINE_RENDERER_Z - 0.01f;

    std::string GetAnimationName() const override { return GetAnimal().GetMouthOpenedAnimationName(); }
    virtual void OnEating();
    /// Tells by ear whether there is something in the mouth.
    void PlayHitOrMiss() const;

private:
    std::shared_ptr<Engine::AudioClip> m_TongueHitSFX;
    std::shared_ptr<Engine::AudioClip> m_TongueMissSFX;
};

/// The insect drops out of the jet.
class FishEatState : public EatingEatState {
protected:
    void OnEating() override;
};

/// The mouth closes, and the animal takes the insect's colour.
class EatingSwallowState : public EatingAnimatedState {
public:
    void OnBegin() override;

protected:
    std::string GetAnimationName() const override { return GetAnimal().GetSwallowAnimationName(); }
    void OnAnimationComplete() override;

private:
    void Digest(Food& food);
};

}  // namespace Feeding

}  // namespace Vexly::Gameplay
