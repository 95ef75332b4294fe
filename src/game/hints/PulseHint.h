#pragma once

#include "engine/drawing/Renderer.h"
#include "toolkit/animation/InterpolationAnimation.h"

namespace Vexly::Gameplay {

/// Says "tap me": its object swells and shrinks a few times, rests, and begins again.
class PulseHint : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override { StopPulsingAnimation(); }

    /// One that is under way goes on, unless it is forced to begin anew. With a delay it rests first; a
    /// looping one never rests.
    virtual void StartPulsing(bool forcePulsing, bool withDelay, bool looping);
    /// Where only a tap on the object itself may stop it, the tap has to say what it was on. Anything else
    /// has to be forced, and then the object is back at its size at once.
    virtual void StopPulsing(bool forceStop, bool tapInput, Engine::SceneObject* containerSceneNode);
    void StopPulsingAnimation();

    /// For one that is made while the game runs. The scales are shares of the object's size.
    void SetPulse(float minScale, float maxScale, int pulseCount, float delayBetweenLoops) {
        m_MinScale = minScale;
        m_MaxScale = maxScale;
        m_NbPulse = pulseCount;
        m_DelayBetweenLoop = delayBetweenLoops;
    }
    float GetPulseDuration() const { return m_PulseDuration; }
    int GetPulseCount() const { return m_NbPulse; }
    /// Also while it rests.
    bool IsPulsing() const { return m_IsPulsing; }

private:
    using Step = void (PulseHint::*)();

    void PulseUp();
    void PulseDown();
    void PulseBack();
    void StopPulse(bool forceStop);
    void ScaleTo(Engine::Vector3 scale, Step next);
    Engine::Vector3 GetPulseScale(float factor) const;
    void ShowHintSprite(bool isShown);

    float m_MaxScale = 1.1f;
    float m_MinScale = 0.9f;
    float m_PulseDuration = 0.5f;
    /// 0 for every frame.
    float m_StepsPerSecond = 0;
    int m_NbPulse = 2;
    bool m_IsLooping = false;
    /// Below 0 it never rests.
    float m_DelayBetweenLoop = 5;
    bool m_RequiresDirectTapToStopPulsing = false;
    Engine::Ref<Engine::Renderer> m_HintSprite;

    bool m_IsPulsing = false;
    float m_CurrentDelayBetweenLoop = 0;
    Engine::Vector3 m_InitialScale{1, 1, 1};
    int m_CurrentNbPulse = 0;
    Engine::Ref<Animations::Interpolation::InterpolationAnimation> m_PulsingAnimation;
};

}  // namespace Vexly::Gameplay
