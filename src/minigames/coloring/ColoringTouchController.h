#pragma once

#include "minigames/coloring/ColoringCanvasConstructor.h"
#include "minigames/coloring/CrayonTool.h"

namespace Vexly::Gameplay {

inline namespace Coloring {

/// The area in which the child paints. It brings every touch to all groups, and finds the one that was meant:
/// the nearest to the viewer with a part under the finger. Its object has a name by which the crayon finds
/// it.
class ColoringTouchController : public Engine::Component, public TouchInput::ITouchable {
public:
    static constexpr const char* OBJECT_NAME = "ColoringTouchController";

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnDestroyed() override { m_TouchableComponent = nullptr; }

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

    void SetDrawingTool(CrayonTool* tool) { m_DrawingTool = tool; }

private:
    template <class Operation>
    ColoringCanvasGroup* FindClosest(Operation bringTouch) const;

    TouchInput::TouchPriority m_TouchPriority = TouchInput::TouchPriority::Lowest;
    bool m_SwallowsTouches = false;
    Engine::Ref<ColoringCanvasConstructor> m_ColoringCanvasConstructor;
    std::unique_ptr<TouchInput::Components::TouchableComponent> m_TouchableComponent;
    Engine::Ref<CrayonTool> m_DrawingTool;
    /// The only one that the present stroke has been on.
    Engine::Ref<ColoringCanvasGroup> m_StrokeGroup;
};

}  // namespace Coloring

}  // namespace Vexly::Gameplay
