/*
 * Animates the preferred size between a closed and an opened size. No flag records the state:
 * IsOpen and IsClosed compare the preferred height with the two sizes, so midway through a
 * movement neither needs to hold. Open activates the content, measures it and then grows; Close
 * shrinks first and deactivates the content at the end. A layout completed while closed leads to
 * that same last step, through a flag read in OnAfterFrame.
 */
#include "flow_ui/sections/VUIExpandableLayoutElement.h"

#include <algorithm>

#include "engine/canvas/UICanvas.h"
#include "engine/device/DeviceInfo.h"
#include "flow_ui/widgets/VUIEventSystem.h"

namespace Vexly::UI {

using Engine::Axis;

void VUIExpandableLayoutElement::Fields(Engine::FieldVisitor& f) {
    VUILayoutElement::Fields(f);
    f("_matchContentWidth", _matchContentWidth);
    f("_matchContentHeight", _matchContentHeight);
    f("_closeEaseType", _closeEaseType);
    f("_closeDuration", _closeDuration);
    f("_closedHeight", _closedSize.y);
    f("_closedWidth", _closedSize.x);
    f("_openEaseType", _openEaseType);
    f("_openDuration", _openDuration);
    f("_openedWidth", _openedSize.x);
    f("_openedHeight", _openedSize.y);
    f("_toggleObjects", _toggleObjects);
}

void VUIExpandableLayoutElement::OnCreated() {
    VUILayoutElement::OnCreated();
    _canvasElementEvents = GetObject().Get<Utilities::CanvasElementEvents>();
    if (Engine::DeviceInfo::MemoryMegabytes < RamThresholdForAnimations) _openDuration = _closeDuration = 0;
}

void VUIExpandableLayoutElement::OnEnabled() {
    VUILayoutElement::OnEnabled();
    if (_canvasElementEvents)
        _canvasElementEvents->LayoutCompleted.Add(this, &VUIExpandableLayoutElement::OnLayoutCompleted);
}

void VUIExpandableLayoutElement::OnDisabled() {
    VUILayoutElement::OnDisabled();
    if (_canvasElementEvents)
        _canvasElementEvents->LayoutCompleted.Remove(this, &VUIExpandableLayoutElement::OnLayoutCompleted);
}

void VUIExpandableLayoutElement::SetPreferred(Engine::Vector2 size) {
    SetPreferredWidth(size.x);
    SetPreferredHeight(size.y);
}

void VUIExpandableLayoutElement::UpdateConstraints() {
    // Must be read first: clearing the height and measuring a new opened size both affect what
    // IsOpen returns.
    bool wasOpen = IsOpen();
    SetPreferredHeight(NoPreference);
    if (_matchContentWidth || _matchContentHeight) MatchContent();
    for (float* length : {&_closedSize.x, &_closedSize.y, &_openedSize.x, &_openedSize.y})
        *length = std::max(0.0f, *length);
    // Otherwise the height stays without a preference, which counts as closed until a movement
    // sets it.
    if (wasOpen) SetPreferred(_openedSize);
}

void VUIExpandableLayoutElement::MatchContent() {
    // How high it is depends on the width that it will have. While it is closed, it may have none.
    if (!_matchContentWidth) SetPreferredWidth(_openedSize.x);
    const auto* canvas = Engine::UICanvas::FindFor(GetObject());
    Engine::Layout::RebuildNow((canvas ? canvas->GetObject() : GetObject()).GetOrAdd<Engine::Rectangle>());
    Engine::Vector2 largest;
    for (const auto* rectangle : GetObject().GetAllBelow<Engine::Rectangle>()) {
        for (Axis axis : {Axis::Horizontal, Axis::Vertical}) {
            float& length = Engine::Along(largest, axis);
            // Takes the largest length in each direction, not a sum: 200 by 50 and 120 by 80 give
            // 200 by 80.
            length = std::max(length, Engine::Layout::GetPreferredSize(*rectangle, axis));
        }
    }
    if (_matchContentWidth) _openedSize.x = largest.x;
    if (_matchContentHeight) _openedSize.y = largest.y;
}

Engine::Tween VUIExpandableLayoutElement::Resize(float from, float to, float seconds, Engine::Ease ease) {
    // Ends an earlier movement, as two at once would both write the preferred size.
    Engine::Tweens::Kill(*this);
    return Engine::Tweens::Value(
               *this, from, to, seconds,
               [this](float share) {
                   // Both sizes are read at each step, so a newly measured one takes effect during
                   // the movement. Between 300 by 0 and 300 by 300, a share of 0.5 gives 300 by
                   // 150.
                   SetPreferred(Engine::Mix(_closedSize, _openedSize, Engine::Clamp01(share)));
               })
        .SetEase(ease);
}

void VUIExpandableLayoutElement::Open() {
    OpenStarted();
    // Comes before the measuring, which doesn't ask for inactive rectangles.
    SetContentActive(true);
    UpdateConstraints();
    Resize(0, 1, _openDuration, _openEaseType).OnDone([this] { Opened(); });
}

void VUIExpandableLayoutElement::Close() {
    Resize(1, 0, _closeDuration, _closeEaseType).OnDone([this] { OnCloseCompleted(); });
}

void VUIExpandableLayoutElement::SetContentActive(bool isActive) {
    // Goes through a copy, so the loop stays valid even if activating an object changes the list.
    for (const auto& object : std::vector(_toggleObjects)) {
        if (object) object->SetActive(isActive);
    }
}

void VUIExpandableLayoutElement::OnCloseCompleted() {
    SetContentActive(false);
    // Nothing else loses the selection: whoever closed this by key stands on what opens it.
    const auto* events = Engine::EventSystem::GetCurrent();
    const Engine::SceneObject* selected = events ? events->GetSelected() : nullptr;
    if (selected && selected->GetAbove<VUIExpandableLayoutElement>() == this)
        VUIEventSystem::SetSelectedSceneNode(nullptr);
    // Comes last, so a listener finds the content inactive and can select something new without
    // losing it again here.
    Closed();
}

void VUIExpandableLayoutElement::OnAfterFrame() {
    // The exchange comes first in the condition, so the flag is cleared even when the element
    // isn't closed. Closed can fire this way without a call to Close, and again after later
    // layouts.
    if (std::exchange(_wasLayoutRebuilt, false) && IsClosed()) OnCloseCompleted();
}

}  // namespace Vexly::UI
