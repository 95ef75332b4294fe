#pragma once

#include <string>

#include "core/patterns/Observer.h"
#include "engine/frame/ClipPlayer.h"
#include "toolkit/animation/InterpolationAnimation.h"

namespace Vexly::Gameplay {

inline namespace MiniGameSequence {

/// The narrator's window: it slides an animated figure in and out, and plays the figure's clips by name. It
/// is in transit until the clip that was asked for has begun.
class VOAnimation : public Patterns::Observer::SubjectObserver {
public:
    /// In seconds, for each way.
    static constexpr float DISPLAY_AND_HIDE_DURATION = 0.5f;
    static constexpr const char* DEFAULT_ANIMATION_NAME_IDLE = "Idle";

    Engine::Event<> m_OnDisplayingEnded;
    Engine::Event<> m_OnHidingEnded;
    Engine::Event<> m_OnTransitionEnded;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;

    virtual void Display();
    /// Without a transition the figure is gone at once.
    virtual void Hide(bool useTransition, bool callCompleteDelegate);
    /// The usual one without a name.
    virtual void PlayAnimation(const std::string& animationName);
    /// Back to rest.
    void StopAnimation();
    bool IsTransiting() const { return m_ToAnimationName != m_CurrentAnimationName; }

    virtual std::string GetIdleAnimationName() const { return DEFAULT_ANIMATION_NAME_IDLE; }
    virtual std::string GetDefaultAnimationName() const { return "Instruction"; }

protected:
    virtual void PlayTransitionAnimation(const std::string& toAnimationName);
    virtual void PlayAssetAnimation(const std::string& animationName, bool loop);
    virtual void DisplayEnded();
    virtual void HideEnded();

    /// The figure's clips; none without a figure.
    Engine::ClipPlayer* GetAssetAnimation() const { return m_AssetAnimation.Get(); }
    bool IsAssetPlaying(const std::string& animationName) const;

    Engine::Ref<Engine::SceneObject> m_DisplayedAnchor;
    Engine::Ref<Engine::SceneObject> m_HiddenAnchor;
    std::string m_CurrentAnimationName;
    std::string m_ToAnimationName;

private:
    using SlideEnd = void (VOAnimation::*)();

    void SlideTo(const Engine::SceneObject& anchor, SlideEnd end);

    Engine::Ref<Engine::SceneObject> m_AssetAnimationObjectTemplate;
    Engine::Vector3 m_AssetAnimationOffset;
    std::string m_LayerMaskName = "GUI";
    Engine::Ref<Animations::Interpolation::InterpolationAnimation> m_CurrentAnimation;
    std::string m_CurrentAssetAnimationName;
    Engine::Ref<Engine::ClipPlayer> m_AssetAnimation;
};

}  // namespace MiniGameSequence

}  // namespace Vexly::Gameplay
