/*
 * Animates the panel and the slots of a tray with tweens. A pop is a chain: PlayAnimation grows
 * the picture, ShrinkBack brings it to its former scale, and EndAnimation calls the caller back.
 * The callbacks wait in a queue beside the tweens and are taken from its front, which matches the
 * right pop because each one takes the same time in total.
 */
#include "minigames/common/SearchAndCountTrayConfiguration.h"

#include "engine/drawing/ParticleSystem.h"
#include "engine/frame/Tween.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

/// In units; the panel is out of sight there.
constexpr float DropHeight = 300;

}  // namespace

void SearchAndCountTrayConfiguration::Fields(FieldVisitor& f) {
    f("Background", Background);
    f("m_Items", m_Items);
    f("m_ItemScaleMidPoint", m_ItemScaleMidPoint);
    f("m_ItemTransitionTime", m_ItemTransitionTime);
    f("m_ItemTransitionMidpointRatio", m_ItemTransitionMidpointRatio);
}

void SearchAndCountTrayConfiguration::AnimatePanel() {
    if (!Background) return;
    Transform& panel = Background->GetTransform();
    // Stored only the first time: a panel that is enabled again in the middle of its drop stands
    // above its place, and reading it then would move the place upwards.
    if (!m_PanelPlace) m_PanelPlace = panel.GetLocalPosition();
    Tweens::Kill(*Background);
    panel.SetLocalPosition(*m_PanelPlace + Vector3{0, DropHeight});
    Tweens::MoveLocal(*Background, *m_PanelPlace, m_ItemTransitionTime).SetEase(Ease::InQuad);
}

void SearchAndCountTrayConfiguration::HideCheckMarks() {
    for (const sItems& slot : m_Items) slot.m_CheckMark->GetObject().SetActive(false);
}

SceneObject* SearchAndCountTrayConfiguration::GetSparks(const sItems& slot) {
    // The sparks are inactive between pops, so a search among active objects alone could miss
    // them.
    auto* particles = slot.m_Item->GetObject().GetBelow<ParticleSystem>(Inactive::Included);
    return particles ? &particles->GetObject() : nullptr;
}

void SearchAndCountTrayConfiguration::PlayAnimation(std::size_t index,
                                                    OnAnimationComplete onAnimationComplete) {
    // The tweens hold a reference to this slot until the pop is over, so m_Items must not be
    // resized while one runs.
    const sItems& slot = m_Items[index];
    SceneObject& picture = slot.m_Item->GetObject();
    // Only x is read, and ShrinkBack uses it for x and y, so the picture comes back with the same
    // scale on both axes.
    const float scale = picture.GetTransform().GetLocalScale().x;
    m_CompletedAnimationsDelegates.push_back(std::move(onAnimationComplete));
    if (SceneObject* sparks = GetSparks(slot)) sparks->SetActive(true);
    // The ratio splits the time between the two halves. With 0.6 seconds and a ratio of 0.5,
    // growing and shrinking take 0.3 seconds each; a ratio of 0.25 would make it 0.15 and 0.45.
    Tweens::Scale(picture, {m_ItemScaleMidPoint, m_ItemScaleMidPoint, 1},
                  m_ItemTransitionTime * m_ItemTransitionMidpointRatio)
        .SetEase(Ease::InQuad)
        .OnDone([this, &slot, scale] { ShrinkBack(slot, scale); });
}

void SearchAndCountTrayConfiguration::ShrinkBack(const sItems& slot, float scale) {
    slot.m_Item->SetColor(Color::White);
    slot.m_CheckMark->GetObject().SetActive(true);
    Tweens::Scale(slot.m_Item->GetObject(), {scale, scale, 1},
                  m_ItemTransitionTime * (1 - m_ItemTransitionMidpointRatio))
        .SetEase(Ease::OutQuad)
        .OnDone([this, &slot] { EndAnimation(slot); });
}

void SearchAndCountTrayConfiguration::EndAnimation(const sItems& slot) {
    if (SceneObject* sparks = GetSparks(slot)) sparks->SetActive(false);
    // Taken off the queue before the call, so that nothing here depends on the tray after the
    // callback, whatever it does.
    const auto onAnimationComplete = std::move(m_CompletedAnimationsDelegates.front());
    m_CompletedAnimationsDelegates.pop_front();
    if (onAnimationComplete) onAnimationComplete();
}

}  // namespace Vexly::Gameplay
