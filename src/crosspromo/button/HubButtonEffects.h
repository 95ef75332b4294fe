#pragma once

#include "crosspromo/button/VexlyNetworkHubButton.h"
#include "engine/drawing/ParticleSystem.h"
#include "engine/frame/ClipPlayer.h"
#include "engine/frame/Tween.h"

namespace Vexly::VexlyNetwork::Hub::Button {

/// How the hub's button behaves while it slides in and while its icon changes. Each kind knows the moment in
/// which nobody sees the change. This one does nothing.
class VexlyNetworkHubButtonUIEffect : public Engine::Component {
public:
    void OnCreated() override;

    /// The next icon is due.
    virtual void StartEffect() {}
    virtual void PlaySlideEffect() {}
    /// At once, or with a last motion on the way out.
    virtual void StopEffect(bool stopAnimation);
    /// Asks the button for the next icon, if this is the moment.
    void ChangeIcon();

protected:
    virtual bool CanSwitchIcon() { return true; }
    /// By the clock of all buttons.
    static Delay WaitForSeconds(float duration);

    Engine::Tween m_CurrentTween;

private:
    Engine::Ref<VexlyNetworkHubButton> m_VexlyNetworkHubButton;
};

/// A speech bubble with clips for all that it does.
class VexlyNetworkHubButtonUIBlurb : public VexlyNetworkHubButtonUIEffect {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void StartEffect() override;
    void PlaySlideEffect() override;
    void StopEffect(bool stopAnimation) override;

protected:
    virtual Engine::Routine SlideIn() = 0;
    virtual Engine::Routine ChangeIcons() = 0;
    /// Returns the clip's length in seconds.
    float Play(const char* clip) const;

private:
    Engine::Ref<Engine::ClipPlayer> m_Animation;
};

class VexlyNetworkHubButtonUIBlurbBalloon : public VexlyNetworkHubButtonUIBlurb {
protected:
    Engine::Routine SlideIn() override;
    Engine::Routine ChangeIcons() override;
};

class VexlyNetworkHubButtonUIBlurbWave : public VexlyNetworkHubButtonUIBlurb {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void StopEffect(bool stopAnimation) override;

protected:
    Engine::Routine SlideIn() override;
    Engine::Routine ChangeIcons() override;

private:
    Engine::Ref<Engine::ParticleSystem> m_IntroSparkles;
};

/// Turns like a coin, and has another icon on its back.
class VexlyNetworkHubButtonUISpinner : public VexlyNetworkHubButtonUIEffect {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void StartEffect() override;
    void StopEffect(bool stopAnimation) override;

protected:
    /// Once in each turn, when it is narrowest.
    bool CanSwitchIcon() override;
    void ScaleTo(Engine::Vector3 scale, std::function<void()> done);

    Engine::Vector3 m_OriginalScale{1, 1, 1};
    bool m_IsSpinning = false;
    float m_SpinScaleThreshold = 0.15f;

private:
    float m_Duration = 0.1f;
};

/// Shrinks, and comes back larger than it was.
class VexlyNetworkHubButtonUIPunchScale : public VexlyNetworkHubButtonUISpinner {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void StartEffect() override;

private:
    float m_MaxScaleUp = 0.3f;
};

/// Light runs over the icon.
class VexlyNetworkHubButtonUIShine : public VexlyNetworkHubButtonUIEffect {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void StartEffect() override;

protected:
    /// Moves the material's number from 0 to the end.
    Engine::Routine Sweep(const char* property, float end);
    bool CanSwitchIcon() override { return IsBetween(1.1f, 1.2f); }
    bool IsBetween(float low, float high) const { return m_ShineLerp >= low && m_ShineLerp <= high; }
    virtual void OnStep() {}
    Engine::Material* GetMaterial() const;

private:
    Engine::Ref<Engine::Renderer> m_Renderer;
    float m_ShiningTime = 0.5f;
    float m_ShineLerp = 0;
    Engine::RoutineHandle m_Sweep;
};

/// Flashes with sparks, and is another one when the light is gone.
class VexlyNetworkHubButtonUISparkle : public VexlyNetworkHubButtonUIShine {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void StartEffect() override;

protected:
    bool CanSwitchIcon() override { return IsBetween(0.6f, 0.7f); }
    void OnStep() override;

private:
    Engine::Routine Flash();

    Engine::Ref<Engine::ParticleSystem> m_SparkleParticleSystem;
};

}  // namespace Vexly::VexlyNetwork::Hub::Button
