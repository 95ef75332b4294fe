#pragma once

#include "engine/canvas/Selectable.h"

namespace Engine {

class CanvasToggle;

/// Toggles of which one is on.
class CanvasToggleGroup : public Component {
public:
    void Fields(FieldVisitor& f) override;

    /// Unset, the last one that is on can't be turned off.
    bool AllowsAllOff() const { return _allowsAllOff; }
    void SetAllowsAllOff(bool allowsAllOff) { _allowsAllOff = allowsAllOff; }

    /// Toggles that name a group register themselves, and stay registered while they are hidden.
    void Register(CanvasToggle& toggle);
    void Unregister(CanvasToggle& toggle);
    /// Those that are on, in the order in which they were registered.
    std::vector<CanvasToggle*> GetActiveToggles() const;

    /// For toggles alone.
    void TurnOthersOff(const CanvasToggle& toggle);

private:
    bool _allowsAllOff = false;
    std::vector<Ref<CanvasToggle>> _toggles;
};

/// Is on or off; a click and the submit key change that.
class CanvasToggle : public Selectable {
public:
    /// Raised when code changes it, too.
    Event<bool> ValueChanged;

    void Fields(FieldVisitor& f) override;
    void OnEnabled() override;
    void OnPointerClick(const PointerEvent& event) override;
    void OnSubmit() override;

    bool IsOn() const { return _isOn; }
    void SetOn(bool isOn);
    void SetGroup(CanvasToggleGroup* group);

private:
    void JoinGroup();
    void Flip();

    bool _isOn = false;
    Ref<CanvasToggleGroup> _group;
};

}  // namespace Engine
