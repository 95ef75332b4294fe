#pragma once

#include "engine/frame/ClipPlayer.h"
#include "minigames/sounds/ColorRampRenderers.h"
#include "minigames/sounds/SoundsMinigameAnimalBlinkEffect.h"
#include "minigames/sounds/SoundsMinigameButton.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

/// One of the animals among which the child looks for the one that made the sound. Observers are told when
/// its button was tapped.
class SoundsMinigameAnimal : public Patterns::Observer::Subject {
public:
    using OnAnimationCompleteDelegate = std::function<void()>;
    using Clip = std::shared_ptr<Engine::AudioClip>;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;

    SoundsMinigameButton* GetButton() const { return m_Button.Get(); }
    void SetButton(SoundsMinigameButton* button);
    void OnButtonFire() { NotifyObservers({}); }

    /// The sound that it makes now.
    const Clip& GetAnimalVoiceSFX() const { return m_AnimalVoiceSFX; }
    void SetAnimalVoiceSFX(Clip clip) { m_AnimalVoiceSFX = std::move(clip); }
    /// That sound is the right one.
    bool IsCorrectAnimal() const { return m_IsCorrectButton; }
    void SetCorrectAnimal(bool isCorrect) { m_IsCorrectButton = isCorrect; }

    // Each takes as long as its motion and its sound, and stops the blinking meanwhile.

    /// With its own voice unless there is another sound to make.
    virtual void PlayOpenMouthAnimation(OnAnimationCompleteDelegate onComplete, const Clip& userSFX = {});
    void PlayCorrectAnimation(OnAnimationCompleteDelegate onComplete);
    void PlayIncorrectAnimation(OnAnimationCompleteDelegate onComplete);

    void StartBlinking();
    void StopBlinking();

    void InitializeColorRamp();
    void SetRampTextureHue(float hue);
    void SetColorRampTexture(const std::shared_ptr<Engine::Texture>& texture);
    float GetInitialColorRampHueValue() const { return m_InitialColorRampHue; }

protected:
    /// Names of sprites. Without any the scene says what is coloured.
    virtual std::span<const std::string_view> GetColorRampTargets() const { return {}; }

private:
    void PlayAnimation(const std::string& animationName, const Clip& clip,
                       OnAnimationCompleteDelegate onComplete);
    float Move(const std::string& animationName, float soundSeconds);
    void OnAnimationTimerDone();

    Engine::Ref<SoundsMinigameAnimalBlinkEffect> m_BlinkEffect;
    Engine::Ref<Engine::ClipPlayer> m_AnimationTarget;
    Clip m_AnimalVoiceSFX;
    const Engine::Shader* m_ColorRampShader = nullptr;
    std::shared_ptr<Engine::Texture> m_ColorRampTexture;
    std::vector<std::string> m_PartsToTint;
    /// Animations may turn it.
    float m_CurrentColorRampHue = 0;
    std::string m_CorrectSelectionAnimation;
    std::string m_IncorrectSelectionAnimation;
    std::string m_OpenMouthAnimation;

    OnAnimationCompleteDelegate m_OnAnimationComplete;
    Engine::Ref<SoundsMinigameButton> m_Button;
    Utilities::Timer m_AnimationTimer;
    ColorRampRenderers m_ColorRampRenderers;
    bool m_IsCorrectButton = false;
    float m_InitialColorRampHue = 0;
    float m_PreviousColorRampHue = 0;
};

/// Only what is coloured differs between them.
template <eAnimal Animal>
class SoundsMinigameAnimalOf : public SoundsMinigameAnimal {
protected:
    std::span<const std::string_view> GetColorRampTargets() const override {
        return Sounds::GetColorRampTargets(Animal);
    }
};
class Cobra : public SoundsMinigameAnimalOf<eAnimal::COBRA> {};
class Owl : public SoundsMinigameAnimalOf<eAnimal::OWL> {};
class Tiger : public SoundsMinigameAnimalOf<eAnimal::TIGER> {};
class Wolf : public SoundsMinigameAnimalOf<eAnimal::WOLF> {};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
