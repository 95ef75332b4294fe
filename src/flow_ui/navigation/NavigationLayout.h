#pragma once

#include "flow_ui/navigation/NavigationGroup.h"
#include "flow_ui/widgets/CanvasElementEvents.h"
#include "flow_ui/widgets/VUIEventSystem.h"

namespace Vexly::UI::Navigation {

/// Keeps the links between a screen's controls in step with their places.
class NavigationLayout : public Engine::Component {
public:
    using CanvasElementEvents = Utilities::CanvasElementEvents;

    void OnDestroyed() override { ClearCanvasElementEvents(); }

    virtual void UpdateNavigationLinks() = 0;
    /// The screen calls this once, with the events of its content.
    virtual void Initialize(CanvasElementEvents& canvasElementEvents);

    void SetupCanvasElementEvents();
    void ClearCanvasElementEvents();

private:
    Engine::Ref<CanvasElementEvents> _canvasElementEvents;
};

/// A dialog: up from any button leads to the close button, and down from there to the nearest button.
class DialogNavigationLayout : public NavigationLayout {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void UpdateNavigationLinks() override;

private:
    void SetCloseButtonNavigation();

    Engine::Ref<NavigationGroup> _buttonNavigationGroup;
    Engine::Ref<Engine::Selectable> _closeButton;
};

/// Has a screen begin with nothing selected, as fingers need no selection.
class InitializeFirstSelected : public Engine::Component {
public:
    void OnCreated() override;
};

// Marks in layouts.

class AutoSelectCloseButton : public Engine::Component {};
class AutoSelectScrollBar : public Engine::Component {};

/// How fast held keys scroll, for screens that have a pace of their own.
class ScrollInputModifier : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;

private:
    float _scrollActionsPerSecond = 100;
    float _scrollRepeatDelay = 0.5f;
    float _initialActionsPerSecond = 0;
    float _initialRepeatDelay = 0;
    Engine::Ref<VUIEventSystem> _eventSystem;
    Engine::Ref<Engine::InputModule> _inputModule;
    Engine::Ref<Engine::SceneObject> _lastSelected;
};

}  // namespace Vexly::UI::Navigation
