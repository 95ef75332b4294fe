/*
 * Marks things as found, either by a tap or by a magnifying glass that stays on them long enough.
 * For the glass, CustomSearchCountItem listens to its moves, runs m_TouchTimer while the glass is
 * over the item and calls OnItemFound when the time is up. Both ways share m_IsFound and switch
 * off the collider.
 */
#include "minigames/camouflage/SearchCountItem.h"

namespace Vexly::Gameplay {

using namespace Engine;
using TouchInput::Components::TouchableComponentState;

void SearchCountItem::Fields(FieldVisitor& f) {
    TouchableObject::Fields(f);
    f("ItemID", ItemID);
}

bool SearchCountItem::OnTouchBegan(const TouchEvent& evt) {
    // Set before OnItemFound, which then stays silent: SearchCountView also counts a TouchBegan
    // state, so ITEM_FOUND on top of it would count one tap twice.
    m_IsFound = true;
    OnItemFound();
    return TouchableObject::OnTouchBegan(evt);
}

void SearchCountItem::OnItemFound() {
    if (auto* collider = GetObject().Get<Collider>()) collider->SetEnabled(false);
    if (!std::exchange(m_IsFound, true)) NotifyObservers(ITEM_FOUND);
}

void CustomSearchCountItem::OnCreated() {
    m_TouchTimer.SetHandlingPauseManager(true);
    m_TouchTimer.OnDone.AddOnce(this, &CustomSearchCountItem::OnItemFoundWithMagnifyingGlass);
    m_Collider = GetObject().Get<Collider>();
}

void CustomSearchCountItem::SetMagnifyingGlass(MagnifyingGlass& glass) {
    m_MagnifyingGlass = glass;
    glass.RegisterObserver(*this);
}

void CustomSearchCountItem::SetIsActive(bool isActive) {
    SearchCountItem::SetIsActive(isActive);
    // An item that is out of play must not be found by a delay that began earlier.
    if (!isActive) m_TouchTimer.Stop();
}

bool CustomSearchCountItem::IsInMagnifyingGlass() const {
    if (!m_MagnifyingGlass || !m_Collider) return false;
    return m_Collider->GetWorldBounds().Contains(
        {m_MagnifyingGlass->GetCenterPosition(), GetTransform().GetPosition().z});
}

void CustomSearchCountItem::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    if (dynamic_cast<MagnifyingGlass*>(&subject) != m_MagnifyingGlass.Get()) return;
    const auto* state = args.As<TouchableComponentState>();
    if (!state) return;
    if (*state == TouchableComponentState::TouchMoved) OnMagnifyingGlassTouchMoved();
    if (*state == TouchableComponentState::TouchEnded) OnMagnifyingGlassTouchEnded();
}

// A running timer is left alone, because starting it again with each move would keep a glass that
// trembles over the item from ever finding it.
void CustomSearchCountItem::OnMagnifyingGlassTouchMoved() {
    if (!IsActive() || !IsInMagnifyingGlass())
        m_TouchTimer.Stop();
    else if (!IsFound() && !m_TouchTimer.IsStarted())
        m_TouchTimer.Start(m_MagnifyingGlass->GetMagnifyingDelay());
}

}  // namespace Vexly::Gameplay
