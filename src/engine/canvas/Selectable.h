#pragma once

#include "engine/canvas/CanvasGraphic.h"
#include "engine/canvas/ColorBlock.h"
#include "engine/canvas/Navigation.h"
#include "engine/canvas/PointerEvent.h"

namespace Engine {

enum class SelectableState { Normal, Highlighted, Pressed, Disabled };

/// A control that fingers and keys use. Its state tints the target graphic.
class Selectable : public Component {
public:
    void Fields(FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;

    /// The control's own flag.
    bool GetInteractable() const { return _isInteractable; }
    virtual void SetInteractable(bool isInteractable);
    /// The flag is set, and no canvas group around it forbids its use.
    bool IsInteractable() const;
    CanvasGraphic* GetTargetGraphic() const { return _targetGraphic.Get(); }
    void SetTargetGraphic(CanvasGraphic* graphic) { _targetGraphic = graphic; }
    const ColorBlock& GetColors() const { return _colors; }
    void SetColors(const ColorBlock& colors) { _colors = colors; }
    const Navigation& GetNavigation() const { return _navigation; }
    void SetNavigation(const Navigation& navigation) { _navigation = navigation; }

    // What the event system tells the control: enter, down, up, click when it is let go over the control, and
    // exit. A pointer that begins to drag something around the control sends up and no click.

    virtual void OnPointerEnter(const PointerEvent& event);
    virtual void OnPointerExit(const PointerEvent& event);
    virtual void OnPointerDown(const PointerEvent& event);
    virtual void OnPointerUp(const PointerEvent& event);
    virtual void OnPointerClick(const PointerEvent& /*event*/) {}
    virtual void OnSelected();
    virtual void OnDeselected();
    /// The key that uses the selected control.
    virtual void OnSubmit();
    /// A direction key: the selection moves on, unless the control has another use for it.
    virtual void OnMove(SelectableDirection direction);

    /// Shows the state that follows from all of the above. Canvas groups call this when they change.
    void UpdateState();

protected:
    virtual void OnStateChanged(SelectableState state, bool isInstant);

private:
    SelectableState FindState() const;
    /// As long as it takes to see it.
    Routine ShowPress();
    Selectable* FindNext(SelectableDirection direction) const;

    bool _isInteractable = true;
    Ref<CanvasGraphic> _targetGraphic;
    ColorBlock _colors;
    Navigation _navigation;

    bool _isPointerInside = false;
    bool _isPressed = false;
    bool _isSelected = false;
    SelectableState _state = SelectableState::Normal;
};

}  // namespace Engine
