/*
 * Joins a toggle to an optional caption and two blocks of colours, one for the background and one
 * for the text. The overrides pass each event on to VUIToggle and then choose a colour through
 * Show or ShowValue.
 */
#pragma once

#include "flow_ui/widgets/VUIText.h"
#include "flow_ui/widgets/VUIToggle.h"

namespace Vexly::UI {

/// A toggle that looks like a button: pressed while it is on.
class VUIToggleButton : public VUIToggle {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnEnabled() override;

    // These concern the caption, and do nothing when the button has none.

    std::string GetText() const { return _text ? _text->GetValue() : std::string(); }
    void SetText(const std::string& text);
    std::shared_ptr<Engine::Font> GetFont() const { return _text ? _text->GetFont() : nullptr; }
    void SetFont(std::shared_ptr<Engine::Font> font);
    Engine::FontStyle GetFontStyle() const {
        return _text ? _text->GetFontStyle() : Engine::FontStyle::Normal;
    }
    void SetFontStyle(Engine::FontStyle style);

    void SetStyle(VUIStyleResource* style) override;

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnDeselected() override;

protected:
    void OnValueChanged(bool value) override;
    void OnStateChanged(Engine::SelectableState state, bool isInstant) override;

private:
    using BlockColor = Engine::Color Engine::ColorBlock::*;

    void Show(BlockColor state, bool isInstant = false);
    void ShowValue(bool isInstant = false);

    // Filled from content through Fields; it may be empty, so each use checks it first.
    Engine::Ref<VUIText> _text;
    Engine::ColorBlock _backgroundColors = Engine::ColorBlock::Zero();
    // Changes only when a style is set whose mask includes text.
    Engine::ColorBlock _textColors = Engine::ColorBlock::Zero();
};

}  // namespace Vexly::UI
