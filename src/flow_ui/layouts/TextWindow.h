#pragma once

#include "engine/canvas/CanvasText.h"

namespace Vexly::UI::Layouts {

/// Gives a text directly below it as much height as there is. A text that doesn't fit at its smallest size is
/// higher than that; a scroll view beside this moves it.
class TextWindow : public Engine::Component, public Engine::LayoutSource, public Engine::LayoutController {
public:
    void Fields(Engine::FieldVisitor& f) override { f("text", _text); }

    float GetPreferredSize(Engine::Axis axis) const override;
    void SetLayout(Engine::Axis axis) override;

private:
    Engine::Ref<Engine::CanvasText> _text;
};

}  // namespace Vexly::UI::Layouts
