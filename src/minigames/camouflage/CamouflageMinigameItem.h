#pragma once

#include "engine/frame/ClipPlayer.h"
#include "engine/physics/BoxCollider.h"
#include "minigames/camouflage/SearchCountItem.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

/// An animal that hides in its landscape. Once the glass has found it, it comes out, and then counts.
class CamouflageMinigameItem : public CustomSearchCountItem {
public:
    /// Width by height, from which on a screen counts as wide.
    static constexpr float WIDE_SCREEN_RATIO = 2.16f;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnFrame() override;

    /// A tap finds nothing.
    bool OnTouchBegan(const TouchEvent&) override { return false; }

    /// Shows or hides the animal that has come out.
    void SetAnimalSpriteState(bool isFound);

protected:
    void OnItemFoundWithMagnifyingGlass() override;
    void OnItemFound() override;

private:
    void ApplyWideScreenOffset();
    void Reveal();

    Engine::Ref<Sprites::VexlySprite> m_AnimalSprite;
    Engine::Ref<Sprites::VexlySprite> m_AnimalShadowSprite;
    Engine::Ref<Engine::ClipPlayer> m_PayoffAnimation;
    Engine::Ref<Engine::BoxCollider> m_BoxCollider;
    /// For wide screens.
    Engine::Vector3 m_WideScreenOffset;
    /// The two sprites move, and not the whole item.
    bool m_SetWideScreenOffsetToChildren = false;

    bool m_HasAnimationStarted = false;
};

}  // namespace Vexly::Gameplay
