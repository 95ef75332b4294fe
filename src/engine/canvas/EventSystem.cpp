/*
 * Turns touches and keys into events for canvas controls. Each frame Advance follows the touches
 * and then the keys: a finger that goes down on a graphic becomes a Pointer, which remembers the
 * control it pressed and the drag target it found until the finger lifts or is cancelled. FindAt
 * decides which graphic is hit, going through the canvases from front to back. Handlers may
 * disable the system, so Advance, Follow and Press check that it still runs before they go on or
 * keep a pointer.
 */
#include "engine/canvas/EventSystem.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/base/Try.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UICanvas.h"
#include "engine/objects/Scene.h"

namespace Engine {

namespace {

// In the order of enabling; the last one works, and when it is disabled the one before it takes
// over.
std::vector<EventSystem*>& Enabled() {
    static std::vector<EventSystem*> enabled;
    return enabled;
}

/// When the latest one stopped.
double ClosedAt = -1;

/// One control's mistake leaves the others their events.
template <class T, class Operation, class... Args>
void Tell(const Ref<T>& target, Operation operation, const Args&... args) {
    if (!target || !target->IsRunning()) return;
    Try("A control of \"" + target->GetName() + "\"", [&] { ((*target).*operation)(args...); });
}

// Unlike Tell, this doesn't ask whether the component is running, so a target that was disabled in
// mid-drag still hears that the drag ended.
void TellDragged(const Ref<Component>& component, void (DragTarget::*operation)(const PointerEvent&),
                 const PointerEvent& event) {
    auto* target = component ? dynamic_cast<DragTarget*>(component.Get()) : nullptr;
    if (target) Try("Dragging \"" + component->GetName() + "\"", [&] { (target->*operation)(event); });
}

Component* FindDragTarget(const SceneObject* object) {
    for (; object; object = object->GetParent()) {
        for (const auto& component : object->GetComponents()) {
            if (component->IsRunning() && dynamic_cast<DragTarget*>(component.get())) return component.get();
        }
    }
    return nullptr;
}

Selectable* FindControlAt(Vector2 position) {
    const CanvasGraphic* graphic = EventSystem::FindAt(position);
    return graphic ? graphic->GetObject().GetAbove<Selectable>() : nullptr;
}

}  // namespace

void InputModule::Fields(FieldVisitor& f) {
    f("actionsPerSecond", _actionsPerSecond);
    f("repeatDelay", _repeatDelay);
}

void EventSystem::Fields(FieldVisitor& f) {
    f("firstSelected", _firstSelected);
    f("pixelDragThreshold", _pixelDragThreshold);
    f("pressDelay", _pressDelay);
}

void EventSystem::OnEnabled() {
    Enabled().push_back(this);
    _hasWorked = false;
    _pressableFrom = Time::UnscaledNow() + _pressDelay;
    if (_lastSelected && Input::AreKeysInUse()) SetSelected(FindStart());
}

void EventSystem::OnDisabled() {
    if (_hasWorked) ClosedAt = Time::UnscaledNow();
    std::erase(Enabled(), this);
    // The list is emptied first, since Cancel calls handlers, which must not find or change the
    // pointers that are being walked.
    for (Pointer& pointer : std::exchange(_pointers, {})) Cancel(pointer);
    SetSelected(nullptr);
}

EventSystem* EventSystem::GetCurrent() {
    return Enabled().empty() ? nullptr : Enabled().back();
}

bool EventSystem::HasJustClosed() {
    constexpr double secondTap = 0.3;
    const double seconds = Time::UnscaledNow() - ClosedAt;
    // ClosedAt is negative until a system that has worked is disabled. Closed at 10.0, this holds
    // at 10.2 and no longer at 10.5.
    return ClosedAt >= 0 && seconds >= 0 && seconds < secondTap;
}

void EventSystem::SetSelected(SceneObject* object) {
    if (_selected == object) return;
    // The new selection stands before either control is told. A handler may select something else
    // meanwhile; the nested call has then told its own control, and the comparisons below stop
    // this one from announcing a stale object.
    Ref<SceneObject> old = std::exchange(_selected, Ref<SceneObject>(object));
    if (object) _lastSelected = object;
    if (old) Tell(Ref<Selectable>(old->Get<Selectable>()), &Selectable::OnDeselected);
    if (!object || _selected != object) return;
    Tell(Ref<Selectable>(object->Get<Selectable>()), &Selectable::OnSelected);
    if (_selected == object) Selected(*object);
}

std::vector<Selectable*> EventSystem::FindReachable() {
    auto controls = FindComponents<Selectable>();
    std::erase_if(controls, [](const Selectable* control) {
        return !control->IsRunning() || !control->IsInteractable() ||
               control->GetNavigation().Mode == NavigationMode::None ||
               !CanvasGroup::IsReachable(control->GetObject());
    });
    return controls;
}

void EventSystem::Advance() {
    _hasWorked = true;
    // A touch may close the screen that this belongs to.
    Ref<EventSystem> self(this);
    for (const Touch& touch : std::vector<Touch>(Input::GetTouches())) {
        if (!self || !IsRunning()) return;
        Follow(touch);
    }
    if (self && IsRunning()) FollowKeys();
}

void EventSystem::Follow(const Touch& touch) {
    auto place =
        std::ranges::find(_pointers, touch.FingerId, [](const Pointer& p) { return p.event.FingerId; });
    if (place == _pointers.end()) {
        // A finger whose press was ignored, by the delay or a held control, has no pointer, and
        // its moves are ignored until it goes down anew.
        if (touch.Phase == TouchPhase::Began) Press(touch);
        return;
    }
    // Handlers may disable this system, which forgets its pointers.
    Pointer pointer = std::move(*place);
    _pointers.erase(place);
    if (touch.Phase == TouchPhase::Began) {
        // The end of this finger's last touch went to another system.
        Cancel(pointer);
        return Press(touch);
    }
    Ref<EventSystem> self(this);
    if (touch.Phase == TouchPhase::Moved || touch.Phase == TouchPhase::Ended) Move(pointer, touch.Position);
    // While Move ran, this pointer was out of the list, so OnDisabled couldn't cancel it; that is
    // made up for here. A finger still down goes back into the list.
    if (touch.Phase == TouchPhase::Cancelled || !self || !IsRunning())
        Cancel(pointer);
    else if (touch.Phase == TouchPhase::Ended)
        Release(pointer);
    else
        _pointers.push_back(std::move(pointer));
}

void EventSystem::Press(const Touch& touch) {
    if (Time::UnscaledNow() < _pressableFrom) return;
    Pointer pointer;
    pointer.event = {touch.FingerId, touch.Position, touch.Position, {}, false};
    const CanvasGraphic* graphic = FindAt(touch.Position);
    if (!graphic) return;
    pointer.pressed = graphic->GetObject().GetAbove<Selectable>();
    if (IsHeld(pointer.pressed.Get())) return;
    pointer.dragged = FindDragTarget(&graphic->GetObject());
    // The finger takes over from the keys.
    SetSelected(nullptr);
    SetInside(pointer, true);
    Tell(pointer.pressed, &Selectable::OnPointerDown, pointer.event);
    // OnPointerDown may have disabled the system, which has then already cleared its list; a
    // pointer added now would be left over, so it is cancelled instead.
    if (IsRunning())
        _pointers.push_back(std::move(pointer));
    else
        Cancel(pointer);
}

bool EventSystem::IsHeld(const Selectable* control) const {
    return control &&
           std::ranges::count(_pointers, control, [](const Pointer& p) { return p.pressed.Get(); });
}

void EventSystem::Move(Pointer& pointer, Vector2 position) {
    PointerEvent& event = pointer.event;
    event.Delta = position - event.Position;
    event.Position = position;
    if (pointer.pressed) SetInside(pointer, FindControlAt(position) == pointer.pressed.Get());
    // Measured from where the finger went down, not from its last place, so slow drags count too.
    // With a threshold of 10, a press at (100, 100) starts to drag at (106, 108), and OnDrag
    // follows OnBeginDrag in the same move.
    bool isFar = Distance(position, event.PressPosition) >= static_cast<float>(_pixelDragThreshold);
    if (!event.IsDragging && pointer.dragged && isFar) BeginDrag(pointer);
    if (event.IsDragging) TellDragged(pointer.dragged, &DragTarget::OnDrag, event);
}

void EventSystem::BeginDrag(Pointer& pointer) {
    pointer.event.IsDragging = true;
    // A control that is dragged itself stays pressed and may still be clicked. Otherwise the drag,
    // say of a list around a button, takes the finger over: the control is let go now, and
    // canClick keeps Release and Cancel from letting it go twice.
    bool isItself = pointer.pressed && &pointer.pressed->GetObject() == &pointer.dragged->GetObject();
    if (!isItself && std::exchange(pointer.canClick, false))
        Tell(pointer.pressed, &Selectable::OnPointerUp, pointer.event);
    TellDragged(pointer.dragged, &DragTarget::OnBeginDrag, pointer.event);
}

// Follow has moved the pointer to its last position before this, so isInside tells whether the
// finger lifted over the control; lifted elsewhere, the control gets OnPointerUp but no click.
void EventSystem::Release(Pointer& pointer) {
    if (pointer.canClick) Tell(pointer.pressed, &Selectable::OnPointerUp, pointer.event);
    if (pointer.canClick && pointer.isInside)
        Tell(pointer.pressed, &Selectable::OnPointerClick, pointer.event);
    if (pointer.event.IsDragging) TellDragged(pointer.dragged, &DragTarget::OnEndDrag, pointer.event);
    SetInside(pointer, false);
}

// Leaves the control before letting it go, and never clicks it. OnEndDrag is still sent, so that a
// begun drag is ended.
void EventSystem::Cancel(Pointer& pointer) {
    SetInside(pointer, false);
    if (pointer.canClick) Tell(pointer.pressed, &Selectable::OnPointerUp, pointer.event);
    if (pointer.event.IsDragging) TellDragged(pointer.dragged, &DragTarget::OnEndDrag, pointer.event);
}

void EventSystem::SetInside(Pointer& pointer, bool isInside) {
    if (std::exchange(pointer.isInside, isInside) == isInside) return;
    Tell(pointer.pressed, isInside ? &Selectable::OnPointerEnter : &Selectable::OnPointerExit, pointer.event);
}

void EventSystem::FollowKeys() {
    static constexpr std::pair<Key, SelectableDirection> directions[] = {
        {Key::Up, SelectableDirection::Up},
        {Key::Down, SelectableDirection::Down},
        {Key::Left, SelectableDirection::Left},
        {Key::Right, SelectableDirection::Right}};
    const auto* module = GetObject().Get<InputModule>();
    for (auto [key, direction] : directions) {
        if (Input::WentDown(key)) {
            _heldSeconds = 0;
            PressDirection(direction);
        } else if (Input::IsDown(key) && module && module->GetActionsPerSecond() > 0) {
            // With 10 actions a second and a delay of 0.5, the first repeat comes at 0.5 seconds
            // held. Taking off 0.1 leaves 0.4, so the next comes 0.1 seconds later. Without an
            // InputModule on the object, keys don't repeat.
            _heldSeconds += Time::UnscaledDelta();
            if (_heldSeconds < module->GetRepeatDelay()) continue;
            _heldSeconds -= 1 / module->GetActionsPerSecond();
            PressDirection(direction);
        }
    }
    if (Input::WentDown(Key::Submit) && _selected)
        Tell(Ref<Selectable>(_selected->Get<Selectable>()), &Selectable::OnSubmit);
}

void EventSystem::PressDirection(SelectableDirection direction) {
    if (_selected && _selected->IsActiveInScene())
        return Tell(Ref<Selectable>(_selected->Get<Selectable>()), &Selectable::OnMove, direction);
    SetSelected(FindStart());
}

SceneObject* EventSystem::FindStart() const {
    if (_lastSelected && _lastSelected->IsActiveInScene()) return _lastSelected.Get();
    if (_firstSelected) return _firstSelected.Get();
    auto reachable = FindReachable();
    return reachable.empty() ? nullptr : &reachable.front()->GetObject();
}

namespace {

/// Whatever lies nearer to the viewer comes first.
std::vector<UICanvas*> FindCanvasesFromFront() {
    std::vector<UICanvas*> canvases = UICanvas::GetRunning();
    std::erase_if(canvases, [](const UICanvas* canvas) { return !canvas->GetWorldCamera(); });
    std::ranges::reverse(canvases);
    // Smaller keys come first: a camera of depth 1 gives -1 and so precedes one of depth 0, and
    // then the smaller view distance wins. The list was reversed so that among equals, which a
    // stable sort leaves in place, the later canvas comes first.
    std::ranges::stable_sort(canvases, {}, [](const UICanvas* canvas) {
        const Camera* camera = canvas->GetWorldCamera();
        return std::pair(-camera->GetDepth(),
                         camera->WorldToViewport(canvas->GetTransform().GetPosition()).z);
    });
    return canvases;
}

bool Takes(const CanvasGraphic& graphic, const UICanvas& canvas, Vector2 screenPosition) {
    if (!graphic.IsRunning() || !graphic.IsRaycastTarget()) return false;
    auto place = canvas.FindOnPlane(graphic.GetTransform(), screenPosition);
    if (!place || !graphic.GetRectangle().GetRect().Contains(*place)) return false;
    const Clipping* clipping = graphic.GetClipping();
    return (!clipping || clipping->Shows(graphic.GetTransform().ToWorld(*place))) &&
           CanvasGroup::IsReachable(graphic.GetObject());
}

}  // namespace

CanvasGraphic* EventSystem::FindAt(Vector2 screenPosition) {
    for (const UICanvas* canvas : FindCanvasesFromFront()) {
        const auto& graphics = canvas->GetGraphics();
        // Backwards, so that a later graphic wins over an earlier one at the same place.
        for (std::size_t i = graphics.size(); i-- > 0;) {
            if (graphics[i] && Takes(*graphics[i], *canvas, screenPosition)) return graphics[i].Get();
        }
    }
    return nullptr;
}

}  // namespace Engine
