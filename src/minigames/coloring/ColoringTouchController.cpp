/*
 * Spreads each touch over all groups and works out which one the child meant. While the finger is
 * down, the nearest touched group is marked as painted and the crayon follows. The stroke's group
 * is remembered from the beginning of the touch to its end, where it counts as meant if the finger
 * met no other group.
 */
#include "minigames/coloring/ColoringTouchController.h"

#include "toolkit/touch/TouchManager.h"

namespace Vexly::Gameplay {

using TouchInput::TouchEvent;

void ColoringTouchController::Fields(Engine::FieldVisitor& f) {
    f("m_TouchPriority", m_TouchPriority);
    f("m_SwallowsTouches", m_SwallowsTouches);
    f("m_ColoringCanvasConstructor", m_ColoringCanvasConstructor);
}

void ColoringTouchController::OnFirstFrame() {
    m_TouchableComponent =
        std::make_unique<TouchInput::Components::TouchableComponent>(*this, m_SwallowsTouches);
    m_TouchableComponent->GetTouchHandler()->HandleMultipleTouch = true;
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
}

template <class Operation>
ColoringCanvasGroup* ColoringTouchController::FindClosest(Operation bringTouch) const {
    ColoringCanvasGroup* closest = nullptr;
    float depth = 0;
    for (const auto& group : m_ColoringCanvasConstructor->GetGroupedCanvas()) {
        // Every group gets the touch before its mark is read, even one that can't win. Depth
        // starts at 0, so of groups at -1 and -3 the latter wins, and one at exactly 0 is never
        // chosen.
        bringTouch(*group);
        if (!group->IsTouchedLastLoop() || group->GetClosestZ() >= depth) continue;
        closest = group.Get();
        depth = group->GetClosestZ();
    }
    return closest;
}

bool ColoringTouchController::OnTouchBegan(const TouchEvent& evt) {
    // A second finger takes over the crayon.
    TouchInput::TouchManager::GetInstance().CancelAllTouches();
    auto* group = FindClosest([&](ColoringCanvasGroup& each) { each.OnTouchBegan(evt); });
    if (group && group->IsGroupEnabled()) group->SetGroupCanvasTouched(true);
    m_StrokeGroup = group;
    return true;
}

void ColoringTouchController::OnTouchMoved(const TouchEvent& evt) {
    auto* group = FindClosest([&](ColoringCanvasGroup& each) { each.OnTouchMoved(evt); });
    if (m_DrawingTool && m_DrawingTool->IsToolEnabled()) m_DrawingTool->SetToolPosition(evt);
    if (group && group->IsGroupEnabled()) group->SetGroupCanvasTouched(true);
    // Crossing into another group gives up the claim for the rest of the stroke, even if the
    // finger returns. Empty paper between groups doesn't matter.
    if (group && group != m_StrokeGroup) m_StrokeGroup = nullptr;
}

void ColoringTouchController::OnTouchEnded(const TouchEvent& evt) {
    // Being meant lifts the minimum share in SetMostUsedColorPerGroup, so even a short stroke can
    // decide the colour.
    if (m_StrokeGroup) m_StrokeGroup->MarkAsMeant();
    for (const auto& group : m_ColoringCanvasConstructor->GetGroupedCanvas()) group->OnTouchEnded(evt);
}

}  // namespace Vexly::Gameplay
