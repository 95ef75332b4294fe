#pragma once

#include <memory>

#include "core/utilities/Timer.h"
#include "engine/physics/Collider.h"
#include "engine/sound/AudioClip.h"
#include "game/sequence/Hint.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

/// Pops up over something that is still to be found, stays for a while and shrinks away.
class SearchCountHint : public Hint {
public:
    /// It still counts as shown while it shrinks.
    enum class eHintState { SHOWN, HIDDEN, ANIMATING };

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override { m_Timer.Update(); }

    eHintState GetHintState() const { return m_HintState; }
    /// Calls back when it has gone.
    void StartHint(Action onDone = {}) override;
    void StopHint(Action onDone = {}) override;
    /// Without shrinking first.
    void StopHintImmediately();

    /// Its picture lies towards the middle of the screen.
    void Reposition(Engine::Vector3 point);
    bool BoundsContainsPoint(Engine::Vector2 point) const;

protected:
    virtual void ShowHint();
    virtual void OnShowHintComplete();
    virtual void HideHint();
    virtual void OnHideHintComplete();

private:
    using Clip = std::shared_ptr<Engine::AudioClip>;

    void RotateToQuadrant(Engine::Vector3 point);

    /// All that is seen of it.
    Engine::Ref<Engine::SceneObject> m_TextureContainer;
    // In seconds.
    float m_HintDuration = 3;
    float m_AnimationTime = 0.4f;
    // Both are mirrored: what lies in both stands upright.
    Engine::Ref<Engine::Transform> m_SpriteContainer;
    Engine::Ref<Engine::Transform> m_RenderTexture;
    Clip m_HintShowSFX;
    Clip m_HintHideSFX;

    eHintState m_HintState = eHintState::HIDDEN;
    Action m_OnHintDone;
    Utilities::Timer m_Timer;
    Engine::Ref<Engine::Collider> m_Collider;
};

/// Shows the animal that is searched, as the tray does.
class CamouflageHint : public SearchCountHint {
public:
    void Fields(Engine::FieldVisitor& f) override;

protected:
    void ShowHint() override;

private:
    Engine::Ref<Sprites::VexlySprite> m_AnimalSprite;
};

}  // namespace Vexly::Gameplay
