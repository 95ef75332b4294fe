/*
 * Holds back the counting of a found animal until its payoff clip has ended. OnItemFound starts
 * the clip, OnFrame waits for its end, and Reveal then counts the item and shows the sprite; when
 * no clip can play, Reveal follows at once. m_HasAnimationStarted marks the time between, in which
 * the glass can't find the item again.
 */
#include "minigames/camouflage/CamouflageMinigameItem.h"

#include "core/services/IHardwareService.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

void Shift(Transform& transform, Vector3 offset) {
    transform.SetPosition(transform.GetPosition() + offset);
}

}  // namespace

void CamouflageMinigameItem::Fields(FieldVisitor& f) {
    CustomSearchCountItem::Fields(f);
    f("m_AnimalSprite", m_AnimalSprite);
    f("m_AnimalShadowSprite", m_AnimalShadowSprite);
    f("m_PayoffAnimation", m_PayoffAnimation);
    f("m_BoxCollider", m_BoxCollider);
    f("m_WideScreenOffset", m_WideScreenOffset);
    f("m_SetWideScreenOffsetToChildren", m_SetWideScreenOffsetToChildren);
}

void CamouflageMinigameItem::OnFirstFrame() {
    CustomSearchCountItem::OnFirstFrame();
    auto display = Hardware::IDisplay::GetFirst();
    // 2340 by 1080 is about 2.17 and gets the offset; 1920 by 1080 is about 1.78 and doesn't.
    if (display && display->GetAspectRatio() >= WIDE_SCREEN_RATIO) ApplyWideScreenOffset();
    SetAnimalSpriteState(false);
}

void CamouflageMinigameItem::ApplyWideScreenOffset() {
    if (!m_SetWideScreenOffsetToChildren) {
        Shift(GetTransform(), m_WideScreenOffset);
    } else {
        if (m_AnimalSprite) Shift(m_AnimalSprite->GetTransform(), m_WideScreenOffset);
        if (m_AnimalShadowSprite) Shift(m_AnimalShadowSprite->GetTransform(), m_WideScreenOffset);
    }
    if (m_BoxCollider) m_BoxCollider->SetCenter(m_BoxCollider->GetCenter() + m_WideScreenOffset);
}

void CamouflageMinigameItem::SetAnimalSpriteState(bool isFound) {
    if (m_AnimalSprite) m_AnimalSprite->GetObject().SetActive(isFound);
}

void CamouflageMinigameItem::OnItemFoundWithMagnifyingGlass() {
    if (!m_HasAnimationStarted) CustomSearchCountItem::OnItemFoundWithMagnifyingGlass();
}

void CamouflageMinigameItem::OnItemFound() {
    m_HasAnimationStarted = m_PayoffAnimation && m_PayoffAnimation->Play();
    if (!m_HasAnimationStarted) Reveal();
}

void CamouflageMinigameItem::OnFrame() {
    CustomSearchCountItem::OnFrame();
    // The flag is set only if there is a clip and it did start, so the pointer needs no check
    // after it.
    if (!m_HasAnimationStarted || m_PayoffAnimation->IsPlaying()) return;
    // Cleared first, or the next frame would reveal the item again.
    m_HasAnimationStarted = false;
    Reveal();
}

void CamouflageMinigameItem::Reveal() {
    // The class is named outright, since a virtual call would come back to OnItemFound above and
    // start the clip anew.
    SearchCountItem::OnItemFound();
    SetAnimalSpriteState(IsFound());
}

}  // namespace Vexly::Gameplay
