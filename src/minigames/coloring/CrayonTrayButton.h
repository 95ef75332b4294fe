#pragma once

#include "minigames/coloring/CrayonColor.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Gameplay {

inline namespace Coloring {

/// A crayon in the tray.
class CrayonTrayButton : public UI::Components::UIButton {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;

    /// Observers are told the colour after the state.
    void OnButtonFire() override;

    /// None when the palette lacks it.
    const CrayonColor* GetColor() const { return m_Color; }
    void SetColor(const CrayonColor* color);
    float GetAlpha() const { return m_Alpha; }
    void SetAlpha(float alpha);

private:
    CrayonColor::eColorId m_ColorId = CrayonColor::eColorId::BLACK;
    Engine::Ref<CrayonColorPalette> m_ColorPalette;
    CrayonDrawing m_Drawing;
    const CrayonColor* m_Color = nullptr;
    float m_Alpha = 1;
};

}  // namespace Coloring

}  // namespace Vexly::Gameplay
