/*
 * Translates counts of things into trays and slots, and tells the observers when a pop is over.
 * The trays are numbered from 0, so three things to find use the tray at index 2.
 */
#include "minigames/common/SearchCountTray.h"

#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

void SearchCountTray::Fields(Engine::FieldVisitor& f) {
    f("m_Configs", m_Configs);
    f("m_ItemRevealedSFX", m_ItemRevealedSFX);
}

void SearchCountTray::SetItem(const std::string& spriteID, int nbItemsToFind, float firstTransitionTime) {
    // Has to be set first, since LoadConfiguration copies it into its timer.
    m_Configs->FirstTransitionTime = firstTransitionTime;
    m_Configs->LoadConfiguration(nbItemsToFind - 1, spriteID);
}

void SearchCountTray::OnItemFound(SearchCountItem*, int nbItemsFound) {
    m_NbItemsFound = nbItemsFound;
    Audio::AudioManager::PlayEffect(m_ItemRevealedSFX);
    // The number of earlier finds is also the index of the next free slot: after two finds, the
    // third slot at index 2 pops.
    m_Configs->ActivateItem(nbItemsFound, [this] { OnRevealAnimationComplete(); });
}

std::vector<Sprites::VexlySprite*> SearchCountTray::GetItemSprites(int nbItemsToFind,
                                                                   bool itemsBelong) const {
    std::vector<Sprites::VexlySprite*> sprites;
    const auto* configuration = m_Configs->GetConfiguration(nbItemsToFind - 1);
    if (!configuration) return sprites;
    for (const auto& slot : configuration->GetItems())
        sprites.push_back(itemsBelong ? slot.m_Item.Get() : nullptr);
    return sprites;
}

}  // namespace Vexly::Gameplay
