#pragma once

#include "core/patterns/Subject.h"
#include "engine/sound/AudioClip.h"
#include "minigames/common/SearchAndCountTrayConfigurationsContainer.h"

namespace Vexly::Gameplay {

class SearchCountItem;

/// Counts what was found, with a slot for each thing. Observers are told when a slot has shown a find.
class SearchCountTray : public Patterns::Observer::Subject {
public:
    static constexpr const char* ITEM_ANIMATION_COMPLETE = "ITEM_ANIMATION_COMPLETE";

    void Fields(Engine::FieldVisitor& f) override;

    /// Shows as many slots with that sprite, the first one after some seconds.
    void SetItem(const std::string& spriteID, int nbItemsToFind, float firstTransitionTime);
    /// The number counts the finds before this one. Without an item it is all the same.
    void OnItemFound(SearchCountItem* item, int nbItemsFound);
    void HideTray() { m_Configs->Hide(); }

    /// Where the first slot stands.
    Engine::SceneObject* GetFirstAnchor() const { return m_Configs->GetFirstAnchor(); }
    /// One for each slot; none of them exists unless the items belong there.
    std::vector<Sprites::VexlySprite*> GetItemSprites(int nbItemsToFind, bool itemsBelong) const;
    /// How many things a tray can hold.
    int GetCapacity() const { return static_cast<int>(m_Configs->GetConfigurations().size()); }

protected:
    int m_NbItemsFound = 0;

private:
    void OnRevealAnimationComplete() { NotifyObservers(ITEM_ANIMATION_COMPLETE); }

    Engine::Ref<SearchAndCountTrayConfigurationsContainer> m_Configs;
    std::shared_ptr<Engine::AudioClip> m_ItemRevealedSFX;
};

}  // namespace Vexly::Gameplay
