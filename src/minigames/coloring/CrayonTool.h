/*
 * Ties a movable crayon visual to the touch system and to the colour in use. The tool starts
 * disabled, so its user has to call SetToolEnabled before the touch callbacks move anything. The
 * colour is set from outside and can be read back, while the visual and its sprites are reached
 * through references that are filled from the fields or on creation.
 */
#pragma once

#include "game/hints/ScribbleOnTargetHint.h"
#include "minigames/coloring/CrayonColor.h"
#include "toolkit/sprites/VexlySprite.h"
#include "toolkit/touch/TouchableComponent.h"

namespace Vexly::Gameplay {

inline namespace Coloring {

class ColoringTouchController;

/// The large crayon that follows the finger. Nobody sees it while nobody paints.
class CrayonTool : public Engine::Component, public TouchInput::ITouchable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnDestroyed() override { UnregisterTouchableComponent(); }

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

    /// Disabled, it ignores fingers.
    bool IsToolEnabled() const { return m_IsEnabled; }
    // Only the flag changes: the visual stays where it is and the touch component stays
    // registered, so the callbacks themselves turn touches down.
    void SetToolEnabled(bool isEnabled) { m_IsEnabled = isEnabled; }
    const CrayonColor* GetColor() const { return m_Color; }
    void SetColor(const CrayonColor* color);
    void SetAlpha(float alpha);

    Engine::Transform& GetVisual() const { return *m_ToolVisual; }
    ScribbleOnTargetHint* GetInactivityHint() const { return m_InactivityHint.Get(); }

    void SetToolPosition(const TouchInput::TouchEvent& evt);
    void MoveOffscreen();
    // The component was built with a reference to this tool, so it must not outlive it. A second
    // call finds null and does nothing.
    void UnregisterTouchableComponent() { m_TouchableComponent = nullptr; }

private:
    void MoveVisual(Engine::Vector3 place);
    void StopHint();

    CrayonDrawing m_Drawing;
    Engine::Ref<Engine::Transform> m_ToolVisual;
    TouchInput::TouchPriority m_TouchPriority = TouchInput::TouchPriority::Lowest;
    bool m_AlwaysVisible = false;
    bool m_SwallowsTouches = false;
    Engine::Ref<ScribbleOnTargetHint> m_InactivityHint;
    Engine::Ref<Engine::Transform> m_OffscreenAnchor;
    Engine::Ref<ColoringTouchController> m_Controller;

    // Not owned, so the colour must outlive its use here. It is null until the first valid
    // SetColor and not null after that.
    const CrayonColor* m_Color = nullptr;
    std::unique_ptr<TouchInput::Components::TouchableComponent> m_TouchableComponent;
    // Filled in OnCreated; sprites put under the visual later are not reached by SetAlpha.
    std::vector<Engine::Ref<Sprites::VexlySprite>> m_ToolVisualSprites;
    bool m_IsEnabled = false;
};

}  // namespace Coloring

}  // namespace Vexly::Gameplay
