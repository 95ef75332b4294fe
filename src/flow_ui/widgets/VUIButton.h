#pragma once

#include "engine/canvas/CanvasButton.h"
#include "engine/canvas/EventSystem.h"
#include "flow_ui/widgets/IVUIButton.h"
#include "flow_ui/widgets/VUIText.h"

namespace Vexly::UI {

/// The button of canvas screens. It is released where the finger leaves the screen close to where it came
/// down, and colours its background and its caption as the style says. Effects beside it do the rest.
class VUIButton : public Engine::CanvasButton, public Interfaces::IVUIButton, public Interfaces::IVUIElement {
public:
    using PointerEvent = Engine::PointerEvent;

    Styles::VUIStyleMask DefaultStyleMask = Styles::VUIStyleMask::None;
    Styles::PlatformStyleMaskDictionary PlatformSpecificStyleMasks;

    void Fields(Engine::FieldVisitor& f) override;

    /// The caption, or none.
    VUIText* GetText() const { return _text.Get(); }
    void SetInteractable(bool isInteractable) override;
    const Engine::ColorBlock& GetBackgroundColors() const { return GetColors(); }
    /// Shows with the next change of state.
    void SetBackgroundColors(const Engine::ColorBlock& colors) { SetColors(colors); }
    const Engine::ColorBlock& GetForegroundColors() const { return _textColors; }
    void SetForegroundColors(const Engine::ColorBlock& colors);
    /// Settled by the first call.
    Styles::VUIStyleMask GetActiveStyleMask();

    void SetNormalColors() { ShowColors(&Engine::ColorBlock::Normal); }
    void SetHighlightedColors() { ShowColors(&Engine::ColorBlock::Highlighted); }
    void SetPressedColors() { ShowColors(&Engine::ColorBlock::Pressed); }
    void SetDisabledColors() { ShowColors(&Engine::ColorBlock::Disabled); }

    static bool IsEventSystemEnabled() { return Engine::EventSystem::GetCurrent() != nullptr; }

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnSelected() override;
    void OnDeselected() override;
    void OnPointerClick(const PointerEvent& event) override;
    void OnSubmit() override;

protected:
    void OnStateChanged(Engine::SelectableState state, bool isInstant) override;

private:
    using ButtonEvent = Engine::Event<Interfaces::IVUIButton&>;

    void Raise(const ButtonEvent& event);
    void Release();
    bool IsReleasedInPlace() const;
    void ShowColors(Engine::Color Engine::ColorBlock::*state);

    Engine::Ref<VUIText> _text;
    bool _isTextStyled = true;
    Engine::ColorBlock _textColors = Engine::ColorBlock::Zero();
    std::optional<Styles::VUIStyleMask> _activeStyleMask;
    bool _didPointerUpHandleReleasedAction = false;
    bool _isPointerInside = false;
    Engine::Vector2 _pointerDownPosition;
    Engine::Vector2 _pointerUpPosition;
};

}  // namespace Vexly::UI
