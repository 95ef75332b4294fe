#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <vector>

#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

/// A tray for a certain number of things, with a slot for each.
class SearchAndCountTrayConfiguration : public Engine::Component {
public:
    using OnAnimationComplete = std::function<void()>;

    struct sItems {
        /// Sparks wait below it, inactive.
        Engine::Ref<Sprites::VexlySprite> m_Item;
        Engine::Ref<Sprites::VexlySprite> m_CheckMark;

        void Fields(Engine::FieldVisitor& f) {
            f("m_Item", m_Item);
            f("m_CheckMark", m_CheckMark);
        }
    };

    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override { AnimatePanel(); }

    const std::vector<sItems>& GetItems() const { return m_Items; }
    /// The slot pops up, sparkles and gets its check mark. Calls back once for each pop, in their order.
    void PlayAnimation(std::size_t index, OnAnimationComplete onAnimationComplete);
    virtual void HideCheckMarks();

protected:
    /// The panel drops in from above.
    virtual void AnimatePanel();

private:
    static Engine::SceneObject* GetSparks(const sItems& slot);
    void ShrinkBack(const sItems& slot, float scale);
    void EndAnimation(const sItems& slot);

    Engine::Ref<Engine::SceneObject> Background;
    std::vector<sItems> m_Items;
    /// Of a slot at the height of its pop.
    float m_ItemScaleMidPoint = 1.4f;
    /// In seconds, also for the panel.
    float m_ItemTransitionTime = 0.6f;
    /// The share of it in which the slot grows.
    float m_ItemTransitionMidpointRatio = 0.5f;

    std::optional<Engine::Vector3> m_PanelPlace;
    std::deque<OnAnimationComplete> m_CompletedAnimationsDelegates;
};

}  // namespace Vexly::Gameplay
