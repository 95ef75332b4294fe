#pragma once

#include "minigames/feeding/EatingAnimatedStates.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

/// The tip of the tongue moves, and the step ends when it arrives.
class EatingTongueState : public EatingState {
public:
    /// In units a second.
    static constexpr float MOVE_SPEED = 4000;

    void OnBegin() override;
    void LateUpdateState() override { SnapToAnchors(); }

protected:
    /// In the world; its depth doesn't count.
    virtual Engine::Vector3 GetDestinationPosition() const;
    virtual float GetMoveSpeed() const { return MOVE_SPEED; }
    virtual void Move();
    virtual void OnAnimationComplete() { SetDone(true); }
    virtual void SnapToAnchors();

    /// From the root to the tip, in degrees.
    float GetTongueEulerAngleZ() const;
    /// At the tongue's depth.
    void MoveAnchor(Engine::Transform& anchor, std::function<void()> onDone);
};

/// The tongue shoots out to where the insect will be by then.
class EatingExtendState : public EatingTongueState {
public:
    static constexpr float EXTEND_SPEED_MULTIPLIER = 2;

    void OnBegin() override;

protected:
    Engine::Vector3 GetDestinationPosition() const override;
    float GetMoveSpeed() const override { return MOVE_SPEED * EXTEND_SPEED_MULTIPLIER; }
};

/// A jet of water: its tail follows once it is long enough, and the step ends when that arrives, too.
class FishExtendState : public EatingExtendState {
public:
    static constexpr float MAX_SPIT_LENGTH = 50;
    /// Depth of the splash, in its parent's space.
    static constexpr float SPLASH_Z = -10;

    void Fields(Engine::FieldVisitor& f) override;
    void OnBegin() override;
    void UpdateState() override;

protected:
    float GetMoveSpeed() const override { return MOVE_SPEED; }
    /// The head has arrived.
    void OnAnimationComplete() override;

private:
    void LetTailFollow();
    void Splash();

    Engine::Ref<Engine::ParticleSystem> m_SplashParticleSystem;
    bool m_MaxLengthReached = false;
};

/// Back into the mouth, with whatever sticks to the tip.
class EatingRetractState : public EatingTongueState {};

/// The insect tumbles into the mouth by itself, in a curve.
class FishRetractState : public EatingRetractState {
public:
    /// How far the curve leaves the straight way, as a share of its length.
    static constexpr float CURVE_RATIO = 0.2f;
    /// In degrees a second.
    static constexpr float ROTATION_FACTOR = 2000;

    void UpdateState() override;
    void OnEnd() override;

protected:
    void Move() override;
    void SnapToAnchors() override {}

private:
    std::vector<Engine::Vector3> CalculatePath(Engine::Vector3 from, Engine::Vector3 to) const;
};

}  // namespace Feeding

}  // namespace Vexly::Gameplay
