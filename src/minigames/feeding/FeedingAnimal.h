#pragma once

#include "engine/drawing/LineRenderer.h"
#include "engine/drawing/ParticleSystem.h"
#include "minigames/common/MinigameAnimal.h"
#include "minigames/feeding/ThoughtBubble.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

/// Catches insects with its tongue, or with a jet of water. Each one that it swallows colours a part of it.
class FeedingAnimal : public MinigameAnimal {
public:
    /// Parts that are coloured together.
    struct sRendererGroup {
        Engine::Color m_InitialColor = Engine::Color::White;
        std::vector<Engine::Ref<Engine::Renderer>> m_ColoredParts;
        std::vector<Engine::Ref<Engine::Renderer>> m_Outlines;
        Engine::Ref<Engine::Transform> m_ParticleSystemAnchor;

        void Fields(Engine::FieldVisitor& f);
    };

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    // Names of clips; empty for none.

    const std::string& GetPreExtendAnimationName() const { return m_PreExtendAnimationName; }
    const std::string& GetMouthOpenedAnimationName() const { return m_MouthOpenedAnimationName; }
    const std::string& GetSwallowAnimationName() const { return m_SwallowAnimationName; }
    void PlayIdleAnimation();

    /// Where the tongue is rooted.
    Engine::Transform& GetTongueBaseAnchor() const { return *m_TongueBaseAnchor; }
    /// Carries what was caught.
    Engine::Transform& GetTongueTipAnchor() const { return *m_TongueTipAnchor; }
    /// Where the tongue goes when there is nothing to catch.
    Engine::Transform& GetMissedTapAnchor() const { return *m_MissedTapAnchor; }
    Engine::LineRenderer& GetTongueLineRenderer() const { return *m_TongueLineRenderer; }
    /// The tongue lies at this depth, from its root to its tip.
    void DrawTongue(float z);
    /// None for an animal that doesn't wish for anything.
    ThoughtBubble* GetThoughtBubble() const { return m_ThoughtBubble.Get(); }

    void SetColorChangedParticleSystem(Engine::ParticleSystem* particles) {
        m_ColorChangedParticleSystem = particles;
    }
    void InitColors();
    /// In their order, or at random, but none twice before all had their turn.
    void SetNextPartColor(const std::shared_ptr<Engine::Texture>& colorRamp, bool randomSelection);
    void OpenMouth(bool opened);

private:
    int ChooseNextPart(bool randomSelection);
    void FillUncoloredParts();
    void ShowColorChange(const sRendererGroup& part, const std::shared_ptr<Engine::Texture>& colorRamp);

    std::string m_PreExtendAnimationName;
    std::string m_MouthOpenedAnimationName;
    std::string m_SwallowAnimationName;
    std::string m_IdleAnimationName;
    Engine::Ref<Engine::Transform> m_TongueBaseAnchor;
    Engine::Ref<Engine::Transform> m_TongueTipAnchor;
    Engine::Ref<Engine::Transform> m_LineRendererTipTransform;
    Engine::Ref<Engine::Transform> m_MissedTapAnchor;
    Engine::Ref<Engine::LineRenderer> m_TongueLineRenderer;
    std::vector<sRendererGroup> m_RendererGroups;
    Engine::Color m_OutlineTintedColor = Engine::Color::White;
    Engine::Ref<Engine::SceneObject> m_BodyMouthClosed;
    Engine::Ref<Engine::SceneObject> m_BodyMouthOpen;
    std::vector<Engine::Ref<Sprites::VexlySprite>> m_MouthClosedSprites;
    std::vector<Engine::Ref<Sprites::VexlySprite>> m_MouthOpenSprites;
    Engine::Ref<ThoughtBubble> m_ThoughtBubble;

    std::vector<int> m_UncoloredPartIndices;
    /// The part that was coloured last; -1 before the first.
    int m_PartToColorIndex = -1;
    Engine::Ref<Engine::ParticleSystem> m_ColorChangedParticleSystem;
};

}  // namespace Feeding

}  // namespace Vexly::Gameplay
