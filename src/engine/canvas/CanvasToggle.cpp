/*
 * Keeps toggles on or off and lets those of a group exclude one another. Clicks, the submit key
 * and code all reach SetOn, which checks with the group whether the change may happen, stores it,
 * has the group turn the others off and raises ValueChanged last. A toggle joins its group when it
 * is enabled, or when it is switched sooner.
 */
#include "engine/canvas/CanvasToggle.h"

#include <algorithm>

namespace Engine {

void CanvasToggleGroup::Fields(FieldVisitor& f) {
    f("allowAllOff", _allowsAllOff);
}

void CanvasToggleGroup::Register(CanvasToggle& toggle) {
    if (std::ranges::find(_toggles, &toggle, &Ref<CanvasToggle>::Get) == _toggles.end())
        _toggles.emplace_back(toggle);
}

void CanvasToggleGroup::Unregister(CanvasToggle& toggle) {
    std::erase_if(_toggles, [&](const auto& other) { return !other || other == &toggle; });
}

std::vector<CanvasToggle*> CanvasToggleGroup::GetActiveToggles() const {
    std::vector<CanvasToggle*> active;
    for (const auto& toggle : _toggles) {
        if (toggle && toggle->IsOn()) active.push_back(toggle.Get());
    }
    return active;
}

void CanvasToggleGroup::TurnOthersOff(const CanvasToggle& toggle) {
    // A copy, since each SetOn raises ValueChanged, whose listeners may register or unregister
    // toggles.
    for (const auto& other : std::vector(_toggles)) {
        if (other && other != &toggle) other->SetOn(false);
    }
}

void CanvasToggle::Fields(FieldVisitor& f) {
    Selectable::Fields(f);
    f("isOn", _isOn);
    f("group", _group);
}

void CanvasToggle::OnEnabled() {
    Selectable::OnEnabled();
    JoinGroup();
}

void CanvasToggle::SetGroup(CanvasToggleGroup* group) {
    if (_group) _group->Unregister(*this);
    _group = group;
    if (IsRunning()) JoinGroup();
}

/// Another one may have been switched on before this one was ever seen.
void CanvasToggle::JoinGroup() {
    if (!_group) return;
    _group->Register(*this);
    if (_isOn && _group->GetActiveToggles().size() > 1) SetOn(false);
}

void CanvasToggle::SetOn(bool isOn) {
    if (isOn == _isOn) return;
    if (_group) _group->Register(*this);
    if (!isOn && _group && !_group->AllowsAllOff() && _group->GetActiveToggles().size() == 1) return;
    // Stored before the others are told: with two on, the other one finds a count above 1 and is
    // not held on as the last.
    _isOn = isOn;
    if (isOn && _group) _group->TurnOthersOff(*this);
    ValueChanged(_isOn);
}

void CanvasToggle::Flip() {
    if (IsInteractable()) SetOn(!_isOn);
}

void CanvasToggle::OnPointerClick(const PointerEvent&) {
    Flip();
}

void CanvasToggle::OnSubmit() {
    Selectable::OnSubmit();
    Flip();
}

}  // namespace Engine
