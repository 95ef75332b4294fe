#pragma once

#include "core/utilities/Timer.h"
#include "engine/frame/ClipPlayer.h"
#include "minigames/sounds/ColorRampRenderers.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

/// A sound animal that is its own button: tapped, it says whether it was the right one. Observers are told at
/// the end.
class SoundsAnimalButton : public UI::Components::UIButton {
public:
    using OnAnimationCompleteDelegate = std::function<void()>;
    using Clip = std::shared_ptr<Engine::AudioClip>;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;
    void OnButtonFire() override;

    const Clip& GetAnimalVoiceSFX() const { return m_AnimalVoiceSFX; }
    void SetAnimalVoiceSFX(Clip clip) { m_AnimalVoiceSFX = std::move(clip); }
    bool IsCorrectButton() const { return m_IsCorrectButton; }
    void SetCorrectButton(bool isCorrect) { m_IsCorrectButton = isCorrect; }

    /// With its own voice unless there is another sound to make.
    virtual void PlayOpenMouthAnimation(OnAnimationCompleteDelegate onComplete, const Clip& userSFX = {});
    void PlayFeedbackAnimation(OnAnimationCompleteDelegate onComplete);

    void InitializeColorRamp();
    /// From then on it can take every colour.
    void InitializeForRecording();
    void SetRampTextureHue(float hue) { m_ColorRampRenderers.SetHue(hue); }
    void SetColorRampTexture(const std::shared_ptr<Engine::Texture>& texture);

protected:
    virtual std::span<const std::string_view> GetColorRampTargets() const { return {}; }

private:
    /// Nothing happens while another one is under way.
    void PlayAnimation(const std::string& animationName, const Clip& clip,
                       OnAnimationCompleteDelegate onComplete);
    void OnAnimationTimerDone();
    void OpenMouth(bool isOpen);

    Clip m_AnimalVoiceSFX;
    const Engine::Shader* m_ColorRampShader = nullptr;
    std::shared_ptr<Engine::Texture> m_ColorRampTexture;
    std::shared_ptr<Engine::Texture> m_RainbowRampTexture;
    float m_InitialColorRampHueValue = 0;
    Engine::Ref<Engine::SceneObject> m_ClosedMouth;
    Engine::Ref<Engine::SceneObject> m_OpenMouth;
    std::vector<std::string> m_PartsToTint;
    Engine::Ref<Engine::ClipPlayer> m_AnimationTarget;
    std::string m_OpenMouthAnimation;
    std::string m_CorrectSelectionAnimation;
    std::string m_IncorrectSelectionAnimation;

    ColorRampRenderers m_ColorRampRenderers;
    OnAnimationCompleteDelegate m_OnAnimationComplete;
    Utilities::Timer m_AnimationTimer;
    bool m_IsCorrectButton = false;
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
