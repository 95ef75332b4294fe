/*
 * Picks one tray from a list and fades its slots in one at a time. LoadConfiguration makes a tray
 * current, turns its pictures transparent and sets the timer; OnFrame counts it down for the slot
 * at m_CurrentAnimationIndex and goes on to the next until the last is done. Finds are passed by
 * ActivateItem to the current tray, which plays the pop itself. The current index starts at -1,
 * which belongs to no tray, so lookups before the first load give null.
 */
#include "minigames/common/SearchAndCountTrayConfigurationsContainer.h"

#include "core/debugging/Devevid.h"
#include "engine/base/Time.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Debugging::Devevid;

void SearchAndCountTrayConfigurationsContainer::OnFirstFrame() {
    // The current tray is spared because it may have been loaded before the first frame.
    for (const auto& configuration : m_Configurations) {
        if (configuration != GetConfiguration(m_CurrentConfigurationIndex))
            configuration->GetObject().SetActive(false);
    }
}

SearchAndCountTrayConfiguration* SearchAndCountTrayConfigurationsContainer::GetConfiguration(
    int index) const {
    // A negative index turns into a huge unsigned number, so the single comparison below refuses
    // both ends of the range.
    const auto place = static_cast<std::size_t>(index);
    return place < m_Configurations.size() ? m_Configurations[place].Get() : nullptr;
}

void SearchAndCountTrayConfigurationsContainer::LoadConfiguration(int index, const std::string& spriteID) {
    Configuration* configuration = GetConfiguration(index);
    if (!configuration)
        return Devevid::LogWarning("SearchAndCountTrayConfigurationsContainer",
                                   "Trying to display an amount of items that has no configurations");
    // A tray that was loaded before isn't switched off here; Hide does that.
    m_CurrentConfigurationIndex = index;
    configuration->GetObject().SetActive(true);
    for (const auto& slot : configuration->GetItems()) {
        slot.m_Item->SwitchSprite(spriteID);
        slot.m_Item->SetColor({1, 1, 1, 0});
    }
    m_CurrentAnimationIndex = 0;
    m_Animating = true;
    m_Timer = FirstTransitionTime;
}

void SearchAndCountTrayConfigurationsContainer::OnFrame() {
    // Raised only by a load that found its tray. The lookups below rely on this, as they use the
    // tray without a check for null.
    if (!m_Animating) return;
    if (m_Timer > 0) {
        m_Timer -= Time::Delta();
        // With 0.4 seconds left of 0.5 the ratio is 0.2. A longer first wait starts below zero: 2
        // seconds left give -3. The last step can take the timer under zero and the ratio over 1,
        // which is why SetTransparency clamps it.
        SetTransparency((TRANSITION_TIME - m_Timer) / TRANSITION_TIME);
    } else if (m_CurrentAnimationIndex + 1 <
               GetConfiguration(m_CurrentConfigurationIndex)->GetItems().size()) {
        // Changing slots takes a frame of its own, in which nothing fades. The test adds one to
        // the index instead of taking one from the size, which would wrap around for a tray
        // without slots.
        m_Timer = TRANSITION_TIME;
        ++m_CurrentAnimationIndex;
    } else {
        m_Animating = false;
        m_CurrentAnimationIndex = 0;
    }
}

void SearchAndCountTrayConfigurationsContainer::SetTransparency(float ratio) {
    // The first slot waits for the panel, and is there at once.
    if (m_CurrentAnimationIndex == 0 && ratio < 1) return;
    const auto& slots = GetConfiguration(m_CurrentConfigurationIndex)->GetItems();
    slots[m_CurrentAnimationIndex].m_Item->SetColor({1, 1, 1, Clamp01(ratio)});
}

void SearchAndCountTrayConfigurationsContainer::ActivateItem(
    int itemIndex, Configuration::OnAnimationComplete onAnimationComplete) {
    Configuration* configuration = GetConfiguration(m_CurrentConfigurationIndex);
    const auto slot = static_cast<std::size_t>(itemIndex);
    // A refused index only logs a warning. The callback is dropped without being called, so a
    // caller must not count on it.
    if (!configuration || slot >= configuration->GetItems().size())
        return Devevid::LogWarning("SearchAndCountTrayConfigurationsContainer",
                                   "trying to toggle an item index that doesn't exist");
    configuration->PlayAnimation(slot, std::move(onAnimationComplete));
}

void SearchAndCountTrayConfigurationsContainer::Hide() {
    for (const auto& configuration : m_Configurations) {
        // Loading a tray doesn't touch its check marks, so they have to go here or they would show
        // at the next use.
        configuration->HideCheckMarks();
        configuration->GetObject().SetActive(false);
    }
}

SceneObject* SearchAndCountTrayConfigurationsContainer::GetFirstAnchor() const {
    const Configuration* configuration = GetConfiguration(m_CurrentConfigurationIndex);
    return configuration && !configuration->GetItems().empty()
               ? &configuration->GetItems().front().m_Item->GetObject()
               : nullptr;
}

}  // namespace Vexly::Gameplay
