#pragma once

#include "touch_ui/buttons/UIToggleButton.h"

namespace Vexly::UI::Components {

/// Keeps one of its buttons on. Observers are told the UIButtonID of the one that was tapped, an int.
class ToggleButtonGroup : public Patterns::Observer::Subject, public Patterns::Observer::IObserver {
public:
    std::vector<Engine::Ref<UIToggleButton>> ToggleButtons;
    /// Free for an owner of several groups, to tell them apart.
    int Priority = 0;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;

    virtual void SetActiveButton(int btnId);
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;
};

}  // namespace Vexly::UI::Components
