/*
 * Declares a toggle that can stand in for a button where effects listen to button events, and that
 * carries a style with its masks. Setting the style also settles the active mask. Derived classes
 * learn of new values by overriding OnValueChanged.
 */
#pragma once

#include "engine/canvas/CanvasToggle.h"
#include "flow_ui/styles/VUIStyle.h"
#include "flow_ui/widgets/IVUIButton.h"

namespace Vexly::UI {

/// A toggle with the events of the toolkit's buttons, so that effects work on it, too.
class VUIToggle : public Engine::CanvasToggle,
                  public Interfaces::IVUIButton,
                  public Interfaces::IVUIElement,
                  public Interfaces::IVUIStylable {
public:
    using PointerEvent = Engine::PointerEvent;
    using VUIStyleMask = Styles::VUIStyleMask;
    using VUIStyleResource = Styles::VUIStyleResource;

    VUIStyleMask DefaultStyleMask = VUIStyleMask::Default;
    Styles::PlatformStyleMaskDictionary PlatformSpecificStyleMasks;
    // A result, not a setting: SetStyle overwrites it from the two fields above, and Fields
    // doesn't offer it to content.
    VUIStyleMask ActiveStyleMask = VUIStyleMask::Default;

    void Fields(Engine::FieldVisitor& f) override;
    // Sets the style to itself so that the active mask is worked out from what content has set.
    void OnCreated() override { SetStyle(_style.Get()); }
    void OnEnabled() override;
    void OnDisabled() override;

    VUIStyleResource* GetStyle() const { return _style.Get(); }
    void SetStyle(VUIStyleResource* style) override;

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnSelected() override;
    void OnDeselected() override;
    void OnSubmit() override;

protected:
    /// Whoever changed it, while the toggle is enabled.
    virtual void OnValueChanged(bool /*value*/) {}

private:
    void Raise(const Engine::Event<Interfaces::IVUIButton&>& event);
    // The subscription holds this fixed method, which passes the value to the virtual one.
    void OnOwnValueChanged(bool value) { OnValueChanged(value); }

    Engine::Ref<VUIStyleResource> _style;
    // Changed by pointer enter and exit alone; selection and submit leave it as it is.
    bool _isPointerInside = false;
};

}  // namespace Vexly::UI
