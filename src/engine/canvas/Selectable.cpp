/*
 * Keeps the state of a control that can be pointed at, pressed and selected, and shows it as a
 * colour. Events set flags, FindState derives one state from them, and UpdateState passes on only
 * real changes to OnStateChanged, which fades the target graphic. Moves of the selection go
 * through FindNext, which follows the navigation mode, and then to the event system.
 */
#include "engine/canvas/Selectable.h"

#include <algorithm>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasScrollView.h"
#include "engine/canvas/EventSystem.h"

namespace Engine {

void Selectable::Fields(FieldVisitor& f) {
    f("interactable", _isInteractable);
    f("targetGraphic", _targetGraphic);
    f("colors", _colors);
    f("navigation", _navigation);
}

void Selectable::OnEnabled() {
    _state = FindState();
    // Called without comparing states, so the colour is set even when the state is the same as
    // before, and without a fade.
    OnStateChanged(_state, true);
}

void Selectable::OnDisabled() {
    // No colour changes here; OnEnabled finds the state anew from the cleared flags.
    _isPointerInside = _isPressed = _isSelected = false;
}

void Selectable::SetInteractable(bool isInteractable) {
    _isInteractable = isInteractable;
    UpdateState();
}

bool Selectable::IsInteractable() const {
    return _isInteractable && !CanvasGroup::IsInteractionForbidden(GetObject());
}

// The order decides: a forbidden control is disabled whatever the pointer does. A press shows only
// while the pointer is inside, but the flag outlasts leaving, so coming back before the release
// shows it again.
SelectableState Selectable::FindState() const {
    if (!IsInteractable()) return SelectableState::Disabled;
    if (_isPressed && _isPointerInside) return SelectableState::Pressed;
    return _isPointerInside || _isSelected ? SelectableState::Highlighted : SelectableState::Normal;
}

void Selectable::UpdateState() {
    SelectableState state = FindState();
    // While the control is not running the old state stays, and OnEnabled catches up.
    if (!IsRunning() || state == _state) return;
    _state = state;
    OnStateChanged(state, false);
}

void Selectable::OnStateChanged(SelectableState state, bool isInstant) {
    // Indexed by the state, so the colours must stand in the order of the SelectableState values.
    const Color colors[] = {_colors.Normal, _colors.Highlighted, _colors.Pressed, _colors.Disabled};
    if (!_targetGraphic) return;
    _targetGraphic->CrossFadeColor(colors[static_cast<std::size_t>(state)] * _colors.Multiplier,
                                   isInstant ? 0 : _colors.FadeDuration);
}

void Selectable::OnPointerEnter(const PointerEvent&) {
    _isPointerInside = true;
    UpdateState();
}

void Selectable::OnPointerExit(const PointerEvent&) {
    _isPointerInside = false;
    UpdateState();
}

void Selectable::OnPointerDown(const PointerEvent&) {
    _isPressed = true;
    UpdateState();
}

void Selectable::OnPointerUp(const PointerEvent&) {
    _isPressed = false;
    UpdateState();
}

void Selectable::OnSelected() {
    _isSelected = true;
    UpdateState();
}

void Selectable::OnDeselected() {
    _isSelected = false;
    UpdateState();
}

void Selectable::OnSubmit() {
    if (IsRunning() && IsInteractable()) Start(ShowPress());
}

// Shows a press without touching the state. After the wait it returns to the state of that moment,
// so a change in the meantime is not undone.
Routine Selectable::ShowPress() {
    OnStateChanged(SelectableState::Pressed, false);
    co_await UnscaledSeconds{_colors.FadeDuration};
    OnStateChanged(_state, false);
}

void Selectable::OnMove(SelectableDirection direction) {
    EventSystem* events = EventSystem::GetCurrent();
    Selectable* next = FindNext(direction);
    // The scroll view is asked first, even when no next control was found; if it takes the move,
    // the selection stays.
    if (CanvasScrollView::ReadOn(direction, next)) return;
    if (events && next && next->IsRunning()) events->SetSelected(&next->GetObject());
}

Selectable* Selectable::FindNext(SelectableDirection direction) const {
    bool isVertical = direction == SelectableDirection::Up || direction == SelectableDirection::Down;
    switch (_navigation.Mode) {
        case NavigationMode::None:
            return nullptr;
        case NavigationMode::Explicit: {
            // In the order of SelectableDirection. A link is returned without a search or a check
            // of its target; OnMove checks that it is running.
            const Ref<Selectable> links[] = {_navigation.Up, _navigation.Down, _navigation.Left,
                                             _navigation.Right};
            return links[static_cast<std::size_t>(direction)].Get();
        }
        case NavigationMode::Horizontal:
            if (isVertical) return nullptr;
            break;
        case NavigationMode::Vertical:
            if (!isVertical) return nullptr;
            break;
        case NavigationMode::Automatic:
            break;
    }
    // Reached by the automatic mode for each direction, and by the horizontal and vertical modes
    // only along their own axis.
    return SelectableExtensions::FindNearestSelectable(*this, EventSystem::FindReachable(), direction);
}

}  // namespace Engine
