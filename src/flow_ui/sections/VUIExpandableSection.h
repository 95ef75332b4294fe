#pragma once

#include "flow_ui/sections/VUIExpandableLayoutElement.h"
#include "flow_ui/widgets/SpriteSwapper.h"
#include "flow_ui/widgets/VUIToggleButton.h"

namespace Vexly::UI {

/// Opens and closes an element with a toggle, and shows which it is. A list around it scrolls to what opens.
class VUIExpandableSection : public Engine::Component, public Interfaces::IVUIElement {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnToggleChanged(bool isOn);

    Engine::Ref<VUIExpandableLayoutElement> _expandable;
    Engine::Ref<VUIToggleButton> _toggle;
    Engine::Ref<Utilities::SpriteSwapper> _stateIndicator;
};

/// Gives images the background colour of the style.
class VUIExpandableSectionOverlay : public Engine::Component, public Interfaces::IVUIStylable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void SetStyle(Styles::VUIStyleResource* style) override;

    Engine::Color GetColor() const { return _color; }
    void SetColor(Engine::Color color);

private:
    std::vector<Engine::Ref<VUIImage>> _images;
    Engine::Ref<Styles::VUIStyleResource> _style;
    Engine::Color _color;
};

}  // namespace Vexly::UI
