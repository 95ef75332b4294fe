#pragma once

#include "core/patterns/Observer.h"
#include "engine/sound/AudioClip.h"
#include "toolkit/animation/InterpolationAnimation.h"

namespace Vexly::UI::Components {

/// Slides between its place in the scene and a hidden one:
///     panel.PanelAnimationComplete = [](bool isHidden) { … };
///     panel.Toggle(true);
class UIPanel : public Patterns::Observer::Observer {
public:
    /// From where it is shown to where it hides.
    Engine::Vector3 HiddenPositionDiff;
    /// Of each slide, in seconds.
    float AnimationDuration = 0.3f;
    /// Told whether the panel is hidden when a slide ends, also one that another slide ends early.
    Engine::Event<bool> PanelAnimationComplete;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;

    /// True from the moment in which it begins to hide.
    bool IsHidden() const { return _isHidden; }
    void SetHidden(bool isHidden) { _isHidden = isHidden; }

    // Without `canPause` a slide goes on during the game's pause.

    virtual void Show(bool playSFX, bool canPause, bool useUnscaledTime);
    virtual void Hide(bool playSFX, bool canPause, bool useUnscaledTime);
    /// Without a duration it is gone at once, and nobody is told.
    virtual void Hide(float duration, bool playSFX, bool canPause, bool useUnscaledTime);
    /// A slide that isn't stopped goes on and moves the panel again.
    virtual void HideImmediate(bool stopAnimation);
    /// Shows or hides it, with sound.
    void Toggle(bool display);

    /// Takes its place in the scene as the one where it is shown. Happens before its first use.
    virtual void Initialize();
    /// A slide has ended.
    virtual void InterpolationCompleteDelegate(Engine::SceneObject& panel);

private:
    void Animate(Engine::Vector3 position, float duration, bool canPause, bool useUnscaledTime);
    void StopSlide();
    void Place(Engine::Vector3 position);
    Engine::Vector3 GetHiddenPosition() const { return _displayedPosition + HiddenPositionDiff; }

    bool _isLocal = true;
    bool _shouldHideOnStart = false;
    /// Stands at its hidden place in the scene.
    bool _isHiddenAtStart = false;
    std::shared_ptr<Engine::AudioClip> _sfxShow;
    std::shared_ptr<Engine::AudioClip> _sfxHide;
    Animations::Interpolation::InterpolationEaseInOutType _easeType =
        Animations::Interpolation::InterpolationEaseInOutType::Quad;

    Engine::Vector3 _displayedPosition;
    Engine::Ref<Animations::Interpolation::InterpolationAnimation> _currentAnimation;
    bool _isInitialized = false;
    bool _isHidden = false;
};

}  // namespace Vexly::UI::Components
