#pragma once

#include "game/hints/PulseObject.h"
#include "minigames/matching/DraggableItem.h"
#include "minigames/matching/MatchingPartType.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

inline namespace Matching {

class MatchingAnimalPart;

/// The place of one kind of part on the animal, marked by a silhouette while it is empty.
/// Beside the box for drops, a polygon on its object tells where a finger takes hold of such a part: it
/// leaves out what is seen of the neighbours behind it.
class MatchingAnimalPartZone : public DraggableItemZone {
public:
    /// How far it comes towards the viewer while it pulses.
    static constexpr float Z_OFFSET = -6;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    eAnimalPartType GetPartType() const { return m_Type; }
    Sprites::VexlySprite* GetSilhouette() const { return m_Silhouette.Get(); }
    void ShowSilhouette(const MatchingAnimalPart& part) const;
    /// What stands for this kind of part in the payoff animation.
    Engine::SceneObject* GetAnimationTarget() const { return m_AnimationTarget.Get(); }

    /// Its present depth is the one to come back to.
    void SetInitialZ() { m_InitialZ = GetTransform().GetPosition().z; }
    void SetZOffset(float offset);
    void Pulse(bool isEnabled);

private:
    void InitPulse();

    eAnimalPartType m_Type = eAnimalPartType::HEAD;
    Engine::Ref<Sprites::VexlySprite> m_Silhouette;
    Engine::Ref<Engine::SceneObject> m_AnimationTarget;
    float m_InitialZ = 0;
    Engine::Ref<PulseObject> m_PulseObject;
};

}  // namespace Matching

}  // namespace Vexly::Gameplay
